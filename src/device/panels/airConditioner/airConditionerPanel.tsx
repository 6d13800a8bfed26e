/*
 * Draws the control panel of an air conditioner: a temperature dial, a fault line and tiles for
 * power, swing, speed, mode and timer. What is shown derives from the device record. The dial and
 * the tiles for settings go through `change`, which lets `changeOf` decide whether one command or
 * the whole state is sent. The timer and the fault line send their commands directly. Mode and
 * speed are picked in one shared sheet that gets its content each time it is opened.
 */
import { useRef } from 'react'
import { Image, StyleSheet, View } from 'react-native'

import { SvcType } from '@/app/store/svcType'
import { isFilled, wholeNumber } from '@/app/store/values'
import { lan_str, measure } from '@/i18n'
import {
  ChoiceSheet,
  Colors,
  FittingText,
  ImageRegistry,
  numbers,
  Text,
  type ChoiceSheetControl,
} from '@/ui'

import { type ControlViewProps } from '../../control/panelProps'
import { coolerMode, coolerSpeed } from '../../words'

import { ClimateDial } from '../climate/climateDial'
import { getNextOccurrenceSeconds, timerText } from '../climate/clock'
import { ControlTile, TileRow } from '../climate/controlTile'
import {
  CountdownTimerPicker,
  type CountdownTimerPickerControl,
} from '../climate/countdownTimerPicker'
import { FaultLine } from '../climate/faultLine'
import { useGuardedClimate, useOpeningRead } from '../climate/useClimate'
import { PanelFrame } from '../panelFrame'
import { useSetting } from '../useSetting'

import {
  changeOf,
  DRY,
  hasTemperature,
  modeIcon,
  rangesOf,
  speedBar,
  speedIcon,
  type Setting,
} from './airConditioner'

const { deviceStateImg } = ImageRegistry

