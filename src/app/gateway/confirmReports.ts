import {
  type AttrItem,
  type AttrRef,
  type AttrReport,
  type BridgeEvents,
  type FeatureRef,
} from '@/platform/bridge'
import { isRecord } from '@/platform/schema'
import { HOUSE_ATTR } from '@/platform/bridge/wire'

import { isDeepEqual } from '@/ui/isDeepEqual'

import { devActions } from '../actions'
import { sevKey, store } from '../store'
import { type ListItem } from '../store/reports'
import { SvcType } from '../store/svcType'
import { isFilled, parseList } from '../store/values'
import { awaitSleep } from '../utils/async'

import { syncFeatures } from './gatewayData'
import { requestHouseList, requestRooms } from './houseLists'
import { isLinkOnHouse } from './links'
import { currentGatewayId, readAttributes, readFeatures } from './requests'

/** Once a device has sent no report for this time (ms), all its reports are assumed to have arrived. */
const SETTLE_DELAY = 2000
/**
 * Delay (ms) between the queries to different devices, so that the UI stays responsive when
 * hundreds of devices have to be queried.
 */
const SPACING = 10

let waitingDevices = 0

async function waitForTurn() {
  await awaitSleep(waitingDevices++ * SPACING)
  waitingDevices--
}

/** Reports of one device that arrived shortly after each other. */
interface Burst<Ref> {
  reported: Map<string, { ref: Ref; value: string }>
  /**
   * Values to read again: their reports contradict each other, or a full sync has arrived since
   * they were reported.
   */
  conflicting: Map<string, Ref>
  end?: ReturnType<typeof setTimeout>
}

/**
 * Reads values again whose reports may have arrived out of order. Reports have no timestamp, so the
 * one that arrives last isn't always the newest. If a value changed more than once in a burst of
 * reports, it is read again once the device has sent nothing for `SETTLE_DELAY`. After a full sync,
 * all values of the burst are read again, as the sync may contain older values. `ask` reads the
 * values and returns the function that stores them.
 */
function createConfirmer<Ref>(ask: (devId: string, refs: Ref[]) => Promise<() => unknown>) {
  const bursts = new Map<string, Burst<Ref>>()

  async function settle(devId: string, conflicting: Burst<Ref>['conflicting']) {
    await waitForTurn()
    const apply = await ask(devId, [...conflicting.values()])
    const newer = bursts.get(devId)
    if (newer) conflicting.forEach((ref, key) => newer.conflicting.set(key, ref))
    else if (isLinkOnHouse()) apply()
  }

  function onReport(devId: string, seen: [ref: Ref, value: unknown][]) {
    if (!seen.length) return
    const burst: Burst<Ref> = bursts.get(devId) ?? { reported: new Map(), conflicting: new Map() }
    bursts.set(devId, burst)
    for (const [ref, attrValue] of seen) {
      const key = JSON.stringify(ref)
      const value = JSON.stringify(attrValue)
      if ((burst.reported.get(key)?.value ?? value) !== value) burst.conflicting.set(key, ref)
      burst.reported.set(key, { ref, value })
    }
    clearTimeout(burst.end)
    burst.end = setTimeout(() => {
      bursts.delete(devId)
      if (burst.conflicting.size) void settle(devId, burst.conflicting)
    }, SETTLE_DELAY)
  }

  function onFullSync(devId: string) {
    const burst = bursts.get(devId)
    burst?.reported.forEach(({ ref }, key) => burst.conflicting.set(key, ref))
  }
  return { onReport, onFullSync }
}

const hasValue = ({ status, attrValue }: { status: number; attrValue?: unknown }) =>
  status >= 0 && isFilled(attrValue)

/**
 * Whether a value differs from the store. Usually it doesn't, and skipping the update saves a
 * re-render.
 */
function hasChanged(devId: string, { endpoint, attrId, attrValue }: AttrItem) {
  const record = store.getState().devStore.sevmap[sevKey(devId, endpoint)]
  return !isDeepEqual(record?.[`attrId${attrId}`], attrValue)
}

