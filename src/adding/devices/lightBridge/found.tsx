/*
 * Lists the bridges that the search page stored in heldSecrets, and sends the chosen one back to
 * the gateway. If the gateway then waits for the bridge's button, the button page opens; for
 * another status, a failure is shown.
 */
import { useState } from 'react'
import { View } from 'react-native'

import { useIfOnTop, type ScreenProps } from '@/app/navigation'
import { showFailure } from '@/device'
import { lan_str } from '@/i18n'
import { Button, CheckMark, ImageRegistry, Row, RowIcon, RowText } from '@/ui'

import { SecondsLeft } from '../../secondsLeft'
import { InstructionPage } from '../../instructionPage'
import { heldSecrets } from '../../wifi/heldSecrets'

import { tell, useBridgeRequest, WAITS_FOR_BUTTON } from './bridges'

/** Page to select one of the light bridges that the gateway has found. */
export function BridgesFoundView({ route, navigation }: ScreenProps<'Device_Add_HUE_2'>) {
  // The bridges contain their authKey, so they come from heldSecrets and not from the route
  // parameters. They are read once, when the page opens.
  const [{ bridges = [] }] = useState(heldSecrets.get)
  // A single bridge is selected from the start. With several, the user has to choose, or take
  // shows a message.
  const [chosenId, setChosenId] = useState(bridges.length === 1 ? bridges[0]!.devId : '')
  const { isBusy, left, ask } = useBridgeRequest()
  const ifOnTop = useIfOnTop()

  async function take() {
    // The whole bridge is looked up by its id, because the request also needs its address and
    // authKey.
    const chosen = bridges.find(({ devId }) => devId === chosenId)
    if (!chosen) return tell('device_hue_select_one')
    const answer = await ask(chosen)
    if (!answer) return
    ifOnTop(() =>
      answer.status === WAITS_FOR_BUTTON
        ? navigation.push('Device_Add_HUE_3', route.params)
        : showFailure(answer.status),
    )
  }

  return (
    <InstructionPage
      title={lan_str('device_add')}
      picture={ImageRegistry.deviceIcon.icon_hue_sn}
      steps={[lan_str('device_hue_found', { name: String(bridges.length) })]}
      badge={isBusy && <SecondsLeft>{left}</SecondsLeft>}
      foot={
        <Button label={lan_str('device_hue_to_set')} busy={isBusy} onPress={() => void take()} />
      }
    >
      <View>
        {bridges.map(({ devId, name }) => (
          <Row
            key={devId}
            isRadio
            isChosen={devId === chosenId}
            label={name}
            onPress={() => setChosenId(devId)}
          >
            <RowIcon source={ImageRegistry.deviceIcon.icon_hue_bridge} />
            <RowText hint={`${lan_str('device_hue_deviceid')}${devId}`}>{name}</RowText>
            <CheckMark value={devId === chosenId} />
          </Row>
        ))}
      </View>
      <Button outlined label={lan_str('device_hue_search_again')} onPress={navigation.goBack} />
    </InstructionPage>
  )
}
