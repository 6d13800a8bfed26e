import { useState } from 'react'
import { Image, StyleSheet, View } from 'react-native'

import { sendToDevice, currentGatewayId, houseCmd, NO_ANSWER } from '@/app/gateway/requests'
import { NavigationService, useWhenOnTop, type ScreenProps } from '@/app/navigation'
import { truncateName } from '@/app/utils/truncateName'
import { showRequestFailed } from '@/device'
import { lan_str } from '@/i18n'
import { Button, Colors, Page, Radius, Space, Text, Type, UI, useQuery, useBusy } from '@/ui'

import { showLookupError } from '../cameras'
import { openAdding } from '@/app/navigation/openAdding'

import { fetchGatewayStatus, isPanel, type EntryPointName, type NewGateway } from './gatewayStatus'
import { authorizePartner, type Partner } from './partnerLinks'
import { useNewGateway } from './useNewGateway'
import { HintedButton } from './hintedButton'

export interface AuthorizeParams extends Partner {
  /**
   * Gateway to which the partner's scanned code belongs. It is added after the user has agreed to
   * authorise the partner.
   */
  next?: { gateway: NewGateway; entryPointName: EntryPointName; routeName?: string }
}

/** Model of a wall panel that belongs to no house yet; an empty string for all other devices. */
async function unboundPanelModel(gatewayId: string) {
  const gatewayStatus = (await fetchGatewayStatus(gatewayId))?.data?.devices?.[0]
  const { state, subType = '' } = gatewayStatus ?? {}
  return String(state) === '0' && isPanel(subType) ? subType : ''
}

const showErrorCode = (result: unknown) =>
  typeof result === 'number' ? showLookupError(result) : undefined

/**
 * Page on which the user authorises a partner, that is a third-party service, for the house. If the
 * partner's scanned code belongs to a new wall panel or gateway, that device is added as well.
 */
export function AuthorizeView({ route }: ScreenProps<'DeviceAuthorize'>) {
  const { next, ...partner } = route.params
  const { partnerName, partnerImage, gatewayId, confirmUrl } = partner
  const [house] = useState(currentGatewayId)
  const { data: devType = '' } = useQuery(
    next ? undefined : gatewayId || undefined,
    unboundPanelModel,
  )
  const { add } = useNewGateway(
    next?.entryPointName ?? 'scanner',
    next ? next.routeName : 'DeviceAdd',
  )
  const [isBusy, run] = useBusy()
  const whenOnTop = useWhenOnTop()

  async function authorize() {
    const isAuthorized = await authorizePartner({ confirmUrl })
    UI.Toast(
      lan_str(isAuthorized ? 'log_in_authorized_success' : 'log_in_authorized_failure'),
      1000,
      true,
      'top',
    )
    return isAuthorized
  }
  async function authorizeAndAdd() {
    // Don't authorise the partner yet: the next pages do this once the new gateway is in a house.
    if (next) return showErrorCode(await add({ ...partner, ...next.gateway }))
    if (!(await authorize())) return
    if (!gatewayId) {
      return whenOnTop(() => openAdding())
    }
    return showErrorCode(await add({ deviceId: gatewayId, devType: '', deviceName: partnerName }))
  }
  async function addToHouse() {
    if (!(await authorize())) return
    const [{ status }] = await sendToDevice(house, houseCmd('71', gatewayId))
    // Unlike for most commands, 0 is a rejection.
    if (status === 1) whenOnTop(() => NavigationService.navigate('Device_Main'))
    else if (status === NO_ANSWER) showRequestFailed()
    else UI.Toast(lan_str('house_join_failure'), 1000, true, 'bottom')
  }
  const openCreateHouse = () =>
    NavigationService.navigate('Device_Add_CreateHouse', {
      ...partner,
      gwInfo: { devId: gatewayId, devType },
      routeName: 'DeviceAdd',
    })

  return (
    <Page title={lan_str('log_in_authorized')} contentStyle={styles.content}>
      <Image source={{ uri: partnerImage }} style={styles.picture} resizeMode="contain" />
      <Text role="heading" style={styles.name}>
        {truncateName(partnerName)}
      </Text>
      <Text style={styles.hint}>{lan_str('log_in_authorized_hint')}</Text>
      <View style={styles.buttons}>
        {devType ? (
          <>
            <HintedButton
              label={lan_str('house_create_new_house')}
              hint={lan_str('house_create_new_house_hint')}
              onPress={openCreateHouse}
            />
            <HintedButton
              outlined
              label={lan_str('house_add_old_house')}
              hint={lan_str('house_add_child_gateway')}
              busy={isBusy}
              onPress={() => void run(addToHouse)}
            />
          </>
        ) : (
          <Button
            label={lan_str('log_in_authorized')}
            busy={isBusy}
            onPress={() => void run(authorizeAndAdd)}
          />
        )}
      </View>
    </Page>
  )
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, justifyContent: 'center', gap: Space.m, padding: Space.xl },
  picture: { alignSelf: 'center', width: 90, height: 90, borderRadius: Radius.card },
  name: { ...Type.title, textAlign: 'center' },
  hint: { ...Type.hint, color: Colors.threeFsColor, textAlign: 'center' },
  buttons: { gap: Space.m, marginTop: Space.xl },
})
