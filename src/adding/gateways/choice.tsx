/*
 * Offers two ways on for a gateway, a new house or an existing one, and passes the route params to
 * the page that the user picks. It sends no request itself. The device type decides which choice
 * comes first and so stands out.
 */
import { Image, StyleSheet } from 'react-native'

import { NavigationService, type ScreenProps } from '@/app/navigation'
import { gatewayModel } from '@/house'
import { captioned, lan_str, withRTLMark } from '@/i18n'
import { Colors, Page, Space, Text, Type } from '@/ui'

import { isPanel } from './gatewayStatus'
import { HintedButton } from './hintedButton'

/**
 * Page to choose whether a new gateway gets a new house or is added to an existing house of the
 * user.
 */
export function ChoiceView({ route }: ScreenProps<'Add_GW_Create_Child'>) {
  const gateway = route.params
  const { devType, deviceName, deviceId } = gateway
  const create = {
    label: lan_str('house_create_new_house'),
    hint: lan_str('house_create_new_house_hint'),
    // The page that creates the house reads the gateway from gwInfo, where the id is called devId,
    // so it is repeated in that form. Spreading the params as well keeps fields such as
    // confirmUrl, which that page needs to authorise a partner.
    open: () =>
      NavigationService.navigate('Device_Add_CreateHouse', {
        ...gateway,
        gwInfo: { devId: deviceId, devType },
      }),
  }
  const join = {
    label: lan_str('house_add_old_house'),
    hint: lan_str('vudavo_add_existed_home_hint'),
    open: () => NavigationService.navigate('Add_GW_HouseList', gateway),
  }
  // The first choice is drawn filled and the second outlined, as only places above 0 are outlined.
  // For 'gwq48' joining a house therefore comes first and filled, for 'gwq47' creating one does.
  const choices = isPanel(devType) ? [join, create] : [create, join]
  return (
    <Page title="" contentStyle={styles.content}>
      <Image source={gatewayModel(devType).picture} style={styles.picture} resizeMode="contain" />
      <Text role="heading" style={styles.name}>
        {deviceName}
      </Text>
      <Text style={styles.quiet}>{captioned('device_id', deviceId)}</Text>
      <Text style={styles.question}>
        {withRTLMark(
          `${deviceName}${lan_str('vudavo_add_bind')}\n${lan_str('vudavo_add_bind_hint')}`,
        )}
      </Text>
      {choices.map(({ label, hint, open }, place) => (
        <HintedButton key={label} label={label} hint={hint} outlined={place > 0} onPress={open} />
      ))}
    </Page>
  )
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, justifyContent: 'center', gap: Space.m, padding: Space.xl },
  picture: { alignSelf: 'center', width: 90, height: 90 },
  name: { ...Type.title, textAlign: 'center' },
  quiet: { ...Type.hint, color: Colors.threeFsColor, textAlign: 'center' },
  question: { ...Type.row, marginVertical: Space.m, lineHeight: 24, textAlign: 'center' },
})
