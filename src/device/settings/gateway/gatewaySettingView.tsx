/*
 * Builds the settings page of a gateway from its service record: room and name, adding devices,
 * the gateway role, network facts, debugging and restart. GatewaySettingView calls useGatewayFacts
 * once and hands the host part to RoleSection, so both work from the same facts. Role changes,
 * debugging and restart go through the functions of ./commands with void, so nothing here waits
 * for their outcome. The device type and the cmds list of the record decide which rows appear.
 */
import { useRef } from 'react'

import { openAdding } from '@/app/navigation/openAdding'
import { NavigationService } from '@/app/navigation'
import { useHouse, type SvcRecord } from '@/app/store'
import { isFilled } from '@/app/store/values'
import { lan_str } from '@/i18n'
import { Row, RowArrow, RowText, Section } from '@/ui'

import { Fact } from '../../fact'
import { ChoiceMenu, type ChoiceMenuControl } from '../choiceMenu'
import { NameRow } from '../identity/nameRow'
import { RoomRow } from '../identity/roomRow'
import { LinkRow } from '../../linkRow'

import { command, restart, startDebugging } from './commands'
import { useGatewayFacts, type Host } from './facts'

/**
 * True for wall panels, whose role (main or child gateway) can't be changed. The constant below,
 * `MINI`, is the type of the mini gateway, which has its own Wi-Fi settings.
 */
const isWallPanel = (devType: string) => ['gwq48', 'gwq49'].includes(devType)
const MINI = 'gwq47'

/** Ids of the commands that turn a gateway into the main gateway (host) or into a child gateway. */
const ROLE_COMMANDS = { host: '67', child: '68' }

/**
 * A main gateway other than MINI gets the row for adding child gateways; a child gateway gets the
 * connection row, unless it is a wall panel. MINI gets the connection row in either role, plus its
 * Wi-Fi row. So a gwq48 shows two rows as main gateway, but only the role row as a child.
 */
function RoleSection({ record, host }: { record: SvcRecord; host: Host }) {
  const { devId, ep, devType, svcName } = record
  const picker = useRef<ChoiceMenuControl>(null)
  // String makes the number 1 and the text '1' count alike. Any other value, also a missing
  // attribute, means child gateway.
  const isMainGw = String(record.attrId31) === '1'
  // The id alone decides the text of the connection row; the page behind it gets isConnected as
  // true only if the address is known too.
  const { mainGwId, mainGwIp } = host

  // Choosing a role only sends the command. The checked choice comes from attrId31, so it changes
  // once the record does.
  return (
    <Section>
      <LinkRow
        label={lan_str('house_fog_calculation')}
        value={lan_str(isMainGw ? 'fog_host' : 'fog_child')}
        onPress={isWallPanel(devType) ? undefined : (event) => picker.current?.openUnder(event)}
      />
      {isMainGw && devType !== MINI && (
        <LinkRow
          label={lan_str('house_add_child_gateway_2')}
          onPress={() => openAdding({ onlyGateways: true })}
        />
      )}
      {(!isMainGw || devType === MINI) && !isWallPanel(devType) && (
        <LinkRow
          label={lan_str('connect_set')}
          value={lan_str(mainGwId ? 'device_add_gwq47_connected' : 'not_connect')}
          isUnset={!mainGwId}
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
              deviceName: svcName ?? '',
              deviceId: devId,
              routerName: 'MINI_WIFI',
            })
          }
        />
      )}
      <ChoiceMenu
        ref={picker}
        title={lan_str('house_fog_calculation')}
        choices={[
          { code: ROLE_COMMANDS.host, name: lan_str('fog_host') },
          { code: ROLE_COMMANDS.child, name: lan_str('fog_child') },
        ]}
        current={isMainGw ? ROLE_COMMANDS.host : ROLE_COMMANDS.child}
        onChoose={(cmdId) => void command(devId, cmdId)}
      />
    </Section>
  )
}

/** Settings and details of a gateway. */
export function GatewaySettingView({ record }: { record: SvcRecord }) {
  // Two rows treat a missing cmds differently: adding Zigbee 3.0 devices needs '79' in the list,
  // while debug mode is also offered if the list is missing or empty. With ['79'], the Zigbee 3.0
  // row shows and the debug row doesn't.
  const { devId, devType, cmds } = record
  // Other users still see the time zone, but their row gets no onPress.
  const { isAdmin } = useHouse()
  const facts = useGatewayFacts(devId, isFilled(record.attrId3))

  // The !! before channel3 matters: a bare 0 left by && would be rendered as text, which React
  // Native doesn't allow outside a text element.
  return (
    <>
      <Section>
        <RoomRow record={record} />
        <NameRow record={record} keepsRefused />
      </Section>
      <Section>
        <LinkRow label={lan_str('device_add')} onPress={() => openAdding({ gateway: devId })} />
        {cmds?.includes('79') && (
          <LinkRow
            label={lan_str('device_add_zigbee30')}
            onPress={() => openAdding({ gateway: devId, isZigbee3: true })}
          />
        )}
      </Section>
      <RoleSection record={record} host={facts.host} />
      <Section>
        <Fact label="IP" value={facts.ip} />
        {!isWallPanel(devType) && (
          <LinkRow
            label={lan_str('house_time_zone')}
            value={facts.zoneName}
            onPress={isAdmin ? facts.chooseZone : undefined}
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
