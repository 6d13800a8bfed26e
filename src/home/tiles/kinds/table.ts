import { type TileKind } from '@/app/utils/tileKinds'
import { lan_str } from '@/i18n'

import { type TileBehaviour } from '../behaviour'

import { camera } from './camera'
import { remoteKeys } from './keys'
import { doorLock } from './lock'
import { musicHost, panelMusic } from './music'
import { airConditioner, airPurifier, floorHeating, onOff, thermostat, valve } from './power'
import { curtain, dryingRack, simpleCurtain } from './travel'

interface KindRow {
  /** Place among tiles that nobody has ordered. */
  place: number
  /** The kind whose picture it shows, where it has none of its own. */
  picture?: TileKind
  behaviour: TileBehaviour
}

/** Says whether its devices can be reached; everything else happens in their own view. */
const reachable: TileBehaviour = {
  face: () => ({ state: 'online', text: lan_str('house_online') }),
  tap: () => 'opensSheet',
  unReady: { tap: () => 'opensSheet' },
}

/** It reports by itself when something is the matter. */
const guarded: TileBehaviour = {
  face: () => ({ state: 'online', text: lan_str('device_security_ing'), white: 0.7 }),
  tap: () => undefined,
}

/** Every kind of tile; their names and devices are in `tileKinds`. */
export const kinds: Record<TileKind, KindRow> = {
  1: { place: 1, behaviour: onOff },
  2: { place: 3, behaviour: curtain },
  3: { place: 6, behaviour: airConditioner },
  4: { place: 9, behaviour: musicHost },
  5: { place: 5, behaviour: doorLock },
  6: { place: 10, behaviour: onOff },
  7: { place: 7, behaviour: onOff },
  8: { place: 9, behaviour: camera },
  9: { place: 2, behaviour: onOff },
  10: { place: 4, behaviour: simpleCurtain },
  11: { place: 21, behaviour: guarded },
  12: { place: 8, behaviour: floorHeating },
  13: { place: 12, behaviour: onOff },
  14: { place: 11, behaviour: onOff },
  15: { place: 15, behaviour: onOff },
  16: { place: 14, behaviour: onOff },
  17: { place: 13, behaviour: onOff },
  18: { place: 16, behaviour: valve },
  19: { place: 17, behaviour: onOff },
  20: { place: 18, behaviour: airPurifier },
  21: { place: 19, behaviour: reachable },
  22: { place: 20, behaviour: remoteKeys },
  23: { place: 21, behaviour: remoteKeys },
  24: { place: 22, picture: 23, behaviour: remoteKeys },
  25: { place: 23, behaviour: onOff },
  26: { place: 24, behaviour: onOff },
  27: { place: 25, behaviour: thermostat },
  28: { place: 26, behaviour: dryingRack },
  29: { place: 27, picture: 4, behaviour: panelMusic },
}
