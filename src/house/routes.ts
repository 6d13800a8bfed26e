import { type Route } from '@/app/navigation'

import { type Invitation } from './list/requests'

declare module '@/app/navigation/routeNames' {
  interface RouteParams {
    Mine_HouseList: { needBack2Home?: boolean } | undefined
    Mine_HouseInviteList: { inviteList: Invitation[] }
  }
}

const invitations = () => require('./list/invitations').HouseInvitationsView

export const routes: Route[] = [
  { name: 'Mine_HouseList', getComponent: () => require('./list/houseList').HouseListView },
  { name: 'Mine_HouseInviteList', getComponent: invitations },
  { name: 'Device_Add_HouseInviteList', getComponent: invitations },
]
