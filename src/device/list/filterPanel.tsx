/*
 * Shows the filter options as chips in a side panel, without keeping any selection itself. A press
 * on a chip computes a complete new selection with `toggled` and passes it to the owner, which
 * hands it back as a prop for the next render. Rooms that have no service of the selected
 * categories are disabled. The button that confirms just closes the panel, as the changes have
 * already been passed on by then.
 */
import { type RefObject } from 'react'
import { StyleSheet, View } from 'react-native'

import { lan_str } from '@/i18n'
import {
  Button,
  Chip,
  Chips,
  Colors,
  Height,
  Pressable,
  Radius,
  SidePanel,
  Space,
  Text,
  Type,
  type ModalControl,
} from '@/ui'

import { type DeviceListItem } from './devices'
import {
  availableRooms,
  isFiltering,
  noFilter,
  toggled,
  type DeviceFilterSelection,
  type FilterGroup,
} from './filter'

/**
 * The owner keeps the selection and has to pass the result of `onChange` back in, or the chips
 * won't change.
 */
interface FilterPanelProps {
  ref: RefObject<ModalControl | null>
  /**
   * Expected in the order of `filterGroups`, where the room groups of all floors follow one
   * another; the heading above the rooms relies on this.
   */
  groups: FilterGroup[]
  /**
   * Decides which rooms can be chosen. Pass the unfiltered devices: with a filtered list, rooms
   * would be disabled because of other filters, not just the categories.
   */
  items: DeviceListItem[]
  selection: DeviceFilterSelection
  onChange(selection: DeviceFilterSelection): void
  /** Number of recently added devices. */
  newCount: number
  onNew(): void
}

/** Side panel with the filter options. The list behind it updates with each selection. */
export function FilterPanel(props: FilterPanelProps) {
  const { ref, groups, items, selection, onChange, newCount, onNew } = props
  // Undefined while no category is selected, in which case no room is disabled. This is the same
  // rule by which `toggled` deselects rooms, so a room that a new category disables doesn't stay
  // selected.
  const rooms = availableRooms(items, selection.category)

  // The general room heading appears above the first room group only, where the previous group is
  // of another kind; at index 0 there is no previous group, which counts as different. With two
  // floors this gives one heading and two floor titles. Groups are keyed by index because several
  // share the kind 'room' and titles can be empty. A group without a title gets extra space above
  // it instead, unless it holds rooms.
  return (
    <SidePanel
      ref={ref}
      label={lan_str('device_filter')}
      foot={
        <>
          <Button
            outlined
            label={lan_str('device_reset')}
            disabled={!isFiltering(selection)}
            style={styles.button}
            onPress={() => onChange(noFilter)}
          />
          <Button
            label={lan_str('app_determine')}
            style={styles.button}
            onPress={() => ref.current?.close()}
          />
        </>
      }
    >
      {newCount > 0 && (
        <View style={styles.newDevices}>
          <Text style={styles.newDevicesText}>
            {lan_str('device_add_new_1')}
            <Text style={styles.count}>{newCount}</Text>
            {` ${lan_str('device_add_new_2').trim()}`}
          </Text>
          <Pressable
            role="button"
            style={styles.link}
            onPress={() => {
              // Closes the panel before `onNew` runs, so it isn't left open over whatever that
              // callback shows.
              ref.current?.close()
              onNew()
            }}
          >
            <Text style={styles.linkText}>{lan_str('device_look')}</Text>
          </Pressable>
        </View>
      )}
      {groups.map(({ kind, title, chips }, index) => (
        <View key={index}>
          {kind === 'room' && groups[index - 1]?.kind !== 'room' && (
            <Text role="heading" style={styles.title}>
              {lan_str('device_space')}
            </Text>
          )}
          {!!title && (
            <Text role="heading" style={kind === 'room' ? styles.floor : styles.title}>
              {title}
            </Text>
          )}
          <Chips style={!title && kind !== 'room' && styles.apart}>
            {chips.map(({ code, label, hint }) => (
              <Chip
                key={code}
                label={label}
                hint={hint}
                isChosen={selection[kind].includes(code)}
                disabled={kind === 'room' && !!rooms && !rooms.has(code)}
                onPress={() => onChange(toggled(selection, kind, code, items))}
              />
            ))}
          </Chips>
        </View>
      ))}
    </SidePanel>
  )
}

/**
 * `floor` is a smaller heading than `title`, as floors are nested below the general room heading.
 * Both buttons in the foot have `flex: 1` and share its width equally.
 */
const styles = StyleSheet.create({
  newDevices: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.s,
    marginBottom: Space.s,
    borderRadius: Radius.tile,
    padding: Space.m,
    backgroundColor: Colors.grayBgColor,
  },
  newDevicesText: { ...Type.hint, flex: 1 },
  count: { color: Colors.orangeText, fontWeight: '600' },
  link: { minHeight: Height.touch, justifyContent: 'center', paddingHorizontal: Space.s },
  linkText: { ...Type.body, color: Colors.greenText },
  title: { ...Type.section, marginTop: Space.m, marginBottom: Space.s },
  floor: { ...Type.hint, marginTop: Space.s, marginBottom: Space.s, color: Colors.threeFsColor },
  apart: { marginTop: Space.l },
  button: { flex: 1 },
})
