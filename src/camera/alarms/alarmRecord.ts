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
  /** Loads the URIs of the thumbnails. */
  preview(): Promise<string[]>
  /** Opens the full-size pictures or the video clip. */
  open(preview: string[]): void
}

/** Filter for records: their kind, and a time range in Unix ms. */
export interface Span {
  alarmFlag: AlarmFlag
  startTime: number
  endTime: number
}

export interface Camera {
  devId: string
  epNum: string | number
  /**
   * Title of the page that shows the pictures. `routeName` ("Device" or "Message") determines which
   * page that is.
   */
  titleName?: string
  routeName: string
}

/**
 * Loads and deletes the records of a camera or doorbell. There is one implementation for each cloud
 * service that stores records.
 */
export interface Archive {
  /** Filters that the list offers. */
  flags: AlarmFlag[]
  read(span: Span, last?: AlarmRecord): Promise<AlarmRecord[] | undefined>
  /**
   * Deletes all records of one kind, alarms or rings. The service returns no result: reload the
   * list to see whether they were deleted.
   */
  clear?(alarmFlag: AlarmFlag): void
}
