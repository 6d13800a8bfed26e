/*
 * Turns the tiles and device records of a room and its sub-rooms into the component list of a wall
 * panel. For the switch component, tiles are sorted, translated into entries, packed into columns
 * and cut into pages. Scenes and music carry no pages, and the other components take theirs
 * straight from the device records. Everything is computed from the arguments, without changing
 * them.
 */
import { sevKey, type DevStore, type SvcRecord, type TileRecord } from '@/app/store'
import { subRoomsOf } from '@/app/utils/floors'

import { type ScreenComponent, type SwitchEntry } from './records'

type Home = Pick<DevStore, 'sevmap' | 'tileInfo' | 'roomlist'>

/**
 * At three columns a page, these fill three pages at most.
 */
const MOST_COLUMNS = 9
const COLUMNS_ON_PAGE = 3
const MOST_PAGES = 6

/** Components with a page for each device, by its kind of service. */
const byDevice = {
  ac: '3',
  vmc: '4',
  ufh: '5',
  asc: '75',
  tsc: '76',
  lock: '2',
  trans: '56',
  curCtrl: '22',
}
const lights = ['26', '52', '53']

/** The place of each kind of tile among those that nobody has put in order. */
const places = [
  0, 1, 3, 6, 9, 5, 10, 7, 9, 2, 4, 21, 8, 12, 11, 15, 14, 13, 16, 17, 18, 19, 20, 21, 22, 23, 24,
  25, 26,
]
/**
 * Longer numbers are ranked by their leading part first: 9001 gives 1000 * 2 + 1 = 2001 and so
 * comes before 2003, which gives 3003.
 */
const placeOf = (tile: number): number =>
  tile < 1000 ? (places[tile] ?? 0) : 1000 * placeOf(Math.floor(tile / 1000)) + (tile % 1000)

const numOf = ({ num }: TileRecord) => Number(num) || 0

/**
 * A missing number counts as 0, so such tiles precede those with a positive one. The default
 * places decide only between two tiles that both lack a number.
 */
const inOrder = (tiles: TileRecord[]) =>
  [...tiles].sort(
    (a, b) => numOf(a) - numOf(b) || (a.num || b.num ? 0 : placeOf(a.tile) - placeOf(b.tile)),
  )

/** What a tile of the home becomes; nothing where the panel can't show it. */
function entryOf(
  tile: TileRecord,
  zoneId: string,
  sevmap: Home['sevmap'],
): SwitchEntry | undefined {
  const { tile: tileId, svcs } = tile
  // The size of the id tells its form: 9001 has depth 1000 and kind 9, while 26000001 has depth
  // 1000000 and kind 26.
  const depth = tileId < 1000 ? 1 : tileId < 1_000_000 ? 1000 : 1_000_000
  const kind = Math.floor(tileId / depth)
  if (![1, 9, 26].includes(kind) || (depth === 1 && kind === 26)) return undefined
  // Only ids of the middle form lead to a device endpoint; the others are passed on by room and
  // tile id.
  if (depth !== 1000) return { type: kind === 26 ? 'tile2' : 'tile1', zoneId, tileId }
  const [first] = svcs
  if (!first) return undefined
  const { devId, ep } = first
  const svcId = sevmap[sevKey(devId, ep)]?.svcId ?? ''
  const isLight = kind === 26 || (kind === 1 && lights.includes(svcId))
  return { type: isLight ? 'light' : 'switch', devId, ep: Number(ep) }
}

const isWide = ({ type }: SwitchEntry) => type === 'light' || type === 'tile2'

/** Lights take a column each; of the others two share one. */
function columnsOf(entries: SwitchEntry[]) {
  const columns: SwitchEntry[][] = []
  // The half-filled column stays open past lights: switch, light, switch gives two columns, with
  // both switches in the first.
  let open: SwitchEntry[] | undefined
  for (const entry of entries) {
    if (isWide(entry)) columns.push([entry])
    else if (open) {
      open.push(entry)
      open = undefined
    } else columns.push((open = [entry]))
  }
  // A narrow entry left alone gets an empty partner, so that its column still counts two entries
  // once a page flattens its columns.
  open?.push({ type: 'null1' })
  return columns
}

function switchPages(columns: SwitchEntry[][]) {
  const pages = []
  for (let first = 0; first < columns.length; first += COLUMNS_ON_PAGE) {
    const own = columns.slice(first, first + COLUMNS_ON_PAGE)
    pages.push({ page: pages.length, column: own.length, data: own.flat() })
  }
  return pages
}

/** Each kind of thing that the panel controls, with what its room has of that. */
export function largePanelComponents(
  devId: string,
  zoneId: string | undefined,
  { sevmap, tileInfo, roomlist }: Home,
): ScreenComponent[] {
  // The room itself comes first, so its devices and tiles win where the limits cut off the rest.
  // Without a room, nothing is found.
  const zones = zoneId ? [zoneId, ...subRoomsOf(roomlist, zoneId).map((room) => room.zoneId)] : []
  const records = Object.values(sevmap)
  const pagesOf = (kinds: string[], page: (record: SvcRecord) => object) =>
    zones
      .flatMap((zone) => records.filter((one) => one.zone === zone && kinds.includes(one.svcId)))
      .slice(0, MOST_PAGES)
      .map((record, place) => ({ page: place, ...page(record) }))

  const entries = zones.flatMap((zone) => {
    const { tiles = [], cbTiles = [] } = tileInfo[zone] ?? {}
    return inOrder([...tiles, ...cbTiles]).flatMap((tile) => entryOf(tile, zone, sevmap) ?? [])
  })
  const columns = columnsOf(entries).slice(0, MOST_COLUMNS)
  // Used when no tile yields an entry, so that the switch component still has one page.
  const own: SwitchEntry = { type: 'switch', devId, ep: 3 }
  return [
    { component: 'scene' },
    { component: 'music' },
    { component: 'switch', pages: switchPages(columns.length ? columns : [[own]]) },
    {
      component: 'curtain',
      pages: pagesOf(['12', '79'], ({ devId: devId0, ep }) => ({
        devId0,
        ep0: Number(ep),
        devId1: '',
        ep1: 0,
        type: 'curtain_mid',
      })),
    },
    ...Object.entries(byDevice).map(([component, kind]) => ({
      component,
      pages: pagesOf([kind], ({ devId, ep }) => ({ devId, ep: Number(ep) })),
    })),
  ]
}
