/*
 * Shows the current house in a sheet, where it can be renamed, left or deleted. The house comes
 * from the store, while `devices` is only a stand-by until the main gateway has listed its
 * gateways. Leaving and deleting follow the same path: confirm, run the request behind the loading
 * indicator, then call `onChanged` on success. Both requests clear the current house in the store,
 * and that change of id closes the sheet.
 */
import { useEffect, type RefObject } from 'react'
import { StyleSheet, View } from 'react-native'

import { sendToGatewayWithRetry, houseCmd } from '@/app/gateway/requests'
import { NavigationService } from '@/app/navigation'
import { config } from '@/app/config'
import { type HouseGateway } from '@/app/sign-in/loginProcess'
import { store, useHouse } from '@/app/store'
import { parseList } from '@/app/store/values'
import { lan_str, type TextKey } from '@/i18n'
import {
  Colors,
  Row,
  RowArrow,
  RowText,
  Space,
  Text,
  TextField,
  TitledModalBox,
  Type,
  UI,
  useQuery,
  useNameField,
  type ModalControl,
} from '@/ui'

import { isAdministrator, loadAllMembers } from '../members/requests'

import { GatewayRow, type GatewayRowProps } from './gatewayRow'
import { deleteHouse, exitHouse, renameHouse } from './requests'

/**
 * Entry in the main gateway's reply. `icon` is only the part of the picture's address that follows
 * `config.imageHost`, and `state` may be a number or text, so it is converted before the
 * comparison with 1.
 */
interface HouseGatewayEntry {
  gwId: string
  name: string
  icon: string
  state: number | string
}

/**
 * A status other than 0 gives undefined rather than an empty list, as `Gateways` falls back to the
 * cloud's list only if there is no data at all.
 */
async function loadGateways() {
  const [{ status, content }] = await sendToGatewayWithRetry(houseCmd('29'))
  return status === 0 ? parseList<HouseGatewayEntry>(content) : undefined
}

interface GatewaysProps {
  /** Gateways from the cloud's list of houses, shown until the main gateway has replied. */
  devices: HouseGateway[]
}

/**
 * Gateways of the house, as reported by the main gateway. Until its reply arrives, shows the
 * gateways from the cloud.
 */
function Gateways({ devices }: GatewaysProps) {
  const { mainGwId } = useHouse()
  // An empty gateway id is passed as undefined, so it doesn't serve as a key. An empty list from
  // the gateway still counts as its reply and gives no rows, because `??` skips only null and
  // undefined.
  const { data } = useQuery(mainGwId || undefined, loadGateways)
  const rows: GatewayRowProps[] =
    data?.map(({ gwId, name, icon, state }) => ({
      deviceId: gwId,
      name,
      picture: { uri: config.imageHost + icon },
      isOnline: Number(state) === 1,
    })) ??
    devices.map(({ deviceId, deviceName, subType, deviceState }) => ({
      deviceId,
      name: deviceName,
      devType: subType,
      isOnline: String(deviceState) === '1',
    }))

  // Gives false for an empty group, so its title isn't shown without rows below it.
  const list = (title: TextKey, gateways: GatewayRowProps[]) =>
    gateways.length > 0 && (
      <View>
        <Text style={styles.label}>{lan_str(title)}</Text>
        {gateways.map((gateway) => (
          <GatewayRow key={gateway.deviceId} {...gateway} />
        ))}
      </View>
    )
  // If there is no main gateway id, no row matches and all of them appear under the second title.
  const isMain = ({ deviceId }: GatewayRowProps) => deviceId === mainGwId

  return (
    <>
      {list('house_fog_calculation_host', rows.filter(isMain))}
      {list(
        'house_fog_calculation_handset',
        rows.filter((row) => !isMain(row)),
      )}
    </>
  )
}

/**
 * Whether the user is the only administrator of the house. The gateway is reset if the only
 * administrator leaves, so the user has to be warned. Reloads the members, as the cached list may
 * be stale.
 */
async function isLastAdmin() {
  const { userStore, gwStore } = store.getState()
  // `gwStore` was read before the request, so the fallback is the list of members as it was at
  // that moment.
  const members = (await loadAllMembers()) ?? gwStore.members
  const { uid } = userStore.userinfo
  // If the others are all ordinary members, the result is true; one other administrator makes it
  // false. An empty list also gives true, so in doubt the stronger warning is shown.
  return !members.some((one) => one.uid !== uid && isAdministrator(one))
}

