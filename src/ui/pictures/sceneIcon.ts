// Made by tools/pictures.
import { type ImageSourcePropType as Picture } from 'react-native'
import { sharp } from './sharp'

/**
 * Provides the scene icons: thirty numbered pictures and one for deleting. A getter resolves its
 * PNG and hands it to `sharp` at the moment of reading, so showing one scene doesn't touch the
 * remaining icons. The numbered names follow one pattern and can be built from a stored number for
 * `findPicture`, while code that knows its icon in advance can read the property directly and have
 * the name checked by the compiler.
 */
export const sceneIcon = {
  // Numbers below 10 carry a leading zero, unlike the room pictures in `houseImg`. Scene number 7
  // becomes `scene_icon_07`; `scene_icon_7` is not a key and gives `undefined`.
  get scene_icon_01(): Picture {
    return sharp(require('../../../assets/sceneIcon/scene_icon_01.png'))
  },
  get scene_icon_02(): Picture {
    return sharp(require('../../../assets/sceneIcon/scene_icon_02.png'))
  },
  get scene_icon_03(): Picture {
    return sharp(require('../../../assets/sceneIcon/scene_icon_03.png'))
  },
  get scene_icon_04(): Picture {
    return sharp(require('../../../assets/sceneIcon/scene_icon_04.png'))
  },
  get scene_icon_05(): Picture {
    return sharp(require('../../../assets/sceneIcon/scene_icon_05.png'))
  },
  get scene_icon_06(): Picture {
    return sharp(require('../../../assets/sceneIcon/scene_icon_06.png'))
  },
  get scene_icon_07(): Picture {
    return sharp(require('../../../assets/sceneIcon/scene_icon_07.png'))
  },
  get scene_icon_08(): Picture {
    return sharp(require('../../../assets/sceneIcon/scene_icon_08.png'))
  },
  get scene_icon_09(): Picture {
    return sharp(require('../../../assets/sceneIcon/scene_icon_09.png'))
  },
  // From 10 on the number already fills both digits, so padding to a width of two leaves it as it
  // is: 10 gives `scene_icon_10`.
  get scene_icon_10(): Picture {
    return sharp(require('../../../assets/sceneIcon/scene_icon_10.png'))
  },
  get scene_icon_11(): Picture {
    return sharp(require('../../../assets/sceneIcon/scene_icon_11.png'))
  },
  get scene_icon_12(): Picture {
    return sharp(require('../../../assets/sceneIcon/scene_icon_12.png'))
  },
  get scene_icon_13(): Picture {
    return sharp(require('../../../assets/sceneIcon/scene_icon_13.png'))
  },
  get scene_icon_14(): Picture {
    return sharp(require('../../../assets/sceneIcon/scene_icon_14.png'))
  },
  get scene_icon_15(): Picture {
    return sharp(require('../../../assets/sceneIcon/scene_icon_15.png'))
  },
  get scene_icon_16(): Picture {
    return sharp(require('../../../assets/sceneIcon/scene_icon_16.png'))
  },
  get scene_icon_17(): Picture {
    return sharp(require('../../../assets/sceneIcon/scene_icon_17.png'))
  },
  get scene_icon_18(): Picture {
    return sharp(require('../../../assets/sceneIcon/scene_icon_18.png'))
  },
  get scene_icon_19(): Picture {
    return sharp(require('../../../assets/sceneIcon/scene_icon_19.png'))
  },
  get scene_icon_20(): Picture {
    return sharp(require('../../../assets/sceneIcon/scene_icon_20.png'))
  },
  get scene_icon_21(): Picture {
    return sharp(require('../../../assets/sceneIcon/scene_icon_21.png'))
  },
  get scene_icon_22(): Picture {
    return sharp(require('../../../assets/sceneIcon/scene_icon_22.png'))
  },
  get scene_icon_23(): Picture {
    return sharp(require('../../../assets/sceneIcon/scene_icon_23.png'))
  },
  get scene_icon_24(): Picture {
    return sharp(require('../../../assets/sceneIcon/scene_icon_24.png'))
  },
  get scene_icon_25(): Picture {
    return sharp(require('../../../assets/sceneIcon/scene_icon_25.png'))
  },
  get scene_icon_26(): Picture {
    return sharp(require('../../../assets/sceneIcon/scene_icon_26.png'))
  },
  get scene_icon_27(): Picture {
    return sharp(require('../../../assets/sceneIcon/scene_icon_27.png'))
  },
  get scene_icon_28(): Picture {
    return sharp(require('../../../assets/sceneIcon/scene_icon_28.png'))
  },
  get scene_icon_29(): Picture {
    return sharp(require('../../../assets/sceneIcon/scene_icon_29.png'))
  },
  // The end of the numbered range. A stored number of 31 or 0 has no picture, so the caller needs
  // an answer for `undefined`.
  get scene_icon_30(): Picture {
    return sharp(require('../../../assets/sceneIcon/scene_icon_30.png'))
  },
  // Has a word where the others have a number. Code that lists the scene icons from
  // `Object.keys(sceneIcon)` gets this one too and has to leave it out if users are to pick from
  // numbered icons.
  get scene_icon_delete(): Picture {
    return sharp(require('../../../assets/sceneIcon/scene_icon_delete.png'))
  },
}
