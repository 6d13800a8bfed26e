/*
 * Renders the rows of a climate table as tiles and turns taps into commands. Each entry becomes a
 * power, timer or option tile, depending on its shape. The tiles keep no copy of a value: they
 * read it from `record` and send changes through `climate`, whose optimistic update then brings
 * the new value back by way of the record.
 */
import { useRef } from 'react'
import { View } from 'react-native'

import { type SvcRecord } from '@/app/store'
import { attribute } from '@/app/store/record'
import { lan_str } from '@/i18n'
import { ChoiceSheet, ImageRegistry, type ChoiceSheetControl, type TimeSelectControl } from '@/ui'

import { getNextOccurrenceSeconds, timerClock } from './clock'
import { ControlTile, TileRow } from '../controlTile'
import { CountdownTimerPicker } from './countdownTimerPicker'
import { type ClimateKind, type CodeSetting, type TimerSetting } from './kind'
import { type Climate } from './useClimate'

const { deviceStateImg } = ImageRegistry

interface TileProps<Setting> {
  setting: Setting
  record: SvcRecord
  climate: Climate
}

/**
 * Stores the option's code in the record but sends the value from `valueFor`, if there is one. For
 * the thermostat's air supply, code '1' is stored as '1' and sent as '2'.
 */
export function choose(climate: Climate, setting: CodeSetting, code: string, isToggle = false) {
  const { attribute, cmdId, valueFor } = setting
  climate.change(attribute, code, { cmdId, cmdValue: valueFor?.(code) ?? code }, isToggle)
}

function CodeTile({ setting, record, climate }: TileProps<CodeSetting>) {
  const sheet = useRef<ChoiceSheetControl>(null)
  const { icon, picture, isSwitch } = setting
  const title = lan_str(setting.title)
  const codes = setting.codes(record)
  const current = attribute(record, setting.attribute)
  // Idle means that the tile can't be tapped. A setting with `worksWhileOff` stays usable while
  // the device is off.
  const isIdle = !!setting.disabledIf?.(record) || !(climate.isOn || setting.worksWhileOff)
  // Affects only the icon, which can be faint on a usable tile: a setting with `worksWhileOff`
  // looks faint while the device is off. A switch goes by its own value instead.
  const isFaint = isSwitch ? current === '0' : isIdle || !climate.isOn

  function selectNext() {
    // Wraps around: with codes 1, 2, 3 and current 3, the index is 3 % 3 = 0, so 1 follows. A
    // current value that isn't in the list has index -1 and leads to the first code. An empty list
    // gives NaN as the index, hence undefined, and nothing is sent.
    const next = codes[(codes.indexOf(current) + 1) % codes.length]
    // With two options, the second tap of a double tap would undo the first, so the change is sent
    // as a toggle.
    if (next !== undefined) choose(climate, setting, next, codes.length === 2)
  }

  const openSheet = () =>
    sheet.current?.open({
      title,
      choices: codes.map((code) => ({
        code,
        name: setting.name(code, record),
        icon: picture?.(code),
      })),
      current,
      onConfirm: (code) => choose(climate, setting, code),
    })

  return (
    <>
      <ControlTile
        title={title}
        detail={setting.name(current, record)}
        icon={deviceStateImg[`airConditioning_${icon}_${isFaint ? 'close' : 'open'}`]}
        disabled={isIdle}
        onPress={picture ? openSheet : selectNext}
      />
      {!!picture && <ChoiceSheet ref={sheet} />}
    </>
  )
}

function TimerTile({ setting, record, climate }: TileProps<TimerSetting>) {
  const picker = useRef<TimeSelectControl>(null)
  const { cmdId, switches } = setting
  const title = lan_str(setting.title)
  // An "off" timer needs the device on, an "on" timer needs it off. The online check is needed for
  // the latter: `isOn` is also false while the device is offline.
  const isIdle = !climate.isOnline || climate.isOn !== (switches === 'off')
  const time = timerClock(record[`attrId${setting.attribute}`])
  const text = lan_str(switches === 'off' ? 'device_close' : 'device_open')
  // The same value goes into the record and to the device; '0' cancels the timer.
  const setTimer = (cmdValue: string) =>
    climate.change(setting.attribute, cmdValue, { cmdId, cmdValue })
  return (
    <>
      <ControlTile
        title={title}
        detail={time ? `${time} ${text}` : 'N/A'}
        icon={deviceStateImg[`airConditioning_timer_${isIdle ? 'close' : 'open'}`]}
        disabled={isIdle}
        onPress={() => picker.current?.pickOpen(time)}
      />
      <CountdownTimerPicker
        ref={picker}
        titleText={title}
        selectDateFun={({ startTime }) => setTimer(getNextOccurrenceSeconds(startTime))}
        cancelClickFun={() => setTimer('0')}
      />
    </>
  )
}

const PowerTile = ({ climate: { isOn, toggle } }: { climate: Climate }) => (
  <ControlTile
    title={lan_str('device_power_1')}
    detail={lan_str(isOn ? 'smart_opend_2' : 'smart_closed_2')}
    icon={deviceStateImg[`airConditioning_switch_${isOn ? 'open' : 'close'}`]}
    onPress={toggle}
  />
)

interface SettingTilesProps {
  rows: NonNullable<ClimateKind['rows']>
  record: SvcRecord
  climate: Climate
}

/**
 * Tiles for all settings besides the dial, in rows. Settings that the device doesn't support are
 * hidden.
 */
export const SettingTiles = ({ rows, record, climate }: SettingTilesProps) =>
  rows.map((row, index) => {
    // 'power' has to be tested first, as `in` throws on a string. Entries without `shownIf` are
    // always kept.
    const shown = row.filter(
      (setting) => setting === 'power' || !('shownIf' in setting) || setting.shownIf?.(record),
    )
    // A lone tile gets an empty view beside it, so that it keeps the width of half a row instead
    // of filling it.
    return (
      <TileRow key={index}>
        {shown.map((setting) => {
          if (setting === 'power') return <PowerTile key="power" climate={climate} />
          const props = { record, climate }
          // Only timers have `switches`, so this key tells the two types of setting apart.
          return 'switches' in setting ? (
            <TimerTile key={setting.cmdId} setting={setting} {...props} />
          ) : (
            <CodeTile key={setting.cmdId} setting={setting} {...props} />
          )
        })}
        {shown.length === 1 && <View style={{ flex: 1 }} />}
      </TileRow>
    )
  })
