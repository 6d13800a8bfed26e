// Made by tools/pictures.
import { type ImageSourcePropType as Picture } from 'react-native'
import { sharp } from './sharp'

export const smart = {
  get time_time_icon(): Picture {
    return sharp(require('../../../assets/smart/time_time_icon.png'))
  },
  get smart_time_name(): Picture {
    return sharp(require('../../../assets/smart/smart_time_name.png'))
  },
  get smart_trigger_add(): Picture {
    return sharp(require('../../../assets/smart/smart_trigger_add.png'))
  },
  get smart_modal_cancel_icon(): Picture {
    return sharp(require('../../../assets/smart/smart_modal_cancel_icon.png'))
  },
  get smart_modal_select_icon(): Picture {
    return sharp(require('../../../assets/smart/smart_modal_select_icon.png'))
  },
  get smart_add_device_icon(): Picture {
    return sharp(require('../../../assets/smart/smart_add_device_icon.png'))
  },
  get smart_add_scene_icon(): Picture {
    return sharp(require('../../../assets/smart/smart_add_scene_icon.png'))
  },
  get icon_smart_delay(): Picture {
    return sharp(require('../../../assets/smart/icon_smart_delay.png'))
  },
  get icon_smart_scene_sort(): Picture {
    return sharp(require('../../../assets/smart/icon_smart_scene_sort.png'))
  },
  // Shares its file with `smart_trigger_add`, so a change to that PNG shows under both names.
  get icon_smart_add_green(): Picture {
    return sharp(require('../../../assets/smart/smart_trigger_add.png'))
  },
  get bg_programmer_example(): Picture {
    return sharp(require('../../../assets/smart/bg_programmer_example.png'))
  },
  // Same file as `bg_programmer_example`: reading either name gives the same picture, whatever the
  // language.
  get bg_programmer_example_en(): Picture {
    return sharp(require('../../../assets/smart/bg_programmer_example.png'))
  },
  get icon_smart_zoneChange(): Picture {
    return sharp(require('../../../assets/smart/icon_smart_zoneChange.png'))
  },
  get icon_task_message(): Picture {
    return sharp(require('../../../assets/smart/icon_task_message.png'))
  },
  get icon_task_switch_linkage(): Picture {
    return sharp(require('../../../assets/smart/icon_task_switch_linkage.png'))
  },
  get icon_task_switch_time(): Picture {
    return sharp(require('../../../assets/smart/icon_task_switch_time.png'))
  },
  get smart_add_task_icon(): Picture {
    return sharp(require('../../../assets/smart/smart_add_task_icon.png'))
  },
}
