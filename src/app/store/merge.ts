import {
  type AttrReport,
  type FeatureReply,
  type FeatureRef,
  type OnlineReport,
} from '@/platform/bridge'
import { INVALID } from '@/platform/schema'

import { validService, listItems } from './schema'
import { type AttrListItem, type FeatureListItem, type ListItem } from './reports'
import { SvcType, type SvcId } from './svcType'
import { type SevMap, type SvcRecord } from './types'

/*
 * Merges reports into the device map. Each function returns a new map that reuses the objects of
 * unchanged records. When a record changes, the hash of its last full sync is removed, so that the
 * next sync loads the record again. If the hash stayed, a missed report could leave the record
 * wrong: once the device is back in the synced state, the gateway would find equal hashes and send
 * nothing.
 */

export const sevKey = (devId: string, ep: number | string) => `${devId}_${ep}`

const recordsOf = (sevmap: SevMap, devId: string) =>
  Object.entries(sevmap).filter(([key]) => key.split('_', 1)[0] === devId)

/**
 * Whether a service belongs to the gateway itself. Reports of these services are merged by the
 * native library.
 */
export const isOwnService = (svcId: string) => svcId === '100' || svcId === SvcType.svcGateway

/** Merges several attribute reports at once, so that the map is copied only once. */
export function mergeAttributes(sevmap: SevMap, reports: AttrReport[]): SevMap {
  const merged = { ...sevmap }
  for (const { devId, attrsInfo } of reports) {
    for (const { endpoint, attrId, attrValue } of attrsInfo) {
      const key = sevKey(devId, endpoint)
      const value = { [`attrId${attrId}`]: attrValue }
      merged[key] = { ...merged[key], attrHash: undefined, ...value } as SvcRecord
    }
  }
  return merged
}

type Feature = { field: keyof SvcRecord; ofEndpoint?: true }

/**
 * `<feature id>/<attribute id>` → field of the record. Fields without `ofEndpoint` apply to all
 * endpoints of the device.
 */
const features: Record<string, Feature> = {
  '2/4': { field: 'devName' },
  '2/6': { field: 'devIcon' },
  '2/9': { field: 'roomAutoLink' },
  '2/10': { field: 'devOwner' },
  '3/4': { field: 'rssi' },
  '3/5': { field: 'addTime' },
  '5/4': { field: 'category' },
  '8/1': { field: 'svcName', ofEndpoint: true },
  '8/2': { field: 'zone', ofEndpoint: true },
  '8/4': { field: 'svcId', ofEndpoint: true },
  '8/5': { field: 'cmds', ofEndpoint: true },
  '8/7': { field: 'svcIcon', ofEndpoint: true },
  '8/9': { field: 'shortcut', ofEndpoint: true },
  '8/10': { field: 'selfTile', ofEndpoint: true },
  '8/11': { field: 'linkDev', ofEndpoint: true },
  '8/13': { field: 'tileSet', ofEndpoint: true },
  '8/14': { field: 'share', ofEndpoint: true },
}

export function mergeFeatures(sevmap: SevMap, { devId, info }: FeatureReply): SevMap {
  const merged = { ...sevmap }
  for (const [key, record] of recordsOf(sevmap, devId)) {
    const changes: Partial<Record<keyof SvcRecord, unknown>> = {}
    for (const { endpoint, featureId, attrId, attrValue } of info) {
      const feature = features[`${featureId}/${attrId}`]
      if (!feature) continue
      if (feature.ofEndpoint && Number(endpoint) !== Number(record.ep)) continue
      changes[feature.field] = attrValue
    }
    merged[key] = { ...record, featureHash: undefined, ...validService(changes) } as SvcRecord
  }
  return merged
}

/** Features to request for a new service. */
export const firstFeatures = (endpoint: number): FeatureRef[] => [
  { endpoint: 0, featureId: '2', attrId: '4' },
  { endpoint: 0, featureId: '2', attrId: '6' },
  { endpoint: 0, featureId: '5', attrId: '4' },
  { endpoint: 0, featureId: '3', attrId: '5' },
  { endpoint: 0, featureId: '2', attrId: '9' },
  { endpoint: 0, featureId: '2', attrId: '10' },
  { endpoint, featureId: '8', attrId: '1' },
  { endpoint, featureId: '8', attrId: '2' },
  { endpoint, featureId: '8', attrId: '7' },
  { endpoint, featureId: '8', attrId: '9' },
  { endpoint, featureId: '8', attrId: '5' },
  { endpoint, featureId: '8', attrId: '10' },
  { endpoint, featureId: '8', attrId: '11' },
]

