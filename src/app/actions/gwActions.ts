/*
 * Builds the actions that put house data into the store: the house itself, its members,
 * invitations, modes and the gateway's status. Apart from the house template request, which
 * returns a function, the creators return plain objects and have no side effects.
 */
import {
  CONFIG_SVC_UPDATE_SUC,
  type Action,
  type HouseInfo,
  type HouseInvitation,
  type HouseMember,
  type HouseModeRow,
} from '../store'
import { requestHouseTemplate } from '../gateway/houseDesign'

export const gwActions = {
  REQUEST_HOUSE_CHANGE: (houseInfo: Partial<HouseInfo>): Action => ({
    type: 'REQ_GWCHANGE',
    houseInfo,
  }),
  // Nothing is requested until the returned function is called.
  request_gw_houseMode_List: (gwId: string) => () => requestHouseTemplate(gwId),
  request_house_members: (members: HouseMember[]): Action => ({
    type: 'HOUSE_MEMBER_LIST',
    members,
  }),
  update_config_svc_set: (configSvcSet: string[]): Action => ({
    type: CONFIG_SVC_UPDATE_SUC,
    configSvcSet,
  }),
  update_gw_houseMode_state: (houseModeSvcMapList: HouseModeRow[]): Action => ({
    type: 'HOUSEMODE_UPDATE_SUC',
    houseModeSvcMapList,
  }),
  update_gw_online_state: (houseInfo: Partial<HouseInfo>): Action => ({
    type: 'REQ_GWONLINESTATE',
    houseInfo,
  }),
  // The action carries the state as text, so `true` becomes '1' and `false` becomes '0'.
  update_gw_online_status: (isOnline: boolean): Action => ({
    type: 'GW_ONLINE_STATUS_CHANGE',
    state: isOnline ? '1' : '0',
  }),
  update_gw_security_status: (securityStatus: string): Action => ({
    type: 'GW_SECURITY_STATUS',
    securityStatus,
  }),
  update_house_invite_list: (houseInviteList: HouseInvitation[]): Action => ({
    type: 'HOUSE_INVITE_LIST',
    houseInviteList,
  }),
}
