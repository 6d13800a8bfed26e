import { useState } from 'react'

import { NavigationService, type ScreenProps } from '@/app/navigation'
import { lan_str } from '@/i18n'
import { Button, ImageRegistry, Page, Row, RowText, Section, Link } from '@/ui'

import { DoneCheckbox } from '../../done'
import { requestCameraPermission } from '@/app/utils/requestCameraPermission'
import { InstructionPage } from '../../instructionPage'
import { useBackToAddDevice } from '../../useBackToAddDevice'
import { type NewGateway } from '../gatewayStatus'

export interface MiniParams extends NewGateway {
  /** "MINI_WIFI" if the gateway is already in the house and the user only changes its Wi-Fi. */
  routerName?: string
}

/** First page to add a mini gateway: asks the user to scan the code on it. */
export function MiniGuideView({ route }: ScreenProps<'Device_Add_MiniGateway'>) {
  const { devType, name: deviceName } = route.params
  useBackToAddDevice()
  async function scan() {
    if (await requestCameraPermission())
      NavigationService.navigate('Device_QRScan', { canInput: true, devType, deviceName })
  }
  return (
    <InstructionPage
      title={lan_str('device_add')}
      picture={ImageRegistry.deviceIcon.icon_mini_sn}
      steps={[lan_str('device_add_gwq47_scan')]}
      foot={<Button label={lan_str('house_add_gateway_scan_code')} onPress={() => void scan()} />}
    />
  )
}

const Next = ({ isReady, gateway }: { isReady: boolean; gateway: MiniParams }) => (
  <Button
    label={lan_str('smart_next_step')}
    disabled={!isReady}
    onPress={() => NavigationService.navigate('Device_Add_MiniLinkWifi', gateway)}
  />
)

/**
 * Instructions to check the light of a mini gateway: it flashes while the gateway is ready for the
 * Wi-Fi setup.
 */
export function MiniLightView({ route }: ScreenProps<'Device_Add_MiniGW_Tip'>) {
  const [isFlashing, setFlashing] = useState(false)
  return (
    <InstructionPage
      title={lan_str('device_add')}
      picture={ImageRegistry.deviceIcon.icon_mini_add}
      steps={[lan_str('device_add_gwq47_power'), lan_str('device_add_gwq47_light')]}
      foot={<Next isReady={isFlashing} gateway={route.params} />}
    >
      <Link
        label={lan_str('device_add_gwq47_flashing_green_no')}
        onPress={() => NavigationService.navigate('Device_Add_MiniGW_Tip1', route.params)}
      />
      <DoneCheckbox
        label={lan_str('device_add_gwq47_flashing_green')}
        isDone={isFlashing}
        onChange={setFlashing}
      />
    </InstructionPage>
  )
}

/** Instructions to reset a mini gateway, so that it is ready for the Wi-Fi setup. */
export function MiniResetView({ route }: ScreenProps<'Device_Add_MiniGW_Tip1'>) {
  const [isReset, setReset] = useState(false)
  return (
    <InstructionPage
      title={lan_str('device_add_gwq47_network_mode')}
      picture={ImageRegistry.deviceIcon.icon_mini_reset_add}
      steps={[lan_str('device_add_gwq47_network_mode_open')]}
      foot={<Next isReady={isReset} gateway={route.params} />}
    >
      <DoneCheckbox label={lan_str('device_wifi_set_ok')} isDone={isReset} onChange={setReset} />
    </InstructionPage>
  )
}

/** Troubleshooting page for a mini gateway that can't connect to the Wi-Fi. */
export const MiniHelpView = () => (
  <Page title={lan_str('device_add_gwq47_failure_3')}>
    <Section title={lan_str('device_add_gwq47_failure_4')}>
      {(
        [
          'device_add_gwq47_failure_5',
          'device_add_gwq47_failure_6',
          'device_add_gwq47_failure_7',
        ] as const
      ).map((key) => (
        <Row key={key}>
          <RowText>{lan_str(key)}</RowText>
        </Row>
      ))}
    </Section>
  </Page>
)
