import { type SvcId } from '@/app/store/svcType'
import { type TileKind } from '@/app/utils/tileNames'
import { lan_str } from '@/i18n'

import { type TileBehaviour } from '../behaviour'

import { camera } from './camera'
import { infraredKeys, relayKeys, serialKeys } from './keys'
import { doorLock } from './lock'
import { musicHost, panelMusic } from './music'
import { airConditioner, airPurifier, floorHeating, onOff, thermostat } from './power'
import { curtain, dryingRack, simpleCurtain } from './travel'

interface KindRow {
  /** Types of service that a tile of this kind gathers. */
  services: readonly SvcId[]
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
  wait: { until: 'limit', limit: 0 },
  unReady: { tap: () => 'opensSheet' },
}

/** It reports by itself when something is the matter. */
const guarded: TileBehaviour = {
  face: () => ({ state: 'online', text: lan_str('device_security_ing'), white: 0.7 }),
  tap: () => undefined,
  wait: { until: 'limit', limit: 0 },
}

/** Every kind of tile; their names are in `tileKinds`. */
export const kinds: Record<TileKind, KindRow> = {
  1: { services: ['1', '26', '30', '52', '53', '85', '86'], place: 1, behaviour: onOff },
  2: { services: ['12', '79'], place: 3, behaviour: curtain },
  3: { services: ['3'], place: 6, behaviour: airConditioner },
  4: { services: ['68'], place: 9, behaviour: musicHost },
  5: { services: ['2'], place: 5, behaviour: doorLock },
  6: { services: ['40'], place: 10, behaviour: onOff },
  7: { services: ['4', '34'], place: 7, behaviour: onOff },
  8: { services: ['45', '55', '84', '88'], place: 9, behaviour: camera },
  9: { services: ['9'], place: 2, behaviour: onOff },
  10: { services: ['22'], place: 4, behaviour: simpleCurtain },
  11: { services: ['6', '7', '8', '15', '16', '23'], place: 21, behaviour: guarded },
  12: { services: ['5'], place: 8, behaviour: floorHeating },
  13: { services: ['35'], place: 12, behaviour: onOff },
  14: { services: ['36'], place: 11, behaviour: onOff },
  15: { services: ['37'], place: 15, behaviour: onOff },
  16: { services: ['41'], place: 14, behaviour: onOff },
  17: { services: ['42'], place: 13, behaviour: onOff },
  18: { services: ['47'], place: 16, behaviour: onOff },
  19: { services: ['46'], place: 17, behaviour: onOff },
  20: { services: ['43'], place: 18, behaviour: airPurifier },
  21: { services: ['49'], place: 19, behaviour: reachable },
  22: { services: ['51'], place: 20, behaviour: infraredKeys },
  23: { services: ['54'], place: 21, behaviour: relayKeys },
  24: { services: ['56'], place: 22, picture: 23, behaviour: serialKeys },
  25: { services: ['60'], place: 23, behaviour: onOff },
  26: { services: ['26', '52', '53'], place: 24, behaviour: onOff },
  27: { services: ['75', '76'], place: 25, behaviour: thermostat },
  28: { services: ['82'], place: 26, behaviour: dryingRack },
  29: { services: ['83'], place: 27, picture: 4, behaviour: panelMusic },
}
