import { type Route } from '@/app/navigation'

import { type MigrateParams } from './data/migrate'
import { type HouseApplyJoinParams } from './joining/applyJoin'
import { type Invitation } from './list/requests'
import { type InviteParams } from './members/inviteMember'
import { type EditRoomParams } from './rooms/editRoom'
import { type EditSubRoomParams } from './rooms/editSubRoom'
import { type PlaceParams } from './rooms/place'

interface Applied {
  routeName?: string
}

declare module '@/app/navigation/routeNames' {
  interface RouteParams {
    Mine_HouseList: { needBack2Home?: boolean } | undefined
    Mine_HouseInviteList: { inviteList: Invitation[] }
    Mine_Members: undefined
    Mine_HouseInviteMember: InviteParams | undefined
    Device_Add_HouseInviteMember: InviteParams | undefined
    Mine_HouseInviteMemberList: InviteParams
    Device_Add_HouseInviteMemberList: InviteParams
    Mine_HouseApplyJoin: HouseApplyJoinParams | undefined
    Device_Add_HouseApplyJoin: HouseApplyJoinParams | undefined
    Mine_HouseApplyResultJoin: Applied | undefined
    Device_Add_HouseApplyResultJoin: Applied | undefined
    Mine_HouseDataManager: undefined
    Mine_HouseDataBackup: undefined
    Mine_HouseDataMigrateTip: undefined
    Mine_HouseDataMigrate: MigrateParams
    House_Main: { backRouter?: string } | undefined
    House_FloorSortView: undefined
    House_ChooseRoomView: { floorId: string }
    House_EditRoomView: EditRoomParams
    House_EditLittleRoom: EditSubRoomParams
    House_ChooseRoomBgView: undefined
    House_Weather_Country: PlaceParams | undefined
  }
}

const invitations = () => require('./list/invitations').HouseInvitationsView
const invite = () => require('./members/inviteMember').InviteMemberView
const invited = () => require('./members/invitedMembers').InvitedMembersView
const apply = () => require('./joining/applyJoin').ApplyJoinView
const applied = () => require('./joining/applied').AppliedView

const whole = { headerShown: false }

export const routes: Route[] = [
  { name: 'Mine_HouseList', getComponent: () => require('./list/houseList').HouseListView },
  { name: 'Mine_HouseInviteList', getComponent: invitations },
  { name: 'Device_Add_HouseInviteList', getComponent: invitations },
  { name: 'Mine_Members', getComponent: () => require('./members/members').MembersView },
  { name: 'Mine_HouseInviteMember', getComponent: invite },
  { name: 'Device_Add_HouseInviteMember', getComponent: invite },
  { name: 'Mine_HouseInviteMemberList', getComponent: invited },
  { name: 'Device_Add_HouseInviteMemberList', getComponent: invited },
  { name: 'Mine_HouseApplyJoin', getComponent: apply, options: whole },
  { name: 'Device_Add_HouseApplyJoin', getComponent: apply, options: whole },
  { name: 'Mine_HouseApplyResultJoin', getComponent: applied, options: whole },
  { name: 'Device_Add_HouseApplyResultJoin', getComponent: applied, options: whole },
  {
    name: 'Mine_HouseDataManager',
    getComponent: () => require('./data/dataManager').DataManagerView,
  },
  { name: 'Mine_HouseDataBackup', getComponent: () => require('./data/backups').BackupsView },
  {
    name: 'Mine_HouseDataMigrateTip',
    getComponent: () => require('./data/migrateTip').MigrateTipView,
  },
  {
    name: 'Mine_HouseDataMigrate',
    getComponent: () => require('./data/migrate').HouseDataMigrateView,
  },
  { name: 'House_Main', getComponent: () => require('./rooms/roomManagement').RoomManagementView },
  { name: 'House_FloorSortView', getComponent: () => require('./rooms/floorSort').FloorSortView },
  {
    name: 'House_ChooseRoomView',
    getComponent: () => require('./rooms/chooseRooms').ChooseRoomsView,
  },
  { name: 'House_EditRoomView', getComponent: () => require('./rooms/editRoom').EditRoomView },
  {
    name: 'House_EditLittleRoom',
    getComponent: () => require('./rooms/editSubRoom').EditSubRoomView,
  },
  {
    name: 'House_ChooseRoomBgView',
    getComponent: () => require('./rooms/roomPictures').RoomPicturesView,
  },
  { name: 'House_Weather_Country', getComponent: () => require('./rooms/place').PlaceView },
]
