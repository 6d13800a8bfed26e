import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { type ScreenProps } from '@/app/navigation'
import { sevKey, store, type TileRecord } from '@/app/store'
import { lan_str } from '@/i18n'
import { fixedTexts } from '@/i18n/fixedTexts'
import { EmptyState, HeaderButton, ImageRegistry, Page, Space, Text, Type, UI } from '@/ui'

import { isKindTile, tileName, tilePicture } from '../tiles'

import { EditCell } from './editCell'
import { sectionsOf, type TileSection } from './sections'
import { removeTile } from './useRoomEditing'

interface OwnTile {
  tile: TileRecord
  zoneId: string
  isMarked: boolean
}

interface OwnSection {
  title: string
  tiles: OwnTile[]
}

/** The tiles that somebody made, by room; hidden ones are marked to go. */
function ownTiles(zoneId: string): OwnSection[] {
  const isOfTiles = (section: { kind: string }): section is TileSection => section.kind === 'tiles'
  return sectionsOf(store.getState().devStore, zoneId)
    .filter(isOfTiles)
    .map((section) => ({
      title: section.zoneId === zoneId ? fixedTexts.tilesToRemove : section.title,
      tiles: section.entries
        .filter(({ item }) => !isKindTile(item))
        .map(({ item, isShown }) => ({
          tile: item,
          zoneId: section.zoneId,
          isMarked: !isShown,
        })),
    }))
    .filter(({ tiles }) => tiles.length)
}

const serviceOf = ({ svcs: [first] }: TileRecord) =>
  first && store.getState().devStore.sevmap[sevKey(first.devId, first.ep)]

/** Takes several tiles away at once. */
export function RoomTileDeleteView({ route, navigation }: ScreenProps<'Home_RoomTileDelete'>) {
  const [sections, setSections] = useState(() => ownTiles(route.params.zoneId))
  const change = (edit: (one: OwnTile) => OwnTile | undefined) =>
    setSections((all) =>
      all.map(({ title, tiles }) => ({ title, tiles: tiles.flatMap((one) => edit(one) ?? []) })),
    )
  const toggle = (pressed: OwnTile) =>
    change((one) => (one === pressed ? { ...one, isMarked: !one.isMarked } : one))

  async function save() {
    const marked = sections.flatMap(({ tiles }) => tiles).filter(({ isMarked }) => isMarked)
    const results = await UI.Loading.during(
      () => Promise.all(marked.map(({ zoneId, tile }) => removeTile(zoneId, tile))),
      lan_str('home_space_save_ing'),
    )
    if (results.every(Boolean)) return navigation.goBack()
    change((one) => (results[marked.indexOf(one)] ? undefined : one))
    UI.Toast(lan_str('smart_set_failure'), 3000, true)
  }

  return (
    <Page
      title={lan_str('home_edit_button')}
      end={<HeaderButton label={lan_str('mine_save')} onPress={() => void save()} />}
    >
      {!sections.length && (
        <EmptyState
          picture={ImageRegistry.deviceIcon.icon_notDevice}
          text={lan_str('device_no_labels')}
        />
      )}
      {sections.map(({ title, tiles }) => (
        <View key={title}>
          <Text role="heading" style={styles.title}>
            {title}
          </Text>
          <View style={styles.grid}>
            {tiles.map((one) => (
              <View key={one.tile.tile} style={styles.cell}>
                <EditCell
                  name={tileName(one.tile)}
                  picture={tilePicture(one.tile, serviceOf(one.tile))}
                  isShown={!one.isMarked}
                  hiddenText={lan_str('home_shortcut_deleted_2')}
                  onToggle={() => toggle(one)}
                />
              </View>
            ))}
          </View>
        </View>
      ))}
    </Page>
  )
}

const styles = StyleSheet.create({
  title: { ...Type.section, margin: Space.l },
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: Space.m, paddingHorizontal: Space.l },
  cell: { width: '30%', height: 88 },
})
