import { type ListenerMiddlewareInstance, type UnknownAction } from '@reduxjs/toolkit'

import { TovikSDKManager, type AttrReport, type SevMapUpdate } from '@/platform/bridge'
import { HOUSE_ATTR } from '@/platform/bridge/wire'
import { log } from '@/platform/log'

import { awaitSleep, endAfter } from '../utils/async'

import { type Action, type ActionOf, type Command } from './actionTypes'
import {
  firstFeatures,
  isOwnService,
  mergeAttributeList,
  mergeAttributes,
  mergeFeatureList,
  mergeFeatures,
  mergeOnline,
  sevKey,
} from './merge'
import { type Report } from './reports'
import { reportReceived } from './reportActions'
import { requestDevSvcData, requestLCSvcTokenData } from './svcData'
import { SvcType } from './svcType'
import { type RootState, type SevMap, type SvcRecord } from './types'
import { isFilled } from './values'

const MERGE_TIMEOUT = 15_000
const ROOM_CHANGE_DELAY = 800
/** Delays (ms) before each attempt to load the features of a new service. */
const FEATURE_DELAYS = [0, 1000, 10_000, 60_000]
/** Time (ms) that merging may take before the UI gets a chance to render. */
const FRAME_BUDGET = 8

/** Result of a merge: an action that stores it, or a thunk that requests further data. */
type Step = Action | Command

interface Api {
  getState(): RootState
  dispatch(step: Step): unknown
}

/** Processing of one report. `isOver` is set when the processing is cancelled or times out. */
interface Work {
  isOver: boolean
}

const serviceAttrs = (sevmap: RootState['devStore']['sevmap']): Action => ({
  type: 'REQ_SERVICEATTRS',
  request_updatesvcAttributes: sevmap,
})

const stored = ({ type, pramskey, pramsValue }: SevMapUpdate) =>
  ({ type, [pramskey]: pramsValue }) as unknown as Action

/**
 * Lets the native library merge a report of the gateway's own services, as it knows which list of
 * the house the report changes.
 */
const mergeNatively = async (report: Report, { getState }: Api): Promise<Step[]> => [
  stored(await TovikSDKManager.svc_updateSevMap(getState(), report)),
]

const isSecurity = (report: Report): report is AttrReport => {
  const [first, ...others] = (report.action === undefined && report.attrsInfo) || []
  return (
    first?.svcId === SvcType.svcGateway && first.attrId === HOUSE_ATTR.security && !others.length
  )
}

const securityStatus = (value: unknown): Action[] =>
  isFilled(value) ? [{ type: 'GW_SECURITY_STATUS', securityStatus: String(value) }] : []

/**
 * Merges a report of the security status. Also updates the gateway's record in the device map, as
 * every full sync sets the security status from that record. Child gateways report a status of their
 * own, which isn't that of the house.
 */
const mergeSecurity = (report: AttrReport, { devStore, gwStore }: RootState): Step[] => [
  ...(report.devId === gwStore.houseInfo.mainGwId
    ? securityStatus(report.attrsInfo[0]?.attrValue)
    : []),
  serviceAttrs(mergeAttributes(devStore.sevmap, [report])),
]

/**
 * Loads the name, category, room and other features of a new service. Retries on failure, as lists
 * don't show a device without them.
 */
async function requestFeatures({ devId, ep }: SvcRecord, { dispatch }: Api) {
  for (const delay of FEATURE_DELAYS) {
    if (delay) await awaitSleep(delay)
    try {
      const request = TovikSDKManager.dev_featureRequest(devId, firstFeatures(ep))
      const res = await Promise.race([request, awaitSleep(MERGE_TIMEOUT)])
      // A rejected request returns no values.
      if (res && res.info.some(({ attrValue }) => attrValue !== undefined))
        return dispatch(reportReceived({ action: 'updateFeature', res }))
    } catch (error) {
      log.warn(`features of ${sevKey(devId, ep)}: ${error}`)
    }
  }
}

/**
 * Stores a new device at once, and loads its name and other features afterwards. Waiting for them
 * could hold up other reports, and a timeout would lose the device.
 */
function mergeOnlineReport(
  report: Extract<Report, { action: 'devOnlineUpdate' }>['res'],
  api: Api,
): Step[] {
  const { sevmap, added } = mergeOnline(api.getState().devStore.sevmap, report)
  added.forEach((record) => void requestFeatures(record, api))
  return [serviceAttrs(sevmap), requestDevSvcData(added)]
}

function mergeAttrList(
  { res, gwID }: Extract<Report, { action: 'REPORT_ATTRLIST' }>,
  sevmap: SevMap,
): Step[] {
  const sevlist = mergeAttributeList(sevmap, res)
  const gateway = sevlist[sevKey(gwID, 1)]
  // Without an `svcId`, the gateway's features haven't arrived yet.
  const isGateway = (gateway?.svcId ?? SvcType.svcGateway) === SvcType.svcGateway
  return [
    { type: 'REQ_DEVLIST', sevlist },
    ...(isGateway ? securityStatus(gateway?.attrId28) : []),
    requestLCSvcTokenData(Object.values(sevlist)),
  ]
}

/**
 * Whether a report has only device attributes. Reports of the gateway's own services are merged by
 * the native library instead.
 */
