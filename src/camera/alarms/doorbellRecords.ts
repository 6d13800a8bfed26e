import { currentGatewayId } from '@/app/gateway/requests'
import { store } from '@/app/store'
import { createQueue, withTimeout } from '@/app/utils/async'
import { TovikSDKEmitter, TovikSDKManager } from '@/platform/bridge'

/** A ring or an alarm, as the doorbells' own service lists it. */
export interface EquesMessageItem {
  bid: string
  time?: number | string
  /** In place of `time` where somebody rang. */
  ringtime?: number | string
  create?: number | string
  /** Of alarms: 3 small pictures, 4 pictures, 5 a clip, 9 a clip in pieces. */
  type?: number | string
  /** Small pictures; only alarms have them. */
  pvid?: string[]
  fid?: string[] | string
  has_preview?: unknown
}

export type RecordKind = 'ring' | 'alarm'

const PAGE_SIZE = 20
const RESPONSE_TIMEOUT = 10_000
const SIGN_IN_TIMEOUT = 3000

const UNKNOWN_TIME = 946_656_000_000

export const timeOf = ({ time, ringtime }: EquesMessageItem) =>
  Number(time ?? ringtime ?? UNKNOWN_TIME)

type Answer = Record<string, unknown> & { method: string }

/** Answers come as events for everybody, and don't say what they answer. */
async function sendAndWait<Found>(
  limit: number,
  ask: () => void,
  read: (answer: Answer) => Found | undefined,
): Promise<Found> {
  let stop = () => {}
  const found = new Promise<Found>((resolve) => {
    const events = TovikSDKEmitter.addListener('equesMessageResponse', ({ result }) => {
      const own = result && read(result)
      if (own !== undefined) resolve(own)
    })
    stop = () => events.remove()
  })
  try {
    ask()
    return await withTimeout(limit, found)
  } finally {
    stop()
  }
}

/** The id that the service knows a doorbell by, where the home has learned it. */
function knownBid(devId: string): string {
  const records = Object.values(store.getState().devStore.sevmap)
  return String(records.find((record) => record?.devId === devId)?.attrId5 || '')
}

const bidOf = (devId: string) => knownBid(devId) || devId

/** Whoever comes from a notice may be the first who needs the service. */
export const signIn = () =>
  sendAndWait(
    SIGN_IN_TIMEOUT,
    () => TovikSDKManager.equesSdkLoginWithUserName(currentGatewayId()),
    ({ method }) => method === 'login' || undefined,
  ).catch(() => false)

const lists = {
  ring: { method: 'ringlist', field: 'rings', ask: 'equesGetRingRecordList' },
  alarm: { method: 'almlist', field: 'alarms', ask: 'equesGetAlarmMessageList' },
} as const

const queue = createQueue()

/**
 * A page of what a doorbell has kept between two moments, newest first. As one is asked for after the other,
 * it may not be wanted any more when its turn comes.
 */
export function readRecords(
  devId: string,
  kind: RecordKind,
  [from, to]: [number, number],
  isWanted: () => boolean,
): Promise<EquesMessageItem[]> {
  const { method, field, ask } = lists[kind]
  const bid = knownBid(devId)
  const isAsked = (item: EquesMessageItem) =>
    timeOf(item) >= from && timeOf(item) <= to && (!bid || !item.bid || item.bid === bid)
  function read(answer: Answer) {
    if (answer.method !== method) return undefined
    const items = (answer[field] ?? []) as EquesMessageItem[]
    // Else it is a late answer for another day or doorbell.
    return items.every(isAsked)
      ? [...items].sort((one, other) => timeOf(other) - timeOf(one))
      : undefined
  }
  return queue(async () => {
    if (!isWanted()) return []
    const order = () => TovikSDKManager[ask](bidOf(devId), String(from), String(to), PAGE_SIZE)
    return sendAndWait(RESPONSE_TIMEOUT, order, read)
  })
}

export function clearRecords(devId: string, kind: RecordKind) {
  const bid = bidOf(devId)
  if (kind === 'ring') TovikSDKManager.equesDelRingRecordWithBid(bid)
  else TovikSDKManager.equesDelAlarmMessageWithBid(bid)
}

/** One after another; those that can't be had are left out. */
async function addressesOf(
  ids: string[],
  ask: (id: string) => Promise<{ imgUrl?: string; videoUrl?: string }>,
): Promise<string[]> {
  const addresses: string[] = []
  for (const id of ids) {
    const { imgUrl, videoUrl } = await withTimeout(RESPONSE_TIMEOUT, ask(id)).catch(
      () => ({}) as never,
    )
    const address = imgUrl || videoUrl
    if (address) addresses.push(address)
  }
  return addresses
}

const PICTURES = 4
const [CLIP, STREAM] = [5, 9]
const withSmallPictures = [3, PICTURES, CLIP, STREAM]

export const typeOf = ({ type }: EquesMessageItem) => Number(type)
export const isStream = (item: EquesMessageItem) => typeOf(item) === STREAM
export const isClip = (item: EquesMessageItem) => typeOf(item) === CLIP || isStream(item)
export const hasPictures = (item: EquesMessageItem) => typeOf(item) === PICTURES

const filesOf = ({ fid }: EquesMessageItem) => [fid || []].flat()

export function smallPictures(item: EquesMessageItem): Promise<string[]> {
  const { bid, pvid, has_preview } = item
  if (!pvid) {
    const ids = has_preview ? filesOf(item) : []
    return addressesOf(ids, (fid) => TovikSDKManager.equesGetRingPictureUrl(bid, fid))
  }
  const ids = withSmallPictures.includes(typeOf(item)) ? pvid : []
  return addressesOf(ids, (id) => TovikSDKManager.equesGetThumbUrl(bid, id))
}

/** The pictures or the clip of an alarm as they were taken; small pictures where there are no others. */
export function largeFiles(item: EquesMessageItem): Promise<string[]> {
  if (!item.pvid || !(hasPictures(item) || isClip(item))) return smallPictures(item)
  return addressesOf(filesOf(item), (fid) =>
    TovikSDKManager.equesGetAlarmfileUrl(item.bid, fid, String(timeOf(item)), typeOf(item)),
  )
}
