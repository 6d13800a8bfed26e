/*
 * Lets the user type the id and address of a light bridge and sends them to the gateway through
 * useBridgeRequest, which also supplies the countdown. The status of the answer then leads to the
 * button page or to one of two messages.
 */
import { useState } from 'react'

import { NO_ANSWER } from '@/app/gateway/requests'
import { useIfOnTop, type ScreenProps } from '@/app/navigation'
import { showRequestFailed } from '@/device'
import { lan_str } from '@/i18n'
import { addressKeyboard, Button, ImageRegistry, TextField } from '@/ui'

import { SecondsLeft } from '../../secondsLeft'
import { InstructionPage } from '../../instructionPage'
import { useBackToAddDevice } from '../../useBackToAddDevice'

import { isAddress, tell, unknownBridge, useBridgeRequest, WAITS_FOR_BUTTON } from './bridges'

/** Page to enter the address of a light bridge that the gateway doesn't find by itself. */
export function BridgeAddressView({ route, navigation }: ScreenProps<'Device_Add_HUE_1'>) {
  const [devId, setDevId] = useState('')
  const [devIp, setDevIp] = useState('')
  const { isBusy, left, ask } = useBridgeRequest()
  const ifOnTop = useIfOnTop()
  useBackToAddDevice()

  async function send() {
    // Just the address is checked; an empty id is sent as it is.
    if (!isAddress(devIp)) return tell('device_hue_ip_address_enter')
    // The typed values come after the spread and replace the empty ones, while type stays HUE and
    // authKey stays empty.
    const answer = await ask({ ...unknownBridge, devId, devIp })
    if (!answer) return
    // The request takes a while and the user may have left the page by then, so the outcome goes
    // through ifOnTop.
    ifOnTop(() => {
      if (answer.status === WAITS_FOR_BUTTON) navigation.push('Device_Add_HUE_3', route.params)
      else if (answer.status === NO_ANSWER) showRequestFailed()
      else tell('device_hue_no_device')
    })
  }

  return (
    <InstructionPage
      title={lan_str('device_add')}
      picture={ImageRegistry.deviceIcon.icon_hue_sn}
      steps={[lan_str('device_hue_add_step_5')]}
      badge={isBusy && <SecondsLeft>{left}</SecondsLeft>}
      foot={<Button label={lan_str('smart_next_step')} busy={isBusy} onPress={() => void send()} />}
    >
      <TextField
        placeholder={lan_str('device_hue_deviceid')}
        value={devId}
        onChangeText={setDevId}
      />
      <TextField
        placeholder={lan_str('device_hue_ip_address')}
        keyboardType={addressKeyboard}
        value={devIp}
        onChangeText={setDevIp}
      />
    </InstructionPage>
  )
}