interface HouseSheetProps {
  ref: RefObject<ModalControl | null>
  devices?: HouseGateway[]
  /** Called after the house was renamed, left or deleted. */
  onChanged(): void
}

/** Sheet for the current house: its name and gateways, and buttons to leave or delete it. */
export function HouseSheet({ ref, devices = [], onChanged }: HouseSheetProps) {
  const { houseId = '', houseName = '', isAdmin } = useHouse()
  // Runs `onChanged` even if the rename failed, so the list is reloaded either way. The field
  // itself gets the actual result.
  const field = useNameField(houseName, async (typed) => {
    const isDone = await renameHouse(houseId, typed)
    onChanged()
    return isDone
  })
  // Comes from the field, not from the store, so the title of the sheet and the dialogs below show
  // the text as it stands in the field.
  const name = field.value

  // Closes the sheet when the current house changes, for example because somebody else has deleted
  // it.
  useEffect(() => {
    // Keeps the handle for the cleanup, which also runs on unmount, when React may already have
    // set `ref.current` to null.
    const shown = ref.current
    return () => shown?.close()
  }, [houseId, ref])

  // Needs `work` to report its own errors, as `exitHouse` and `deleteHouse` do for refusals and
  // timeouts: a false result only skips the reload here.
  async function end(work: () => Promise<boolean>) {
    if (await UI.Loading.during(work)) onChanged()
  }
  const askToExit = async () => {
    // Has to finish before the dialog opens, as the result decides which warning the dialog shows.
    const isLast = await UI.Loading.during(isLastAdmin)
    const isSure = await UI.confirm({
      title: lan_str('house_quit_house', { name }),
      bodyText: lan_str(isLast ? 'home_quit_house' : 'house_quit_house_hint'),
      confirmLabelText: lan_str('house_quit_ok'),
      confirmLabelTextStyle: styles.danger,
    })
    // `exitHouse` takes no id: it reads the current house from the store when it starts.
    // `deleteHouse` works the same way.
    if (isSure) await end(exitHouse)
  }
  const askToDelete = async () => {
    const isSure = await UI.confirm({
      title: lan_str('house_delete_house', { name }),
      bodyText: lan_str('house_delete_house_hint'),
      confirmLabelText: lan_str('house_delete_house'),
      confirmLabelTextStyle: styles.danger,
    })
    if (isSure) await end(deleteHouse)
  }

  // Closing the sheet is handled like leaving the name field, so a name that is still being edited
  // gets the same treatment in both cases.
  return (
    <TitledModalBox ref={ref} needTitle needScroll titleStr={name} onClosed={field.onBlur}>
      <Text style={styles.label}>{lan_str('house_house_name')}</Text>
      <View style={styles.name}>
        {isAdmin ? (
          <TextField placeholder={lan_str('house_house_name')} maxLength={24} {...field} />
        ) : (
          <Text style={styles.fixed}>{name}</Text>
        )}
      </View>
      <Gateways devices={devices} />
      <View style={styles.band} />
      {isAdmin && (
        <Row
          onPress={() =>
            ref.current?.close(() => NavigationService.navigate('Mine_HouseDataManager'))
          }
        >
          <RowText>{lan_str('home_data')}</RowText>
          <RowArrow />
        </Row>
      )}
      <Row onPress={() => void askToExit()}>
        <RowText>
          <Text style={styles.danger}>{lan_str('house_exit_home')}</Text>
        </RowText>
      </Row>
      {isAdmin && (
        <Row onPress={() => void askToDelete()}>
          <RowText hint={lan_str('house_delete_house_hint')}>
            <Text style={styles.danger}>{lan_str('house_delete_home')}</Text>
          </RowText>
        </Row>
      )}
    </TitledModalBox>
  )
}

const styles = StyleSheet.create({
  label: {
    ...Type.hint,
    paddingHorizontal: Space.l,
    paddingTop: Space.m,
    paddingBottom: Space.s,
    color: Colors.threeFsColor,
  },
  name: { paddingHorizontal: Space.l },
  fixed: { ...Type.row, paddingVertical: Space.m },
  band: { height: Space.s, backgroundColor: Colors.grayBgColor },
  danger: { color: Colors.red },
})