const attributes = createConfirmer<AttrRef>(async (devId, refs) => {
  const answers = (await readAttributes(devId, ...refs)).filter(hasValue)
  return () => {
    const attrsInfo = answers.filter((answer) => hasChanged(devId, answer))
    if (attrsInfo.length)
      store.dispatch(devActions.request_updatesvcAttributes({ devId, attrsInfo }))
  }
})

const features = createConfirmer<FeatureRef>(async (devId, refs) => {
  const info = (await readFeatures(devId, ...refs)).filter(hasValue)
  return () => info.length && store.dispatch(devActions.request_updatesvcroom({ devId, info }))
})

/**
 * Attribute id → function that reloads a list of the house. The gateway reports a change of the
 * list under this attribute, but the list itself has to be requested separately.
 */
const houseLists: Record<string, (gwId: string) => Promise<unknown>> = {
  [HOUSE_ATTR.rooms]: requestRooms,
  [HOUSE_ATTR.tiles]: requestRooms,
  [HOUSE_ATTR.floors]: (gwId) => requestHouseList('floors', gwId),
  [HOUSE_ATTR.scenes]: (gwId) => requestHouseList('scenes', gwId),
  [HOUSE_ATTR.timers]: (gwId) => requestHouseList('timers', gwId),
  [HOUSE_ATTR.routines]: (gwId) => requestHouseList('routines', gwId),
}

const lists = createConfirmer<string>(async (gwId, attrIds) => {
  const requests = new Set(attrIds.map((attrId) => houseLists[attrId]!))
  await Promise.all([...requests].map((request) => request(gwId)))
  return () => undefined
})

/**
 * Confirms which devices exist and are online. Uses a feature sync, as no other request reveals
 * this.
 */
const devices = createConfirmer<string>(async (gwId) => {
  await syncFeatures(gwId)
  return () => undefined
})

/** Attribute id → handler. The gateway sends the result of a full sync under these attribute ids. */
const fullSyncHandlers: Record<string, (gwId: string, items: ListItem[]) => void> = {
  [HOUSE_ATTR.attributes]: (_, items) => items.forEach(({ devId }) => attributes.onFullSync(devId)),
  [HOUSE_ATTR.features](gwId, items) {
    items.forEach(({ devId }) => features.onFullSync(devId))
    devices.onFullSync(gwId)
  },
}

/**
 * Call this for every attribute report. If a value changed several times in a burst of reports, it
 * is read again afterwards.
 */
export function confirmAttributes({ devId, attrsInfo }: AttrReport) {
  const [first] = attrsInfo
  if (first?.svcId === SvcType.svcGateway && first.attrId in fullSyncHandlers)
    return fullSyncHandlers[first.attrId]!(
      devId,
      parseList<ListItem>(first.attrValue).filter(isRecord),
    )

  const isReadable = ({ svcId, attrId }: AttrRef) =>
    svcId !== SvcType.svcGateway || attrId === HOUSE_ATTR.security
  attributes.onReport(
    devId,
    attrsInfo
      .filter(isReadable)
      .map(({ endpoint, svcId, attrId, attrValue }) => [{ endpoint, svcId, attrId }, attrValue]),
  )
  lists.onReport(
    devId,
    attrsInfo
      .filter(({ svcId, attrId }) => svcId === SvcType.svcGateway && attrId in houseLists)
      .map(({ attrId, attrValue }) => [attrId, attrValue]),
  )
}

/**
 * Call this for every report of names, rooms and other features. Features that changed several
 * times in a burst of reports are read again afterwards.
 */
export const confirmFeatures = ({ devId, featInfos }: BridgeEvents['dev_featureChangeCallback']) =>
  features.onReport(
    devId,
    featInfos.map(({ endpoint, featureId, attrId, attrValue }) => [
      { endpoint, featureId, attrId },
      attrValue,
    ]),
  )

/**
 * Call this when a device joins, leaves, or goes on- or offline. If the same device changes several
 * times in a short time, a feature sync follows, to confirm which devices exist and are online.
 */
export const confirmOnline = (devId: string, isOnline: unknown) =>
  devices.onReport(currentGatewayId(), [[devId, isOnline]])
