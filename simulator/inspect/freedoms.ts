/*
 * Real clouds, gateways and native libraries may send the same data in other formats, in another
 * order and at other times than this simulator. These tables say what may vary, and where;
 * `otherFormats.ts` applies them. Each message chooses anew, by a seed.
 */

/**
 * - `numbers`: digits as a number, and codes as text
 * - `booleans`: flags as true or false
 * - `empty`: null, an empty text or an empty list, whichever is meant
 * - `absent`: fields without a value are omitted
 * - `jsonText`: lists and records of an attribute as JSON text, or the other way round
 * - `fieldOrder`: fields in any order
 * - `unknownFields`: records have further fields
 * - `unknownEntries`: lists have a further entry of an unknown kind
 * - `itemOrder`: the items of a reply in any order
 * - `emptyItems`: a reply omits the items without a value
 * - `status`: no status beside a value
 * - `newIds`: ids that the gateway gives to the parts of a record
 */
export type Freedom =
  | 'numbers'
  | 'booleans'
  | 'empty'
  | 'absent'
  | 'jsonText'
  | 'fieldOrder'
  | 'unknownFields'
  | 'unknownEntries'
  | 'itemOrder'
  | 'emptyItems'
  | 'status'
  | 'newIds'

const anyForm: Freedom[] = [
  'numbers',
  'empty',
  'absent',
  'fieldOrder',
  'unknownFields',
  'unknownEntries',
]

export const freedoms = {
  cloud: anyForm,
  event: [...anyForm, 'jsonText'],
  library: [...anyForm, 'booleans'],
  /** The native library's merge, whose result contains the app's own records. */
  svc_updateSevMap: ['numbers', 'empty', 'fieldOrder', 'unknownFields'],
  dev_svcCmdsRequest: [...anyForm, 'status'],
  dev_featureRequest: [...anyForm, 'status'],
  dev_readAttributesRequest: [...anyForm, 'jsonText', 'status', 'itemOrder', 'emptyItems'],
  // Phones store the written values from these replies.
  dev_updateFeaturesRequest: ['numbers', 'fieldOrder', 'unknownFields'],
  dev_writeAttributesRequest: ['numbers', 'fieldOrder', 'unknownFields', 'status'],
  gw_createTask: ['numbers', 'fieldOrder', 'unknownFields'],
  gw_updateTask: ['numbers', 'fieldOrder', 'unknownFields'],
  gw_queryTask: [...anyForm, 'newIds'],
} satisfies Record<string, Freedom[]>

export type Traffic = keyof typeof freedoms

/** Fields with a fixed format, in one kind of traffic or in all. */
export const fixed: Record<string, Freedom[]> = {
  // In the app's query for Wi-Fi modes, null and an empty text have different meanings.
  wifiConfigMode: ['empty', 'absent'],
  // An empty map means that the device was removed.
  services: ['empty', 'absent'],
  // A report without a value says nothing.
  'event attrValue': ['absent'],
  // Phones keep what an entry leaves out: a device would stay in a room that was deleted.
  'event zone': ['absent'],
}

/** Records that are sent like an empty list if they are empty. */
export const mapsLikeLists = ['attrs']

/** Numbers that may also be sent as text: codes, flags and ids. Amounts and times may not. */
export const codes = new Set(
  (
    'bind boundRelation category code ep endpoint flag isOnline operate protocol relation resultCode role ' +
    'selfTile shortcut stat state status'
  ).split(' '),
)
export const flags = /^(isSuc|isCancelled)$/

/** Operations whose result code means nothing, as an event reports the outcome. */
export const anyCode: Record<string, unknown[]> = {
  dev_deleteDeviceRequest: [0, '0', 1, 200, null],
}

/**
 * Commands ("service/command") whose status no page reads, as reports tell what they did: 0 (done)
 * or 1 (accepted) make no difference.
 */
export const anyStatus = new Set(
  (
    '1/5 2/10 2/13 9/5 25/1 26/8 26/13 27/5 38/5 39/5 46/5 46/6 52/7 52/8 52/9 52/13 53/7 53/8 ' +
    '53/9 53/13 54/4 54/6 54/7 56/2 56/3 56/4 63/1 64/1 65/1 78/1 85/7 85/8 85/9 85/13 85/14 ' +
    '86/7 86/8 86/9 86/13 86/14 98/1 103/6 103/40 103/48 103/55 103/74'
  ).split(' '),
)

/** Codes with which a library reports a failure. The app knows only some of them. */
export const failures = [-1, '-1', 99, 'E7']

/** Id of a device that has a service of an unknown type. */
export const UNKNOWN_DEVICE = 'further'

/** Name for the list of all services of a house. Other lists called `services` don't vary. */
export const ALL_SERVICES = 'all services'

/** Field of a list → what is different in a further entry of an unknown kind. */
export const strangers: Record<string, object> = {
  attrsInfo: { attrId: '990', attrValue: '1' },
  attrs: { attrId: '990', attrValue: '1' },
  featInfos: { featureId: '99', attrValue: '1' },
  // A device of its own.
  [ALL_SERVICES]: {
    devId: UNKNOWN_DEVICE,
    svcId: '990',
    devName: 'Further',
    addTime: '1',
    svcName: 'Further',
    zone: '',
    shortcut: 0,
  },
  categorys: { categoryKey: 99, categoryName: 'Further', deviceTypes: [] },
}

/** Times in ms, and how often an event is sent. */
export const timing = {
  /** Delay of a reply. The reports of a command's effect can arrive before it. */
  reply: [0, 0, 0, 200],
  /** Delay of an event. Events keep their order. */
  event: [0, 0, 0, 300, 1500],
  /** Time until a gateway reports the lists of a full sync. */
  sync: [0, 1000, 3000],
  repeats: [1, 1, 1, 2],
}

/** Field that no phone knows. */
export const UNKNOWN_FIELD = 'edition'
