/*
 * Lets the user pick when a socket's indicator light is on, and sends the pick only once the save
 * button is pressed. The pick lives in local state and takes precedence over the reported value.
 * Saving sends it to the endpoint in the route, and the page closes when the device accepts it.
 */
import { useState } from 'react'

import { sendToDeviceWithRetry } from '@/app/gateway/requests'
import { useWhenOnTop, type ScreenProps } from '@/app/navigation'
import { useService } from '@/app/store'
import { lan_str, type TextKey } from '@/i18n'
import { HeaderButton, Page, Row, RowCheck, RowText, Section, useBusy } from '@/ui'

import { showRequestFailed } from '../commands'

const choices: [value: string, name: TextKey][] = [
  ['1', 'device_eb_light_1'],
  ['0', 'device_eb_light_2'],
  ['3', 'device_eb_light_3'],
  ['2', 'device_eb_light_4'],
]

/** Status code with which sockets accept the setting. */
const ACCEPTED = 1

/** Page to select when the indicator light of a socket is on. */
export function IndicatorPage({ route, navigation }: ScreenProps<'Socket_LightSet'>) {
  const { devId, epNum, svcId } = route.params
  const record = useService(devId, epNum)
  const [picked, setPicked] = useState<string>()
  // `||` also replaces an empty attribute, so the row for '0' is ticked when nothing is reported.
  const chosen = picked ?? String(record?.attrId9 || '0')
  const [isBusy, run] = useBusy()
  const whenOnTop = useWhenOnTop()

  async function save() {
    const command = { endpoint: epNum, svcId, cmdId: '6', cmdValue: chosen }
    const [{ status }] = await sendToDeviceWithRetry(devId, command)
    // A negative status shows the failure message and keeps the page open, so the pick isn't lost
    // and can be saved again.
    if (status === ACCEPTED) whenOnTop(navigation.goBack)
    else if (status < 0) showRequestFailed()
  }

  return (
    <Page
      title={lan_str('device_eb_light')}
      headerEnd={
        <HeaderButton
          label={lan_str('mine_save')}
          disabled={isBusy}
          onPress={() => void run(save)}
        />
      }
    >
      <Section>
        {choices.map(([value, name]) => (
          <Row key={value} isRadio isChosen={value === chosen} onPress={() => setPicked(value)}>
            <RowText>{lan_str(name)}</RowText>
            <RowCheck />
          </Row>
        ))}
      </Section>
    </Page>
  )
}
