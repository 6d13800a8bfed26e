// Made by tools/pictures.
import { type ImageSourcePropType as Picture } from 'react-native'
import { sharp } from './sharp'

/**
 * Supplies the room pictures of the `houseImg` group: one background, then a day series and a
 * night series that both run from 1 to 23. Each getter requires its own PNG when it is read and
 * returns what `sharp` makes of it, so a screen that shows one room doesn't resolve the other
 * pictures. The equal numbering lets a caller keep one number and switch between day and night by
 * changing a single word in the name. `findPicture` suits such built names, as it answers
 * `undefined` for a number outside the series.
 */
export const houseImg = {
  // Stands outside the numbered series: it has no day or night form, so a name built with either
  // word never leads to it.
  get icon_room_bg(): Picture {
    return sharp(require('../../../assets/houseImg/icon_room_bg.png'))
  },
  // Numbers start at 1 and have no leading zero. With the number 5, `icon_room_day_` plus 5 gives
  // `icon_room_day_5`, which exists; `icon_room_day_05` and `icon_room_day_0` don't, and
  // `findPicture` returns `undefined` for them. A zero-based list index therefore needs 1 added
  // before the name is built.
  get icon_room_day_1(): Picture {
    return sharp(require('../../../assets/houseImg/icon_room_day_1.png'))
  },
  get icon_room_day_2(): Picture {
    return sharp(require('../../../assets/houseImg/icon_room_day_2.png'))
  },
  get icon_room_day_3(): Picture {
    return sharp(require('../../../assets/houseImg/icon_room_day_3.png'))
  },
  get icon_room_day_4(): Picture {
    return sharp(require('../../../assets/houseImg/icon_room_day_4.png'))
  },
  get icon_room_day_5(): Picture {
    return sharp(require('../../../assets/houseImg/icon_room_day_5.png'))
  },
  get icon_room_day_6(): Picture {
    return sharp(require('../../../assets/houseImg/icon_room_day_6.png'))
  },
  get icon_room_day_7(): Picture {
    return sharp(require('../../../assets/houseImg/icon_room_day_7.png'))
  },
  get icon_room_day_8(): Picture {
    return sharp(require('../../../assets/houseImg/icon_room_day_8.png'))
  },
  get icon_room_day_9(): Picture {
    return sharp(require('../../../assets/houseImg/icon_room_day_9.png'))
  },
  // The first number with two digits. `Object.keys` keeps the order written here, so 10 follows 9;
  // sorting the names as plain text would move `icon_room_day_10` ahead of `icon_room_day_2`.
  get icon_room_day_10(): Picture {
    return sharp(require('../../../assets/houseImg/icon_room_day_10.png'))
  },
  get icon_room_day_11(): Picture {
    return sharp(require('../../../assets/houseImg/icon_room_day_11.png'))
  },
  get icon_room_day_12(): Picture {
    return sharp(require('../../../assets/houseImg/icon_room_day_12.png'))
  },
  get icon_room_day_13(): Picture {
    return sharp(require('../../../assets/houseImg/icon_room_day_13.png'))
  },
  get icon_room_day_14(): Picture {
    return sharp(require('../../../assets/houseImg/icon_room_day_14.png'))
  },
  get icon_room_day_15(): Picture {
    return sharp(require('../../../assets/houseImg/icon_room_day_15.png'))
  },
  get icon_room_day_16(): Picture {
    return sharp(require('../../../assets/houseImg/icon_room_day_16.png'))
  },
  get icon_room_day_17(): Picture {
    return sharp(require('../../../assets/houseImg/icon_room_day_17.png'))
  },
  get icon_room_day_18(): Picture {
    return sharp(require('../../../assets/houseImg/icon_room_day_18.png'))
  },
  get icon_room_day_19(): Picture {
    return sharp(require('../../../assets/houseImg/icon_room_day_19.png'))
  },
  get icon_room_day_20(): Picture {
    return sharp(require('../../../assets/houseImg/icon_room_day_20.png'))
  },
  get icon_room_day_21(): Picture {
    return sharp(require('../../../assets/houseImg/icon_room_day_21.png'))
  },
  get icon_room_day_22(): Picture {
    return sharp(require('../../../assets/houseImg/icon_room_day_22.png'))
  },
  // The last day picture. Adding number 24 here calls for `icon_room_night_24` as well, or a
  // caller that swaps the word `day` for `night` gets `undefined` for that room.
  get icon_room_day_23(): Picture {
    return sharp(require('../../../assets/houseImg/icon_room_day_23.png'))
  },
  // Starts the night series, which repeats the day numbers: a room stored as 7 reads
  // `icon_room_day_7` or `icon_room_night_7`. Nothing in the types ties the two together, so the
  // pairing holds just as long as both series are edited alike.
  get icon_room_night_1(): Picture {
    return sharp(require('../../../assets/houseImg/icon_room_night_1.png'))
  },
  get icon_room_night_2(): Picture {
    return sharp(require('../../../assets/houseImg/icon_room_night_2.png'))
  },
  get icon_room_night_3(): Picture {
    return sharp(require('../../../assets/houseImg/icon_room_night_3.png'))
  },
  get icon_room_night_4(): Picture {
    return sharp(require('../../../assets/houseImg/icon_room_night_4.png'))
  },
  get icon_room_night_5(): Picture {
    return sharp(require('../../../assets/houseImg/icon_room_night_5.png'))
  },
  get icon_room_night_6(): Picture {
    return sharp(require('../../../assets/houseImg/icon_room_night_6.png'))
  },
  get icon_room_night_7(): Picture {
    return sharp(require('../../../assets/houseImg/icon_room_night_7.png'))
  },
  get icon_room_night_8(): Picture {
    return sharp(require('../../../assets/houseImg/icon_room_night_8.png'))
  },
  get icon_room_night_9(): Picture {
    return sharp(require('../../../assets/houseImg/icon_room_night_9.png'))
  },
  get icon_room_night_10(): Picture {
    return sharp(require('../../../assets/houseImg/icon_room_night_10.png'))
  },
  get icon_room_night_11(): Picture {
    return sharp(require('../../../assets/houseImg/icon_room_night_11.png'))
  },
  get icon_room_night_12(): Picture {
    return sharp(require('../../../assets/houseImg/icon_room_night_12.png'))
  },
  get icon_room_night_13(): Picture {
    return sharp(require('../../../assets/houseImg/icon_room_night_13.png'))
  },
  get icon_room_night_14(): Picture {
    return sharp(require('../../../assets/houseImg/icon_room_night_14.png'))
  },
  get icon_room_night_15(): Picture {
    return sharp(require('../../../assets/houseImg/icon_room_night_15.png'))
  },
  get icon_room_night_16(): Picture {
    return sharp(require('../../../assets/houseImg/icon_room_night_16.png'))
  },
  get icon_room_night_17(): Picture {
    return sharp(require('../../../assets/houseImg/icon_room_night_17.png'))
  },
  get icon_room_night_18(): Picture {
    return sharp(require('../../../assets/houseImg/icon_room_night_18.png'))
  },
  get icon_room_night_19(): Picture {
    return sharp(require('../../../assets/houseImg/icon_room_night_19.png'))
  },
  get icon_room_night_20(): Picture {
    return sharp(require('../../../assets/houseImg/icon_room_night_20.png'))
  },
  get icon_room_night_21(): Picture {
    return sharp(require('../../../assets/houseImg/icon_room_night_21.png'))
  },
  get icon_room_night_22(): Picture {
    return sharp(require('../../../assets/houseImg/icon_room_night_22.png'))
  },
  // Upper end of the night series, matching `icon_room_day_23`. A range check on a stored room
  // number has to accept 1 to 23, both ends included.
  get icon_room_night_23(): Picture {
    return sharp(require('../../../assets/houseImg/icon_room_night_23.png'))
  },
}
