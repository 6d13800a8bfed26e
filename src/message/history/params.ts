import { type AlarmFlag } from '../list/messages'

/** Params of the history screen: the device, scene, timer or routine that it is about. */
export interface DevMessageRouteParams {
  titleName?: string
  devId?: string
  /** 1 device, 2 system messages of a device, 3 scene, 4 timer, 5 routine. */
  messageType: number | string
  epNum?: number | string
  /** Id of the scene, timer or routine. */
  smartId?: string
  /** "Device" or "Message": the part of the app whose screens show attached pictures and clips. */
  routeName: string
  alarmFlag?: AlarmFlag
  /**
   * Comma-separated ids of the messages in the message-centre row from which this screen was
   * opened. They are deleted along with the history.
   */
  itemMessageId?: string
}
