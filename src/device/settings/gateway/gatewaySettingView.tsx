import { useRef, useState } from 'react'
import { StyleSheet, type GestureResponderEvent } from 'react-native'

import { NavigationService } from '@/app/navigation'
import { useAppSelector, useHouse, type SvcRecord } from '@/app/store'
import { isFilled } from '@/app/store/values'
import { useLongestName } from '@/app/utils/longestName'
import { lan_str } from '@/i18n'
import {
  Colors,
  PictureButton,
  Row,
  RowArrow,
  RowText,
  RowValue,
  Section,
  Text,
  TextField,
  Type,
  UI,
  type ModalControl,
} from '@/ui'

import { IconSheet } from '../../control/header/iconSheet'
import { useDeviceRecords } from '../../control/header/useDevice'
import { pictureOf } from '../../control/pictureOf'
import { roomName, RoomSelectModal, withFloor, type RoomSelectControl } from '../../rooms'

import { command, moveTo, rename, restart, startDebugging } from './changes'
import { useGatewayFacts, type Host } from './facts'
import { GatewayRolePicker, type GatewayRolePickerControl } from './gatewayRolePicker'

interface LinkRowProps {
  label: string
  value?: string
  /** There is something left to set. */
  isOpen?: boolean
  onPress?(event: GestureResponderEvent): void
}

const LinkRow = ({ label, value, isOpen, onPress }: LinkRowProps) => (
  <Row label={[label, value].filter(Boolean).join(', ')} onPress={onPress}>
    <RowText>{label}</RowText>
    {!!value && (
      <RowValue>
        <Text style={isOpen ? styles.open : styles.set}>{value}</Text>
      </RowValue>
    )}
    {onPress && <RowArrow />}
  </Row>
)

const Fact = ({ label, value }: { label: string; value: string }) => (
  <Row>
    <RowText>{label}</RowText>
    <RowValue>{value}</RowValue>
  </Row>
)

function RoomRow({ record }: { record: SvcRecord }) {
  const picker = useRef<RoomSelectControl>(null)
  const [top, setTop] = useState(0)
  const records = useDeviceRecords(record.devId)
  const roomlist = useAppSelector(({ devStore }) => devStore.roomlist)
  const floorlist = useAppSelector(({ devStore }) => devStore.floorlist)
  const room = roomlist.find(({ zoneId }) => zoneId === record.zone)
  return (
    <>
      <LinkRow
        label={lan_str('room_manage_room')}
        value={
          room
            ? withFloor(roomName(room, roomlist), room, floorlist)
            : lan_str('device_details_not_set')
        }
        isOpen={!room}
        onPress={({ nativeEvent }) => {
          setTop(nativeEvent.pageY)
          picker.current?.pickOpen()
        }}
      />
      <RoomSelectModal
        ref={picker}
        offSetY={top}
        floorList={floorlist}
        roomList={roomlist}
        configRoom={(_, zoneId) => moveTo(record, records, zoneId)}
      />
    </>
  )
}

function NameRow({ record }: { record: SvcRecord }) {
  const { devId, ep, svcName = '', svcIcon } = record
  const sheet = useRef<ModalControl>(null)
  const [typed, setTyped] = useState<string>()
  const longest = useLongestName()

  async function save() {
    if (typed === '') UI.Toast(lan_str('smart_not_no_name'), 3000, false, 'top')
    // A name that is taken stays, to be made another.
    if (!typed || typed === svcName || (await rename(record, typed))) setTyped(undefined)
  }

  return (
    <Row>
      <PictureButton
        picture={pictureOf(svcIcon)}
        label={lan_str('device_details_choose_icon')}
        size={36}
        onPress={() => sheet.current?.open()}
      />
      <TextField
        isInRow
        aria-label={lan_str('mine_name')}
        value={typed ?? svcName}
        maxLength={longest}
        onChangeText={setTyped}
        onBlur={() => void save()}
      />
      <IconSheet ref={sheet} devId={devId} epNum={Number(ep)} />
    </Row>
  )
}

/** Wall panels have a fixed place in the network of gateways, the small one a Wi-Fi of its own. */
const isWallPanel = (devType: string) => ['gwq48', 'gwq49'].includes(devType)
const MINI = 'gwq47'

