import { useRef, useState } from 'react'
import { StyleSheet } from 'react-native'

import { NO_ANSWER, readAttributes, sendToDeviceWithRetry } from '@/app/gateway/requests'
import { leaveWithoutPrompt, useWhenOnTop, useLeaveGuard, type ScreenProps } from '@/app/navigation'
import { mergeEdits } from '@/app/saving/mergeEdits'
import { confirmOverwrite } from '@/app/saving/confirmOverwrite'
import { sevKey, store } from '@/app/store'
import { SvcType } from '@/app/store/svcType'
import { lan_str, type TextKey } from '@/i18n'
import {
  Colors,
  HeaderButton,
  Page,
  Row,
  RowArrow,
  RowText,
  RowValue,
  Section,
  Switch,
  Text,
  TimeSelectModal,
  Type,
  UI,
  useBusy,
  useDraft,
  type TimeSelectControl,
} from '@/ui'

import { showRequestFailed } from '../commands'

export interface QuietHoursParams {
  devId: string
  epNum: number
  svcId: string
  /** Start and end of the quiet hours, such as "2200-0700". */
  doorNotDisturbTime: string
}

interface QuietHours {
  start: string
  end: string
}

const never: QuietHours = { start: '0000', end: '0000' }
const night: QuietHours = { start: '2300', end: '0800' }

export const isOff = ({ start, end }: QuietHours) => start === '0000' && end === '0000'

export function parseQuietHours(text: string) {
  const [start, end] = text.split('-')
  const hours = start && end ? { start, end } : never
  return { ...hours, isOn: !isOff(hours) }
}

type Draft = ReturnType<typeof parseQuietHours>

/** Reads the current quiet hours from the device; undefined on a timeout. */
async function readCurrentHours({ devId, epNum: endpoint, svcId }: QuietHoursParams) {
  const attrId = svcId === SvcType.svcSmartLock ? '7' : '1'
  const [{ status, attrValue }] = await readAttributes(devId, { endpoint, svcId, attrId })
  if (status === NO_ANSWER) return undefined
  // Fallback: some devices reject the request for this attribute, or leave its value out of the
  // reply. They report it by themselves, so it is in the store.
  const record = store.getState().devStore.sevmap[sevKey(devId, endpoint)]
  const value = status === 0 ? attrValue : undefined
  return parseQuietHours(String(value ?? record?.[`attrId${attrId}`]))
}

/**
 * Merges the user's edits with changes made elsewhere. Start and end are merged separately, unless
 * somebody has switched the quiet hours on or off, which sets both.
 */
export function mergeHours(opened: Draft, edited: Draft, present: Draft) {
  if (edited.isOn === opened.isOn && present.isOn === opened.isOn)
    return mergeEdits({ opened, edited, present })
  const { fields, isClash } = mergeEdits({
    opened: { hours: opened },
    edited: { hours: edited },
    present: { hours: present },
  })
  return { fields: fields.hours, isClash }
}

/** Command that sets the quiet hours. Locks and chimes need different commands. */
const commandFor = (svcId: string, { start, end }: QuietHours) =>
  svcId === SvcType.svcSmartLock
    ? { cmdId: '11', cmdValue: { start, end } }
    : { cmdId: '4', cmdValue: `${start}-${end}` }

/** Status with which locks and chimes accept new quiet hours. */
const ACCEPTED = 1

const clock = (time: string) => `${time.slice(0, 2)}:${time.slice(2)}`

const ends: [keyof QuietHours, TextKey][] = [
  ['start', 'message_starting_time'],
  ['end', 'message_end_time'],
]

/** Page for the quiet hours of a doorbell, during which it neither rings nor notifies phones. */
export function QuietHoursPage({ route, navigation }: ScreenProps<'DoorbellNotDisturb'>) {
  const { devId, epNum, svcId, doorNotDisturbTime } = route.params
  const { draft, edit, opened, isEdited } = useDraft(() => parseQuietHours(doorNotDisturbTime))
  const { isOn } = draft
  const [editedEnd, setEditedEnd] = useState(ends[0]!)
  const sheet = useRef<TimeSelectControl>(null)
  const [isBusy, run] = useBusy()
  const whenOnTop = useWhenOnTop()
  useLeaveGuard(isEdited)

  async function save() {
    // The device interprets 00:00 to 00:00 as "off", so these times can't be saved while the quiet
    // hours are switched on.
    if (isOn && isOff(draft))
      return UI.Toast(lan_str('device_lock_set_time'), 3000, false, 'bottom')
    const present = await readCurrentHours(route.params)
    if (!present) return showRequestFailed()
    const { fields, isClash } = mergeHours(opened, draft, present)
    if (isClash && !(await confirmOverwrite())) return
    const command = { endpoint: epNum, svcId, ...commandFor(svcId, fields) }
    const [{ status }] = await sendToDeviceWithRetry(devId, command)
    if (status === ACCEPTED) whenOnTop(() => leaveWithoutPrompt(navigation.goBack))
    else showRequestFailed()
  }

  return (
    <Page
      title={lan_str('device_lock_doorbell_2')}
      headerEnd={
        <HeaderButton
          label={lan_str('mine_save')}
          disabled={isBusy}
          onPress={() => void run(async () => save())}
        />
      }
    >
      <Section>
        <Row>
          <RowText hint={lan_str('device_lock_doorbell_2hint')}>
            {lan_str('device_lock_doorbell_2')}
          </RowText>
          <Switch
            label={lan_str('device_lock_doorbell_2')}
            value={isOn}
            onValueChange={(on) => edit({ isOn: on, ...(on ? night : never) })}
          />
        </Row>
        {isOn &&
          ends.map(([name, label]) => (
            <Row
              key={name}
              onPress={() => {
                setEditedEnd([name, label])
                sheet.current?.pickOpen(clock(draft[name]))
              }}
            >
              <RowText>{lan_str(label)}</RowText>
              <RowValue>
                {clock(draft[name])}
                {name === 'end' && draft.end <= draft.start && <Text style={styles.next}> +1</Text>}
              </RowValue>
              <RowArrow />
            </Row>
          ))}
      </Section>
      <TimeSelectModal
        ref={sheet}
        titleText={lan_str(editedEnd[1])}
        selectDateFun={({ startTime }) => edit({ [editedEnd[0]]: startTime.replace(':', '') })}
      />
    </Page>
  )
}

const styles = StyleSheet.create({ next: { ...Type.small, color: Colors.red } })
