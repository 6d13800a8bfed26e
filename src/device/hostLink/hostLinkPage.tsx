/*
 * Links a gateway to a host in another house, or shows the existing link and lets an administrator
 * undo it. The order of steps in the form depends on the optional host address. With an address,
 * the gateway is told about the host first and the app switches house afterwards; without one, the
 * app switches house first and then asks the host to add the gateway. The switch can close this
 * page while `connect` is still running, so the result appears either on the page or as a toast.
 */
import { useRef, useState } from 'react'
import { Image, StyleSheet } from 'react-native'

import { NavigationService, useWhenOnTop, type ScreenProps } from '@/app/navigation'
import { useHouse } from '@/app/store'
import { awaitSleep } from '@/app/utils/async'
import { switchHouse } from '@/house'
import { lan_str } from '@/i18n'
import {
  addressKeyboard,
  Button,
  Colors,
  ImageRegistry,
  Page,
  Row,
  Section,
  Space,
  Text,
  TextField,
  Type,
  UI,
  useQuery,
  useBusy,
  useIsMounted,
} from '@/ui'

import { Fact } from '../fact'
import { deleteGateway } from '../settings/removal'
import { ChoiceMenu, type ChoiceMenuControl } from '../settings/choiceMenu'
import { LinkRow } from '../linkRow'

import { isAddress, linkFromHost, linkNearby, loadHosts, type HostHouse } from './requests'

/** Time (ms) to wait after switching to the host's house until the host can add other gateways. */
const HOST_READY_DELAY = 5000

export interface HostLinkParams {
  devId: string
  epNum: number
  /** Host (main gateway) that this gateway is linked to, and its address in the local network. */
  mainGwId: string
  /**
   * Also the first text of the address field while the gateway isn't linked, so the user can keep,
   * change or clear it.
   */
  ip: string
  isConnected: boolean
}

function Linked({ devId, mainGwId, ip }: HostLinkParams) {
  const { isAdmin } = useHouse()
  const [isBusy, run] = useBusy()
  const whenOnTop = useWhenOnTop()

  async function unlink() {
    const isSure = await UI.confirm({
      title: lan_str('sub_gw_disconnect'),
      bodyText: lan_str('sub_gw_disconnect_tip'),
      confirmLabelText: lan_str('device_translator_on'),
    })
    // Unlinking uses the same deletion as the gateway details page. If the user cancels or the
    // deletion doesn't succeed, this page stays open and shows no message of its own.
    if (isSure && (await deleteGateway({ devId }))) whenOnTop(NavigationService.popToTop)
  }

  return (
    <>
      <Image
        source={ImageRegistry.common.common_bg_success}
        style={styles.picture}
        resizeMode="contain"
      />
      <Text style={styles.done}>{lan_str('sub_gw_connect')}</Text>
      <Section>
        <Fact label={lan_str('host_id')} value={mainGwId} selectable />
        <Fact label={lan_str('host_ip')} value={ip} selectable />
      </Section>
      {isAdmin && (
        <Button
          danger
          busy={isBusy}
          label={lan_str('sub_gw_disconnect')}
          style={styles.button}
          onPress={() => void run(unlink)}
        />
      )}
    </>
  )
}

