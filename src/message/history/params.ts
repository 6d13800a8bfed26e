import { type AlarmFlag } from '../list/messages'

/** Whose history is opened. */
export interface DevMessageRouteParams {
  titleName?: string
  devId?: string
  /** 1 device, 2 its system, 3 scene, 4 timer, 5 routine. */
  messageType: number | string
  epNum?: number | string
  /** Of a scene, timer or routine. */
  smartId?: string
  /** "Device" or "Message": where pictures and clips open. */
  routeName: string
  alarmFlag?: AlarmFlag
  /** The row of the message centre that led here; it goes when the history is cleared. */
  itemMessageId?: string
}
