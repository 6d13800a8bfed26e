/*
 * Goes through the entries of `SvcType` and checks that each is entered in the tables of the app,
 * the wall panels and the simulator. `places` pairs each check with a hint on where to make the
 * entry, and `exceptions` lists the accepted gaps of each type. The test turns the other gaps into
 * messages, so one run reports them all. An exception excuses a missing entry, but doesn't require
 * it to be missing.
 */
import { type SvcRecord } from '@/app/store'
import { isCurtain, SvcType, type NamedSvcId } from '@/app/store/svcType'
import { tileKinds } from '@/app/utils/tileKinds'
import { getStateDes } from '@/device/control/list/serviceState'
import { tapCommand } from '@/device/control/list/tapCommand'
import { ControlViewTable } from '@/device/control/panelTable'
import { admitted, CategorySvcTable } from '@/device/filter'
import { hasNoTile } from '@/device/settings/ownTile'
import { rowTable } from '@/device/settings/rowTable'
import { isOfferedFor } from '@/home/newTile/buttonKinds'
import { actionTable } from '@/smart/actions/commands/actionTable'
import { findPicture } from '@/ui'
import { categories } from '@/wallpanel/largePanel/categories'
import { layouts } from '@/wallpanel/smallPanel/layouts'

import { serviceName } from '../../simulator/cloud/models'
import { serviceTypes } from '../../simulator/devices'
import { kindOf } from '../../simulator/gateway/tiles'
import { pictures } from '../../simulator/pictures'

/**
 * Only the type varies. State and attributes are all '1', so the checks of state, tap and own tile
 * judge a type by this one sample.
 */
const recordOf = (svcId: NamedSvcId): SvcRecord => ({
  devId: 'device',
  ep: 1,
  svcId,
  state: '1',
  devType: '',
  attrId1: '1',
  attrId2: '1',
})

/**
 * Kinds that don't list the type add an empty array, which `flatMap` drops. A type in no kind thus
 * gives `[]`, and a type in two kinds gives both names.
 */
const tileKindsOf = (type: NamedSvcId) =>
  Object.entries(tileKinds).flatMap(([kind, { services }]) => (services.includes(type) ? kind : []))

const isOnLargePanel = (type: NamedSvcId) =>
  Object.values(categories).some(({ services }) => services?.includes(type))

/**
 * One spot that accepts the type is enough. Spots are numbered from 1: a layout with two spots is
 * asked for `services(1)` and `services(2)`.
 */
const isOnSmallPanel = (type: NamedSvcId) =>
  Object.values(layouts).some(({ spots, services }) =>
    spots.some((_, index) => {
      // The wider type lets `includes` take any service type, and makes `own` optional: a result
      // without it counts as an empty list.
      const { any, own = [] }: { any: string[]; own?: string[] } = services(index + 1)
      return [...any, ...own].includes(type)
    }),
  )

type Check = (type: NamedSvcId) => boolean

/** For places that types without a tile don't need. */
const unlessUntiled =
  (check: Check): Check =>
  (type) =>
    hasNoTile(type) || check(type)

/** Where each type of device must be entered, and whether it is. */
const places = {
  panel: {
    file: 'src/device/control/panelTable.ts, or only settings in src/device/settings/rowTable.ts',
    has: (type) => type in ControlViewTable || type in rowTable,
  },
  tile: {
    file: 'src/app/utils/tileKinds.ts, or hasNoTile in src/device/settings/ownTile.tsx',
    // A type must either belong to a kind of tile or be declared as having none. The latter also
    // passes the checks wrapped in `unlessUntiled`.
    has: (type) => tileKindsOf(type).length > 0 || hasNoTile(type),
  },
  'tile picture': {
    file: 'tools/pictures/groups/customize.ts, then `npm run pictures -- customize`',
    has: unlessUntiled((type) => tileKindsOf(type).some((kind) => findPicture('customize', kind))),
  },
  'tile of its own': {
    file: 'isSingle in src/home/newTile/buttonKinds.ts',
    has: unlessUntiled((type) =>
      isOfferedFor(undefined, { ...recordOf(type), zone: '1' }, '1', []),
    ),
  },
  state: {
    file: 'src/device/control/list/serviceState.ts',
    has: unlessUntiled((type) => {
      // A text or an active state is enough; a type fails only if state '1' yields neither.
      const { text, isActive } = getStateDes(recordOf(type))
      return !!text || !!isActive
    }),
  },
  tap: {
    file: 'src/device/control/list/tapCommand.ts',
    has: unlessUntiled((type) => isCurtain(type) || !!tapCommand(recordOf(type))),
  },
  action: {
    file: 'src/smart/actions/commands/actionTable.ts',
    has: unlessUntiled((type) => type in actionTable),
  },
  category: {
    file: 'CategorySvcTable in src/device/filter/tables.ts',
    // Not wrapped in `unlessUntiled`, so a type without a tile needs a category too, or an
    // exception.
    has: (type) => Object.values(CategorySvcTable).some(({ svcs }) => svcs.includes(type)),
  },
  'wall panels': {
    file: 'src/wallpanel/largePanel/categories.ts or src/wallpanel/smallPanel/layouts.ts',
    has: unlessUntiled((type) => isOnLargePanel(type) || isOnSmallPanel(type)),
  },
  'wall panel filter': {
    file: '`zuzezI` (large panels) and `lms` (small ones) in src/device/filter/tables.ts',
    // Compares both ways: a type fails if a panel shows it but the filter omits it, and also if
    // the filter admits it but no panel of that size shows it. A type that is in neither passes,
    // so an exception for 'wall panels' needs no second one here.
    has: (type) =>
      admitted.zuzezI.includes(type) === isOnLargePanel(type) &&
      admitted.lms.includes(type) === isOnSmallPanel(type),
  },
  icon: {
    file: 'tools/pictures/services.ts, then `npm run pictures -- cloud`',
    has: (type) => !!pictures.ofService(type),
  },
  'simulated device': {
    file: 'simulator/devices/index.ts',
    has: (type) => serviceTypes.has(type),
  },
  'simulated tile': {
    file: 'simulator/gateway/tiles.ts',
    has: unlessUntiled((type) => kindOf.has(type)),
  },
  catalogue: {
    file: 'simulator/cloud/models.ts',
    // An empty English name counts as missing.
    has: (type) => !!serviceName(type, 'en'),
  },
} satisfies Record<string, { file: string; has: Check }>

