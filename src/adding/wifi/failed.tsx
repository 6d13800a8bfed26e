import { NavigationService, type RouteName, type ScreenProps } from '@/app/navigation'
import { lan_str, type TextKey } from '@/i18n'
import { Button, ImageRegistry } from '@/ui'

import { Result } from '../gateways/result'

interface Failure {
  hints: TextKey[]
  /** The page to try again from. */
  retry?: RouteName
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
const ofOthers: Failure = { hints: ['appliance_taken'], end: 'Device_Add' }

/** A new device has not found its way into the house. */
export function AddFailedView({
  route,
}: ScreenProps<'Ai_CameraAddFail' | 'Device_Add_JD_AddFail'>) {
  const isAppliance = route.name === 'Device_Add_JD_AddFail'
  const { hints, retry, end } = !isAppliance
    ? ofCamera
    : route.params?.otherUserBind
      ? ofOthers
      : ofAppliance
  return (
    <Result
      picture={ImageRegistry.deviceIcon.icon_devAdd_fail}
      name={lan_str('device_add_failure')}
      hints={hints.map((key) => lan_str(key))}
    >
      {retry && (
        <Button label={lan_str('house_retry')} onPress={() => NavigationService.navigate(retry)} />
      )}
      <Button
        outlined={!!retry}
        label={lan_str('app_cancel')}
        onPress={() => NavigationService.navigate(end)}
      />
    </Result>
  )
}
