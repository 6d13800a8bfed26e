/*
 * Declares the params of the message screens and lists the component for each route name. The
 * names in both places must match.
 */
import { type Route } from '@/app/navigation'

import { type DevMessageRouteParams } from './history/params'
import { type AlarmFlag } from './list/messages'

/**
 * Merges these entries into the app's `RouteParams` interface.
 */
declare module '@/app/navigation/routeNames' {
  interface RouteParams {
    /** `filterRoomDatas` is the id of the room whose messages are shown. */
    MessageView: { filterRoomDatas?: string } | undefined
    MessageSet: undefined
    MessageSmart: { alarmFlag: AlarmFlag }
    MessageDevSet: { setType: '1' | '2' }
    MessageDevDetail: DevMessageRouteParams
    /**
     * Both history routes open the same view with the same params; `routeName` tells it which set
     * of picture and clip screens to use.
     */
    Device_MessageDevDetail: DevMessageRouteParams
  }
}

export const routes: Route[] = [
  {
    name: 'MessageView',
    // `require` inside the function delays loading the screen's module until `getComponent` is
    // called.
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
