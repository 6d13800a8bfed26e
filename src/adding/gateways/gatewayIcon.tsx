import { Image } from 'react-native'

import { gatewayModel } from '@/house'

/**
 * Picture of a gateway model in a list row. Larger than other row icons, as gateways are flat and
 * would look too small.
 */
export const GatewayIcon = ({ devType }: { devType: string | undefined }) => (
  <Image
    source={gatewayModel(devType).picture}
    style={{ width: 44, height: 44 }}
    resizeMode="contain"
  />
)
