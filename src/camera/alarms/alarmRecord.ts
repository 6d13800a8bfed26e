import { type TextKey } from '@/i18n'
import { type AlarmFlag } from '@/message'

/** Something that a camera has kept. */
export interface AlarmRecord {
  id: string
  time: number
  text: TextKey
  isAlarm: boolean
  hasClip?: boolean
  /** What the next page is asked by when this is the last of its own. */
  next?: { endTime: number; nextAlarmId: string }
  /** Addresses of its small pictures. */
  preview(): Promise<string[]>
  /** Shows it large. */
  open(preview: string[]): void
}

/** The times are in ms. */
export interface Span {
  alarmFlag: AlarmFlag
  startTime: number
  endTime: number
}

export interface Camera {
  devId: string
  epNum: string | number
  /** The title of what shows its pictures, and where they open. */
  titleName?: string
  routeName: string
}

/** Where the makers keep what their cameras saw. */
export interface Archive {
  /** What its list can be narrowed to. */
  flags: AlarmFlag[]
  read(span: Span, last?: AlarmRecord): Promise<AlarmRecord[] | undefined>
  /** Without an answer: the list itself tells. */
  clear?(alarmFlag: AlarmFlag): void
}
