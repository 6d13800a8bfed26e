/*
 * Edits the serial port settings that the device reports in attribute 1. Edits are kept apart and
 * laid over the reported values, so untouched fields keep following the device. Both buttons send
 * the complete settings: saving waits for the device to accept them and then leaves, while testing
 * moves on to the test page at once.
 */
import { useRef, useState } from 'react'

import {
  leaveWithoutPrompt,
  NavigationService,
  useWhenOnTop,
  useLeaveGuard,
  type ScreenProps,
} from '@/app/navigation'
import { useService } from '@/app/store'
import { attribute } from '@/app/store/record'
import { lan_str } from '@/i18n'
import {
  Button,
  ChoiceSheet,
  HeaderButton,
  Page,
  Row,
  RowArrow,
  RowText,
  RowValue,
  Section,
  useBusy,
  type ChoiceSheetControl,
} from '@/ui'

import { askEndpoint, showRequestFailed } from '../commands'

import { fields, parsePort, serializePort, type PortSettings } from './portSettings'

export interface PortParams {
  devId: string
  epNum: number
  svcId: string
}

/** Status with which the device accepts the port settings. */
const ACCEPTED = 1

/** Page for the settings of a device's serial port, such as its speed. */
export function SerialPortPage({ route, navigation }: ScreenProps<'Translate_USB_set'>) {
  const { devId, epNum, svcId } = route.params
  const record = useService(devId, epNum)
  const reported = parsePort(attribute(record, 1))
  /** Unsaved edits. Not only the "Save" button sends them to the device, but also the "Test" button. */
  const [changes, change] = useState<Partial<PortSettings>>({})
  // An edited field wins over the reported one, even if the device reports a new value meanwhile.
  const draft = { ...reported, ...changes }
  const sheet = useRef<ChoiceSheetControl>(null)
  const [isBusy, run] = useBusy()
  const whenOnTop = useWhenOnTop()
  // Compares the serialized forms, so choosing another speed and then the reported one again
  // counts as no change.
  useLeaveGuard(serializePort(draft) !== serializePort(reported))

  // Shows the failure itself, so callers need the result only to decide what comes next.
  async function send() {
    const command = { cmdId: '3', cmdValue: serializePort(draft) }
    // Only the exact status 1 counts as success; 0 or 2 is a failure here, although the thermostat
    // pages accept any status that isn't negative.
    const isAccepted = (await askEndpoint(devId, epNum, [command])) === ACCEPTED
    if (!isAccepted) showRequestFailed()
    return isAccepted
  }
  const save = () =>
    run(async () => {
      // The record may still contain the old settings at this moment, so the draft would still
      // count as unsaved; hence the page is left without the prompt. If the device refuses, the
      // page stays open with the edits.
      if (await send()) whenOnTop(() => leaveWithoutPrompt(navigation.goBack))
    })
  // Sends the draft without waiting for the answer, so the test page opens before the device has
  // confirmed the settings.
  function test() {
    void send()
    NavigationService.navigate('Translate_signal_test', { devId, epNum, svcId })
  }

  return (
    <Page
      title={lan_str('serial_port_parameter_setting')}
      headerEnd={
        <HeaderButton label={lan_str('mine_save')} disabled={isBusy} onPress={() => void save()} />
      }
      foot={<Button label={lan_str('test_the_communication')} disabled={isBusy} onPress={test} />}
    >
      <Section>
        {fields.map(({ field, label, choices }) => (
          <Row
            key={field}
            onPress={() =>
              sheet.current?.open({
                title: lan_str(label),
                choices: choices(),
                current: draft[field],
                onConfirm: (code) => change({ ...changes, [field]: code }),
              })
            }
          >
            <RowText>{lan_str(label)}</RowText>
            <RowValue>{choices().find(({ code }) => code === draft[field])?.name}</RowValue>
            <RowArrow />
          </Row>
        ))}
      </Section>
      <ChoiceSheet ref={sheet} />
    </Page>
  )
}
