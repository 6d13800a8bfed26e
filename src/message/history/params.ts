import { type AlarmFlag } from '../list/messages'

/**
 * Params of the message history screen. They identify the device, scene, timer or routine whose
 * messages are shown.
 */
export interface DevMessageRouteParams {
  titleName?: string
  devId?: string
  /** 1 device, 2 system messages of a device, 3 scene, 4 timer, 5 routine. */
  messageType: number | string
  epNum?: number | string
  /** Id of the scene, timer or routine. */
  smartId?: string
  /**
   * "Device" or "Message": selects the screens on which attached pictures and clips open, as the
   * device pages and the message pages have separate ones.
   */
  routeName: string
  alarmFlag?: AlarmFlag
  /**
   * Comma-separated ids of the messages in the message-centre row from which this screen was
   * opened. They are deleted along with the history.
   */
  itemMessageId?: string
}
