/*
 * Shows what a range hood is doing and lets the user switch its power, fan mode and light. The
 * record supplies the state, which `hoodState` puts into words. The controls go through `run`,
 * which drops repeated taps and sends the commands of one press as separate requests. Power and
 * mode depend on each other, so pressing either of them may send two commands, while the light
 * takes just one.
 */
import { StyleSheet, View } from 'react-native'

import { setDeviceState } from '@/app/gateway/requests'
import { type SvcRecord } from '@/app/store'
import { lan_str, type TextKey } from '@/i18n'
import { Colors, ImageRegistry, Space, Text, Type, useDoubleTapGuard } from '@/ui'

import { sendCommands, type PanelCommand } from '../../commands'
import { type ControlViewProps } from '../../panelProps'
import { useDeviceCommand } from '../../useDeviceCommand'
import { linkedPicture } from '../../pictureOf'

import { ControlTile, TileRow } from '../controlTile'
import { OptionButtons } from '../optionButtons'
import { PanelFrame } from '../panelFrame'
import { PowerButton } from '../powerButton'

const { deviceIcon, deviceStateImg } = ImageRegistry

/**
 * Mode without a button. It isn't in `modes`, so a hood that is on and reports it has no mode to
 * name and is described as being on standby.
 */
const STANDBY = '0'
const ORDINARY = '2'
const modes: [code: string, name: TextKey][] = [
  [ORDINARY, 'jd_grease_pump_mode_ordinary'],
  ['4', 'jd_grease_pump_mode_strong'],
  ['5', 'jd_grease_pump_mode_high'],
]

/** Describes what the hood is doing. Its light can be on while the fan is off. */
export function hoodState({ attrId1, attrId2, attrId3 }: SvcRecord): string {
  // Undefined for a mode that isn't listed; the text then consists of the light alone or falls
  // back to `idle`.
  const mode = modes.find(([code]) => code === attrId3)?.[1]
  const isOn = attrId1 === '1'
  const light = attrId2 === '1' && lan_str('drying_rack_light')
  const work = isOn ? mode && lan_str(mode) : ''
  // Only used when neither a mode nor the light gives a text. With attrId1 '0', attrId2 '1' and
  // attrId3 '0' the result is "Light", and without the light it is "Closed".
  const idle = lan_str(isOn ? 'device_sweeping_standby' : 'device_closed')
  return [work, light].filter(Boolean).join(' | ') || idle
}

const shown = ({ attrId1, attrId2, attrId3 }: SvcRecord) => [attrId1, attrId2, attrId3]

/** Panel of a range hood: fan mode and light. */
export function ZMJDRangehoodView({ devId, epNum }: ControlViewProps) {
  const { record, busy, ask, isOnline } = useDeviceCommand(devId, epNum, shown)
  const isRepeatedTap = useDoubleTapGuard()
  // An offline hood is drawn as off and unlit, whatever its record last said.
  const isOn = isOnline && record?.attrId1 === '1'
  const isLit = isOnline && record?.attrId2 === '1'

  /**
   * Sends each command in a request of its own, as the hood accepts only one command per request.
   * The requests don't wait for each other's replies. Otherwise, a delayed command could be sent
   * after the command of the user's next press.
   */
  const run = (control: string, ...commands: PanelCommand[]) =>
    isRepeatedTap(control) ||
    ask(commands, async () => {
      // `map` starts the requests in the order of the commands, before any reply is awaited.
      const sent = commands.map((command) => sendCommands(devId, epNum, [command], setDeviceState))
      // One refused command makes the whole press count as failed, even if the others were
      // accepted.
      return (await Promise.all(sent)).every(Boolean)
    })
  const setMode = (cmdValue: string): PanelCommand => ({ cmdId: '4', cmdValue })
  // Switching off takes one command. Switching on also selects the ordinary mode, so that the hood
  // doesn't depend on the mode it was left in.
  const toggle = () =>
    void run('power', ...(isOn ? [{ cmdId: '2' }] : [{ cmdId: '1' }, setMode(ORDINARY)]))

  // A mode button sends the mode and then the power command, so it also starts a hood that is off.
  // Pressing the current mode again sends '0' as the mode but still power on: the hood goes to
  // standby rather than off. While the hood is off, no mode is marked as chosen, and a press on
  // the last reported mode selects it again.
  return (
    <PanelFrame record={record}>
      <View style={styles.content}>
        <View style={styles.head}>
          <PowerButton
            isOn={isOn}
            busy={busy}
            label={record?.svcName ?? ''}
            icon={linkedPicture(record) ?? deviceIcon.icon_onoff_img}
            onPress={toggle}
          />
          <Text style={styles.state}>{isOnline && record ? hoodState(record) : ''}</Text>
        </View>
        <OptionButtons
          label={lan_str('device_mode')}
          options={modes.map(([code, name]) => [code, lan_str(name)])}
          chosen={isOn ? String(record?.attrId3) : undefined}
          onPress={(code) =>
            void run(code, setMode(isOn && code === record?.attrId3 ? STANDBY : code), {
              cmdId: '1',
            })
          }
        />
        <TileRow>
          <ControlTile
            title={lan_str('device_power_1')}
            detail={lan_str(isOn ? 'smart_opend_2' : 'smart_closed_2')}
            icon={deviceStateImg[`airConditioning_switch_${isOn ? 'open' : 'close'}`]}
            onPress={toggle}
          />
          <ControlTile
            title={lan_str('drying_rack_light')}
            detail={lan_str(isLit ? 'smart_opend_2' : 'smart_closed_2')}
            icon={isLit ? deviceIcon.icon_dimming_open : deviceIcon.icon_dimming_close}
            onPress={() => void run('light', { cmdId: '3', cmdValue: isLit ? '0' : '1' })}
          />
        </TileRow>
      </View>
    </PanelFrame>
  )
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, justifyContent: 'center', gap: Space.m, paddingVertical: Space.m },
  head: { alignItems: 'center', gap: Space.l, marginBottom: Space.m },
  state: { ...Type.title, color: Colors.twoFsColor },
})
