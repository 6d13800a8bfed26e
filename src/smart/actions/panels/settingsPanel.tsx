import { useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { lan_str, listText } from '@/i18n'
import {
  Checkbox,
  Colors,
  Row,
  RowArrow,
  RowText,
  RowValue,
  Switch,
  Text,
  Type,
  WheelSheet,
  type WheelSheetControl,
} from '@/ui'

import { type Setting, type SettingsType } from '../commands/actionType'
import { songsOf } from '../commands/music'
import { commandOfForm, formOf, hasChildLock, type Form } from '../commands/settings'

import { type PanelProps } from './panelProps'
import { SongSheet, type SongSheetControl } from './songSheet'

interface SwitchLineProps {
  label: string
  /** Whether the switch is on. Undefined if the task leaves this setting unchanged. */
  value: boolean | undefined
  onChange(value: boolean): void
  /** Toggles whether the task contains this setting. Undefined if the task always contains it. */
  onTick?(): void
}

function SwitchLine({ label, value, onChange, onTick }: SwitchLineProps) {
  const isPart = value !== undefined
  return (
    <Row>
      {onTick && <Checkbox label={label} value={isPart} onValueChange={onTick} />}
      <View style={[styles.label, !isPart && styles.faint]}>
        <RowText>{label}</RowText>
      </View>
      <Switch
        label={label}
        value={!!value}
        disabled={!!onTick && !isPart}
        onValueChange={onChange}
      />
    </Row>
  )
}

interface SettingsPanelProps extends PanelProps {
  type: SettingsType
}

/** Form for devices with several settings: power first, then what applies while the device is on. */
export function SettingsPanel({ type, record, command, onChange }: SettingsPanelProps) {
  const [form, setForm] = useState(() => formOf(type, command))
  const wheel = useRef<WheelSheetControl>(null)
  const songs = useRef<SongSheetControl>(null)
  const { isOn, childLock, values } = form
  const mode = type.mode && values[type.mode]
  const canLock = hasChildLock(type, record)
  /**
   * Whether the settings below the power switch apply: the task turns the device on, or it leaves
   * power unchanged and contains at least one of these settings.
   */
  const doSettingsApply = isOn ?? Object.keys(values).length > 0

  function set(change: Partial<Form>) {
    const next = { ...form, ...change }
    setForm(next)
    onChange(commandOfForm(type, next))
  }

  function choose({ cmdId }: Setting, value: string) {
    const cleared = cmdId === type.mode ? (type.clears?.[value] ?? []) : []
    const others = Object.entries(values).filter(([id]) => !cleared.includes(id))
    set({ values: { ...Object.fromEntries(others), [cmdId]: value } })
  }

  function openPicker(setting: Setting) {
    const codes = setting.values(record)
    if (setting.isList) {
      songs.current?.open({
        songs: songsOf(3)(record),
        onPick: (_, index) => choose(setting, String(index)),
      })
      return
    }
    const rows = codes.map((code) => setting.text(code, record))
    wheel.current?.open({
      title: lan_str(setting.title),
      rows,
      start: rows[codes.indexOf(values[setting.cmdId] ?? '')],
      onConfirm: (_, index) => choose(setting, codes[index]!),
    })
  }

  /**
   * Toggles whether the task sets `own`, which is either power or the child lock. For most devices,
   * the task has to set at least one of the two.
   */
  function toggleIncluded(own: 'isOn' | 'childLock', other: 'isOn' | 'childLock') {
    if (form[own] === undefined) set({ [own]: false })
    else if (type.canLeavePower || form[other] !== undefined)
      set({ [own]: undefined, ...(own === 'isOn' && { values: {} }) })
  }

  return (
    <>
      <SwitchLine
        label={type.power?.() ?? lan_str('device_switching_machine')}
        value={isOn}
        onChange={(next) =>
          set({ isOn: next, ...(!next && { values: valuesKeptWhenOff(type, values) }) })
        }
        onTick={
          type.canLeavePower || canLock ? () => toggleIncluded('isOn', 'childLock') : undefined
        }
      />
      {type.settings.map((setting) => {
        const hasValues = setting.values(record).length > 0
        if (!hasValues && setting.isHidden) return null
        const isEnabled = doSettingsApply && hasValues && (setting.isEnabledIn?.(mode) ?? true)
        const value = values[setting.cmdId]
        const isShown = value !== undefined && (doSettingsApply || setting.cmdId === type.mode)
        const text = isShown ? setting.text(value, record) : ''
        const label = lan_str(setting.label)
        return (
          <Row
            key={setting.cmdId}
            label={listText([label, text || lan_str('device_details_not_set')])}
            disabled={!isEnabled}
            onPress={() => openPicker(setting)}
          >
            <RowText>{label}</RowText>
            {text ? <Text style={styles.value}>{text}</Text> : <RowValue>-/-</RowValue>}
            <RowArrow />
          </Row>
        )
      })}
      {canLock && (
        <SwitchLine
          label={lan_str('device_child_lock')}
          value={childLock}
          onChange={(next) => set({ childLock: next })}
          onTick={() => toggleIncluded('childLock', 'isOn')}
        />
      )}
      <WheelSheet ref={wheel} />
      <SongSheet ref={songs} />
    </>
  )
}

/** Values that stay selected when power is switched off in the form. */
const valuesKeptWhenOff = ({ settings }: SettingsType, values: Form['values']) =>
  Object.fromEntries(
    settings.flatMap(({ cmdId, keptWhenOff }) => (keptWhenOff ? [[cmdId, values[cmdId]]] : [])),
  )

const styles = StyleSheet.create({
  label: { flex: 1, flexDirection: 'row' },
  faint: { opacity: 0.4 },
  value: { ...Type.body, flexShrink: 1, color: Colors.greenText },
})
