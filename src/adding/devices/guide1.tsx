/*
 * Shows how to get a device ready for pairing and picks the page that follows. The entry for step
 * '1' supplies the picture, the text lines and the button label, while the second process decides
 * where the button leads.
 */
import { NavigationService, type ScreenProps } from '@/app/navigation'
import { pictureOf } from '@/device'
import { lan_str, textLanguage } from '@/i18n'
import { Button, ImageRegistry } from '@/ui'

import { requestCameraPermission } from '@/app/utils/requestCameraPermission'
import { InstructionPage } from '../instructionPage'
import { useBackToAddDevice } from '../useBackToAddDevice'

import { linesOf, stepOf } from './steps'

const { deviceIcon } = ImageRegistry

/**
 * Guide pictures for devices with a screen: wall panels and a gateway. Each device has two
 * pictures: one with Chinese texts, and one with English texts for all other languages.
 */
const ownPictures = {
  gwq45: () => [deviceIcon.icon_lmd_add_guide_cn, deviceIcon.icon_lmd_add_guide_en],
  gwq48: () => [deviceIcon.icon_gwq48_add_guide_cn, deviceIcon.icon_gwq48_add_guide_en],
  gwq49: () => [deviceIcon.icon_lmx_add_guide_cn, deviceIcon.icon_lmx_add_guide_en],
}

/**
 * A type with its own pictures ignores the image of the step: gwq48 gets the Chinese picture at
 * index 0 if the text language is zh, otherwise the English one at index 1.
 */
function pictureFor(devType: string, image: string | undefined) {
  const ownPicture = ownPictures[devType as keyof typeof ownPictures]
  return ownPicture ? ownPicture()[textLanguage() === 'zh' ? 0 : 1] : pictureOf(image)
}

/** First guide page: how to get a device ready for pairing. */
export function FirstGuideView({ route }: ScreenProps<'Device_Add_Guide1'>) {
  const { name, devType, joinType, processes } = route.params
  const step = stepOf(processes, '1')

  useBackToAddDevice()

  // The key is the type of the second process, or joinType if there is none. For a key without an
  // entry, the button does nothing.
  const nextPages: Partial<Record<string, () => unknown>> = {
    1: () => {
      const params = { deviceName: name, devType }
      if (devType === 'ykmy')
        NavigationService.navigate('Eques_Input_Wifi', { ...params, setWifiType: 'add' })
      else NavigationService.navigate('Device_Add_Guide2', { ...params, processes })
    },
    // canInput is passed as the text 'true' or 'false'. If the camera permission is refused, this
    // page stays open.
    2: async () => {
      const canInput = String(devType.startsWith('gw'))
      if (await requestCameraPermission()) NavigationService.navigate('Device_QRScan', { canInput })
    },
  }

  return (
    <InstructionPage
      title={name}
      picture={pictureFor(devType, step?.image)}
      steps={linesOf(step)}
      foot={
        <Button
          label={step?.buttonDesc || lan_str('smart_next_step')}
          onPress={() => void nextPages[processes[1]?.processType || joinType]?.()}
        />
      }
    />
  )
}
