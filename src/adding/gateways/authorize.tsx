import { useState } from 'react'
import { Image, StyleSheet, View } from 'react-native'

import { askDevice, currentGateway, houseCmd } from '@/app/gateway/requests'
import { NavigationService, useWhenOnTop, type ScreenProps } from '@/app/navigation'
import { shortened } from '@/app/utils/shortened'
import { lan_str } from '@/i18n'
import { Button, Colors, Page, Radius, Space, Text, Type, UI, useAnswer, useBusy } from '@/ui'

import { tellUnknown } from '../cameras'
import { openAdding } from '@/app/navigation/openAdding'

import { askForJudgement, isPanel, type CallerName, type NewGateway } from './judge'
import { letIn, type Partner } from './partnerLinks'
import { useNewGateway } from './useNewGateway'
import { Way } from './way'

export interface AuthorizeParams extends Partner {
  /** The gateway that the partner comes with, which is added once the user has agreed. */
  next?: { gateway: NewGateway; callerName: CallerName; routeName?: string }
}

/** The model of a panel that belongs to no house yet; else nothing. */
async function freePanel(gatewayId: string) {
  const judged = (await askForJudgement(gatewayId))?.data?.devices?.[0]
  const { state, subType = '' } = judged ?? {}
  return String(state) === '0' && isPanel(subType) ? subType : ''
}

const tellRefusal = (verdict: unknown) =>
  typeof verdict === 'number' ? tellUnknown(verdict) : undefined

/** Another service asks to be let into the house, with a new panel or without. */
export function AuthorizeView({ route }: ScreenProps<'DeviceAuthorize'>) {
  const { next, ...partner } = route.params
  const { partnerName, partnerImage, gatewayId, confirmUrl } = partner
  const [house] = useState(currentGateway)
  const { answer: devType = '' } = useAnswer(next ? undefined : gatewayId || undefined, freePanel)
  const { add } = useNewGateway(next?.callerName ?? 'scanner', next ? next.routeName : 'DeviceAdd')
  const [isBusy, run] = useBusy()
  const whenOnTop = useWhenOnTop()

  async function authorize() {
    const isIn = await letIn({ confirmUrl })
    UI.Toast(
      lan_str(isIn ? 'log_in_authorized_success' : 'log_in_authorized_failure'),
      1000,
      true,
      'top',
    )
    return isIn
  }
  async function letPartnerIn() {
    // He is let in by what comes next, once his gateway is in a house.
    if (next) return tellRefusal(await add({ ...partner, ...next.gateway }))
    if (!(await authorize())) return
    if (!gatewayId) {
      return whenOnTop(() => openAdding())
    }
    return tellRefusal(await add({ deviceId: gatewayId, devType: '', deviceName: partnerName }))
  }
  async function addToHouse() {
    if (!(await authorize())) return
    const [{ status }] = await askDevice(house, houseCmd('71', gatewayId))
    if (status === 1) whenOnTop(() => NavigationService.navigate('Device_Main'))
    else UI.Toast(lan_str('house_join_failure'), 1000, true, 'bottom')
  }
  const foundHouse = () =>
    NavigationService.navigate('Device_Add_CreateHouse', {
      ...partner,
      gwInfo: { devId: gatewayId, devType },
      routeName: 'DeviceAdd',
    })

  return (
    <Page title={lan_str('log_in_authorized')} contentStyle={styles.content}>
      <Image source={{ uri: partnerImage }} style={styles.picture} resizeMode="contain" />
      <Text role="heading" style={styles.name}>
        {shortened(partnerName)}
      </Text>
      <Text style={styles.hint}>{lan_str('log_in_authorized_hint')}</Text>
      <View style={styles.ways}>
        {devType ? (
          <>
            <Way
              label={lan_str('house_create_new_house')}
              hint={lan_str('house_create_new_house_hint')}
              onPress={foundHouse}
            />
            <Way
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
            onPress={() => void run(letPartnerIn)}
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
  ways: { gap: Space.m, marginTop: Space.xl },
})
