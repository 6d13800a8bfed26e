import {
  type AttrItem,
  type AttrRef,
  type AttrReport,
  type BridgeEvents,
  type FeatureRef,
} from '@/platform/bridge'
import { HOUSE_ATTR } from '@/platform/bridge/wire'

import { isSame } from '@/ui/isSame'

import { devActions } from '../actions'
import { sevKey, store } from '../store'
import { SvcType } from '../store/svcType'
import { awaitSleep } from '../utils/async'

import { requestHouseList, requestRooms } from './houseLists'
import { servesHouse } from './links'
import { readAttributes, readFeatures } from './requests'

/** Once a device has been silent for so long, no report of it is on its way any more. */
const AT_REST = 2000
/** Hundreds of devices may come to rest at once; the screen gets its turn between them. */
const APART = 10

let waiting = 0

async function turn() {
  await awaitSleep(waiting++ * APART)
  waiting--
}

/** The reports of one device that came close together. */
interface Burst<Ref> {
  values: Map<string, string>
  /** What was told more than once, and not the same. */
  inDoubt: Map<string, Ref>
  end?: ReturnType<typeof setTimeout>
}

/**
 * Reports may overtake each other, and don't say when they were sent. So what changed several times in a
 * row is asked for once the device has come to rest. `ask` gives what stores the answer.
 */
function lastWord<Ref>(ask: (devId: string, refs: Ref[]) => Promise<() => unknown>) {
  const bursts = new Map<string, Burst<Ref>>()

  async function settle(devId: string, inDoubt: Burst<Ref>['inDoubt']) {
    await turn()
    const take = await ask(devId, [...inDoubt.values()])
    const newer = bursts.get(devId)
    if (newer) inDoubt.forEach((ref, key) => newer.inDoubt.set(key, ref))
    else if (servesHouse()) take()
  }

  return (devId: string, told: [ref: Ref, value: unknown][]) => {
    if (!told.length) return
    const burst: Burst<Ref> = bursts.get(devId) ?? { values: new Map(), inDoubt: new Map() }
    bursts.set(devId, burst)
    for (const [ref, attrValue] of told) {
      const key = JSON.stringify(ref)
      const value = JSON.stringify(attrValue)
      if ((burst.values.get(key) ?? value) !== value) burst.inDoubt.set(key, ref)
      burst.values.set(key, value)
    }
    clearTimeout(burst.end)
    burst.end = setTimeout(() => {
      bursts.delete(devId)
      if (burst.inDoubt.size) void settle(devId, burst.inDoubt)
    }, AT_REST)
  }
}

const isGiven = ({ status, attrValue }: { status: number; attrValue?: unknown }) =>
  status >= 0 && attrValue !== undefined

/** Mostly the last report was the last word, and no list of the home has to be made anew. */
function isNews(devId: string, { endpoint, attrId, attrValue }: AttrItem) {
  const record = store.getState().devStore.sevmap[sevKey(devId, endpoint)]
  return !isSame(record?.[`attrId${attrId}`], attrValue)
}

const attributesTold = lastWord<AttrRef>(async (devId, refs) => {
  const answers = (await readAttributes(devId, ...refs)).filter(isGiven)
  return () => {
    const attrsInfo = answers.filter((answer) => isNews(devId, answer))
    if (attrsInfo.length)
      store.dispatch(devActions.request_updatesvcAttributes({ devId, attrsInfo }))
  }
})

const featuresTold = lastWord<FeatureRef>(async (devId, refs) => {
  const info = (await readFeatures(devId, ...refs)).filter(isGiven)
  return () => info.length && store.dispatch(devActions.request_updatesvcroom({ devId, info }))
})

/** The lists of the house come whole, and aren't attributes that can be read. */
const houseLists: Record<string, (gwId: string) => Promise<unknown>> = {
  [HOUSE_ATTR.rooms]: requestRooms,
  [HOUSE_ATTR.tiles]: requestRooms,
  [HOUSE_ATTR.floors]: (gwId) => requestHouseList('floors', gwId),
  [HOUSE_ATTR.scenes]: (gwId) => requestHouseList('scenes', gwId),
  [HOUSE_ATTR.timers]: (gwId) => requestHouseList('timers', gwId),
  [HOUSE_ATTR.routines]: (gwId) => requestHouseList('routines', gwId),
}

const listsTold = lastWord<string>(async (gwId, attrIds) => {
  const requests = new Set(attrIds.map((attrId) => houseLists[attrId]!))
  await Promise.all([...requests].map((request) => request(gwId)))
  return () => undefined
})

/** To be told of every report of attributes. */
export function checkLastWord({ devId, attrsInfo }: AttrReport) {
  const isReadable = ({ svcId, attrId }: AttrRef) =>
    svcId !== SvcType.svcGateway || attrId === HOUSE_ATTR.security
  attributesTold(
    devId,
    attrsInfo
      .filter(isReadable)
      .map(({ endpoint, svcId, attrId, attrValue }) => [{ endpoint, svcId, attrId }, attrValue]),
  )
  listsTold(
    devId,
    attrsInfo
      .filter(({ svcId, attrId }) => svcId === SvcType.svcGateway && attrId in houseLists)
      .map(({ attrId, attrValue }) => [attrId, attrValue]),
  )
}

/** The same for names, rooms and the like. */
export const checkLastFeatures = ({
  devId,
  featInfos,
}: BridgeEvents['dev_featureChangeCallback']) =>
  featuresTold(
    devId,
    featInfos.map(({ endpoint, featureId, attrId, attrValue }) => [
      { endpoint, featureId, attrId },
      attrValue,
    ]),
  )
