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
  /** In place of the lock itself. */
  picture?: () => (typeof deviceIcon)[keyof typeof deviceIcon]
}

/** Everything that a lock can be said to be. */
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
  // Says that codes are refused, and nothing about the bolt, which may stand open.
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
/** What the bolt says, and nothing about alarms. */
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

/** What a lock has just told is shown in place of the bolt; 'bolt' gives the bolt its place back. */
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

/** What lasts is in the record too, which is read anew after a lost link. */
const statesInRecord: Partial<Record<LockDisplayState, [attribute: number, value: string]>> = {
  ajar: [2, '2'],
  doubleLocked: [3, '1'],
  systemLocked: [4, '1'],
}

/** What a lock has told, as long as it holds; otherwise the bolt counts. */
export function stateOf(record: SvcRecord | undefined, told?: LockDisplayState): LockDisplayState {
  const [attribute, value] = (told && statesInRecord[told]) ?? []
  const isOver = value !== undefined && String(record?.[`attrId${attribute}`]) !== value
  return told && !isOver ? told : boltState(record)
}

/** A tap opens nothing that is open already or that only somebody at the door can open. */
export const canOpen = (state: LockDisplayState) =>
  !['unlocked', 'doubleLocked', 'systemLocked'].includes(state)
