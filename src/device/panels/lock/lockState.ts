import { type SvcRecord } from '@/app/store'
import { type TextKey } from '@/i18n'
import { type AttrItem } from '@/platform/bridge'
import { Colors, ImageRegistry } from '@/ui'

const { deviceIcon } = ImageRegistry

interface Look {
  word: TextKey
  tip?: TextKey
  isWarning?: boolean
  colour: string
  /** Shown in place of the padlock. */
  picture?: () => (typeof deviceIcon)[keyof typeof deviceIcon]
}

/** Texts, colours and pictures for all states of a lock. */
const looks = {
  locked: {
    word: 'smartlock_locked',
    tip: 'device_lock_click_open',
    colour: Colors.greenText,
  },
  unlocked: { word: 'smartlock_opend', tip: 'device_lock_closed', colour: Colors.greenText },
  damaged: {
    word: 'smartlock_damage',
    colour: Colors.red,
    picture: () => deviceIcon.icon_lock_destroy,
  },
  lingering: {
    word: 'smartlock_someone_stayed',
    colour: Colors.red,
    picture: () => deviceIcon.icon_lock_peopleStay,
  },
  hijacked: {
    word: 'message_010161',
    colour: Colors.red,
    picture: () => deviceIcon.icon_lock_hijacked,
  },
  // The lock rejects passcodes. The text for the bolt stays, as the bolt may still be open.
  systemLocked: { tip: 'smartlock_system_locked', isWarning: true },
  doubleLocked: {
    word: 'smartlock_anti_lock',
    colour: Colors.red,
    picture: () => deviceIcon.icon_lock_antiLock,
  },
  released: { tip: 'device_lock_unlock', isWarning: true },
  ringing: { word: 'smartlock_ring_doorbell', colour: Colors.orange },
  ajar: { word: 'smartlock_door_closed_abnormal', colour: Colors.orange },
} satisfies Record<string, Partial<Look>>

export type LockDisplayState = keyof typeof looks
/** State of the bolt alone, without alarms. */
export const boltState = (record: SvcRecord | undefined): 'locked' | 'unlocked' =>
  !record || String(record.attrId1) === '0' ? 'locked' : 'unlocked'

/**
 * The word for a state; what isn't about the bolt stands beside the bolt's own word. The bolt's tip invites to
 * a tap, so that it shows with nothing else.
 */
export const appearanceOf = (state: LockDisplayState, record?: SvcRecord): Look => ({
  ...looks[boltState(record)],
  tip: undefined,
  ...looks[state],
  ...(String(record?.attrId4) === '1' && looks.systemLocked),
})

/** State to show after an event, in place of the bolt's state; 'bolt' ends that. */
type LockEvent = LockDisplayState | 'bolt'

const eventTable: Record<string, { [value: string]: LockEvent | undefined; other?: LockEvent }> = {
  1: { 0: 'bolt', 1: 'bolt' },
  2: { 2: 'ajar', other: 'bolt' },
  3: { 1: 'doubleLocked', other: 'bolt' },
  4: { 1: 'systemLocked', other: 'released' },
  6: { 1: 'ringing' },
  9: { 1: 'damaged', 2: 'lingering', 3: 'hijacked' },
}

export function eventIn({ attrId, attrValue }: AttrItem): LockEvent | undefined {
  const told = eventTable[attrId]
  return told?.[String(attrValue)] ?? told?.other
}

/**
 * States that the record holds as well: they end when the record says so, also if the event was
 * missed while disconnected.
 */
const statesInRecord: Partial<Record<LockDisplayState, [attribute: number, value: string]>> = {
  ajar: [2, '2'],
  doubleLocked: [3, '1'],
  systemLocked: [4, '1'],
}

/** State to show: that of the last event while it is valid, otherwise that of the bolt. */
export function stateOf(record: SvcRecord | undefined, told?: LockDisplayState): LockDisplayState {
  const [attribute, value] = (told && statesInRecord[told]) ?? []
  const isOver = value !== undefined && String(record?.[`attrId${attribute}`]) !== value
  return told && !isOver ? told : boltState(record)
}

/**
 * Whether a tap may open the lock: not if it is open already, or if it can only be opened at the
 * door.
 */
export const canOpen = (state: LockDisplayState) =>
  !['unlocked', 'doubleLocked', 'systemLocked'].includes(state)
