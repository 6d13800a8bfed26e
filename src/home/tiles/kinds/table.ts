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
  /** Default sort rank, for tiles that the user hasn't sorted. */
  rank: number
  /** Kind whose picture is used, if this kind has no picture of its own. */
  picture?: TileKind
  behaviour: TileBehaviour
}

/** Only shows whether the devices are online; a tap opens the sheet that controls them. */
const reachable: TileBehaviour = {
  face: () => ({ state: 'online', text: lan_str('house_online') }),
  tap: () => 'opensSheet',
  unReady: { tap: () => 'opensSheet' },
}

/** Security sensors, with nothing to switch. `SecurityTile` adds their alarms. */
const securitySensors: TileBehaviour = {
  face: () => ({ state: 'online', text: lan_str('device_security_ing'), backgroundOpacity: 0.7 }),
  tap: () => undefined,
}

/** Behaviour of each kind of tile. Their names and service types are in `tileKinds`. */
export const kinds: Record<TileKind, KindRow> = {
  1: { rank: 1, behaviour: onOff },
  2: { rank: 3, behaviour: curtain },
  3: { rank: 6, behaviour: airConditioner },
  4: { rank: 9, behaviour: musicHost },
  5: { rank: 5, behaviour: doorLock },
  6: { rank: 10, behaviour: onOff },
  7: { rank: 7, behaviour: onOff },
  8: { rank: 9, behaviour: camera },
  9: { rank: 2, behaviour: onOff },
  10: { rank: 4, behaviour: simpleCurtain },
  11: { rank: 21, behaviour: securitySensors },
  12: { rank: 8, behaviour: floorHeating },
  13: { rank: 12, behaviour: onOff },
  14: { rank: 11, behaviour: onOff },
  15: { rank: 15, behaviour: onOff },
  16: { rank: 14, behaviour: onOff },
  17: { rank: 13, behaviour: onOff },
  18: { rank: 16, behaviour: valve },
  19: { rank: 17, behaviour: onOff },
  20: { rank: 18, behaviour: airPurifier },
  21: { rank: 19, behaviour: reachable },
  22: { rank: 20, behaviour: remoteKeys },
  23: { rank: 21, behaviour: remoteKeys },
  24: { rank: 22, picture: 23, behaviour: remoteKeys },
  25: { rank: 23, behaviour: onOff },
  26: { rank: 24, behaviour: onOff },
  27: { rank: 25, behaviour: thermostat },
  28: { rank: 26, behaviour: dryingRack },
  29: { rank: 27, picture: 4, behaviour: panelMusic },
}
