/*
 * Asks the gateway to search for light bridges and opens the selection page if there are some. The
 * bridges are handed over through heldSecrets, while the route parameters are passed on unchanged.
 * A link leads to the page for entering an address by hand.
 */
import { StyleSheet } from 'react-native'

import { useIfOnTop, type ScreenProps } from '@/app/navigation'
import { showRequestFailed } from '@/device'
import { lan_str } from '@/i18n'
import { Button, Colors, ImageRegistry, Text, Type } from '@/ui'

import { SecondsLeft } from '../../secondsLeft'
import { InstructionPage } from '../../instructionPage'
import { useBackToAddDevice } from '../../useBackToAddDevice'
import { heldSecrets } from '../../wifi/heldSecrets'

import { parseBridges, tell, unknownBridge, useBridgeRequest } from './bridges'

/** Searches the gateway's network for light bridges. */
export function BridgeSearchView({ route, navigation }: ScreenProps<'Device_Add_HUE'>) {
  const { isBusy, left, ask } = useBridgeRequest()
  const ifOnTop = useIfOnTop()
  useBackToAddDevice()

  async function search() {
    // A search is the same request as for a certain bridge, but with an empty id and address.
    const answer = await ask(unknownBridge)
    if (!answer) return
    // A negative status ends here as a failed request. Other statuses go on to the parsing, where
    // a response without bridges leads to the message that no device was found.
    if (answer.status < 0) return ifOnTop(showRequestFailed)
    const bridges = parseBridges(answer.content)
    ifOnTop(() => {
      if (!bridges.length) return tell('device_hue_no_device')
      // This has to come before the push, as the next page reads the bridges once when it opens.
      heldSecrets.add({ bridges })
      navigation.push('Device_Add_HUE_2', route.params)
    })
  }

  return (
    <InstructionPage
      title={lan_str('device_add')}
      picture={ImageRegistry.deviceIcon.icon_hue_sn}
      steps={[lan_str('device_hue_add_step_1'), lan_str('device_hue_add_step_2')]}
      badge={isBusy && <SecondsLeft>{left}</SecondsLeft>}
      foot={<Button label={lan_str('house_search')} busy={isBusy} onPress={() => void search()} />}
    >
      <Text style={styles.hint}>{lan_str('device_hue_add_step_3')}</Text>
      <Text style={styles.hint}>
        {lan_str('device_hue_add_step_4')}
        <Text
          role="link"
          style={styles.link}
          onPress={() => navigation.push('Device_Add_HUE_1', route.params)}
        >
          {lan_str('device_hue_add_step_4_1')}
        </Text>
      </Text>
    </InstructionPage>
  )
}

const styles = StyleSheet.create({
  hint: { ...Type.body, color: Colors.threeFsColor, lineHeight: 20 },
  link: { ...Type.body, color: Colors.greenText },
})
