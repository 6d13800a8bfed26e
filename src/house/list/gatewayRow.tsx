/*
 * Draws one gateway as a row with its picture, name, id and an online or offline label. It holds
 * no state: `gatewayModel` turns the type and name into what is shown, and `isOnline` picks the
 * label, its colour and the background of the picture. The house card and the house sheet both use
 * it, and each first converts its own data into these props.
 */
import { Image, StyleSheet, View, type ImageSourcePropType } from 'react-native'

import { captioned, stateText } from '@/i18n'
import { Colors, Radius, Space, Text, Type } from '@/ui'

import { gatewayModel } from '../gateways'

export interface GatewayRowProps {
  deviceId: string
  name?: string
  devType?: string
  /** Shown instead of the picture of the gateway's model. */
  picture?: ImageSourcePropType
  isOnline: boolean
}

export function GatewayRow({ deviceId, name, devType, picture, isOnline }: GatewayRowProps) {
  // An own name wins, and an empty one falls back to the model's: 'gwq47' with '' gives 'Mini
  // gateway', 'gwq99' with 'Own' gives 'Own'.
  const model = gatewayModel(devType, name)
  return (
    <View style={styles.row}>
      <View style={[styles.tile, !isOnline && styles.dark]}>
        <Image source={picture ?? model.picture} style={styles.picture} resizeMode="contain" />
      </View>
      <View style={styles.texts}>
        <Text style={styles.name} numberOfLines={1}>
          {model.name}
        </Text>
        <Text style={styles.id}>{captioned('device_id', deviceId)}</Text>
      </View>
      <Text style={[styles.state, isOnline && styles.online]}>
        {stateText(isOnline ? 'house_online' : 'house_offline')}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  row: {
    minHeight: 68,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.m,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: Colors.borderColor,
    paddingHorizontal: Space.l,
    paddingVertical: Space.s,
  },
  tile: { borderRadius: Radius.tile, padding: Space.xs, backgroundColor: Colors.grayBgColor },
  dark: { backgroundColor: Colors.fiveFsColor },
  picture: { width: 40, height: 40 },
  texts: { flex: 1, alignItems: 'flex-start' },
  name: Type.row,
  id: { ...Type.small, marginTop: 2, color: Colors.threeFsColor },
  state: { ...Type.small, color: Colors.threeFsColor },
  online: { color: Colors.greenText },
})