/**
 * `satisfies` keeps the literal keys of `places`, so this is a union of their names and a misspelt
 * place in `exceptions` doesn't compile.
 */
type Place = keyof typeof places

/** Types that rightly lack some of these places. */
const exceptions: Partial<Record<keyof typeof SvcType, Place[]>> = {
  svcSmartLock: ['tap'],
  svcInfraredDetector: ['wall panels'],
  svcDoorWindowDetector: ['wall panels'],
  svcWaterLeakDetector: ['tap', 'action', 'wall panels', 'tile of its own'],
  svcGasDetector: ['tap', 'action', 'wall panels', 'tile of its own'],
  svcSmokeDetector: ['tap', 'action', 'wall panels', 'tile of its own'],
  svcEmergencyBtn: ['tap', 'action', 'wall panels', 'tile of its own'],
  svcSwitchRelated: ['panel', 'action', 'category', 'catalogue', 'tile of its own'],
  svcSoundLightAlarm: ['tile', 'state', 'tap', 'wall panels', 'simulated tile', 'tile picture'],
  svcFreshAir: ['category'],
  svcExhaust: ['category', 'wall panels'],
  svcFan: ['category', 'wall panels'],
  svcWaterPump: ['category', 'wall panels'],
  svcTV: ['category', 'wall panels'],
  svcWaterHeater: ['category', 'wall panels'],
  svcElectricKettle: ['category', 'wall panels'],
  svcAirPurifierDevice: ['state', 'tap', 'wall panels'],
  svcLeCameraDevice: ['state', 'tap', 'wall panels'],
  svcCircuitBreaker: ['state', 'tap'],
  svcMechanicalHand: ['wall panels'],
  svcRobotVacuum: ['state', 'tap', 'wall panels'],
  svcInfraredLearning: ['state', 'tap', 'wall panels', 'catalogue'],
  svcOutputEndpoint: ['state', 'tap', 'wall panels'],
  svcYiKangCamera: ['state', 'tap', 'action', 'wall panels', 'tile of its own'],
  svcSerialTranslator: ['state', 'tap'],
  svcSmartScreen: ['category'],
  svcRangeHood: ['tap', 'wall panels'],
  svcFancyBell: ['category'],
  svcAlarmClock: ['category'],
  svcBackgroundMusic: ['tap'],
  svcBridge: ['category'],
  svcAmericanThermostat: ['tile of its own'],
  svcFanHeatingThermostat: ['tile of its own'],
  svcCentralControlBtn: ['category'],
  svcBindingBtn: ['category'],
  svcClothesRack: ['state', 'tap', 'wall panels', 'tile of its own'],
  svcBackgroundMusicB8: ['tap', 'category'],
  svcXiongmaiCamera: ['state', 'tap', 'action', 'category', 'wall panels', 'tile of its own'],
  svcWarmLightController: ['tile of its own'],
  svcColorLightController: ['tile of its own'],
  svcDoorPhone: ['state', 'tap', 'action', 'tile of its own'],
  svcTVRemote: ['category'],
  svcGateway: ['panel'],
}

test('each type of device is entered in all places that it needs', () => {
  // `Object.entries` types the keys as plain strings; the cast allows them to index `exceptions`.
  // The name serves for exceptions and messages, the value for the checks.
  const types = Object.entries(SvcType) as [keyof typeof SvcType, NamedSvcId][]
  // For example, `svcTV` may lack a category, as that is among its exceptions. If it lacked a tap,
  // the list would get `svcTV has no tap: see src/device/control/list/tapCommand.ts`.
  const missing = types.flatMap(([name, type]) =>
    (Object.keys(places) as Place[])
      .filter((place) => !places[place].has(type) && !exceptions[name]?.includes(place))
      .map((place) => `${name} has no ${place}: see ${places[place].file}`),
  )
  // Comparing with an empty list, not a count, makes a failure print the messages themselves.
  expect(missing).toEqual([])
})
