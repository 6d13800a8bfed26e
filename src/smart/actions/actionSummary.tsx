/*
 * Shows below a device's name what its action does, either as a line of text or as radio buttons
 * for the most common commands. A press on a button merges the command into a copy of the row and
 * passes it to `onChange`. No state is kept here, so the selection moves only once the changed row
 * comes back as a prop.
 */
import { StyleSheet, View } from 'react-native'

import { type SvcRecord } from '@/app/store'
import { lan_str } from '@/i18n'
import { Colors, Picture, Pressable, Radius, Space, Text, Type } from '@/ui'

import { actionTable } from './commands/actionTable'
import { commandOf, isChosen, tileOf, describeAction, type Choice } from './commands/actionType'
import { type ActionRow, type DeviceRow } from './rows'

/**
 * `record` must have the same service type as `row`; `DeviceAction` checks this before it renders
 * the summary.
 */
interface ActionSummaryProps {
  row: DeviceRow
  record: SvcRecord
  onChange(row: ActionRow): void
}

/** Text that says what the device will do, or buttons to select it right in the list. */
export function ActionSummary({ row, record, onChange }: ActionSummaryProps) {
  // Not each service type has an entry in the table. Without one, the row shows only its name.
  const type = actionTable[row.svcId]
  if (!type) return null
  const { quick = [] } = type
  const summary = row.cmdId ? describeAction(type, row, record) : ''
  const isQuick = (choice: Choice) => isChosen(choice, row)

  // Buttons appear if there is no text to show or one of them matches the command. A command
  // chosen in the sheet that no button stands for is shown as text, since the buttons would all
  // look unselected.
  if (quick.length && (!summary || quick.some(isQuick))) {
    return (
      <View role="radiogroup" style={styles.buttons}>
        {quick.map((choice, index) => {
          // The first choice is tinted red and the others green, so the order of `quick` matters:
          // the choice that turns something off belongs at index 0.
          const tint = isQuick(choice) && (index ? styles.on : styles.off)
          return (
            <Pressable
              key={choice.label}
              role="radio"
              aria-checked={isQuick(choice)}
              hitSlop={{ top: 6, bottom: 12 }}
              style={[styles.button, tint]}
              onPress={() => onChange({ ...row, ...commandOf(choice, record) })}
            >
              <Text style={[styles.label, !!tint && styles.light]}>{lan_str(choice.label)}</Text>
            </Pressable>
          )
        })}
      </View>
    )
  }
  // A missing command and a deleted choice are different cases: the first reads "not set" in
  // orange, the second "deleted" in red.
  const isSet = !!row.cmdId
  /** Whether the selected choice no longer exists, such as a deleted key of a remote control. */
  const isGone = isSet && !!type.tiles && !tileOf(type.tiles, row, record)
  const icon = isSet && type.icon?.(row)
  return (
    <View style={styles.line}>
      <Text
        style={[styles.summary, !isSet && styles.unset, isGone && styles.gone]}
        numberOfLines={2}
      >
        {isGone ? lan_str('device_is_delete') : isSet ? summary : lan_str('device_details_not_set')}
      </Text>
      {!!icon && <Picture source={icon} style={styles.icon} />}
    </View>
  )
}

/**
 * `line` ignores presses, so that a press on the text opens the row behind it.
 */
const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', gap: Space.s, marginTop: Space.xs },
  button: {
    minWidth: 64,
    alignItems: 'center',
    paddingHorizontal: Space.m,
    paddingVertical: 3,
    borderRadius: Radius.pill,
    backgroundColor: Colors.grayBgColor,
  },
  on: { backgroundColor: Colors.greenGround },
  off: { backgroundColor: Colors.red },
  label: { ...Type.small, color: Colors.threeFsColor },
  light: { color: Colors.white },
  line: {
    maxWidth: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.xs,
    pointerEvents: 'none',
  },
  summary: { ...Type.body, flexShrink: 1, color: Colors.greenText },
  unset: { color: Colors.orangeText },
  gone: { color: Colors.red },
  icon: { width: 16, height: 16 },
})