const isPlain = (report: Report): report is AttrReport =>
  report.action === undefined &&
  !!report.attrsInfo?.length &&
  !report.attrsInfo.some(({ svcId }) => isOwnService(svcId))

/**
 * Returns the steps that store a report. The result is a promise only if the native library has to
 * be called first.
 */
function merge(report: Report, api: Api): Step[] | Promise<Step[]> {
  const { sevmap } = api.getState().devStore
  switch (report.action) {
    case 'updateFeature':
      return [serviceAttrs(mergeFeatures(sevmap, report.res))]
    case 'devOnlineUpdate':
      return mergeOnlineReport(report.res, api)
    case 'REPORT_FEATURESLIST':
      return [{ type: 'REQ_DEVLIST', sevlist: mergeFeatureList(sevmap, report.res) }]
    case 'REPORT_ATTRLIST':
      return mergeAttrList(report, sevmap)
    case 'houseList':
      return [stored(report.res)]
    default:
      return isSecurity(report) ? mergeSecurity(report, api.getState()) : mergeNatively(report, api)
  }
}

/**
 * Queue that merges reports into the store, in the order of their arrival. Consecutive attribute
 * reports are merged in one batch, all others one by one. A cancel drops the current merge and
 * everything in the queue.
 */
function createNativeDataWorker(api: Api) {
  let queue: Report[] = []
  let current: Work | undefined
  let interrupt: (() => void) | undefined
  let isRunning = false
  let lastRun = Promise.resolve()

  /** Stops waiting for the native library on a timeout or a cancel. */
  async function withMergeTimeout(merging: Promise<Step[]>, work: Work): Promise<Step[]> {
    let cancelLimit = () => {}
    const interrupted = new Promise<Step[]>((resolve) => {
      interrupt = () => resolve([])
      cancelLimit = endAfter(MERGE_TIMEOUT, () => {
        log.warn('a report was given up: its merge took too long')
        work.isOver = true
        resolve([])
      })
    })
    try {
      return await Promise.race([merging, interrupted])
    } finally {
      cancelLimit()
      interrupt = undefined
    }
  }

  function mergeNext() {
    const next = queue.shift()!
    if (!isPlain(next)) return merge(next, api)
    const end = queue.findIndex((report) => !isPlain(report))
    const others = queue.splice(0, end < 0 ? queue.length : end) as AttrReport[]
    return [serviceAttrs(mergeAttributes(api.getState().devStore.sevmap, [next, ...others]))]
  }

  async function processNext() {
    const work: Work = { isOver: false }
    current = work
    try {
      const merging = mergeNext()
      const steps = Array.isArray(merging) ? merging : await withMergeTimeout(merging, work)
      if (!work.isOver) steps.forEach((step) => api.dispatch(step))
    } catch (error) {
      log.warn(`a report was dropped: ${error}`)
    }
  }

  async function run() {
    isRunning = true
    let frameEnds = performance.now() + FRAME_BUDGET
    while (queue.length) {
      await processNext()
      if (performance.now() < frameEnds) continue
      await new Promise((resolve) => setTimeout(resolve))
      frameEnds = performance.now() + FRAME_BUDGET
    }
    isRunning = false
  }

  return {
    report(report: Report) {
      queue.push(report)
      if (!isRunning) lastRun = run()
    },
    settled: () => lastRun,
    cancel() {
      if (queue.length) log.info(`${queue.length} waiting reports dropped`)
      queue = []
      if (current) current.isOver = true
      interrupt?.()
    },
  }
}

const isType =
  <T extends Action['type']>(type: T) =>
  (action: unknown): action is ActionOf<T> & UnknownAction =>
    (action as Action).type === type

const isReport = isType('REPORTATTRS')
const isCancel = isType('CANCEL_PRE_LOAD_SAGA_TASKS')
const isRoomChange = isType('REQ_CHANGEROOM')

/**
 * Whether an action contains the complete list of rooms: the report of a removed room, or the reply
 * to a request for the rooms.
 */
function bringsRooms(action: unknown) {
  if (!isReport(action)) return false
  const { data } = action
  if (data.action === 'houseList') return data.res.type === 'REQ_ROOMLIST'
  const [first] = (data.action === undefined && data.attrsInfo) || []
  return first?.svcId === SvcType.svcGateway && first.attrId === HOUSE_ATTR.rooms
}

/**
 * Starts the listeners for actions that aren't handled by a reducer alone. They run after the
 * reducers.
 */
export function startWorkers(api: Api, { startListening }: ListenerMiddlewareInstance) {
  const worker = createNativeDataWorker(api)

  startListening({
    matcher: isReport,
    effect: ({ data }) => worker.report(data),
  })
  startListening({
    matcher: isCancel,
    effect: () => worker.cancel(),
  })
  // Debounced: if rooms change several times in a short time, only the last change is merged into
  // the store. If a complete list of rooms arrives first, that change is dropped, as the list is
  // newer.
  startListening({
    matcher: isRoomChange,
    effect: async ({ data }, { cancelActiveListeners, take }) => {
      cancelActiveListeners()
      const isOutdated = (action: unknown) => isCancel(action) || bringsRooms(action)
      if (!(await take(isOutdated, ROOM_CHANGE_DELAY))) api.dispatch({ type: 'REPORTATTRS', data })
    },
  })
  return worker
}
