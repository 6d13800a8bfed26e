import { Image } from 'react-native'

import { gatewayModel } from '@/house'

/** A model in a row; gateways are flat, and small in the place of other icons. */
export const GatewayIcon = ({ devType }: { devType: string | undefined }) => (
  <Image
    source={gatewayModel(devType).picture}
    style={{ width: 44, height: 44 }}
    resizeMode="contain"
  />
)
