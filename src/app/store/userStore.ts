/*
 * Keeps the login, push, MQTT and terminal data of the user. Each handler ignores the old state
 * and returns just the fields that its action changes.
 */
import { createSlice } from './slice'
import { type UserStore } from './types'

export const initialUserStore: UserStore = {
  isLoginedIn: false,
  iosDeviceToken: '',
  pushType: '',
  userinfo: {},
  mqttData: [],
  isShowSignal: false,
  terminalId: '',
}

export const userStore = createSlice(initialUserStore, {
  LOGIN_IN: (_, { params }) => ({ isLoginedIn: true, userinfo: params }),
  // `userinfo` is replaced as a whole: fields missing from `remembered` are lost, and without
  // `remembered` it becomes empty.
  LOGIN_OUT: (_, { remembered = {} }) => ({ isLoginedIn: false, userinfo: remembered }),
  LOGIN_ERROR: () => ({ isLoginedIn: false, userinfo: {} }),
  LOGIN_UPDATE: (_, { iosDeviceToken }) => ({
    iosDeviceToken: iosDeviceToken.apnsToken,
    pushType: iosDeviceToken.pushType,
  }),
  SAVE_MQTT_INFO: (_, { mqttData }) => ({ mqttData }),
  APP_UPDATE_SHOWSIGNAL: (_, { isShowSignal }) => ({ isShowSignal }),
  UPDATE_TERMINALID: (_, { terminalId }) => ({ terminalId }),
})
