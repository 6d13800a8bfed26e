import { CONFIG_SVC_UPDATE_SUC } from './actionTypes'
import { createSlice } from './slice'
import { type GwStore } from './types'

export const initialGwStore: GwStore = {
  houseInfo: {},
  members: [],
  houseModeMapList: [],
  configSvcSet: [],
  houseInviteList: [],
  gwSecurityStatus: '0',
}

export const gwStore = createSlice(initialGwStore, {
  REQ_GWCHANGE: ({ houseInfo: { houseId }, members }, { houseInfo }) => ({
    houseInfo,
    members: houseId === houseInfo.houseId ? members : [],
  }),
  REQ_GWONLINESTATE: (_, { houseInfo }) => ({ houseInfo }),
  GW_ONLINE_STATUS_CHANGE: ({ houseInfo }, { state }) => ({
    houseInfo: { ...houseInfo, gwState: state },
  }),
  HOUSE_MEMBER_LIST: (_, { members }) => ({ members }),
  REQ_HOUSEMODE_SUC: (_, { houseModeSvcMapList }) => ({ houseModeMapList: houseModeSvcMapList }),
  HOUSEMODE_UPDATE_SUC: (_, { houseModeSvcMapList }) => ({ houseModeMapList: houseModeSvcMapList }),
  [CONFIG_SVC_UPDATE_SUC]: (_, { configSvcSet }) => ({ configSvcSet }),
  HOUSE_INVITE_LIST: (_, { houseInviteList }) => ({ houseInviteList }),
  GW_SECURITY_STATUS: (_, { securityStatus }) => ({ gwSecurityStatus: securityStatus }),
})