function Unlinked({ devId, mainGwId: knownHost, ip }: HostLinkParams) {
  // Two different ids have the same name: `mainGwId` from the store is the gateway of the current
  // house, which is left out of the list of hosts, while the one from the route is renamed to
  // `knownHost` and is only shown as text.
  const { mainGwId = '' } = useHouse()
  const menu = useRef<ChoiceMenuControl>(null)
  const { data: hosts = [], hasFailed, refetch } = useQuery(mainGwId, loadHosts)
  // Set only by a choice in the menu. `knownHost` isn't copied into it, so the connect button
  // stays disabled until the user picks a host, even if an id is already shown.
  const [host, setHost] = useState<HostHouse>()
  const [address, setAddress] = useState(ip)
  // Progress text while linking. It shares one line of the page with `error`, which is shown
  // instead if both are set.
  const [step, setStep] = useState('')
  const [error, setError] = useState('')
  const [isLinking, run] = useBusy()
  const isMounted = useIsMounted()
  const whenOnTop = useWhenOnTop()

  /** Links the gateway to the host, and switches the app to the host's house. */
  async function link({ house, gwId }: HostHouse): Promise<boolean> {
    // Must come before the switch, as the command is meant for the gateway of the house that is
    // still current. If it is refused, the app stays in this house.
    if (address && !(await linkNearby(gwId, address))) return false
    if (address) setStep(lan_str('sub_gw_connect_success_tip'))
    if (!(await switchHouse(house, { hidesUpgrade: true }))) return false
    // The gateway now connects to the host by itself, so the wait and the request to the host
    // below are only for linking without an address.
    if (address) return true
    await awaitSleep(HOST_READY_DELAY)
    return linkFromHost(devId)
  }

  async function connect() {
    if (!host) return
    // The error of an earlier attempt would otherwise hide the progress text.
    setError('')
    setStep(lan_str('sub_gw_connecting'))
    const isLinked = await link(host)
    setStep('')
    // Switching to another house replaces the devices and closes this page, so show the result as a
    // toast.
    if (!isMounted()) {
      const result = isLinked ? 'sub_gw_connect' : 'sub_gw_connect_fail'
      UI.Toast(lan_str(result), 3000, false, 'center')
    } else if (isLinked) whenOnTop(NavigationService.popToTop)
    else setError(lan_str('sub_gw_connect_fail'))
  }

  return (
    <>
      <Section>
        <LinkRow
          label={lan_str('host_id')}
          value={
            hasFailed
              ? lan_str('home_no_network')
              : (host?.gwId ?? knownHost) || lan_str('select_host_id')
          }
          isUnset={!host}
          onPress={(event) => (hasFailed ? refetch() : menu.current?.openUnder(event))}
        />
      </Section>
      <Text style={styles.hint}>{lan_str('sub_gw_bind_tip')}</Text>
      <Section title={`${lan_str('host_ip')} (${lan_str('not_required')})`}>
        <Row>
          <TextField
            isInRow
            placeholder={lan_str('input_host_ip')}
            value={address}
            keyboardType={addressKeyboard}
            onChangeText={(text) => setAddress(text.replace(/\s/g, ''))}
          />
        </Row>
      </Section>
      <Text style={styles.hint}>{lan_str('gateway_ip')}</Text>
      {!!(error || step) && (
        <Text role="status" style={[styles.hint, !!error && styles.error]}>
          {error || step}
        </Text>
      )}
      <Button
        label={lan_str('connect_host')}
        busy={isLinking}
        disabled={!host || (!!address && !isAddress(address))}
        style={styles.button}
        onPress={() => void run(connect)}
      />
      <ChoiceMenu
        ref={menu}
        title={lan_str('select_host_id')}
        choices={hosts.map(({ gwId, house }) => ({
          code: gwId,
          name: `${gwId} (${house.houseName})`,
        }))}
        current={host?.gwId}
        onChoose={(gwId) => setHost(hosts.find((one) => one.gwId === gwId))}
      />
    </>
  )
}

/** Page to link a gateway to the main gateway of another house, or to unlink it. */
export function HostLinkPage({ route }: ScreenProps<'Device_SubGwConn'>) {
  // Neither view updates the route parameters, so this choice stays the same after linking or
  // unlinking. That is why both views leave the page on success.
  const Content = route.params.isConnected ? Linked : Unlinked

  return (
    <Page title={lan_str('connect_set')}>
      <Content {...route.params} />
    </Page>
  )
}

const styles = StyleSheet.create({
  picture: { alignSelf: 'center', width: 160, height: 120, marginTop: Space.xxl },
  done: { ...Type.section, margin: Space.l, textAlign: 'center' },
  hint: {
    ...Type.hint,
    marginTop: Space.s,
    marginHorizontal: Space.l,
    color: Colors.threeFsColor,
    lineHeight: 18,
  },
  error: { color: Colors.red },
  button: { margin: Space.l, marginTop: Space.xl },
})
