/*
 * Sends typed data to the device as command 4 and shows attribute 2 of the endpoint's record as
 * the response. The two aren't linked: the page shows whatever the record contains, even before
 * anything was sent, and a new response appears when the record changes.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { type ScreenProps } from '@/app/navigation'
import { useService } from '@/app/store'
import { attribute } from '@/app/store/record'
import { lan_str } from '@/i18n'
import { Button, Colors, Directed, Page, Section, Space, Text, Type, useBusy } from '@/ui'

import { sendCommands, showRequestFailed } from '../commands'

import { DataField } from './dataField'
import { FormatRows } from './formatRows'
import { type Format } from './instructions'

/** Page that sends test data over a serial port and shows the response. */
export function SignalTestPage({ route }: ScreenProps<'Translate_signal_test'>) {
  const { devId, epNum } = route.params
  const record = useService(devId, epNum)
  const [format, setFormat] = useState<Format>('hex')
  // Keeps the text as typed, even while `order` hides it. 'xyz' typed as text gives an empty field
  // under 'hex' and is back after switching to text, unless the field was edited in between.
  // 'AB12' fits both formats and stays visible, whereas lowercase 'ab' counts as not hexadecimal,
  // since `DataField` stores bytes in uppercase.
  const [typed, setTyped] = useState<string>()
  // If the user has switched the format to hexadecimal bytes, discard a typed text that isn't
  // hexadecimal.
  const order = format === 'hex' && /[^0-9A-F]/.test(typed ?? '') ? '' : typed
  const [isBusy, run] = useBusy()

  const send = () =>
    run(async () => {
      // The format is a string here, unlike the number `hs` in a saved key. The data has no
      // spaces, because those between bytes exist only in the display.
      const cmdValue = { format: format === 'hex' ? '0' : '1', order }
      if (!(await sendCommands(devId, epNum, [{ cmdId: '4', cmdValue }]))) showRequestFailed()
    })

  // The response is a polite live region, so screen readers can announce it when it arrives
  // without the user moving there.
  return (
    <Page
      title={lan_str('device_translator_test')}
      foot={<Button label={lan_str('device_send')} busy={isBusy} onPress={() => void send()} />}
    >
      <FormatRows format={format} onChange={setFormat} />
      <Section title={lan_str('device_translator_send_test')}>
        <View style={styles.field}>
          <DataField
            aria-label={lan_str('device_translator_send_test')}
            format={format}
            data={order ?? ''}
            onChange={setTyped}
          />
        </View>
      </Section>
      <Section title={lan_str('device_translator_receive_data')}>
        <Directed to="ltr">
          <Text role="status" aria-live="polite" selectable style={styles.received}>
            {attribute(record, 2)}
          </Text>
        </Directed>
      </Section>
    </Page>
  )
}

const styles = StyleSheet.create({
  field: { padding: Space.l },
  received: {
    ...Type.row,
    minHeight: 140,
    padding: Space.l,
    backgroundColor: Colors.white,
    textAlign: 'left',
  },
})
