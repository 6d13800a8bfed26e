/*
 * Lists the houses that a device is shared with, lets the user end a share and links to the page
 * that adds one. The list comes from `loadShares` through a query and is never edited locally:
 * after a removal, and whenever the page regains the focus, it is loaded again. `GatewayLine` is
 * exported because the page for a new share shows the gateway it found in the same way.
 */
import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useRef } from 'react'
import { Image, StyleSheet } from 'react-native'

import { HttpClient, withErrorToast } from '@/app/cloud'
import { NavigationService, type ScreenProps } from '@/app/navigation'
import { useHouse } from '@/app/store'
import { gatewayModel } from '@/house'
import { lan_str, withRTLMark } from '@/i18n'
import {
  Colors,
  EmptyState,
  HeaderButton,
  ImageRegistry,
  QueryState,
  Page,
  Row,
  RowText,
  Section,
  SwipeRow,
  Text,
  UI,
  useQuery,
} from '@/ui'

import { loadShares, type DeviceShare } from './request'

/**
 * The id and endpoint identify the device; its service and type are needed as well when a share is
 * created.
 */
export interface ShareParams {
  devId: string
  epNum: number
  svcId: string
  devType: string
}

interface GatewayLineProps {
  gwId: string
  houseName: string
  model: string
}

/** Row with a gateway and the name of its house. */
export function GatewayLine({ gwId, houseName, model }: GatewayLineProps) {
  // Used to mark the line whose gateway is the main one of the user's current house.
  const { mainGwId } = useHouse()
  return (
    <Row>
      <Image source={gatewayModel(model).picture} style={styles.icon} resizeMode="contain" />
      <RowText hint={`${lan_str('house_gatewayid')} ${gwId}`}>
        {withRTLMark(houseName)}
        {gwId === mainGwId && <Text style={styles.inUse}> {lan_str('device_gw_useing')}</Text>}
      </RowText>
    </Row>
  )
}

/** Page with the houses that a device is shared with, to add and remove them. */
export function ShareListPage({ route }: ScreenProps<'Device_ShareList'>) {
  const { devId, epNum, devType } = route.params
  const asked = useQuery({ deviceId: devId, epNum }, loadShares)
  const { data: shares, refetch } = asked
  const isFirst = useRef(true)
  // The effect also runs when the page first opens. The ref skips that run, so that only a later
  // return, such as from the page for a new share, reloads the list. Without `useCallback`, each
  // render would pass a new function and run the effect again.
  useFocusEffect(
    useCallback(() => {
      if (!isFirst.current) refetch()
      isFirst.current = false
    }, [refetch]),
  )

  async function end({ gwId }: DeviceShare) {
    const isSure = await UI.confirm({
      title: lan_str('house_hint'),
      bodyText: lan_str('device_share_cancel_ok'),
    })
    if (!isSure) return
    const share = { deviceId: devId, deviceType: devType, epNum, shareGwId: gwId }
    // The reply isn't examined here. The reload that follows shows which shares are left.
    await UI.Loading.during(() => withErrorToast(HttpClient.delete('/iot/v7/device/share', share)))
    refetch()
  }

  // `shares` is undefined until the list is loaded and after a failed request. Neither the empty
  // state nor the list appears then, so a failure doesn't look like a device without shares.
  return (
    <Page
      title={lan_str('device_share')}
      headerEnd={
        <HeaderButton
          label={lan_str('device_share_add')}
          picture={ImageRegistry.common.common_icon_add}
          onPress={() => NavigationService.navigate('Device_Share', route.params)}
        />
      }
      contentStyle={styles.content}
    >
      <QueryState {...asked} />
      {shares?.length === 0 && (
        <EmptyState
          picture={ImageRegistry.deviceIcon.icon_notDevice}
          text={lan_str('device_share_no')}
        />
      )}
      {!!shares?.length && (
        <Section title={lan_str('device_share_list')}>
          {shares.map((share) => (
            <SwipeRow
              key={share.gwId}
              name={share.houseName}
              actions={[{ label: lan_str('device_share_cancel'), onPress: () => void end(share) }]}
            >
              <GatewayLine gwId={share.gwId} houseName={share.houseName} model={share.type} />
            </SwipeRow>
          ))}
        </Section>
      )}
    </Page>
  )
}

const styles = StyleSheet.create({
  content: { flexGrow: 1 },
  icon: { width: 40, height: 40 },
  inUse: { color: Colors.red },
})
