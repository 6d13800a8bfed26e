import { type RouteName } from '@/app/navigation'
import { lan_str, listText, type TextKey } from '@/i18n'
import { ImageRegistry } from '@/ui'

type Picture = keyof typeof ImageRegistry.deviceStateImg

/**
 * Instructions for one type of device, shown before the user scans the device's code or enters the
 * Wi-Fi.
 */
interface Guide {
  picture: Picture
  /**
   * Texts of the steps. If one step consists of several texts, they are joined into a list with
   * commas.
   */
  steps: (TextKey | TextKey[])[]
  /**
   * Picture that shows how the light of the device looks when the device is ready for the Wi-Fi
   * setup.
   */
  light?: Picture
  button?: TextKey
  /** The user has to confirm the steps before the next page can be opened. */
  needsTick?: true
  /**
   * Page to enter the Wi-Fi, for devices without a code. For all other devices, the scanner opens
   * next.
   */
  network?: RouteName
}

const readyTexts: TextKey[] = ['ai_camera_network_1', 'ai_camera_network_2']
const poweredTexts: TextKey[] = ['ykmy_add_power', 'ai_camera_network_2']

const outdoor = {
  picture: 'camera_config_wifi_KX62_bg1',
  light: 'camera_config_wifi_KX62_add_bg1',
} as const

const guides: Partial<Record<string, Guide>> = {
  KX61: { picture: 'camera_config_wifi_bg1', steps: readyTexts, light: 'camera_config_wifi_bg2' },
  KX62: { ...outdoor, steps: poweredTexts },
  KX64: {
    picture: 'camera_config_wifi_KX64_bg1',
    steps: readyTexts,
    light: 'camera_config_wifi_KX64_bg2',
  },
  DHEM01: {
    picture: 'camera_config_wifi_DHEM01_bg1',
    steps: ['music_b8_add_1', ['house_add_gateway_scan_code', 'log_in_authorized']],
  },
  XM01: { picture: 'camera_config_wifi_XM01_bg1', steps: poweredTexts },
  XM02: { picture: 'camera_config_wifi_XM02_bg1', steps: poweredTexts },
  IF02: {
    picture: 'dev_infrared_openLearn',
    steps: ['wifi_infrared_add1', 'wifi_infrared_add2'],
    needsTick: true,
    button: 'smart_next_step',
    network: 'Infrared_Input_Wifi',
  },
  YK01: {
    picture: 'yaokan_config_wifi_bg',
    steps: ['device_yk_hite1', 'device_yk_hite2', 'device_yk_hite3', 'device_yk_hite4'],
    button: 'smart_next_step',
    network: 'Yaokan_Infrared_InputWifi',
  },
  HSB8: {
    picture: 'hs_music_add_bg1',
    steps: ['music_b8_add_1', 'music_b8_add_2'],
    button: 'house_add_gateway_scan_code',
  },
}

const guideOf = (devType: string): Guide => guides[devType] ?? { ...outdoor, steps: readyTexts }

const pictureAt = (name: Picture | undefined) => name && ImageRegistry.deviceStateImg[name]

export const pictureOf = (devType: string) => pictureAt(guideOf(devType).picture)
export const lightOf = (devType: string) => pictureAt(guideOf(devType).light)

export const networkPage = (devType: string) => guideOf(devType).network
export const needsTick = (devType: string) => !!guideOf(devType).needsTick

export function stepsOf(devType: string) {
  const { steps, button = 'device_start_adding' } = guideOf(devType)
  return {
    steps: steps.map((step) => listText([step].flat().map((key) => lan_str(key)))),
    button: lan_str(button),
  }
}
