import { APP_DOORBELL_ANSWER } from './actionTypes'
import { createSlice } from './slice'
import { type AppState } from './types'

const initial: AppState = {
  mqttState: false,
  read: { gwId: '', unread: [] },
  mqttAisle: '',
  curLanguage: 'cn',
  processStatus: { deviceId: '', houseId: '', roomProcess: '', devProcess: '', smartProcess: '' },
  countryCode: '',
  cityName: '',
  sunrise: 0,
  sunset: 0,
  doorBellAnswerStatus: '0',
  showLanIcon: false,
  lcCameraServer: '',
  lcCameraTokenData: {},
}

export const appState = createSlice(initial, {
  APP_MQTT_STATE_CHANGE: (_, { isCon }) => ({ mqttState: isCon }),
  HOUSE_READ: (_, { read }) => ({ read }),
  APP_MQTT_AISLE_CHANGE: (_, { connType }) => ({ mqttAisle: connType }),
  APP_CUR_LANGUAGE_GET: (_, { lan }) => ({ curLanguage: lan }),
  HOUSEMODE_USE_STATUS_UPDATE_SUC: (_, action) => ({ processStatus: action.use_houseMode_status }),
  HOUSE_UPDATE_LOCATION: (_, { locationInfo }) => locationInfo,
  HOUSE_SOME_TIME_INFO: (_, { times }) => times,
  [APP_DOORBELL_ANSWER]: (_, { doorBellAnswerStatus }) => ({ doorBellAnswerStatus }),
  SHOW_LAN_ICON: (_, { isShow }) => ({ showLanIcon: isShow }),
  LC_CAMERA_SERVER_CHANGE: (_, { lcCameraServer }) => ({ lcCameraServer }),
  LC_CAMERA_TOKENDATA_CHANGE: (_, { lcCameraTokenData }) => ({ lcCameraTokenData }),
})
