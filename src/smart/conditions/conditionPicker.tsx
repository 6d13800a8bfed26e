import { useRef, useState } from 'react'

import { sendToDeviceWithRetry } from '@/app/gateway/requests'
import { handBack, type ScreenProps } from '@/app/navigation'
import { useAppSelector, useService, type HouseMember, type SvcRecord } from '@/app/store'
import { attribute } from '@/app/store/record'
import { SvcType, type SvcId } from '@/app/store/svcType'
import { parseList } from '@/app/store/values'
import { type DeviceCondition } from '@/app/tasks/types'
import { lan_str, listText } from '@/i18n'
import {
  ChoiceSheet,
  HeaderButton,
  Page,
  QueryState,
  Row,
  RowArrow,
  RowText,
  RowValue,
  Section,
  useQuery,
  WheelSheet,
  type ChoiceSheetControl,
  type WheelSheetControl,
} from '@/ui'

import { avScenes, conditionTable, armingTable, type Choice, type Limit } from './conditions'
import { LOCK_USER, lockUserName, thresholdText, triggerConditionText } from './conditionText'
import { LimitSheet, type LimitSheetControl } from './limitSheet'

/** Editor to which the pickers return, and the group to which the editor adds the selected condition. */
export interface ConditionTarget {
  editor: 'Linkage_Task' | 'Linkage_Programmer' | 'Security_Set'
  groupId?: number
}

/** Route parameters of all editors with conditions: the condition that a picker returns. */
export interface TakesCondition {
  triggerTaskItem?: { condition: DeviceCondition; groupId?: number }
}

/** Closes the pickers and returns the condition to the editor. */
export const pickCondition = ({ editor, groupId }: ConditionTarget, condition: DeviceCondition) =>
  handBack(editor, { triggerTaskItem: { condition, groupId } })

type Picked = Pick<Choice, 'attrId' | 'attrValue'>

/**
 * Conditions that this device supports. AV controllers have different scenes, and only some locks
 * have a doorbell.
 */
function choicesOf(
  { editor }: ConditionTarget,
  svcId: string,
  record: Partial<SvcRecord> | undefined,
): Choice[] {
  if (editor === 'Security_Set') return armingTable[svcId as SvcId]?.choices ?? []
  const all = conditionTable[svcId as SvcId]?.choices ?? []
  if (svcId === SvcType.svcSmartLock) return record && !record.attrId6 ? [] : all
  if (svcId !== SvcType.svcAVController) return all
  const own = attribute(record, 1).split(',')
  const scenes = own.flatMap((code) => avScenes.find(({ attrValue }) => attrValue === code) ?? [])
  return [...scenes, ...all.filter((one) => !avScenes.includes(one))]
}

interface LockKey {
  userId?: string
  nick?: string
}

/** Queries a lock for everybody who can open it. */
function useLockKeys(devId: string, ep: number, svcId: string) {
  const lock = svcId === SvcType.svcSmartLock ? { devId, endpoint: Number(ep) } : undefined
  return useQuery(lock, async ({ devId, endpoint }) => {
    const [{ status, content }] = await sendToDeviceWithRetry(devId, {
      endpoint,
      svcId,
      cmdId: '3',
      cmdValue: '',
    })
    return status === 0 ? parseList<LockKey>(content) : undefined
  })
}

const usersOf = (keys: LockKey[], members: HouseMember[]) =>
  keys.flatMap(({ userId, nick }) => {
    const isMember = members.some(({ uid }) => uid === userId)
    const name = isMember ? lockUserName(userId!, members) : nick
    return name ? [{ name, user: userId || nick! }] : []
  })

/**
 * Text of the selected value. It leaves out the measured quantity, such as humidity, as the row's
 * label already names it.
 */
const pickedText = (svcId: string, picked: Picked, limit: Limit | undefined) =>
  limit
    ? thresholdText({ ...limit, quantity: undefined }, picked.attrId, picked.attrValue)
    : triggerConditionText({ svcId, ...picked })

