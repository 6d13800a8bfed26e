/*
 * Builds the actions for sign-in, sign-out and the account's connection data. They are plain
 * objects, but the sign-in creator also passes the token to the platform.
 */
import { keepUserToken, type MqttData } from '@/platform/bridge'

import { type Action, type UserInfo } from '../store'

export const userActions = {
  loginSuccess: (params: UserInfo): Action => {
    // This happens as soon as the action is created, before any reducer sees it. Without a token,
    // the platform isn't called.
    if (params.token) keepUserToken(params.token)
    return { type: 'LOGIN_IN', params }
  },
  loginOut: (remembered?: Pick<Partial<UserInfo>, 'user' | 'pass'>): Action => ({
    type: 'LOGIN_OUT',
    remembered,
  }),
  LoginUpdate: (iosDeviceToken: { apnsToken: string; pushType: string }): Action => ({
    type: 'LOGIN_UPDATE',
    iosDeviceToken,
  }),
  mqttInfoSave: (mqttData: MqttData[]): Action => ({ type: 'SAVE_MQTT_INFO', mqttData }),
  updateShowSignal: (isShowSignal: boolean): Action => ({
    type: 'APP_UPDATE_SHOWSIGNAL',
    isShowSignal,
  }),
  updateTerminalId: (terminalId: string): Action => ({ type: 'UPDATE_TERMINALID', terminalId }),
}
