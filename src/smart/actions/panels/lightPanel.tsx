import { ScrollView, StyleSheet, View } from 'react-native'

import { lightTypeOf, modeName, modesOf } from '@/device'
import { lan_str } from '@/i18n'
import { Colors, Space, Text, Type, useFrame, useScrollToSelected } from '@/ui'

import { Light, showsModes } from '../commands/lights'

import { LevelPanel } from './levelPanel'
import { type PanelProps } from './panelProps'
import { Pill } from './pill'

const PER_ROW = 3
/** Items per row if they don't all fit: the last one is cut off, to show that the row scrolls. */
const PER_FULL_ROW = 3.4

/** Splits the items into two rows if they don't fit in one. Both rows scroll together. */
function inRows<Item>(items: Item[]) {
  const length = Math.max(PER_ROW, Math.ceil(items.length / 2))
  return [items.slice(0, length), items.slice(length)]
}

/** Selects one of the modes saved in the light, or the brightness of a dimmer without modes. */
export function LightPanel(props: PanelProps) {
  const { record, command, onChange } = props
  const { width } = useFrame()
  const chosen = command.cmdId === Light.mode ? command.cmdValue : undefined
  const { row: strip, entry } = useScrollToSelected(chosen)
  if (!showsModes(record))
    return <LevelPanel {...props} title={lan_str('device_brightness')} min={1} />

  const type = lightTypeOf(record.svcId)
  const modes = modesOf(record, type)
  const perRow = modes.length > 2 * PER_ROW ? PER_FULL_ROW : PER_ROW
  return (
    <View style={styles.modes}>
      <Text style={styles.title}>{lan_str('device_chose_mode')}</Text>
      {!modes.length && <Text style={styles.none}>{lan_str('device_no_mode')}</Text>}
      <ScrollView {...strip} horizontal showsHorizontalScrollIndicator={false}>
        <View role="radiogroup" style={styles.rows}>
          {inRows(modes).map((row, index) => (
            <View key={index} style={styles.row}>
              {row.map((mode) => {
                const id = String(mode.id)
                return (
                  <Pill
                    key={id}
                    label={modeName(mode, type)}
                    isChosen={chosen === id}
                    style={{ width: width / perRow - Space.l }}
                    onPress={() => onChange({ cmdId: Light.mode, cmdValue: id })}
                    {...entry(id)}
                  />
                )
              })}
            </View>
          ))}
        </View>
      </ScrollView>
    </View>
  )
}

const styles = StyleSheet.create({
  modes: { gap: Space.m, padding: Space.l },
  title: Type.row,
  none: { ...Type.body, color: Colors.threeFsColor },
  rows: { gap: Space.s },
  row: { flexDirection: 'row', gap: Space.s },
})
