import { StyleSheet, View } from 'react-native'

import { lan_str } from '@/i18n'
import { Colors, Height, Pressable, Radius, Space, Text, Type } from '@/ui'

import { type Tiles } from '../commands/actionType'

import { type PanelProps } from './panelProps'

/** Grid with the keys of a remote or the sounds of a doorbell; the task triggers the selected one. */
export function TilesPanel({ tiles, record, command, onChange }: PanelProps & { tiles: Tiles }) {
  const all = tiles.of(record)
  if (!all.length) return <Text style={styles.empty}>{lan_str('mine_no_name')}</Text>
  return (
    <View role="radiogroup" style={styles.tiles}>
      {all.map(({ cmdValue, name, hint, color }) => {
        const isChosen = command.cmdId === tiles.cmdId && command.cmdValue === cmdValue
        const onColor = (isChosen || !!color) && styles.light
        return (
          <View key={cmdValue} style={styles.cell}>
            <Pressable
              role="radio"
              aria-checked={isChosen}
              style={[
                styles.tile,
                !!color && { backgroundColor: color },
                isChosen && (color ? styles.framed : styles.chosen),
              ]}
              onPress={() => onChange({ cmdId: tiles.cmdId, cmdValue })}
            >
              <Text style={[styles.name, onColor]} numberOfLines={2}>
                {name}
              </Text>
              {!!hint && (
                <Text style={[styles.hint, onColor]} numberOfLines={1}>
                  {hint}
                </Text>
              )}
            </Pressable>
          </View>
        )
      })}
    </View>
  )
}

const styles = StyleSheet.create({
  tiles: { flexDirection: 'row', flexWrap: 'wrap', padding: Space.m },
  cell: { width: '33.3%', padding: Space.xs },
  tile: {
    minHeight: Height.touch + Space.l,
    alignItems: 'center',
    justifyContent: 'center',
    gap: Space.xs,
    padding: Space.xs,
    borderRadius: Radius.tile,
    borderWidth: 3,
    borderColor: Colors.clear,
    backgroundColor: Colors.grayBgColor,
  },
  chosen: { backgroundColor: Colors.greenGround },
  framed: { borderColor: Colors.twoFsColor },
  name: { ...Type.body, textAlign: 'center' },
  hint: { ...Type.tiny, textAlign: 'center' },
  light: { color: Colors.white },
  empty: { ...Type.body, padding: Space.xl, textAlign: 'center' },
})
