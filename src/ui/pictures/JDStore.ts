// Made by tools/pictures.
import { type ImageSourcePropType as Picture } from 'react-native'
import { sharp } from './sharp'

/**
 * Each picture is a getter, so its `require` runs when the picture is first read, not when this
 * module loads. Spreading the object or listing its values would run every getter and lose that.
 * The paths are plain literals because Metro resolves `require` while bundling and can't follow a
 * computed path.
 */
export const JDStore = {
  get banner01(): Picture {
    return sharp(require('../../../assets/JDStore/banner01.png'))
  },
  get banner02(): Picture {
    return sharp(require('../../../assets/JDStore/banner02.png'))
  },
  get banner03(): Picture {
    return sharp(require('../../../assets/JDStore/banner03.png'))
  },
  // The getters and the files share the spelling `catogory`. A path that doesn't match its file
  // makes bundling fail, so a file and its path have to be renamed together.
  get catogory_air(): Picture {
    return sharp(require('../../../assets/JDStore/catogory_air.png'))
  },
  get catogory_fresh(): Picture {
    return sharp(require('../../../assets/JDStore/catogory_fresh.png'))
  },
  get catogory_clean(): Picture {
    return sharp(require('../../../assets/JDStore/catogory_clean.png'))
  },
  get catogory_extractor_hood(): Picture {
    return sharp(require('../../../assets/JDStore/catogory_extractor_hood.png'))
  },
  get daily_spike_bg(): Picture {
    return sharp(require('../../../assets/JDStore/daily_spike_bg.png'))
  },
  get daily_spike_button(): Picture {
    return sharp(require('../../../assets/JDStore/daily_spike_button.png'))
  },
  get daily_spike_title(): Picture {
    return sharp(require('../../../assets/JDStore/daily_spike_title.png'))
  },
  get shoppinglist(): Picture {
    return sharp(require('../../../assets/JDStore/shoppinglist.png'))
  },
  get catogory_select_up(): Picture {
    return sharp(require('../../../assets/JDStore/catogory_select_up.png'))
  },
  get catogory_select_down(): Picture {
    return sharp(require('../../../assets/JDStore/catogory_select_down.png'))
  },
}