/** Lets the user pick which state of a device is the trigger. */
export function ConditionPickerView({
  route,
}: ScreenProps<'Linkage_TriggerDevice' | 'Security_DeviceTrrigetSet'>) {
  const { devId, ep, svcId, ...target } = route.params
  const record = useService(devId, ep)
  const members = useAppSelector(({ gwStore }) => gwStore.members)
  const isMember = (user: string) => members.some(({ uid }) => uid === user)
  // Lock users that can be selected. For security modes, these are only members of the house:
  // nobody else can switch the mode by opening the lock.
  const keys = useLockKeys(devId, ep, svcId)
  const users = usersOf(keys.data ?? [], members).filter(
    ({ user }) => target.editor !== 'Security_Set' || isMember(user),
  )
  const measuresTemperatureOnly =
    svcId === SvcType.svcTemperatureSensor && !!record && record.attrId2 === undefined
  const measured = (conditionTable[svcId as SvcId]?.measured ?? []).filter(
    ({ text }) => !(measuresTemperatureOnly && text === 'device_humidity'),
  )
  const [picked, setPicked] = useState<Picked & { row: string }>()
  const grades = useRef<ChoiceSheetControl>(null)
  const limits = useRef<LimitSheetControl>(null)
  const people = useRef<WheelSheetControl>(null)

  const returnCondition = ({ attrId, attrValue }: Picked) =>
    pickCondition(target, { devId, endpoint: Number(ep), svcId, attrId, attrValue })

  const askGrade = (row: string, { attrId, names }: { attrId: string; names: string[] }) =>
    grades.current?.open({
      title: row,
      choices: names.map((name, index) => ({ code: String(index + 1), name })),
      current: picked?.attrId === attrId ? picked.attrValue : '2',
      onConfirm: (attrValue) => setPicked({ row, attrId, attrValue }),
    })
  const askLimit = (row: string, limit: Limit) =>
    limits.current?.open({
      title: row,
      limit,
      ...(picked?.row === row && { attrId: picked.attrId, value: Number(picked.attrValue) }),
      onConfirm: (chosen) => setPicked({ row, ...chosen }),
    })

  const askUser = () =>
    people.current?.open({
      title: lan_str('smart_lock_people'),
      rows: [lan_str('smart_lock_people_all'), ...users.map(({ name }) => name)],
      onConfirm: (_, index) => {
        const user = users[index - 1]?.user
        returnCondition(
          user ? { attrId: LOCK_USER, attrValue: user } : { attrId: '1', attrValue: '1' },
        )
      },
    })

  return (
    <Page
      title={lan_str('smart_set_status')}
      headerEnd={
        measured.length > 0 && (
          <HeaderButton
            label={lan_str('app_determine')}
            disabled={!picked}
            onPress={() => picked && returnCondition(picked)}
          />
        )
      }
    >
      <Section>
        {svcId === SvcType.svcSmartLock && (
          <Row onPress={askUser}>
            <RowText>{lan_str('smart_lock_people')}</RowText>
            <RowArrow />
          </Row>
        )}
        {choicesOf(target, svcId, record).map((one) => (
          <Row key={`${one.attrId} ${one.attrValue}`} onPress={() => returnCondition(one)}>
            <RowText>{lan_str(one.text, { name: one.name ?? '' })}</RowText>
            <RowArrow />
          </Row>
        ))}
        {measured.map(({ text, grades: graded, limit }) => {
          const row = lan_str(text)
          const value = picked?.row === row ? pickedText(svcId, picked, limit) : ''
          return (
            <Row
              key={text}
              label={listText([row, value])}
              onPress={() => {
                if (limit) askLimit(row, limit)
                else if (graded) {
                  askGrade(row, { ...graded, names: graded.names.map((name) => lan_str(name)) })
                }
              }}
            >
              <RowText>{row}</RowText>
              <RowValue>{value}</RowValue>
              <RowArrow />
            </Row>
          )
        })}
      </Section>
      {svcId === SvcType.svcSmartLock && <QueryState isDevice {...keys} />}
      <ChoiceSheet ref={grades} />
      <LimitSheet ref={limits} />
      <WheelSheet ref={people} />
    </Page>
  )
}
