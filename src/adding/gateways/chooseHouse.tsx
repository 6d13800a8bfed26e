/*
 * Loads the user's houses, lists those with a main gateway and joins the new device to the ticked
 * one. After the join, the partner is authorised if the route has a confirmUrl, and that outcome
 * together with the device type decides which page follows. As another page may cover this one
 * while requests run, navigation goes through the useWhenOnTop and useIfOnTop helpers, and leaving
 * the page aborts the signal given to the join.
 */
import { useEffect, useRef, useState } from 'react'
import { StyleSheet } from 'react-native'

import { NavigationService, useIfOnTop, useWhenOnTop, type ScreenProps } from '@/app/navigation'
import { type CloudHouse } from '@/app/sign-in/loginProcess'
import { useHouse } from '@/app/store'
import { loadAllHouses } from '@/house'
import { captioned, lan_str, withRTLMark } from '@/i18n'
import {
  Button,
  Colors,
  EmptyState,
  ImageRegistry,
  Page,
  QueryState,
  Row,
  RowCheck,
  RowText,
  Section,
  Text,
  Type,
  UI,
  useQuery,
  useBusy,
} from '@/ui'

import { resetTo } from '../resetTo'

import { GatewayIcon } from './gatewayIcon'
import { isPanel } from './gatewayStatus'
import { canBeHost, joinHouse, mainOf } from './joining'
import { showNotice } from './notice'
import { partnerNotAuthorized } from './notices'
import { authorizePartner } from './partnerLinks'

/**
 * Page to select the house to which a new gateway or wall panel is added, under the main gateway of
 * that house.
 */
export function ChooseHouseView({ route, navigation }: ScreenProps<'Add_GW_HouseList'>) {
  const { devType, deviceName, deviceId, confirmUrl } = route.params
  const { houseId: current } = useHouse()
  const asked = useQuery('', () => loadAllHouses())
  const houses = asked.data
  // Starts with the house in use. Pressing the ticked row again sets this to undefined, which
  // disables the button.
  const [ticked, setTicked] = useState(current)
  const [isBusy, run] = useBusy()
  const ifOnTop = useIfOnTop()
  const whenOnTop = useWhenOnTop()
  const pageAbort = useRef(new AbortController())
  // The controller is created in the effect, not just in useRef, because React may run an effect
  // again after its cleanup, as in strict mode. The join would otherwise get a signal that is
  // already aborted.
  useEffect(() => {
    const page = new AbortController()
    pageAbort.current = page
    return () => page.abort()
  }, [])

  const hosts = houses?.filter(mainOf) ?? []
  // Searched among the hosts, not all houses: if the current house has no main gateway, or the
  // houses are still loading, nothing is chosen and the button stays disabled.
  const chosen = hosts.find(({ houseId }) => houseId === ticked)

  async function join(house: CloudHouse) {
    // The version of the main gateway matters only for devices that aren't panels. The check comes
    // before the join, so a refusal changes nothing in the house.
    if (!isPanel(devType) && !canBeHost(mainOf(house)?.version))
      return UI.Toast(lan_str('lmx_add_gateway_low'), 2000, true, 'center')
    const added = { devType, deviceName, deviceId }
    const fail = () => NavigationService.navigate('Add_Child_Gateway_Fail', added)
    if (!(await joinHouse(house, deviceId, pageAbort.current.signal))) return whenOnTop(fail)
    // Without a confirmUrl there is nothing to authorise, which counts as success. The request
    // follows the join, so a failure here leaves the device in the house.
    const isAuthorized = !confirmUrl || !!(await authorizePartner({ confirmUrl }))
    // For wall panels, a notice is shown instead of this toast, as the user can still authorise the
    // partner with the code on the panel.
    if (!isAuthorized && !isPanel(devType))
      UI.Toast(lan_str('log_in_authorized_failure'), 1000, true, 'top')
    // Wait until this page is in front again: the page of a ringing doorbell may cover it.
    await new Promise<void>(whenOnTop)
    // Example: if authorisation fails, 'gwq47' still goes to the success page after the toast,
    // while 'gwq48' goes on to the notice and then to 'Vudavo_Author'.
    if (isAuthorized || !isPanel(devType))
      return ifOnTop(() => resetTo(navigation, 'Add_Child_Gateway_Success', added))
    await ifOnTop(() => showNotice(partnerNotAuthorized(devType), added))
    const scan = { ...added, routeName: 'AddGWWithChild', houseId: house.houseId }
    ifOnTop(() => NavigationService.navigate('Vudavo_Author', scan))
  }

  return (
    <Page
      title={lan_str('gateway_add_now')}
      foot={
        <Button
          label={lan_str('app_determine')}
          disabled={!chosen}
          busy={isBusy}
          onPress={() => chosen && void run(() => join(chosen))}
        />
      }
    >
      <QueryState {...asked} />
      {houses && !hosts.length && (
        <EmptyState
          picture={ImageRegistry.mine.mine_bg_no_exist_house}
          text={lan_str('add_gateway_no_gateway')}
        />
      )}
      <Section>
        {hosts.map((house) => {
          // The assertion holds because hosts was filtered with mainOf, so each house here has a
          // main gateway.
          const { deviceId: gwId, subType } = mainOf(house)!
          const { houseId, houseName } = house
          return (
            <Row
              key={houseId}
              isRadio
              isChosen={houseId === ticked}
              disabled={isBusy}
              onPress={() => setTicked(houseId === ticked ? undefined : houseId)}
            >
              <GatewayIcon devType={subType} />
              <RowText hint={captioned('house_gatewayid', gwId)}>
                {withRTLMark(houseName)}
                {houseId === current && (
                  <Text style={styles.inUse}> {lan_str('device_gw_useing')}</Text>
                )}
              </RowText>
              <RowCheck />
            </Row>
          )
        })}
      </Section>
    </Page>
  )
}

const styles = StyleSheet.create({ inUse: { ...Type.hint, color: Colors.red } })
