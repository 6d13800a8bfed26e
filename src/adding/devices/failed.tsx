import { useNavigation } from '@react-navigation/native'

import { NavigationService, type ScreenProps } from '@/app/navigation'
import { lan_str } from '@/i18n'
import { Button, ImageRegistry } from '@/ui'

import { ResultPage } from '../result'

/** Error page: the device couldn't be added to the house. */
export function FailedView({ route }: ScreenProps<'Device_Add_Fail'>) {
  const navigation = useNavigation()
  const start = route.params?.devType === 'HUE' ? 'Device_Add_HUE' : 'Device_Add_Guide1'

  function retry() {
    // Return to the first page of the flow for another attempt. If that page isn't open, because
    // the device was added without a guide, go back one page instead.
    const isOpen = navigation.getState()?.routes.some(({ name }) => name === start)
    if (isOpen) NavigationService.navigate(start)
    else navigation.goBack()
  }

  return (
    <ResultPage
      picture={ImageRegistry.deviceIcon.icon_devAdd_fail}
      name={lan_str('device_add_failure')}
      hints={[lan_str('device_suggest'), lan_str('device_suggest_1'), lan_str('device_suggest_2')]}
    >
      <Button label={lan_str('house_retry')} onPress={retry} />
      <Button
        outlined
        label={lan_str('app_cancel')}
        onPress={() => NavigationService.navigate('Device_Main')}
      />
    </ResultPage>
  )
}
