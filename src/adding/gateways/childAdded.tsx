import { type ScreenProps } from '@/app/navigation'
import { gatewayModel } from '@/house'
import { lan_str } from '@/i18n'

import { Welcome } from './welcome'

/** A gateway or panel has come into a house that was there before. */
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
