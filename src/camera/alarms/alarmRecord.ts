import { type TextKey } from '@/i18n'
import { type AlarmFlag } from '@/message'

/** Alarm or ring in the list of a camera or doorbell. */
export interface AlarmRecord {
  id: string
  time: number
  text: TextKey
  isAlarm: boolean
  hasClip?: boolean
  /** Cursor for the next page, if this record is the last one of its page. */
  next?: { endTime: number; nextAlarmId: string }
  /** Loads the addresses of the small pictures. */
  preview(): Promise<string[]>
  /** Opens the full-size pictures or the video clip. */
  open(preview: string[]): void
}

/** Filter for records; times in ms. */
export interface Span {
  alarmFlag: AlarmFlag
  startTime: number
  endTime: number
}

export interface Camera {
  devId: string
  epNum: string | number
  /** Title of the page with the pictures; `routeName` decides which page that is. */
  titleName?: string
  routeName: string
}

/** Source of the records of a camera or doorbell, which depends on its maker. */
export interface Archive {
  /** Filters that the list offers. */
  flags: AlarmFlag[]
  read(span: Span, last?: AlarmRecord): Promise<AlarmRecord[] | undefined>
  /** Deletes all records. The service returns no result: reload the list to see whether it worked. */
  clear?(alarmFlag: AlarmFlag): void
}
