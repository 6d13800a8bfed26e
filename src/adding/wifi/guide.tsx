/*
 * Shows the instruction pages that come before a new device is set up. Texts, pictures and the
 * next page are looked up by device type in the guide table, so these components hold no rules for
 * single types. From the main page the user goes on to the Wi-Fi entry page or the code scanner,
 * or takes a side trip to the light help page, which leads back. The cable page skips Wi-Fi entry
 * and opens the waiting page directly.
 */
import { useState } from 'react'

import { NavigationService, type ScreenProps } from '@/app/navigation'
import { lan_str } from '@/i18n'
import { Button, ImageRegistry, Link } from '@/ui'

import { requestCameraPermission } from '@/app/utils/requestCameraPermission'
import { DoneCheckbox } from '../done'
import { InstructionPage } from '../instructionPage'
import { useBackToAddDevice } from '../useBackToAddDevice'

import { lightOf, needsTick, networkPage, pictureOf, stepsOf } from './guides'

/**
 * Page with instructions for a new device. The user then scans the code of the device or enters the
 * Wi-Fi.
 */
export function GuideView({ route, navigation }: ScreenProps<'Ai_CameraAddGuide'>) {
  const { devType, name: deviceName } = route.params
  const { steps, button } = stepsOf(devType)
  const device = { devType, deviceName }
  // Types without a checkbox start as done; otherwise their button would stay disabled with
  // nothing to enable it.
  const [isDone, setDone] = useState(!needsTick(devType))
  useBackToAddDevice()

  const goOn = async () => {
    const network = networkPage(devType)
    // Returns before the camera permission is requested, because types with a network page, such
    // as IF02 and YK01, have no code to scan.
    if (network) return navigation.push(network, device)
    // If the permission is refused, nothing opens and the user can press the button again.
    if (await requestCameraPermission())
      NavigationService.navigate('Device_QRScan', { ...device, canInput: 'false' })
  }
  return (
    <InstructionPage
      title={deviceName}
      picture={pictureOf(devType)}
      steps={steps}
      foot={<Button label={button} disabled={!isDone} onPress={() => void goOn()} />}
    >
      {needsTick(devType) && (
        <DoneCheckbox label={lan_str('device_wifi_set_ok')} isDone={isDone} onChange={setDone} />
      )}
      {lightOf(devType) && (
        <Link
          label={lan_str('ai_camera_network_3')}
          onPress={() => NavigationService.navigate('Ai_CameraConfigTip', device)}
        />
      )}
    </InstructionPage>
  )
}

/** Help page for a device whose light doesn't flash as expected: how to reset it. */
export const LightTipView = ({ route, navigation }: ScreenProps<'Ai_CameraConfigTip'>) => (
  <InstructionPage
    title={lan_str('ai_camera_network_3')}
    picture={lightOf(route.params.devType)}
    text={lan_str('ai_camera_network_4')}
    foot={<Button label={lan_str('device_return')} onPress={() => navigation.goBack()} />}
  />
)

/** Instructions to connect a camera by cable instead of Wi-Fi. */
export function CableTipView({ route, navigation }: ScreenProps<'Ai_CameraWiredTip'>) {
  const { deviceId, deviceType, deviceName, isOnlyWay } = route.params
  // No Wi-Fi name and no `isSoftAp` are passed on. For a KX62, the camera flow then skips sending
  // the Wi-Fi and goes straight to polling until the camera is online.
  const goOn = () => navigation.push('Ai_CameraConfigWifi', { deviceId, deviceType, deviceName })
  return (
    <InstructionPage
      title={deviceName}
      picture={ImageRegistry.deviceStateImg.camera_config_wifi_bg3}
      text={lan_str('ai_camera_cable_add_hint')}
      foot={
        <>
          <Button label={lan_str('smart_next_step')} onPress={goOn} />
          {!isOnlyWay && (
            <Button
              outlined
              label={lan_str('ai_camera_wifi_add')}
              onPress={() => navigation.goBack()}
            />
          )}
        </>
      }
    />
  )
}
