import { houseCmd } from '@/app/gateway/requests'
import { type DevStore, type SceneInfo, type TileRecord } from '@/app/store'
import { subRoomsOf } from '@/app/utils/floors'
import { byNumber } from '@/app/utils/listSort'
import { type SvcCmd } from '@/platform/bridge'

import { isHidden, tilesOf } from '../tiles'

/** Scene or tile in the editor of a room. */
export interface Entry<Item> {
  id: string
  item: Item
  isShown: boolean
  /** Whether the item is visible according to the gateway. Unsaved edits only change `isShown`. */
  wasShown: boolean
}

interface SectionOf<Kind, Item> {
  id: string
  kind: Kind
  /** Room that the entries belong to: the edited room or one of its sub-rooms. */
  zoneId: string
  title: string
  entries: Entry<Item>[]
  /** True once the user has changed the order of the entries. */
  isArranged?: boolean
}

export type SceneSection = SectionOf<'scenes', SceneInfo>
export type TileSection = SectionOf<'tiles', TileRecord>
export type Section = SceneSection | TileSection

const entry = <Item>(id: unknown, item: Item, isShown: boolean): Entry<Item> => ({
  id: String(id),
  item,
  isShown,
  wasShown: isShown,
})

/**
 * Everything that can be edited on a room's card: the scenes of the room, its tiles, and the tiles
 * of its sub-rooms.
 */
export function sectionsOf(
  { roomlist, scenelist, tileInfo }: Pick<DevStore, 'roomlist' | 'scenelist' | 'tileInfo'>,
  zoneId: string,
): Section[] {
  const scenes = byNumber(scenelist)
    .filter((scene) => String(scene.zoneId) === zoneId)
    .map((scene) => entry(scene.sceneId, scene, String(scene.zoneCtrl) === '1'))
  const name = roomlist.find((room) => room.zoneId === zoneId)?.name ?? ''

  const tiles = (id: string, title: string, isInSubRoom = false): Section => ({
    id,
    kind: 'tiles',
    zoneId: id,
    title,
    entries: tilesOf(tileInfo[id]).map((tile) =>
      entry(tile.tile, tile, !isHidden(tile, isInSubRoom)),
    ),
  })
  const all: Section[] = [
    { id: 'scenes', kind: 'scenes', zoneId, title: '', entries: scenes },
    tiles(zoneId, scenes.length ? '' : name),
    ...subRoomsOf(roomlist, zoneId).map((room) => tiles(room.zoneId, room.name, true)),
  ]
  return all.filter(({ entries }) => entries.length)
}

/**
 * Sorts the entries of a section in the order of `ids`, and removes the entries that `ids` doesn't
 * contain.
 */
export function reorder<S extends Section>(section: S, ids: string[]): S {
  const entries = section.entries as Entry<unknown>[]
  return { ...section, entries: ids.flatMap((id) => entries.filter((one) => one.id === id)) }
}

export function mapEntries<S extends Section>(
  section: S,
  change: (one: Entry<unknown>) => Partial<Entry<unknown>>,
): S {
  const entries = section.entries as Entry<unknown>[]
  return { ...section, entries: entries.map((one) => ({ ...one, ...change(one) })) }
}

/** Scenes that the user has shown or hidden since the last save. */
export const sceneChanges = (sections: Section[]) =>
  sections.flatMap(({ id: section, kind, entries }) =>
    kind === 'scenes'
      ? entries.flatMap(({ id: entry, isShown, wasShown }) =>
          isShown === wasShown ? [] : [{ section, entry, isShown }],
        )
      : [],
  )

/**
 * Command that saves one edit. `entry` is the id of the tile that the command shows or hides;
 * undefined if the command saves the order.
 */
export interface TileChange {
  command: SvcCmd
  section: string
  entry?: string
}

function changesIn({ id: section, zoneId, entries, isArranged }: TileSection): TileChange[] {
  const shown = entries
    .filter(({ isShown, wasShown }) => isShown !== wasShown)
    .map(({ id, item: { tile }, isShown }) => ({
      command: houseCmd('45', { zoneId, tile, hide: !isShown }),
      section,
      entry: id,
    }))
  if (!isArranged || !entries.length) return shown
  const tiles = entries.map(({ item }) => item.tile)
  return [...shown, { command: houseCmd('65', { zoneId, tiles }), section }]
}

/** Commands that save visibility and order of the tiles. */
export const tileChanges = (sections: Section[]) =>
  sections.flatMap((section) => (section.kind === 'tiles' ? changesIn(section) : []))

/**
 * Ids of all scenes of the house in the order to save. The scenes of this room come last. Empty if
 * the user hasn't changed the order of this room's scenes.
 */
export function sceneOrder(sections: Section[], scenelist: SceneInfo[]): string[] {
  const own = sections.find((section) => section.kind === 'scenes')
  if (!own?.isArranged) return []
  const all = byNumber(scenelist).map(({ sceneId }) => sceneId)
  const arranged = own.entries.map(({ id }) => id)
  return [
    ...all.filter((id) => !arranged.includes(id)),
    ...arranged.filter((id) => all.includes(id)),
  ]
}
