import { currentGatewayId } from '@/app/gateway/requests'
import { store } from '@/app/store'
import { createQueue, withTimeout } from '@/app/utils/async'
import { TovikSDKEmitter, TovikSDKManager } from '@/platform/bridge'

/** Ring or alarm in the format of the doorbell service. */
export interface EquesMessageItem {
  bid: string
  time?: number | string
  /** Time of a ring. Rings have this field instead of `time`. */
  ringtime?: number | string
  create?: number | string
  /**
   * Which files an alarm has: "3" thumbnails only, "4" pictures, "5" a video clip, "9" a video clip
   * that is streamed in pieces.
   */
  type?: number | string
  /** Ids of the thumbnails of an alarm. Rings don't have this field. */
  pvid?: string[]
  fid?: string[] | string
  has_preview?: unknown
}

export type RecordKind = 'ring' | 'alarm'

const PAGE_SIZE = 20
const RESPONSE_TIMEOUT = 10_000
const SIGN_IN_TIMEOUT = 3000

const UNKNOWN_TIME = 946_656_000_000
/** The service may round the times of a request to seconds. */
const ROUNDING = 1000

export const timeOf = ({ time, ringtime }: EquesMessageItem) =>
  Number(time ?? ringtime ?? UNKNOWN_TIME)

type Answer = Record<string, unknown> & { method: string }

/**
 * Sends a request to the doorbell service and waits for the response. Responses arrive as events
 * without a request id, so `read` has to recognise the response by its content, and return
 * `undefined` for all other events.
 */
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

/** Id of the doorbell in the doorbell service, empty if the gateway doesn't know it. */
function knownBid(devId: string): string {
  const records = Object.values(store.getState().devStore.sevmap)
  return String(records.find((record) => record?.devId === devId)?.attrId5 || '')
}

const bidOf = (devId: string) => knownBid(devId) || devId

/**
 * Signs in to the doorbell service. Necessary because the list of records may be opened from a
 * notification, before any other part of the app has signed in.
 */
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
 * Loads one page of a doorbell's records between two times, the newest first. Requests are queued.
 * A queued request is skipped if `isWanted` returns false when its turn comes.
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
    timeOf(item) > from - ROUNDING &&
    timeOf(item) < to + ROUNDING &&
    (!bid || !item.bid || String(item.bid) === bid)
  function read(answer: Answer) {
    if (answer.method !== method) return undefined
    const items = (answer[field] ?? []) as EquesMessageItem[]
    // Ignore stale responses for another day or doorbell.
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

/** Requests the URLs of files one after the other. Files whose request fails are left out. */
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

/**
 * URLs of an alarm's full-size pictures or video clip. Falls back to the thumbnails for records
 * that have neither.
 */
export function largeFiles(item: EquesMessageItem): Promise<string[]> {
  if (!item.pvid || !(hasPictures(item) || isClip(item))) return smallPictures(item)
  return addressesOf(filesOf(item), (fid) =>
    TovikSDKManager.equesGetAlarmfileUrl(item.bid, fid, String(timeOf(item)), typeOf(item)),
  )
}
