/*
 * Draws the control panel of a robot vacuum and turns taps into commands. The record from usePanel
 * drives the whole display, while the helpers in ./vacuum decide which command a tap on the pad or
 * the water tile stands for. Settings go out through sendSetting, which also updates the matching
 * attribute at once; steering goes out without such an update. Fault reports arrive separately,
 * through an event listener. They share one notice with the mop prompt, so these dialogs can't
 * stack up.
 */
import { useEffect, useEffectEvent, useRef } from 'react'
import { Image, Pressable, StyleSheet, View, type ViewStyle } from 'react-native'

import { type SvcRecord } from '@/app/store'
import { isFilled } from '@/app/store/values'
import { captioned, lan_str, withUnit, type TextKey } from '@/i18n'
import { TovikSDKEmitter, type AttrItem } from '@/platform/bridge'
import { Colors, Directed, ImageRegistry, Space, Text, Type, UI } from '@/ui'

import { type PanelCommand } from '../../commands'
import { type ControlViewProps } from '../../panelProps'

import { ControlTile, TileRow } from '../controlTile'
import { OptionButtons } from '../optionButtons'
import { PanelFrame, usePanelHeight } from '../panelFrame'
import { usePanel } from '../usePanel'

import {
  faultOf,
  MOP,
  padCommand,
  padPicture,
  vacuumModes,
  waterCommand,
  waterLevels,
  workStates,
  type Zone,
} from './vacuum'

const { deviceStateImg } = ImageRegistry

/** Shows a dialog, unless the previous one is still open. */
function useNotice() {
  // A ref, not state: a second call in the same render must already see the new value, and no
  // redraw depends on it.
  const isOpen = useRef(false)
  return async (title: string, text: string) => {
    // A notice that arrives while another is open is dropped, not queued.
    if (isOpen.current) return
    isOpen.current = true
    await UI.alert(title, text, { confirmLabelText: lan_str('house_i_konw') })
    isOpen.current = false
  }
}

/**
 * Shows a dialog when the robot reports a fault. The robot repeats the report while the fault
 * lasts; repeated reports are ignored while the dialog is open.
 */
function useFaults({ devId, epNum }: ControlViewProps, showNotice: ReturnType<typeof useNotice>) {
  // As an effect event, this reads the latest epNum and showNotice without the listener having to
  // be added again on each render.
  const onReport = useEffectEvent(({ endpoint, attrId, attrValue }: AttrItem) => {
    const code = Number(attrValue)
    // An attribute value of '0' or '' converts to 0 and one that isn't a number to NaN, so none of
    // them opens a dialog.
    if (Number(endpoint) !== epNum || String(attrId) !== '10' || !code) return
    // Code 3 gives the third entry, device_sweeping_error_2. A code outside the table, such as 12,
    // gives no entry: the dialog then shows the number itself with a general hint.
    const [title, hint] = faultOf(code) ?? []
    void showNotice(
      title ? lan_str(title) : captioned('device_error_code', code),
      lan_str(hint ?? 'device_error_code_hint'),
    )
  })
  useEffect(() => {
    const reports = TovikSDKEmitter.addListener('svc_attrsChangeCallback', (report) => {
      // A report is matched by device here, and each of its attributes by endpoint in onReport.
      if (report.devId === devId) report.attrsInfo.forEach(onReport)
    })
    return reports.remove
  }, [devId])
}

/**
 * The places form a cross: 30% + 40% + 30% fill the pad in both directions, and the four corners
 * don't react. The signs aren't drawn; they only complete the accessibility labels.
 */
const zones: [zone: Zone, sign: string, place: ViewStyle][] = [
  ['top', '↑', { top: 0, left: '30%', width: '40%', height: '30%' }],
  ['bottom', '↓', { bottom: 0, left: '30%', width: '40%', height: '30%' }],
  ['left', '←', { left: 0, top: '30%', width: '30%', height: '40%' }],
  ['right', '→', { right: 0, top: '30%', width: '30%', height: '40%' }],
  ['centre', '⏯', { left: '30%', top: '30%', width: '40%', height: '40%' }],
]

interface PadProps {
  record: SvcRecord | undefined
  isOn: boolean
  onPress(zone: Zone): void
}

