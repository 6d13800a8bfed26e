/*
 * Lets the user mark tiles of a room and of the rooms shown with it, then removes the marked ones
 * on save. The sections follow the store, while the marks are keys held by the page, and save
 * matches the two. The cells are those of the editor, with their meaning turned round: a marked
 * tile is drawn as hidden.
 */
import { useMemo, useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { useWhenOnTop, type ScreenProps } from '@/app/navigation'
import { cachedSelector, useAppSelector, type TileRecord } from '@/app/store'
import { lan_str } from '@/i18n'
import { EmptyState, HeaderButton, ImageRegistry, Page, Space, Text, Type, useBusy } from '@/ui'

import { isKindTile, tileName, tilePicture } from '../tiles'

import { EditCell } from './editCell'
import { sectionsOf, type TileSection } from './sections'
import { withLoadingOverlay, removeTile, serviceOf } from './useRoomEditing'

/**
 * Derived from sectionsOf, so a list that it comes to need is demanded here too.
 */
type Lists = Parameters<typeof sectionsOf>[0]

/**
 * Tiles that users have created, by room. Leaves out the tiles that exist automatically for each
 * kind of device.
 */
const ownTiles = (lists: Lists, zoneId: string): TileSection[] =>
  sectionsOf(lists, zoneId)
    .filter((section) => section.kind === 'tiles')
    .map((section) => ({
      ...section,
      entries: section.entries.filter(({ item }) => !isKindTile(item)),
    }))
    .filter(({ entries }) => entries.length)

/**
 * The page spans several rooms, so the number of a tile alone might not be unique. Tile 2 of room
 * '1' gives '1_2', that of room '2' gives '2_2'.
 */
const keyOf = (zoneId: string, { tile }: TileRecord) => `${zoneId}_${tile}`

/** Page that deletes several tiles at once. */
export function RoomTileDeleteView({ route, navigation }: ScreenProps<'Home_RoomTileDelete'>) {
  const { zoneId: roomId } = route.params
  const [isBusy, run] = useBusy()
  const whenOnTop = useWhenOnTop()
  // ownTiles builds new arrays on each call, which a plain selector would report as a change after
  // every store update. useMemo keeps the cached selector itself from one render to the next,
  // until the room changes.
  const selectTiles = useMemo(
    () => cachedSelector(({ devStore }) => ownTiles(devStore, roomId)),
    [roomId],
  )
  const sections = useAppSelector(selectTiles)
  // Tiles that are already hidden when the page opens are marked for deletion from the start. Tiles
  // that somebody hides while the page is open aren't marked.
  const [marked, setMarked] = useState(() =>
    sections.flatMap(({ zoneId, entries }) =>
      entries.filter(({ isShown }) => !isShown).map(({ item }) => keyOf(zoneId, item)),
    ),
  )
  // Works on the latest marks instead of those of this render, so two quick taps both count.
  const toggle = (key: string) =>
    setMarked((all) => (all.includes(key) ? all.filter((one) => one !== key) : [...all, key]))

  async function save() {
    // Goes through the present sections and not through the marks, so the key of a tile that has
    // gone meanwhile is passed over.
    const leaving = sections
      .flatMap(({ zoneId, entries }) => entries.map(({ item }) => ({ zoneId, item })))
      .filter(({ zoneId, item }) => marked.includes(keyOf(zoneId, item)))
    // All removals are sent at once, and one refusal doesn't hold back the others. The result is
    // the first truthy answer in the order of the list: 0, 5 and 7 give 5, whichever came first.
    // With nothing marked it is 0.
    const remove = async () => {
      const all = await Promise.all(leaving.map(({ zoneId, item }) => removeTile(zoneId, item)))
      return all.find((refusal) => refusal) ?? 0
    }
    // If this fails, the page stays open with its marks, so the user can save again.
    if (await withLoadingOverlay(remove, lan_str('home_space_save_ing')))
      whenOnTop(navigation.goBack)
  }

  // isShown is the opposite of marked, and hiddenText replaces the usual text for hidden, so a
  // marked cell reads as deleted.
  return (
    <Page
      title={lan_str('home_edit_button')}
      headerEnd={
        <HeaderButton
          label={lan_str('mine_save')}
          disabled={isBusy}
          onPress={() => void run(save)}
        />
      }
    >
      {!sections.length && (
        <EmptyState
          picture={ImageRegistry.deviceIcon.icon_notDevice}
          text={lan_str('device_no_labels')}
        />
      )}
      {sections.map(({ zoneId, title, entries }) => (
        <View key={zoneId}>
          <Text role="heading" style={styles.title}>
            {zoneId === roomId ? lan_str('home_tiles_to_remove') : title}
          </Text>
          <View style={styles.grid}>
            {entries.map(({ id, item }) => (
              <View key={id} style={styles.cell}>
                <EditCell
                  name={tileName(item)}
                  picture={tilePicture(item, serviceOf(item))}
                  isShown={!marked.includes(keyOf(zoneId, item))}
                  hiddenText={lan_str('home_shortcut_deleted_2')}
                  onToggle={() => toggle(keyOf(zoneId, item))}
                />
              </View>
            ))}
          </View>
        </View>
      ))}
    </Page>
  )
}

/**
 * Three cells take 90% of the row, and the two gaps between them have to fit into the remaining
 * 10%, or the third cell wraps.
 */
const styles = StyleSheet.create({
  title: { ...Type.section, margin: Space.l },
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: Space.m, paddingHorizontal: Space.l },
  cell: { width: '30%', height: 88 },
})