/** Cooling, heating and airing with one unit. */
export function AirConditionCtl(props: ControlViewProps) {
  const { record, isOnline, send } = useGuardedClimate(props)
  useOpeningRead(props, {
    svcId: SvcType.svcAirConditioner,
    attrId: '13',
    isKnown: !!record,
  })
  const choice = useRef<ChoiceSheetControl>(null)
  const timerPicker = useRef<CountdownTimerPickerControl>(null)

  // One change may become five commands, and they go out in a single `send` call. If attrId16 is
  // filled, setting 24 degrees sends commands 1, 2, 3, 7 and 8, with 24 in command 3 and the
  // reported values in the others. Without a record there are no values to fill in, so nothing is
  // sent and the result is false.
  const change = async (setting: Setting, value: string) =>
    !!record && send(...changeOf(record, setting, value))
  // Takes the seconds as text. Cancelling in the timer picker sends '0' through the same command.
  const setTimer = (seconds: string) =>
    void send({ svcId: SvcType.svcAirConditioner, cmdId: '15', cmdValue: seconds })

  // The dial works with a number and the command takes text, so the value is converted on the way
  // in and on the way out.
  const [temperature, setTemperature] = useSetting(wholeNumber(record?.attrId3), (degrees) =>
    change('temperature', String(degrees)),
  )

  // A missing value also differs from '0', so without the `isFilled` check a unit that has
  // reported nothing would appear to be on. Any filled value except '0' counts as on, but only
  // while the device is online.
  const isOn = isOnline && isFilled(record?.attrId1) && record?.attrId1 !== '0'
  // Mode and speed are kept as text because they are compared with codes and used in picture
  // names. An unreported one becomes '', which for the speed disables its tile and shows the unlit
  // picture.
  const mode = String(record?.attrId2 ?? '')
  const speed = String(record?.attrId9 ?? '')
  const { temperatures, speeds, modes } = rangesOf(record)
  // Closed means that no temperature can be set: the unit is off, or it runs in mode '3', '5' or
  // '6'. In such a mode the dial shows the mode's name in place of the degrees.
  const isClosed = !isOn || !hasTemperature(mode)

  const modeName = coolerMode(mode)
  // While drying, the name is looked up for speed 0 whatever the unit reports, and the speed tile
  // is disabled. `speeds[1]` is the highest speed of this unit.
  const speedName = coolerSpeed(mode === DRY ? 0 : Number(speed), speeds[1])
  // Goes by the state on display, so an unknown power state counts as off and a press asks for
  // '1'.
  const toggle = () => void change('power', isOn ? '0' : '1')
  // Builds a picture name such as `airConditioning_sweep_open`. `isLit` follows the power unless a
  // caller passes its own condition, as the speed tile does.
  const picture = (name: 'switch' | 'sweep' | 'speed' | 'mode' | 'timer', isLit = isOn) =>
    deviceStateImg[`airConditioning_${name}_${isLit ? 'open' : 'close'}`]

  // Offers the modes in the unit's range, or the default list from `rangesOf`. The codes are
  // numbers there and become text here, to match `current` and the picture names.
  const askForMode = () =>
    choice.current?.open({
      title: lan_str('device_mode'),
      choices: modes.map((value) => {
        const code = String(value)
        return { code, name: coolerMode(code), icon: modeIcon(code) }
      }),
      current: mode,
      onConfirm: (code) => void change('mode', code),
    })
  // `speeds` holds the lowest and the highest speed, which `numbers` expands into the choices. The
  // highest one is also passed on for the names, as a unit may have a different number of speeds.
  const askForSpeed = () =>
    choice.current?.open({
      title: lan_str('device_wind_speed'),
      choices: numbers(...speeds).map((value) => ({
        code: String(value),
        name: coolerSpeed(value, speeds[1]),
        icon: speedIcon(value),
      })),
      current: speed,
      onConfirm: (code) => void change('speed', code),
    })

  // Some parts depend on what the unit reports: the master line needs attrId15 to be '0', the
  // indoor temperature needs attrId4, and the swing tile needs attrId8, so a unit that doesn't
  // report a swing state gets no tile for it. While the unit is off, the power tile and the dial's
  // toggle are the ways to switch it on, and the other tiles are disabled.
  return (
    <PanelFrame record={record}>
      {record?.attrId15 === '0' && <Text style={styles.master}>{lan_str('device_db_master')}</Text>}
      <View style={styles.content}>
        <ClimateDial
          label={lan_str('device_temperature')}
          unit="℃"
          value={temperature}
          bounds={temperatures}
          isOnline={isOnline}
          isOn={isOn}
          isClosed={isClosed}
          name={record?.svcName ?? ''}
          onChange={setTemperature}
          onToggle={toggle}
        >
          {(degrees) =>
            isOn ? (
              <>
                <Image source={modeIcon(mode)} style={styles.mode} tintColor={Colors.white} />
                <FittingText style={styles.main}>
                  {isClosed ? modeName : measure(degrees, '℃')}
                </FittingText>
                {isFilled(record?.attrId4) && (
                  <Text style={styles.indoor}>
                    {`${lan_str('device_indoor')}: ${measure(String(record?.attrId4), '℃')}`}
                  </Text>
                )}
                <Image source={speedBar(speed, speeds)} style={styles.bar} resizeMode="contain" />
              </>
            ) : (
              <FittingText style={styles.main}>{lan_str('device_close')}</FittingText>
            )
          }
        </ClimateDial>
        <FaultLine
          code={record?.attrId17}
          onIgnore={() => void send({ svcId: SvcType.svcAirConditioner, cmdId: '14' })}
        />
        <TileRow>
          <ControlTile
            title={lan_str('device_power_1')}
            detail={lan_str(isOn ? 'smart_opend_2' : 'smart_closed_2')}
            icon={picture('switch')}
            onPress={toggle}
          />
          {isFilled(record?.attrId8) && (
            <ControlTile
              title={lan_str('device_sweeping_the_wind')}
              detail={lan_str(record?.attrId8 === '0' ? 'smart_closed_2' : 'device_up_and_down')}
              icon={picture('sweep')}
              disabled={!isOn}
              onPress={() => void change('swing', record?.attrId8 === '0' ? '1' : '0')}
            />
          )}
          <ControlTile
            title={lan_str('device_wind_speed')}
            detail={speedName}
            icon={picture('speed', isOn && !!speed)}
            disabled={!isOn || !speed || mode === DRY}
            onPress={askForSpeed}
          />
        </TileRow>
        <TileRow>
          <ControlTile
            title={lan_str('device_mode')}
            detail={modeName}
            icon={picture('mode')}
            disabled={!isOn}
            onPress={askForMode}
          />
          <ControlTile
            title={lan_str('device_air_time_close')}
            detail={timerText(record?.attrId18, lan_str('device_close'))}
            icon={picture('timer')}
            disabled={!isOn}
            onPress={() => timerPicker.current?.pickOpen()}
          />
        </TileRow>
      </View>
      <ChoiceSheet ref={choice} />
      <CountdownTimerPicker
        ref={timerPicker}
        titleText={lan_str('device_air_time_close')}
        selectDateFun={({ startTime }) => setTimer(getNextOccurrenceSeconds(startTime))}
        cancelClickFun={() => setTimer('0')}
      />
    </PanelFrame>
  )
}

const styles = StyleSheet.create({
  master: {
    alignSelf: 'flex-start',
    marginTop: 6,
    marginStart: 14,
    color: Colors.red,
    fontSize: 18,
  },
  content: { flexGrow: 1, justifyContent: 'center', gap: 12, paddingVertical: 12 },
  mode: { width: 24, height: 24 },
  main: { maxWidth: 150, color: Colors.white, fontSize: 34, fontWeight: '600' },
  indoor: {
    paddingHorizontal: 10,
    paddingVertical: 3,
    borderRadius: 10,
    backgroundColor: 'rgba(255,255,255,0.22)',
    color: Colors.white,
    fontSize: 12,
    overflow: 'hidden',
  },
  bar: { width: 40, height: 18 },
})