const reportedRecords = ({ devId, type, isOnline, services }: OnlineReport): SvcRecord[] =>
  Object.entries(services)
    .map(([ep, svcId]) => ({
      devId,
      ep: Number(ep),
      svcId: String(svcId) as SvcId,
      state: String(isOnline),
      devType: type,
    }))
    .sort((a, b) => a.ep - b.ep)

/**
 * Updates the endpoints of a device to match its online report: adds, removes or replaces them. In
 * the result, `added` are the services that are new or have changed their type.
 */
export function mergeOnline(sevmap: SevMap, report: OnlineReport) {
  const reported = reportedRecords(report)
  // Ignores records without a `devId`: they come from attribute reports that arrived before their
  // device.
  const stored = recordsOf(sevmap, report.devId).filter(([, { devId }]) => devId)
  const merged = { ...sevmap }
  for (const [key, record] of stored) merged[key] = { ...record, featureHash: undefined }
  const add = (records: SvcRecord[]) => {
    for (const record of records) merged[sevKey(record.devId, record.ep)] = record
    return { sevmap: merged, added: records }
  }
  const reportedAt = (ep: number) => reported.find((record) => record.ep === Number(ep))

  // New device. `appdo` 0 means that the app must not add it.
  if (!stored.length) return add(String(report.appdo) === '0' ? [] : reported)

  // Endpoints were removed.
  if (stored.length > reported.length) {
    for (const [key, { ep }] of stored) if (!reportedAt(ep)) delete merged[key]
    return add([])
  }
  // Endpoints were added.
  if (stored.length < reported.length) {
    const known = new Set(stored.map(([, { ep }]) => Number(ep)))
    return add(reported.filter(({ ep }) => !known.has(ep)))
  }
  // Endpoints have changed their type.
  const changed = stored.flatMap(([, { ep, svcId }]) => {
    const record = reportedAt(ep)
    return record && record.svcId !== svcId ? [record] : []
  })
  if (changed.length) return add(changed)
  // Only the online state may have changed.
  for (const [key] of stored) merged[key] = { ...merged[key]!, state: String(report.isOnline) }
  return add([])
}

const sizeOf = (values: object = {}) => Object.keys(values).length

/**
 * Merges the entries of a full sync. An entry with invalid fields is stored without its hash, so
 * that the gateway sends it again.
 */
function mergeList<Item extends ListItem>(
  sevmap: SevMap,
  items: Item[],
  hashName: 'featureHash' | 'attrHash',
  attributesOf: (item: Item) => [name: string, value: unknown][],
): SevMap {
  const merged = { ...sevmap }
  for (const item of items) {
    const valid = listItems[hashName](item)
    if (valid === INVALID) continue
    const { hash, flag, attrs, ...fields } = valid as Item
    const key = sevKey(fields.devId, fields.ep)
    if (Number(flag) === 2) delete merged[key]
    if (Number(flag) !== 1 && Number(flag) !== 3) continue
    const known = validService(fields)
    const isWhole =
      sizeOf(known) === sizeOf(fields) && sizeOf(attrs as object) === sizeOf(item.attrs as object)
    merged[key] = {
      ...merged[key],
      ...known,
      [hashName]: isWhole ? hash : undefined,
      ...Object.fromEntries(attributesOf(valid as Item)),
    } as SvcRecord
  }
  return merged
}

export const mergeFeatureList = (sevmap: SevMap, items: FeatureListItem[]) =>
  mergeList(sevmap, items, 'featureHash', ({ attrs }) =>
    Object.entries(attrs ?? {}).map(([attrId, range]) => [`attrId${attrId}Range`, range]),
  )

export const mergeAttributeList = (sevmap: SevMap, items: AttrListItem[]) =>
  mergeList(sevmap, items, 'attrHash', ({ attrs }) =>
    (attrs ?? []).map(({ attrId, attrValue }) => [`attrId${attrId}`, attrValue]),
  )
