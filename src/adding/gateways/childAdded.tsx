import { type ScreenProps } from '@/app/navigation'
import { gatewayModel } from '@/house'
import { lan_str } from '@/i18n'

import { Welcome } from './welcome'

/** Success page: a gateway or wall panel was added to an existing house. */
export function ChildAddedView({ route }: ScreenProps<'Add_Child_Gateway_Success'>) {
  const { devType, deviceName, deviceId } = route.params
  return (
    <Welcome
      devId={deviceId}
      devType={devType}
      picture={gatewayModel(devType).picture}
      title={deviceName}
    >
      {lan_str('house_join_success')}
    </Welcome>
  )
}
