import { type SvcRecord } from '@/app/store'
import { type TextKey } from '@/i18n'
import { type AttrItem } from '@/platform/bridge'
import { Colors, ImageRegistry } from '@/ui'

const { deviceIcon } = ImageRegistry

interface LockAppearance {
  text: TextKey
  tip?: TextKey
  isWarning?: boolean
  colour: string
  /** Shown in place of the padlock. */
  picture?: () => (typeof deviceIcon)[keyof typeof deviceIcon]
}

/** Texts, colours and pictures for all states of a lock. */
const appearances = {
  locked: {
    text: 'smartlock_locked',
    tip: 'device_lock_click_open',
    colour: Colors.greenText,
  },
  unlocked: { text: 'smartlock_opend', tip: 'device_lock_closed', colour: Colors.greenText },
  damaged: {
    text: 'smartlock_damage',
    colour: Colors.red,
    picture: () => deviceIcon.icon_lock_destroy,
  },
  lingering: {
    text: 'smartlock_someone_stayed',
    colour: Colors.red,
    picture: () => deviceIcon.icon_lock_peopleStay,
  },
  hijacked: {
    text: 'message_010161',
    colour: Colors.red,
    picture: () => deviceIcon.icon_lock_hijacked,
  },
  // The lock rejects passcodes. Only the tip changes: the text still shows the state of the bolt,
  // which may be open.
  systemLocked: { tip: 'smartlock_system_locked', isWarning: true },
  doubleLocked: {
    text: 'smartlock_anti_lock',
    colour: Colors.red,
    picture: () => deviceIcon.icon_lock_antiLock,
  },
  released: { tip: 'device_lock_unlock', isWarning: true },
  ringing: { text: 'smartlock_ring_doorbell', colour: Colors.orange },
  ajar: { text: 'smartlock_door_closed_abnormal', colour: Colors.orange },
} satisfies Record<string, Partial<LockAppearance>>

export type LockDisplayState = keyof typeof appearances
/** State of the bolt alone, without alarms. */
export const boltState = (record: SvcRecord | undefined): 'locked' | 'unlocked' =>
  !record || String(record.attrId1) === '0' ? 'locked' : 'unlocked'

/**
 * Texts, colour and picture for a state. A state without a text of its own shows the text for the
 * bolt ("locked" or "unlocked"), but not the bolt's `tip`, which asks the user to tap the lock.
 */
export const appearanceOf = (state: LockDisplayState, record?: SvcRecord): LockAppearance => ({
  ...appearances[boltState(record)],
  tip: undefined,
  ...appearances[state],
  ...(String(record?.attrId4) === '1' && appearances.systemLocked),
})

/**
 * State to show after an event. "bolt" ends a special state such as "ajar": the panel shows
 * "locked" or "unlocked" again.
 */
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
 * States that the lock also stores in an attribute. They end when the attribute changes, even if
 * the phone was disconnected and has missed the event.
 */
const statesInRecord: Partial<Record<LockDisplayState, [attribute: number, value: string]>> = {
  ajar: [2, '2'],
  doubleLocked: [3, '1'],
  systemLocked: [4, '1'],
}

/** State to show: the state from the latest event while it is valid, otherwise the state of the bolt. */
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
