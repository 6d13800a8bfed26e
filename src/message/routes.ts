import { type Route } from '@/app/navigation'

import { type AlarmFlag } from './list/messages'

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

declare module '@/app/navigation/routeNames' {
  interface RouteParams {
    /** `filterRoomDatas` is the room whose messages are wanted. */
    MessageView: { filterRoomDatas?: string } | undefined
    MessageSet: undefined
    MessageSmart: { alarmFlag: AlarmFlag }
    MessageDevSet: { setType: '1' | '2' }
    MessageDevDetail: DevMessageRouteParams
    Device_MessageDevDetail: DevMessageRouteParams
  }
}

export const routes: Route[] = [
  {
    name: 'MessageView',
    getComponent: () => require('./center/messageCenter').HomeMessageCenterView,
  },
  { name: 'MessageSet', getComponent: () => require('./settings/messageSet').MessageSetView },
  {
    name: 'MessageDevSet',
    getComponent: () => require('./settings/messageDevSet').MessageDevSetView,
  },
  { name: 'MessageSmart', getComponent: () => require('./automation').AutomationMessagesView },
  { name: 'MessageDevDetail', getComponent: () => require('./history/history').HistoryView },
  { name: 'Device_MessageDevDetail', getComponent: () => require('./history/history').HistoryView },
]
