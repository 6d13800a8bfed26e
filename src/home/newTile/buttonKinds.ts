import { type SvcRecord } from '@/app/store'
import { isOneOf, type SvcId } from '@/app/store/svcType'
import { type TileKind } from '@/app/utils/tileKinds'
import { type TextKey } from '@/i18n'

/** Kind of devices that a tile can switch together. */
export interface ButtonKind {
  name: TextKey
  detail: TextKey
  /** Kind of tile whose picture is used. */
  tile: TileKind
  services: SvcId[]
  /**
   * Filter for the device picker: a category, and in `svcs` the service types within it. An empty
   * `svcs` means all types.
   */
  category: string
  svcs: SvcId[]
}

export const buttonKinds: ButtonKind[] = [
  {
    name: 'home_light',
    detail: 'home_button_mode_light',
    tile: 1,
    services: ['1', '26', '52', '53'],
    category: '3',
    svcs: [],
  },
  {
    name: 'zuzezi_ambient_light',
    detail: 'home_button_mode_ambient_light',
    tile: 26,
    services: ['26', '52', '53'],
    category: '3',
    svcs: ['26', '52', '53'],
  },
  {
    name: 'device_socket',
    detail: 'home_button_mode_socket',
    tile: 9,
    services: ['9'],
    category: '4',
    svcs: [],
  },
  {
    name: 'home_curtain',
    detail: 'home_button_mode_curtain',
    tile: 10,
    services: ['12', '79'],
    category: '5',
    svcs: ['12', '79'],
  },
]

/** Service types whose devices can have a tile of their own. */
const isSingle = isOneOf(
  '1',
  '2',
  '3',
  '4',
  '5',
  '6',
  '7',
  '9',
  '12',
  '22',
  '26',
  '31',
  '34',
  '35',
  '36',
  '37',
  '40',
  '41',
  '42',
  '43',
  '45',
  '46',
  '47',
  '49',
  '51',
  '52',
  '53',
  '54',
  '56',
  '60',
  '68',
  '79',
  '83',
)

/**
 * Whether a device can be selected for the new tile. A tile for several devices accepts only those
 * of the room itself, not of its sub-rooms.
 */
export const isOfferedFor = (
  kind: ButtonKind | undefined,
  { svcId, zone }: SvcRecord,
  zoneId: string,
  subRooms: string[],
) =>
  kind
    ? zone === zoneId && kind.services.some((service) => service === svcId)
    : [zoneId, ...subRooms].includes(zone ?? '') && isSingle(svcId)
