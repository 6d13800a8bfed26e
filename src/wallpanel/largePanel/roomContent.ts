import { sevKey, type DevStore, type SvcRecord, type TileRecord } from '@/app/store'
import { SvcType, type SvcId } from '@/app/store/svcType'
import { subRoomsOf } from '@/app/utils/floors'
import { isCombined, isKindTile, kindOf, tilesOf } from '@/home/tiles'

import { type SwitchEntry } from '../records'

import {
  categories,
  deviceCategories,
  lights,
  MOST_COLUMNS,
  MOST_PAGES,
  type DeviceCategory,
} from './categories'
import { columnsOf } from './columns'
import { type PanelContent } from './panelContent'

type Home = Pick<DevStore, 'sevmap' | 'tileInfo' | 'roomlist'>

/** Services that each category shows. */
type Kinds = Record<DeviceCategory | 'curtain', SvcId[]>

export const categoryServices = Object.fromEntries(
  [...deviceCategories, 'curtain' as const].map((name) => [name, categories[name].services ?? []]),
) as Kinds

const MOOD_LIGHTS = 26

/** Converts a tile of the home screen to entries for a panel; empty if the panel can't show it. */
function entryOf(tile: TileRecord, zoneId: string, sevmap: Home['sevmap']): SwitchEntry[] {
  const kind = Number(kindOf(tile))
  if (![1, 9, MOOD_LIGHTS].includes(kind)) return []
  const { svcs } = tile
  const tileId = Number(tile.tile)
  if (isCombined(tile)) return [{ type: kind === MOOD_LIGHTS ? 'tile2' : 'tile1', zoneId, tileId }]
  if (isKindTile(tile)) return kind === MOOD_LIGHTS ? [] : [{ type: 'tile1', zoneId, tileId }]
  const [service, another] = svcs
  if (!service || another) return []
  const { devId, ep } = service
  const record = sevmap[sevKey(devId, ep)]
  const isLight = kind === MOOD_LIGHTS || (kind === 1 && !!record && lights.includes(record.svcId))
  return [{ type: isLight ? 'light' : 'switch', devId, ep: Number(ep) }]
}

/** Panel content suggested for a room and its sub-rooms. */
export function roomContent(
  zoneId: string,
  { sevmap, tileInfo, roomlist }: Home,
  kinds: Kinds,
): Omit<PanelContent, 'order'> {
  const zones = [zoneId, ...subRoomsOf(roomlist, zoneId).map((room) => room.zoneId)]
  const records = Object.values(sevmap)
  const devicesOf = (wanted: SvcId[]) =>
    zones
      .flatMap((zone) => records.filter((one) => one.zone === zone && wanted.includes(one.svcId)))
      .slice(0, MOST_PAGES)
      .map(({ devId, ep }: SvcRecord) => ({ devId, ep: Number(ep) }))

  const entries = zones.flatMap((zone) =>
    tilesOf(tileInfo[zone]).flatMap((tile) => entryOf(tile, zone, sevmap)),
  )
  const devices = deviceCategories.map((name) => [name, devicesOf(kinds[name])])
  return {
    ...(Object.fromEntries(devices) as Pick<PanelContent, DeviceCategory>),
    switch: columnsOf(entries).slice(0, MOST_COLUMNS),
    curtain: devicesOf(kinds.curtain).map(({ devId, ep }) => ({
      devId0: devId,
      ep0: ep,
      devId1: '',
      ep1: 0,
      type: 'curtain_mid',
    })),
  }
}

/**
 * Services suggested for each category. Thermostats are suggested along with the air conditioners.
 * Curtains with a built-in motor aren't suggested, but the user can add them.
 */
const kinds = {
  ...categoryServices,
  curtain: [SvcType.svcCurtainMotor],
  ac: [SvcType.svcAirConditioner, SvcType.svcAmericanThermostat, SvcType.svcFanHeatingThermostat],
} satisfies Kinds

/**
 * Panel content that the editor suggests for a room. `background` becomes the picture of all its
 * curtain pages.
 */
export function contentForPanel(zoneId: string, home: Home, background: string) {
  const content = roomContent(zoneId, home, kinds)
  return { ...content, curtain: content.curtain.map((page) => ({ ...page, bg: background })) }
}
