/*
 * Tells the user that the device from the route params couldn't be added, with hints chosen by
 * device type and one button back to the main page.
 */
import { NavigationService, type ScreenProps } from '@/app/navigation'
import { lan_str } from '@/i18n'
import { Button, ImageRegistry } from '@/ui'

import { ResultPage } from '../result'

import { isPanel } from './gatewayStatus'

/** Error page: the gateway or wall panel couldn't be added to the house. */
export function AddFailedView({ route }: ScreenProps<'Add_Child_Gateway_Fail'>) {
  const { devType, deviceName } = route.params
  // A panel such as 'gwq48' gets one hint of its own, other types such as 'gwq47' get the two
  // general ones.
  const hints = isPanel(devType)
    ? [lan_str('device_add_gateway_handset_1')]
    : [lan_str('device_fog_computing_hint_1'), lan_str('device_fog_computing_hint_2')]
  return (
    <ResultPage
      picture={ImageRegistry.deviceIcon.icon_devAdd_fail}
      name={deviceName}
      failure={lan_str('house_join_failure')}
      hints={hints}
    >
      <Button
        label={lan_str('device_return')}
        onPress={() => NavigationService.navigate('Device_Main')}
      />
    </ResultPage>
  )
}
