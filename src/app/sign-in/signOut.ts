import { TovikSDKManager } from '@/platform/bridge'
import { log } from '@/platform/log'

import { appActions, gwActions, userActions } from '../actions'
import { GatewayDataUtil } from '../gateway/gatewayData'
import { store } from '../store'

import { noHouse } from './loginProcess'

/** Ends an account on this phone. Nothing of the user's home stays for whoever comes next. */
export function signOut() {
  const { dispatch, getState } = store
  const { userStore, gwStore } = getState()
  if (userStore.userinfo.uid) {
    TovikSDKManager.gw_disconnectMQTT(gwStore.houseInfo.mainGwId ?? '', (error, code) =>
      log.info(`link closed: ${error ?? code}`),
    )
  }
  dispatch(gwActions.REQUEST_HOUSE_CHANGE(noHouse))
  dispatch(gwActions.update_house_invite_list([]))
  dispatch(gwActions.update_gw_houseMode_state([]))
  dispatch(appActions.lc_camera_tokenData_change({}))
  dispatch(userActions.loginOut())
  GatewayDataUtil.clearGatewayData()
}
