/*
 * Shows a room's card in its editable form, over a dark screen. useRoomEditing supplies the
 * sections along with the functions that change and save them; each SectionGrid ties those
 * functions to its own section and hands them to the sortable list and its cells. The title bar
 * ends the editing: its mode change starts the save, and the page closes once that has succeeded.
 */
import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, {
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { useWhenOnTop, type ScreenProps } from '@/app/navigation'
import { useAppSelector } from '@/app/store'
import { useLightStatusBar } from '@/app/utils/statusBar'
import { makeVibration } from '@/app/utils/vibration'
import { lan_str } from '@/i18n'
import {
  Colors,
  findPicture,
  Gradient,
  Radius,
  Screen,
  SortableList,
  SortableScrollView,
  Text,
  useBusy,
  useFrame,
  type EntryPressProps,
} from '@/ui'

import { useDaylight } from '../clock'
import { cardThemeOf } from '../room/cardTheme'
import { gradients } from '../room/roomBackdrop'
import { RoomEnvironmentBar } from '../room/roomEnvironmentBar'
import { useRoomServices } from '../room/roomServices'
import { RoomTitleBar } from '../room/roomTitleBar'
import { isKindTile, swallowRelease, tileName, tilePicture } from '../tiles'

import { EditCell } from './editCell'
import { type Section } from './sections'
import { serviceOf, useRoomEditing } from './useRoomEditing'

/**
 * MARGIN and PADDING are used twice, in the styles and in the width of the lists, so the two uses
 * must stay in step. A frame of 390 leaves 390 - 2 * (10 + 16) = 338 for the cells and their gaps.
 */
const MARGIN = 10
const PADDING = 16
const GAP = 12
const CELL_HEIGHT = 88

/**
 * Taken from the hook's own return type, so the signatures can't drift apart. save isn't among
 * them, because the page alone calls it.
 */
interface SectionGridProps extends Pick<
  ReturnType<typeof useRoomEditing>,
  'toggle' | 'arrange' | 'remove'
> {
  section: Section
}

function SectionGrid({ section, toggle, arrange, remove }: SectionGridProps) {
  const { width } = useFrame()
  const { id: sectionId, kind, title, entries } = section

  // The list knows just ids, so the entry is looked up here. An id that has no entry draws
  // nothing.
  const renderCell = (id: string, grip: EntryPressProps) => {
    const shared = { grip, onToggle: () => toggle(sectionId, id) }
    // Each branch does its own lookup, because TypeScript knows whether the items are scenes or
    // tiles only after the check of kind.
    if (kind === 'scenes') {
      const entry = entries.find((one) => one.id === id)
      if (!entry) return null
      const { item, isShown } = entry
      const picture = findPicture('sceneIcon', item.icon)
      return <EditCell {...shared} name={item.name} picture={picture} isShown={isShown} />
    }
    const entry = entries.find((one) => one.id === id)
    if (!entry) return null
    const { item, isShown } = entry
    const name = tileName(item)
    // A tile can be deleted only while it is hidden, so a shown one takes two steps: hide it, then
    // delete it. Tiles that exist automatically never get the button.
    return (
      <EditCell
        {...shared}
        name={name}
        picture={tilePicture(item, serviceOf(item))}
        isShown={isShown}
        onRemove={isShown || isKindTile(item) ? undefined : () => remove(section, item, name)}
      />
    )
  }

  // A section with an empty title has no heading. The list reports ids alone, so the section's id
  // is added here for arrange.
  return (
    <View>
      {!!title && (
        <Text role="heading" style={styles.title} numberOfLines={1}>
          {title}
        </Text>
      )}
      <SortableList
        ids={entries.map(({ id }) => id)}
        columns={3}
        width={width - 2 * (MARGIN + PADDING)}
        height={CELL_HEIGHT}
        gap={GAP}
        renderItem={renderCell}
        onOrder={(ids) => arrange(sectionId, ids)}
        onPickUp={makeVibration}
      />
    </View>
  )
}

/** Editor of a room's card: sort, show and hide its tiles and scenes, delete tiles, rename the room. */
export function RoomTileEditView({ route, navigation }: ScreenProps<'Home_RoomTileEdit'>) {
  // zoneData is what the room was when the page was opened; it doesn't follow the store.
  const { zoneId, zoneData } = route.params
  const [, run] = useBusy()
  const whenOnTop = useWhenOnTop()
  // The live record, so that a new name shows at once. It is undefined when the room isn't in the
  // list, and the title bar then falls back on zoneData.
  const room = useAppSelector(({ devStore }) =>
    devStore.roomlist.find((one) => one.zoneId === zoneId),
  )
  // Treats offline sensors as online: the card then keeps the colours for their latest readings
  // while the user selects other sensors on this page.
  const sensors = useRoomServices(zoneId).map((sensor) => ({ ...sensor, state: '1' }))
  // Both the gradient and the environment bar take this one value, so their colours always match.
  const { backgroundType } = cardThemeOf(sensors, useDaylight())
  // save stays with the page, and the rest goes to each section as it is.
  const { sections, save, ...editing } = useRoomEditing(zoneId)
  const { top, bottom } = useSafeAreaInsets()
  useLightStatusBar()

  // Runs once, after the first render. The function is itself the effect, so anything it returned
  // would serve React as the clean-up.
  useEffect(swallowRelease, [])

  // Starts at 0, so the first frame is transparent and the content fades in. The shared value
  // stays the same object between renders, so the animation isn't started again.
  const opening = useSharedValue(0)
  useEffect(() => {
    opening.set(withTiming(1, { duration: 200, easing: Easing.bezier(0.17, 0.99, 0.31, 0.93) }))
  }, [opening])
  // Opacity and size follow one value: at 0.5 the content is half transparent and at 0.9 + 0.1 *
  // 0.5 = 0.95 of its size.
  const opens = useAnimatedStyle(() => ({
    opacity: opening.value,
    transform: [{ scale: 0.9 + 0.1 * opening.value }],
  }))

  // Leaves only after a successful save. Otherwise the editor stays open, and the user can try
  // again.
  const finish = async () => {
    if (await save()) whenOnTop(navigation.pop)
  }

  // The title and environment bars stand outside the scroll view, so they stay in sight while a
  // long list of sections scrolls below them.
  return (
    <Screen style={styles.screen}>
      <Animated.View
        style={[styles.content, { paddingTop: top + 12, paddingBottom: bottom + 12 }, opens]}
      >
        <Text role="heading" style={styles.heading}>
          {lan_str('home_edit_button')}
        </Text>
        <View style={styles.card}>
          <View style={styles.panel}>
            <Gradient colours={gradients[backgroundType]} style={StyleSheet.absoluteFill} />
            <RoomTitleBar
              data={room ?? zoneData}
              editMode="edit"
              editModeChange={() => void run(finish)}
            />
            <RoomEnvironmentBar data={zoneData} editMode="edit" mainState={backgroundType} />
          </View>
          {sections.length ? (
            <SortableScrollView contentContainerStyle={styles.sections}>
              {sections.map((section) => (
                <SectionGrid key={section.id} section={section} {...editing} />
              ))}
            </SortableScrollView>
          ) : (
            <Text style={styles.empty}>{lan_str('device_no_labels')}</Text>
          )}
        </View>
      </Animated.View>
    </Screen>
  )
}

/**
 * flexShrink lets the card be as low as a short list needs, yet keeps a long one within the screen
 * so that it scrolls. overflow clips the gradient, which fills the panel, to the card's round
 * corners.
 */
const styles = StyleSheet.create({
  screen: { backgroundColor: '#0e0e0e' },
  content: { flex: 1, paddingHorizontal: MARGIN },
  heading: { marginBottom: 12, color: Colors.white, fontSize: 18, textAlign: 'center' },
  card: {
    flexShrink: 1,
    borderRadius: Radius.room,
    overflow: 'hidden',
    backgroundColor: Colors.grayBgColor,
  },
  panel: { gap: 8, paddingHorizontal: PADDING, paddingVertical: 10 },
  sections: { gap: 20, padding: PADDING },
  title: { alignSelf: 'flex-start', marginBottom: 10, fontSize: 15, fontWeight: '600' },
  empty: { paddingVertical: 60, color: Colors.threeFsColor, textAlign: 'center' },
})