/** Touch pad that steers the robot. Not mirrored in right-to-left languages. */
function Pad({ record, isOn, onPress }: PadProps) {
  // A height of exactly 560 still gets the small pad.
  const size = usePanelHeight() > ROOMY ? 180 : 144
  return (
    <Directed to="ltr" style={[styles.pad, { width: size, height: size }]}>
      <Image source={padPicture(record)} style={{ width: size, height: size }} />
      {zones.map(([zone, sign, place]) => (
        <Pressable
          key={zone}
          role="button"
          aria-label={`${record?.svcName ?? ''} ${sign}`}
          disabled={!isOn}
          onPress={() => onPress(zone)}
          style={[styles.zone, place]}
        />
      ))}
    </Directed>
  )
}

const textAt = (texts: TextKey[], index: unknown) => {
  // Number('') is 0, so without this check a missing value would show the first text. An index
  // beyond the list gives an empty string.
  const text = isFilled(index) ? texts[Number(index)] : undefined
  return text ? lan_str(text) : ''
}

/** Panel of a robot vacuum cleaner. */
export function ZMSweepRobotModal(props: ControlViewProps) {
  const { record, isOnline, send, set, sendToggle } = usePanel(props, { vibrates: true })
  const showNotice = useNotice()
  useFaults(props, showNotice)

  // An offline robot counts as off, even if its last known attrId1 is '1'.
  const isOn = isOnline && record?.attrId1 === '1'
  const isMopping = record?.attrId2 === MOP

  /**
   * Sends a command and optimistically sets the attribute that it changes, which has the same
   * number as the command.
   */
  const sendSetting = (command: PanelCommand, sendFn: typeof sendToggle = set) =>
    sendFn({ [`attrId${Number(command.cmdId)}`]: command.cmdValue }, command)

  function steer(zone: Zone) {
    const command = record && padCommand(zone, record)
    if (!command) return
    // The centre sends command 3, so attrId3 changes at once and the next tap sends the opposite
    // value. For the sides nothing is stored here.
    if (zone === 'centre') sendSetting(command, sendToggle)
    else void send(command)
  }

  function setMode(cmdValue: string) {
    // The mode is sent before the prompt appears, so closing the dialog doesn't hold back or undo
    // the change.
    sendSetting({ cmdId: '2', cmdValue })
    if (cmdValue !== MOP) return
    void showNotice(lan_str('device_sweeping_mop_prompt'), lan_str('device_sweeping_mop_nowater'))
  }
  function addWater() {
    // Levels go round: from '2' the next is (2 + 1) % 3 = 0. Without a known level, nothing is
    // sent.
    const command = record && waterCommand(record)
    if (command) sendSetting(command)
  }

  return (
    <PanelFrame record={record}>
      <View style={styles.content}>
        {isFilled(record?.attrId9) && (
          <Text style={styles.battery}>
            {captioned('device_camera_battery', withUnit(String(record?.attrId9), '%'))}
          </Text>
        )}
        <Pad record={record} isOn={isOn} onPress={steer} />
        <Text style={styles.state}>{textAt(workStates, record?.attrId5)}</Text>
        <TileRow>
          <ControlTile
            title={lan_str('device_power_1')}
            detail={lan_str(isOn ? 'smart_opend_2' : 'smart_closed_2')}
            icon={deviceStateImg[`airConditioning_switch_${isOn ? 'open' : 'close'}`]}
            onPress={() => sendSetting({ cmdId: '1', cmdValue: isOn ? '0' : '1' }, sendToggle)}
          />
          <ControlTile
            title={lan_str('device_sweeping_water')}
            detail={isMopping ? textAt(waterLevels, record.attrId6) : 'N/A'}
            icon={deviceStateImg[`sweep_robot_water_level_${isOn && isMopping ? 'green' : 'gray'}`]}
            disabled={!isOn}
            onPress={addWater}
          />
        </TileRow>
        <OptionButtons
          label={lan_str('device_mode')}
          options={vacuumModes.map(([code, name]) => [code, lan_str(name)])}
          chosen={isOn ? String(record.attrId2) : undefined}
          disabled={!isOn}
          onPress={setMode}
        />
      </View>
    </PanelFrame>
  )
}

/** Minimum height of the panel for the larger pad. */
const ROOMY = 560

/**
 * The minimum height of the state line keeps its place while there is no text, so the tiles below
 * don't jump.
 */
const styles = StyleSheet.create({
  content: { flexGrow: 1, justifyContent: 'center', gap: Space.m, paddingVertical: Space.m },
  battery: { ...Type.hint, color: Colors.threeFsColor, textAlign: 'center' },
  pad: { alignSelf: 'center' },
  zone: { position: 'absolute' },
  state: { ...Type.row, minHeight: 22, textAlign: 'center' },
})
