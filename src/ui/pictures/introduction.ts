// Made by tools/pictures.
import { type ImageSourcePropType as Picture } from 'react-native'
import { sharp } from './sharp'

/**
 * Holds nine numbered introduction pictures, each required and passed through `sharp` when its
 * getter is read. These are JPEG files, a format without transparency, so they cover whatever lies
 * behind them.
 */
export const introduction = {
  // The number has two digits: page 1 needs `String(1).padStart(2, '0')`, which gives
  // `introduction_01`. Without the padding, `findPicture('introduction', 'introduction_1')`
  // returns `undefined`.
  get introduction_01(): Picture {
    return sharp(require('../../../assets/introduction/introduction_01.jpg'))
  },
  get introduction_02(): Picture {
    return sharp(require('../../../assets/introduction/introduction_02.jpg'))
  },
  get introduction_03(): Picture {
    return sharp(require('../../../assets/introduction/introduction_03.jpg'))
  },
  get introduction_04(): Picture {
    return sharp(require('../../../assets/introduction/introduction_04.jpg'))
  },
  get introduction_05(): Picture {
    return sharp(require('../../../assets/introduction/introduction_05.jpg'))
  },
  get introduction_06(): Picture {
    return sharp(require('../../../assets/introduction/introduction_06.jpg'))
  },
  get introduction_07(): Picture {
    return sharp(require('../../../assets/introduction/introduction_07.jpg'))
  },
  get introduction_08(): Picture {
    return sharp(require('../../../assets/introduction/introduction_08.jpg'))
  },
  get introduction_09(): Picture {
    return sharp(require('../../../assets/introduction/introduction_09.jpg'))
  },
}