function RoleSection({ record, host }: { record: SvcRecord; host: Host }) {
  const { devId, ep, devType, svcName } = record
  const language = useAppSelector(({ appState }) => appState.curLanguage)
  const picker = useRef<GatewayRolePickerControl>(null)
  const [top, setTop] = useState(0)
  const isMainGw = String(record.attrId31) === '1'
  const { mainGwId, mainGwIp } = host

  return (
    <Section>
      <LinkRow
        label={lan_str('house_fog_calculation')}
        value={lan_str(isMainGw ? 'fog_host' : 'fog_child')}
        onPress={
          isWallPanel(devType)
            ? undefined
            : ({ nativeEvent }) => {
                setTop(nativeEvent.pageY)
                picker.current?.pickOpen()
              }
        }
      />
      {isMainGw && devType !== MINI && (
        <LinkRow
          label={lan_str('house_add_child_gateway_2')}
          onPress={() =>
            NavigationService.navigate('Device_Add', { language, gwId: '', onlyShowGw: '1' })
          }
        />
      )}
      {(!isMainGw || devType === MINI) && !isWallPanel(devType) && (
        <LinkRow
          label={lan_str('connect_set')}
          value={lan_str(mainGwId ? 'device_add_gwq47_connected' : 'not_connect')}
          isOpen={!mainGwId}
          onPress={() =>
            NavigationService.navigate('Device_SubGwConn', {
              devId,
              epNum: ep,
              mainGwId,
              ip: mainGwIp,
              isConnected: !!(mainGwId && mainGwIp),
            })
          }
        />
      )}
      {devType === MINI && (
        <LinkRow
          label={lan_str('device_lock_set_wifi')}
          onPress={() =>
            NavigationService.navigate('Device_Add_MiniGW_Tip1', {
              devType,
              deviceName: svcName,
              deviceId: devId,
              routerName: 'MINI_WIFI',
            })
          }
        />
      )}
      <GatewayRolePicker
        ref={picker}
        offSetY={top}
        isMainGw={isMainGw}
        switchGw={(cmdId) => void command(devId, cmdId)}
      />
    </Section>
  )
}

/** What can be set of a gateway, and what it tells of itself. */
export function GatewaySettingView({ record }: { record: SvcRecord }) {
  const { devId, devType, cmds } = record
  const { isAdmin } = useHouse()
  const language = useAppSelector(({ appState }) => appState.curLanguage)
  const facts = useGatewayFacts(devId, isFilled(record.attrId3))
  const { zone, hasZone } = facts
  const zoneName = zone?.[language === 'cn' ? 'cn' : 'en'] ?? '--'

  const chooseZone = () =>
    NavigationService.navigate('Mine_GatewayZone', {
      devId,
      zone: zone?.en ?? (hasZone ? 'Asia/Beijing' : undefined),
      language: language.toUpperCase(),
      refresh: facts.setZone,
    })

  return (
    <>
      <Section>
        <RoomRow record={record} />
        <NameRow record={record} />
      </Section>
      <Section>
        <LinkRow
          label={lan_str('device_add')}
          onPress={() =>
            NavigationService.navigate('Device_Add', { language, gwId: devId, gwType: devType })
          }
        />
        {cmds?.includes('79') && (
          <LinkRow
            label={lan_str('device_add_zigbee30')}
            onPress={() =>
              NavigationService.navigate('Device_Add', { language, gwId: devId, isZigbee3: true })
            }
          />
        )}
      </Section>
      <RoleSection record={record} host={facts.host} />
      <Section>
        <Fact label="IP" value={facts.ip} />
        {!isWallPanel(devType) && (
          <LinkRow
            label={lan_str('house_time_zone')}
            value={hasZone ? zoneName : ''}
            onPress={isAdmin ? chooseZone : undefined}
          />
        )}
        <Fact label={`Zigbee ${lan_str('channel')}`} value={facts.channel} />
        {!!facts.channel3 && (
          <Fact label={`Zigbee 3.0 ${lan_str('channel')}`} value={facts.channel3} />
        )}
      </Section>
      <Section>
        {(!cmds?.length || cmds.includes('999')) && (
          <LinkRow
            label={lan_str('gateway_debug_mode')}
            onPress={() => void startDebugging(devId)}
          />
        )}
        <Row onPress={() => void restart(devId)}>
          <RowText hint={lan_str('gateway_reboot_hint')}>{lan_str('gateway_reboot')}</RowText>
          <RowArrow />
        </Row>
      </Section>
    </>
  )
}

const styles = StyleSheet.create({
  set: { ...Type.body, color: Colors.greenText },
  open: { ...Type.body, color: Colors.orangeText },
})
