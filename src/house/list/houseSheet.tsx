import { useEffect, useImperativeHandle, useRef, useState, type Ref } from 'react'
import { StyleSheet, View } from 'react-native'

import { askHouse, houseCmd } from '@/app/gateway/requests'
import { NavigationService } from '@/app/navigation'
import { settings } from '@/app/settings'
import { type CloudHouse } from '@/app/sign-in/loginProcess'
import { useAppSelector, useHouse } from '@/app/store'
import { listOf } from '@/app/store/values'
import { lan_str } from '@/i18n'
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
  type ModalControl,
} from '@/ui'

import { GatewayRow } from './gatewayRow'
import { deleteHouse, exitHouse, renameHouse } from './requests'

interface HouseGatewayEntry {
  gwId: string
  name: string
  icon: string
  state: number | string
}

export interface HouseSheetControl {
  open(house: CloudHouse): void
}

interface HouseSheetProps {
  ref: Ref<HouseSheetControl>
  onRenamed(): void
  /** The user is no longer in the house, or it is no more. */
  onGone(): void
}

/** The house in use: its name, its gateways, and the ways out of it. */
export function HouseSheet({ ref, onRenamed, onGone }: HouseSheetProps) {
  const sheet = useRef<ModalControl>(null)
  const { houseId, mainGwId } = useHouse()
  const uid = useAppSelector(({ userStore }) => userStore.userinfo.uid)
  const members = useAppSelector(({ gwStore }) => gwStore.members)
  const [house, setHouse] = useState<CloudHouse>()
  const [name, setName] = useState('')
  const [gateways, setGateways] = useState<HouseGatewayEntry[]>([])

  useImperativeHandle(ref, () => ({
    open(shown) {
      setHouse(shown)
      setName(shown.houseName)
      void askHouse(houseCmd('29')).then(([{ status, content }]) =>
        setGateways(status === 0 ? listOf<HouseGatewayEntry>(content) : []),
      )
      sheet.current?.open()
    },
  }))

  // Somebody else may end it while it is shown.
  const isOver = !!house && house.houseId !== houseId
  useEffect(() => {
    if (isOver) sheet.current?.close()
  }, [isOver])

  const isAdmin = String(house?.houseRole) === '0'
  const isLastAdmin = !members.some((one) => one.uid !== uid && String(one.role) === '0')
  const main = gateways.filter(({ gwId }) => gwId === mainGwId)
  const others = gateways.filter(({ gwId }) => gwId !== mainGwId)

  async function rename() {
    if (!house || !name || name === house.houseName) return
    if (!(await renameHouse(house.houseId, name))) return setName(house.houseName)
    setHouse({ ...house, houseName: name })
    onRenamed()
  }
  async function end(work: () => Promise<boolean>, failure?: string) {
    if (await UI.Loading.during(work)) onGone()
    else if (failure) UI.Toast(failure, 3000, true)
  }
  const askToExit = async () => {
    const isSure = await UI.confirm({
      title: lan_str('house_quit_house', { name }),
      bodyText: lan_str(isLastAdmin ? 'home_quit_house' : 'house_quit_house_hint'),
      confirmLabelText: lan_str('house_quit_ok'),
      confirmLabelTextStyle: styles.danger,
    })
    if (isSure && house) await end(() => exitHouse(house))
  }
  const askToDelete = async () => {
    const isSure = await UI.confirm({
      title: lan_str('house_delete_house', { name }),
      bodyText: lan_str('house_delete_house_hint'),
      confirmLabelText: lan_str('house_delete_house'),
      confirmLabelTextStyle: styles.danger,
    })
    if (isSure) await end(deleteHouse, lan_str('house_gateway_offline'))
  }

  const list = (title: string, entries: HouseGatewayEntry[]) =>
    entries.length > 0 && (
      <View>
        <Text style={styles.label}>{title}</Text>
        {entries.map((entry) => (
          <GatewayRow
            key={entry.gwId}
            deviceId={entry.gwId}
            name={entry.name}
            picture={{ uri: settings.imageHost + entry.icon }}
            isOnline={Number(entry.state) === 1}
          />
        ))}
      </View>
    )

  return (
    <TitledModalBox ref={sheet} needTitle needScroll titleStr={name}>
      <Text style={styles.label}>{lan_str('house_house_name')}</Text>
      <View style={styles.name}>
        {isAdmin ? (
          <TextField
            placeholder={lan_str('house_house_name')}
            value={name}
            maxLength={24}
            onChangeText={setName}
            onBlur={() => void rename()}
          />
        ) : (
          <Text style={styles.fixed}>{name}</Text>
        )}
      </View>
      {list(lan_str('house_fog_calculation_host'), main)}
      {list(lan_str('house_fog_calculation_handset'), others)}
      <View style={styles.band} />
      {isAdmin && (
        <Row
          onPress={() =>
            sheet.current?.close(() => NavigationService.navigate('Mine_HouseDataManager'))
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
