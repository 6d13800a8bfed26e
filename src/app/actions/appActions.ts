/*
 * Builds the action objects for app-wide state such as language, camera server, MQTT connection
 * and house location. Each creator only wraps its argument in an object with a fixed `type`. It
 * sends nothing and changes no state, so a call has no effect until its result is dispatched.
 */
import {
  APP_DOORBELL_ANSWER,
  type Action,
  type AppState,
  type HouseProcess,
  type LanguageCode,
} from '../store'

export const appActions = {
  get_cur_language: (lan: LanguageCode): Action => ({ type: 'APP_CUR_LANGUAGE_GET', lan }),
  lan_icon_show_change: (isShow: boolean): Action => ({ type: 'SHOW_LAN_ICON', isShow }),
  lc_camera_server_change: (lcCameraServer: '1' | '2'): Action => ({
    type: 'LC_CAMERA_SERVER_CHANGE',
    lcCameraServer,
  }),
  lc_camera_tokenData_change: (lcCameraTokenData: Record<string, string>): Action => ({
    type: 'LC_CAMERA_TOKENDATA_CHANGE',
    lcCameraTokenData,
  }),
  mqtt_aisle_change: (connType: string): Action => ({ type: 'APP_MQTT_AISLE_CHANGE', connType }),
  mqtt_state_change: (isCon: boolean): Action => ({ type: 'APP_MQTT_STATE_CHANGE', isCon }),
  // The type comes from the store's constant instead of a literal, so this creator follows if the
  // constant's value changes.
  update_doorBell_answer: (doorBellAnswerStatus: string): Action => ({
    type: APP_DOORBELL_ANSWER,
    doorBellAnswerStatus,
  }),
  update_house_location: (locationInfo: Pick<AppState, 'countryCode' | 'cityName'>): Action => ({
    type: 'HOUSE_UPDATE_LOCATION',
    locationInfo,
  }),
  update_house_some_times_info: (times: Pick<AppState, 'sunrise' | 'sunset'>): Action => ({
    type: 'HOUSE_SOME_TIME_INFO',
    times,
  }),
  update_use_houseMode: (use_houseMode_status: HouseProcess): Action => ({
    type: 'HOUSEMODE_USE_STATUS_UPDATE_SUC',
    use_houseMode_status,
  }),
}
