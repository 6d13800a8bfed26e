/*
 * Shows how adding a gateway to an existing house ended. Both pages offer the way to the home
 * page; after a failure, the user can also start the search for gateways again.
 */
import { NavigationService, type ScreenProps } from '@/app/navigation'
import { lan_str } from '@/i18n'
import { Button, ImageRegistry } from '@/ui'

import { ResultPage } from '../result'

/**
 * Outlined on the failure page, where trying again is the main button, and filled on the success
 * page, where it stands alone.
 */
const GoHome = ({ outlined }: { outlined?: boolean }) => (
  <Button
    outlined={outlined}
    label={lan_str('house_homepage_now')}
    onPress={() => NavigationService.navigate('HomeView')}
  />
)

/** Success page: the gateway found nearby was added to the house. */
export const JoinedView = ({ route }: ScreenProps<'Device_Add_JoinSuccess'>) => (
  <ResultPage
    title={lan_str('house_add_old_house')}
    picture={ImageRegistry.mine.mine_icon_apply_success}
    name={lan_str('house_join_success')}
    hints={[route.params.houseName]}
  >
    <GoHome />
  </ResultPage>
)

/**
 * Takes no parameters: the hint is the same whatever the reason for the failure was.
 */
export const NotJoinedView = () => (
  <ResultPage
    title={lan_str('house_add_old_house')}
    picture={ImageRegistry.mine.mine_icon_apply_fail}
    name={lan_str('house_join_failure')}
    hints={[lan_str('house_mobile_phone_wifi')]}
  >
    <Button
      label={lan_str('house_retry')}
      onPress={() => NavigationService.navigate('Device_FindLanGw', { routeName: 'DeviceAdd' })}
    />
    <GoHome outlined />
  </ResultPage>
)
