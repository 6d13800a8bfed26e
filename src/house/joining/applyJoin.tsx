import { Image, StyleSheet, View, type ImageSourcePropType } from 'react-native'

import { openAdding } from '@/app/navigation/openAdding'
import { HttpClient, withErrorToast } from '@/app/cloud'
import { NavigationService, useWhenOnTop, type ScreenProps } from '@/app/navigation'
import { captioned, lan_str } from '@/i18n'
import { Button, Colors, ImageRegistry, Screen, Space, Text, Type, useBusy } from '@/ui'

import { gatewayModel } from '../gateways'

export interface HouseApplyJoinParams {
  /** The house that the gateway belongs to. */
  houseId?: string
  gwId?: string
  houseName?: string
  devType?: string
  /** URL from the QR code on the device. */
  confirmUrl?: string
  masterDeviceId?: string
  /** The gateway is connected to a main gateway that belongs to somebody else. */
  isChildGwForOtherBind?: boolean
  /** "DeviceAdd" if the user has come from "Add device", not from the list of houses. */
  routeName?: string
}

/** Pictures that show how to reset a wall panel, by model. */
const resets: Partial<Record<string, ImageSourcePropType>> = {
  gwq48: ImageRegistry.deviceIcon.icon_gwq48_reset,
  gwq49: ImageRegistry.deviceIcon.icon_lmx_reset,
}

/**
 * Why the gateway can't be added. "child": it is connected to somebody else's main gateway.
 * "house": it belongs to somebody else's house. "panel": it belongs to somebody else's house too,
 * but is a wall panel, which the user can reset.
 */
function reasonFor({ isChildGwForOtherBind, devType = '', confirmUrl }: HouseApplyJoinParams) {
  if (isChildGwForOtherBind) return 'child'
  return confirmUrl && resets[devType] ? 'panel' : 'house'
}

const warnings = {
  child: 'device_gw_other_bind_child',
  panel: 'device_gw_other_bind_reset',
  house: 'device_gw_other_bind',
} as const

/** Shown when a gateway belongs to somebody else's house: the user can request to join that house. */
export function ApplyJoinView({ route }: ScreenProps<'Mine_HouseApplyJoin'>) {
  const params = route.params ?? {}
  const { houseId, houseName, gwId = '', masterDeviceId = '', routeName } = params
  const [isSending, run] = useBusy()
  const whenOnTop = useWhenOnTop()
  const kind = reasonFor(params)

  async function sendJoinApply() {
    if (!(await withErrorToast(HttpClient.post('/iot/v7/user/house/apply', { houseId })))) return
    whenOnTop(() =>
      routeName === 'DeviceAdd'
        ? NavigationService.navigate('Device_Add_HouseApplyResultJoin', { routeName })
        : NavigationService.navigate('Mine_HouseApplyResultJoin'),
    )
  }

  return (
    <Screen style={styles.screen}>
      <View style={styles.gateway}>
        <Image
          source={gatewayModel(params.devType).picture}
          style={styles.picture}
          resizeMode="contain"
        />
        <Text role="heading" style={styles.name}>
          {houseName}
        </Text>
        <Text style={styles.id}>{captioned('house_gatewayid', gwId)}</Text>
        <View style={styles.warning}>
          <Image source={ImageRegistry.common.common_warning_icon} style={styles.sign} />
          <Text style={styles.danger}>{lan_str(warnings[kind])}</Text>
        </View>
      </View>
      <View style={styles.choice}>
        {kind === 'panel' ? (
          <>
            <Image
              source={resets[params.devType ?? '']}
              style={styles.reset}
              resizeMode="contain"
            />
            <Button outlined label={lan_str('device_gw_reset_sure')} onPress={() => openAdding()} />
          </>
        ) : (
          <>
            <Text style={styles.question}>
              {kind === 'child'
                ? lan_str('device_gw_other_bind_reply', { name: masterDeviceId })
                : lan_str('house_application_2')}
            </Text>
            <Text style={styles.question}>{lan_str('house_send_hint')}</Text>
            <Button
              label={lan_str('house_send_yes')}
              busy={isSending}
              onPress={() => void run(sendJoinApply)}
            />
            <Button
              outlined
              label={lan_str('house_send_cancel')}
              onPress={() => NavigationService.popToTop()}
            />
          </>
        )}
      </View>
    </Screen>
  )
}

const styles = StyleSheet.create({
  screen: { backgroundColor: Colors.white },
  gateway: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: Space.s,
    padding: Space.xl,
    backgroundColor: Colors.grayBgColor,
  },
  picture: { width: 65, height: 65 },
  name: { ...Type.title, textAlign: 'center' },
  id: { ...Type.small, color: Colors.threeFsColor },
  warning: { flexDirection: 'row', alignItems: 'center', gap: Space.s, marginTop: Space.m },
  sign: { width: 18, height: 18 },
  danger: { ...Type.body, flexShrink: 1, color: Colors.red },
  choice: { flex: 1, justifyContent: 'center', gap: Space.l, padding: Space.xl },
  question: { ...Type.body, textAlign: 'center', lineHeight: 20 },
  reset: { width: 184, height: 184, alignSelf: 'center', opacity: 0.15 },
})
