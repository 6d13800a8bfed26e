/*
 * Panel with a power button for devices that are switched on and off, plus power and energy
 * readings if the device reports them. Both exported panels render `OnOffPanel`; `isSocket`
 * selects the wording, the default icon, the source of the readings and the rule for the overload
 * dialog. State comes from the record that `useDeviceCommand` returns, and presses go out through
 * its `send`. Two hooks add side effects: one requests fresh readings, the other watches for an
 * overload.
 */
import { useEffect, useRef } from 'react'
import { Image, StyleSheet, View, type ImageSourcePropType } from 'react-native'

import { type SvcRecord } from '@/app/store'
import { SvcType } from '@/app/store/svcType'
import { lan_str, type TextKey } from '@/i18n'
import { Colors, ImageRegistry, Text, UI } from '@/ui'

import { sendCommands } from '../../commands'
import { type ControlViewProps } from '../../panelProps'
import { useDeviceCommand } from '../../useDeviceCommand'
import { linkedPicture } from '../../pictureOf'

import { PanelFrame } from '../panelFrame'
import { PowerButton } from '../powerButton'

import { meterOf, readingsOf } from './readings'

const { deviceIcon, deviceStateImg } = ImageRegistry

/** Requests new readings of power and energy when the panel opens or switches to another device. */
function useFreshReadings(record: SvcRecord | undefined, isSocket: boolean) {
  const refresh = record && meterOf(record, isSocket)?.refresh
  // The command is sent only if the record lists it among its commands. Otherwise `cmdId` is
  // undefined and the effect does nothing.
  const cmdId = refresh && record.cmds?.includes(refresh.cmdId) ? refresh.cmdId : undefined
  const { devId, ep } = record ?? {}
  // Depends on single values rather than on `record`: the requested readings arrive in a new
  // record, which would otherwise trigger the next request. `ep` is compared with undefined so
  // that an endpoint 0 would still count.
  useEffect(() => {
    if (!cmdId || !devId || ep === undefined) return
    void sendCommands(devId, ep, [{ svcId: refresh?.svcId, cmdId, cmdValue: undefined }])
  }, [devId, ep, cmdId, refresh?.svcId])
}

/**
 * Shows a dialog, once, if the device has cut its power due to an overload. For sockets it also
 * appears if this happened before the panel opened; for circuit breakers, only if the report
 * arrives while the panel is open.
 */
function useOverPowerNotice(record: SvcRecord | undefined, isSocket: boolean) {
  // True only until the effect below has run for the first time. It is a ref, as changing it must
  // not cause a render.
  const isOpening = useRef(true)
  const wasShown = useRef(false)
  // For devices that are neither sockets nor circuit breakers, attribute 6 is ignored.
  const isCut = record?.attrId6 === '1' && (isSocket || record.svcId === SvcType.svcCircuitBreaker)
  useEffect(() => {
    // For a breaker, the first run only records that the panel has opened. If attribute 6 is "0"
    // then and "1" in a later record, that later run shows the dialog.
    const isNewReport = isSocket || !isOpening.current
    isOpening.current = false
    if (!isCut || !isNewReport || wasShown.current) return
    // Isn't reset while the panel is mounted, so further records with the same report don't open
    // the dialog again.
    wasShown.current = true
    void UI.alert(lan_str('house_hint'), lan_str('message_010171'), {
      confirmLabelText: lan_str('house_i_konw'),
    })
  }, [record, isCut, isSocket])
}

const Reading = ({
  label,
  text,
  icon,
}: {
  label: string
  text: string
  icon: ImageSourcePropType
}) => (
  <View style={styles.reading}>
    <Image source={icon} style={styles.readingIcon} resizeMode="contain" />
    <Text style={styles.readingText}>{text}</Text>
    <Text style={styles.readingLabel}>{label}</Text>
  </View>
)

/**
 * Valves are described as opened or closed and are checked first, whatever `isSocket` says. For
 * other devices only the text for "off" differs between sockets and the rest.
 */
function stateText({ svcId }: SvcRecord, isOn: boolean, isSocket: boolean): TextKey {
  if (svcId === SvcType.svcMechanicalHand) {
    return isOn ? 'device_valve_opened' : 'device_valve_closed_2'
  }
  if (isOn) return 'smart_pened'
  return isSocket ? 'home_closed' : 'smart_closed'
}

interface OnOffPanelProps extends ControlViewProps {
  isSocket?: boolean
}

function OnOffPanel({ devId, epNum, isSocket = false }: OnOffPanelProps) {
  const { record, busy, send } = useDeviceCommand(devId, epNum)
  useFreshReadings(record, isSocket)
  useOverPowerNotice(record, isSocket)

  // Only "0" counts as off. While the record or the attribute is missing, the button appears on,
  // and a press would send command "2", the one for switching off.
  const isOn = record?.attrId1 !== '0'
  const { power, energy } = record ? readingsOf(record, isSocket) : { power: '', energy: '' }
  // A socket shows both tiles as soon as one reading exists, so the other may have an empty text.
  // Other devices show them only if both readings exist.
  const hasReadings = isSocket ? !!(power || energy) : !!(power && energy)

  return (
    <PanelFrame record={record}>
      <View style={styles.content}>
        {!isSocket && record?.devType === 'Ff' && (
          <Image
            source={
              record.attrId7 === '1' ? deviceIcon.ic_insert_card_on : deviceIcon.ic_insert_card_off
            }
            style={styles.card}
            resizeMode="contain"
          />
        )}
        <PowerButton
          isOn={isOn}
          busy={busy}
          label={record?.svcName ?? ''}
          icon={
            (record && linkedPicture(record)) ??
            (isSocket ? deviceIcon.icon_socket_img : deviceIcon.icon_onoff_img)
          }
          onPress={() => send({ cmdId: isOn ? '2' : '1' })}
        />
        <Text style={styles.state}>{record && lan_str(stateText(record, isOn, isSocket))}</Text>
        {hasReadings && (
          <View style={styles.readings}>
            <Reading
              label={lan_str('device_real_time_power_2')}
              text={power}
              icon={isOn ? deviceStateImg.icon_power_open : deviceStateImg.icon_power_close}
            />
            <Reading
              label={lan_str('device_cumulative_power_2')}
              text={energy}
              icon={isOn ? deviceStateImg.icon_elect_open : deviceStateImg.icon_elect_close}
            />
          </View>
        )}
      </View>
    </PanelFrame>
  )
}

/** Panel for switches, fans, pumps and breakers. */
export const ZMLightControlModal = (props: ControlViewProps) => <OnOffPanel {...props} />

/** Panel for sockets and the appliances plugged into them. */
export const SocketControlModal = (props: ControlViewProps) => <OnOffPanel {...props} isSocket />

const styles = StyleSheet.create({
  content: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 16, padding: 16 },
  card: { width: 90, height: 60 },
  state: { fontSize: 18, color: Colors.twoFsColor },
  readings: { flexDirection: 'row', alignSelf: 'stretch', gap: 12, marginTop: 12 },
  reading: {
    flex: 1,
    alignItems: 'center',
    gap: 4,
    paddingVertical: 14,
    borderRadius: 12,
    backgroundColor: Colors.grayBgColor,
  },
  readingIcon: { width: 28, height: 28 },
  readingText: { fontSize: 17, fontWeight: '500' },
  readingLabel: { color: Colors.threeFsColor, fontSize: 12 },
})
