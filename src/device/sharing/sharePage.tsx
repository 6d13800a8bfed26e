/*
 * Shares a device in two steps: find the other house by its gateway id, then send the share.
 * `type` stores the input and drops an earlier result, and `inquire` checks the id, asks the cloud
 * and sets either an error or `found`. Only when `found` is set does the share button replace the
 * search button. Both steps use the same busy state, and success leads back to the previous page.
 */
import { useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { tryRequest, HttpClient, parserErrorCode, showNoAnswer } from '@/app/cloud'
import { currentGatewayId } from '@/app/gateway/requests'
import { useWhenOnTop, type ScreenProps } from '@/app/navigation'
import { sevKey, store } from '@/app/store'
import { lan_str, type TextKey } from '@/i18n'
import { Button, Page, Section, Space, TextField, UI, useBusy } from '@/ui'

import { sharePayload, isGatewayId, loadShares } from './request'
import { GatewayLine } from './shareListPage'

/**
 * Answer to a search by gateway id. `state` decides whether the gateway can receive the device,
 * and `deviceId` is later sent as `shareGwId`.
 */
interface JudgedGateway {
  state: string
  subType: string
  houseName: string
  deviceId: string
}

/** Gateway state → error text, for all states in which a gateway can't receive a shared device. */
const obstacles: Partial<Record<string, TextKey>> = {
  0: 'device_share_add_noset',
  3: 'upgrade_gateway_offline',
  4: 'upgrade_not_support_device',
  5: 'upgrade_not_support_device',
  6: 'device_unknown',
}

/**
 * Result codes of the share request that have their own text; other codes go through
 * `parserErrorCode`.
 */
const refusals: Partial<Record<number, TextKey>> = {
  3000030: 'device_share_gatewayid_exist',
  3000031: 'device_share_gatewayid_self',
  3000032: 'device_share_gatewayid_handset',
}

/**
 * Result codes of the search that get the same error text as an id with a wrong format.
 */
const NO_SUCH_GATEWAY = [20110, 3000014]

/** Page to share a device with another house, which is found by its gateway id. */
export function SharePage({ route, navigation }: ScreenProps<'Device_Share'>) {
  const { devId, devType, epNum, svcId } = route.params
  const [id, setId] = useState('')
  // Holds the same text as `id`, but in a ref: a running `inquire` still sees the `id` it started
  // with and needs the latest input to compare.
  const typed = useRef('')
  const [error, setError] = useState('')
  const [found, setFound] = useState<JudgedGateway>()
  const [isBusy, run] = useBusy()
  const whenOnTop = useWhenOnTop()

  /**
   * Called when the user edits the gateway id. Another id means another house, so the previous
   * search result is cleared.
   */
  function type(text: string) {
    // Normalised before it is stored, because the prefix check in `isGatewayId` is case-sensitive:
    // 'me345678901 ' becomes 'ME345678901', which is accepted.
    typed.current = text.toUpperCase().trim()
    setId(typed.current)
    setError('')
    setFound(undefined)
  }

  async function inquire() {
    if (!isGatewayId(id)) return setError(lan_str('device_share_gatewayid_no'))
    const reply = await tryRequest(
      HttpClient.get<{ devices?: JudgedGateway[] }>('/iot/v7/user/device/house/create/judge', {
        deviceIds: id,
      }),
    )
    // The user may have edited the id during the request. The reply then belongs to the old id,
    // and using it would offer a house that doesn't match the field.
    if (typed.current !== id) return
    if (!reply) return setError(lan_str('home_no_network'))
    const gateway = reply.data?.devices?.[0]
    // A result code of 0 without any gateway also ends here, and is shown like an unknown id.
    if (reply.resultCode !== 0 || !gateway) {
      const isUnknown = NO_SUCH_GATEWAY.includes(reply.resultCode)
      if (isUnknown || reply.resultCode === 0) setError(lan_str('device_share_gatewayid_no'))
      else setError(parserErrorCode(reply.resultCode))
      return
    }
    // A state without an entry in `obstacles` counts as able to receive the device.
    const obstacle = obstacles[gateway.state]
    if (obstacle) setError(lan_str(obstacle))
    else setFound(gateway)
  }

  // Sends the device along with a snapshot of its record from the store. If the store has no
  // record for this endpoint, the lists of values, ranges and commands are empty.
  async function share({ deviceId }: JudgedGateway) {
    const reply = await tryRequest(
      HttpClient.post('/iot/v7/device/share', {
        deviceId: devId,
        deviceType: devType,
        epNum,
        svcId,
        gwId: currentGatewayId(),
        shareGwId: deviceId,
        ...sharePayload(store.getState().devStore.sevmap[sevKey(devId, epNum)]),
      }),
    )
    // After a timeout the device may have been shared nevertheless: look for the house in the list
    // of shares.
    const shares = reply ? undefined : await loadShares({ deviceId: devId, epNum })
    // If there is a reply, its code alone decides. Otherwise the list decides, and if that can't
    // be loaded either, the share counts as not made.
    const isShared = reply ? reply.resultCode === 0 : shares?.some(({ gwId }) => gwId === deviceId)
    if (isShared) return whenOnTop(navigation.goBack)
    if (!reply) return showNoAnswer()
    const refusal = refusals[reply.resultCode]
    const text = refusal ? lan_str(refusal) : parserErrorCode(reply.resultCode)
    UI.Toast(text, 3000, true, 'bottom')
  }

  return (
    <Page title={lan_str('device_share_add')} contentStyle={styles.content}>
      <View style={styles.form}>
        <TextField
          autoFocus
          autoCapitalize="characters"
          placeholder={lan_str('device_share_gatewayid')}
          value={id}
          error={error}
          onChangeText={type}
          onSubmitEditing={() => void run(inquire)}
        />
        {!found && (
          <Button
            label={lan_str('device_share_gatewayid_inquire')}
            busy={isBusy}
            disabled={!id}
            onPress={() => void run(inquire)}
          />
        )}
      </View>
      {found && (
        <>
          <Section>
            <GatewayLine gwId={found.deviceId} houseName={found.houseName} model={found.subType} />
          </Section>
          <Button
            label={lan_str('device_share_gatewayid_share')}
            busy={isBusy}
            style={styles.share}
            onPress={() => void run(() => share(found))}
          />
        </>
      )}
    </Page>
  )
}

const styles = StyleSheet.create({
  content: { paddingTop: Space.l },
  form: { gap: Space.l, paddingHorizontal: Space.l },
  share: { margin: Space.l },
})
