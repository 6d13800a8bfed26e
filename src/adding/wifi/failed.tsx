/*
 * Tells the user that a device wasn't added, with hints on what to check and buttons to retry or
 * cancel. Several routes share the page: `failureOf` turns the route's name and params into one of
 * the constant records, and the view renders that record.
 */
import { NavigationService, type RouteName, type ScreenProps } from '@/app/navigation'
import { lan_str, type TextKey } from '@/i18n'
import { Button, ImageRegistry } from '@/ui'

import { ResultPage } from '../result'

interface Failure {
  hints: TextKey[]
  /** Page to return to for another attempt. */
  retry?: RouteName
  /**
   * Page that the cancel button opens.
   */
  end: RouteName
}

const wifi: TextKey[] = ['device_wifi_set_remind_2', 'device_wifi_set_remind_3']

const ofCamera: Failure = {
  hints: ['device_suggest', 'ai_camera_network_green_light', ...wifi],
  end: 'Device_Main',
}
const ofAppliance: Failure = {
  hints: ['device_suggest', 'device_suggest_1', ...wifi],
  retry: 'Device_Add_JD_ConfigWifi',
  end: 'Device_Main',
}
const ofLockCamera: Failure = {
  hints: ['device_suggest', 'device_suggest_1', 'device_suggest_2'],
  retry: 'Device_InputWifiView',
  end: 'Device_Main',
}
/**
 * Without `retry` the page has a single, filled button, which here leads back to the device
 * selection instead of the main page.
 */
const ofOthers: Failure = { hints: ['appliance_taken'], end: 'Device_Add' }
const ofBlaster: Failure = {
  hints: ['device_suggest', 'device_yk_hite6', ...wifi],
  retry: 'Yaokan_Infrared_InputWifi',
  end: 'Device_Main',
}
const ofRepeater: Failure = {
  hints: ['device_suggest', 'device_suggest_1', ...wifi],
  retry: 'Infrared_Input_Wifi',
  end: 'Device_Main',
}

type FailureRoute =
  | 'Ai_CameraAddFail'
  | 'Device_CameraAddFailView'
  | 'Device_Add_JD_AddFail'
  | 'Yaokan_Infrared_AddFail'

/**
 * The first two routes are recognized by name, the other two by their params, so the order of the
 * checks matters. `devType` "IF02" gives `ofRepeater` and any other `devType` gives `ofBlaster`;
 * without `devType`, `otherUserBind` decides, and missing params give `ofAppliance`.
 */
function failureOf({ name, params }: ScreenProps<FailureRoute>['route']) {
  if (name === 'Ai_CameraAddFail') return ofCamera
  if (name === 'Device_CameraAddFailView') return ofLockCamera
  if (params && 'devType' in params) return params.devType === 'IF02' ? ofRepeater : ofBlaster
  return params?.otherUserBind ? ofOthers : ofAppliance
}

/** Error page: a new Wi-Fi device couldn't be added. */
export function AddFailedView({ route }: ScreenProps<FailureRoute>) {
  // The retry button hands this route's params on unchanged, so they must hold what the `retry`
  // page needs.
  const { hints, retry, end } = failureOf(route)
  return (
    <ResultPage
      picture={ImageRegistry.deviceIcon.icon_devAdd_fail}
      name={lan_str('device_add_failure')}
      hints={hints.map((key) => lan_str(key))}
    >
      {retry && (
        <Button
          label={lan_str('house_retry')}
          onPress={() => NavigationService.navigate(retry, route.params)}
        />
      )}
      <Button
        outlined={!!retry}
        label={lan_str('app_cancel')}
        onPress={() => NavigationService.navigate(end)}
      />
    </ResultPage>
  )
}
