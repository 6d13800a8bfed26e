/*
 * Shows that a house was created, with its name in the title and the gateway in the text below.
 * Everything comes from the route parameters, so nothing is loaded.
 */
import { type ScreenProps } from '@/app/navigation'
import { gatewayModel } from '@/house'
import { lan_str } from '@/i18n'
import { ImageRegistry } from '@/ui'

import { Welcome } from './welcome'

export interface HouseCreatedParams {
  houseName: string
  houseId: string
  devId: string
  /**
   * Gives the model name in the text; a type without a known name is shown as the general word for
   * a gateway.
   */
  devType: string
  routeName?: string
}

/** Success page: the house was created, and the gateway was added to it. */
export function HouseCreatedView({ route }: ScreenProps<'Mine_CreateHouseSuccess'>) {
  const { houseName, devId, devType } = route.params
  return (
    <Welcome
      devId={devId}
      devType={devType}
      picture={ImageRegistry.deviceIcon.icon_devAdd_success}
      title={`“${houseName}”\n${lan_str('house_create_success')}`}
    >
      {lan_str('vudavo_join_by_default', {
        name1: gatewayModel(devType).name || lan_str('house_gateway'),
        name2: devId,
      })}
    </Welcome>
  )
}
