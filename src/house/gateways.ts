import { type ImageSourcePropType } from 'react-native'

import { config } from '@/app/config'
import { store } from '@/app/store'
import { lan_str, type TextKey } from '@/i18n'
import { ImageRegistry } from '@/ui'

/** Gateway models, with the file name of the picture on the image server. */
const supportGwList: { devType: string; icon: string; name: TextKey }[] = [
  { devType: 'gwq41', icon: 'FoWNPxXeEx6jnHMMZMD9BA_7jCyh', name: 'device_name_gwq41' },
  { devType: 'gwq42', icon: 'FoWNPxXeEx6jnHMMZMD9BA_7jCyh', name: 'device_name_gwq42' },
  { devType: 'gwq43', icon: 'Fih-UzA4ouux6Y0hJHyFM-bF22jp', name: 'device_name_gwq43' },
  { devType: 'gwq44', icon: 'FsFfkIa5THJNlJNxFt2x_pU6AiEl', name: 'device_name_gwq44' },
  { devType: 'gwq45', icon: 'FqcNE3_SrTdD0vjcyBddMq3m5mbP', name: 'device_name_gwq45' },
  { devType: 'gwq46', icon: '2020101614304807248.png', name: 'device_name_quillon' },
  { devType: 'gwq47', icon: '2020101614292769927.png', name: 'device_gwq47_name' },
  { devType: 'gwq48', icon: '2020112018065979359.png', name: 'device_name_lumeo_s' },
  { devType: 'gwq49', icon: '2021042810403473734.png', name: 'device_name_lumeo_x' },
]

export interface GatewayModel {
  picture: ImageSourcePropType
  /** Name given by the user, or the name of the model if the user has given none. */
  name: string
}

export function gatewayModel(devType: string | undefined, ownName = ''): GatewayModel {
  const model = supportGwList.find((one) => one.devType === devType)
  return {
    picture: model
      ? { uri: config.imageHost + model.icon }
      : ImageRegistry.common.common_default_gw_icon,
    name: ownName || (model ? lan_str(model.name) : ''),
  }
}

/**
 * Error text for a failed command to the current house's gateway. If the gateway is offline, the
 * text says that it is offline. Otherwise returns the text with the key `refusal`.
 */
export const gatewayErrorText = (refusal: TextKey) =>
  lan_str(store.getState().gwStore.houseInfo.gwState === '0' ? 'house_gateway_offline' : refusal)
