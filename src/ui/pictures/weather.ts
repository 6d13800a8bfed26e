// Made by tools/pictures.
import { type ImageSourcePropType as Picture } from 'react-native'
import { sharp } from './sharp'

/**
 * Pictures under two-digit string keys, loaded when read and passed through `sharp`. The leading
 * zero is part of the key: `weather['01']` finds a picture, but `weather[1]` is undefined. Keys
 * without one also work as numbers, so `weather[10]` equals `weather['10']`.
 */
export const weather = {
  get '10'(): Picture {
    return sharp(require('../../../assets/weather/10.png'))
  },
  get '11'(): Picture {
    return sharp(require('../../../assets/weather/11.png'))
  },
  get '13'(): Picture {
    return sharp(require('../../../assets/weather/13.png'))
  },
  get '50'(): Picture {
    return sharp(require('../../../assets/weather/50.png'))
  },
  get '01'(): Picture {
    return sharp(require('../../../assets/weather/01.png'))
  },
  get '02'(): Picture {
    return sharp(require('../../../assets/weather/02.png'))
  },
  get '03'(): Picture {
    return sharp(require('../../../assets/weather/03.png'))
  },
  get '04'(): Picture {
    return sharp(require('../../../assets/weather/04.png'))
  },
  get '09'(): Picture {
    return sharp(require('../../../assets/weather/09.png'))
  },
}
