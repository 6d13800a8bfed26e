/*
 * Shows a percentage as text and as a slider, and reports each change as a command with id '4'.
 * `LevelPanel` leaves title, prefix and minimum to its caller; `PositionPanel` fills them in for
 * curtains, so that it needs nothing beyond `PanelProps`.
 */
import { StyleSheet, View } from 'react-native'

import { wholeNumber } from '@/app/store/values'
import { lan_str, withUnit } from '@/i18n'
import { Space, Text, Type } from '@/ui'
import { Slider } from '@/ui/sliders'

import { type PanelProps } from './panelProps'

interface LevelProps extends PanelProps {
  title: string
  prefix?: string
  /**
   * Lowest level that the slider offers: 0 for a curtain, 1 for the brightness in `LightPanel`.
   */
  min: number
}

/** Slider in %: how far a curtain opens, or how bright a light is. */
export function LevelPanel({ title, prefix = '', min, command, onChange }: LevelProps) {
  // Another command's value is no level, so the text is then '--'. A level of '0' is a non-empty
  // string and is still shown as a percentage.
  const level = command.cmdId === '4' ? command.cmdValue : undefined
  return (
    <View style={styles.level}>
      <View style={styles.head}>
        <Text style={styles.title}>{title}</Text>
        <Text style={styles.value}>
          {level ? `${prefix} ${withUnit(level, '%')}`.trim() : '--'}
        </Text>
      </View>
      <Slider
        label={title}
        value={wholeNumber(level, min)}
        min={min}
        showsValue={false}
        isLive
        onChange={(next) => onChange({ cmdId: '4', cmdValue: String(next) })}
      />
    </View>
  )
}

export const PositionPanel = (props: PanelProps) => (
  <LevelPanel
    {...props}
    title={lan_str('smart_adjust')}
    prefix={lan_str('smart_pull_open')}
    min={0}
  />
)

const styles = StyleSheet.create({
  level: { paddingHorizontal: Space.l, paddingTop: Space.l },
  head: { flexDirection: 'row', justifyContent: 'space-between', gap: Space.m },
  title: { ...Type.row, flexShrink: 1 },
  value: Type.row,
})
