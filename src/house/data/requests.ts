import {
  tryRequest,
  withRefusalToast,
  HttpClient,
  showCloudError,
  withErrorToast,
  type CloudReply,
} from '@/app/cloud'
import { currentGatewayId } from '@/app/gateway/requests'
import { store } from '@/app/store'
import { DateUtil } from '@/app/utils/dateUtil'
import { lan_str } from '@/i18n'

/** What the house's people have arranged, kept at the cloud. */
export interface HouseBackup {
  bid: string
  name?: string
  /** When it was made. */
  time: number
  /** In bytes. */
  deviceData?: number
}

export const MOST_BACKUPS = 2

/** Its own name, or one by its place in the list. */
export const backupName = ({ name }: HouseBackup, index: number) =>
  name || lan_str(index ? 'data_backup_record_2' : 'data_backup_record_1')

export function backupTime({ time, deviceData }: HouseBackup, { hasSize = true } = {}): string {
  const made = `${DateUtil.getyyyyMMddDate(time)}   ${DateUtil.getLocalTime(time)}`
  if (!hasSize || typeof deviceData !== 'number') return made
  return `${made}     ${(deviceData / 1024).toFixed(1)}KB`
}

/** One that takes the place of another keeps its id. */
export const hasNewBackup = (list: HouseBackup[], former: HouseBackup[]) =>
  list.some(({ bid, time }) => !former.some((one) => one.bid === bid && one.time === time))

const path = '/iot/v7/user/house/data/backup'

function currentIds() {
  const { houseId = '', mainGwId = '' } = store.getState().gwStore.houseInfo
  return { houseId, deviceId: mainGwId }
}

/** Nothing when the list couldn't be read; "told" says so, for what the user has asked for. */
export async function loadBackups(read = withRefusalToast): Promise<HouseBackup[] | undefined> {
  const reply = await read(HttpClient.get<{ list?: HouseBackup[] }>(path, currentIds()))
  return reply && (reply.data?.list ?? [])
}

/** For work of the gateway's own: whether it has begun, and nothing without an answer. A refusal is told. */
async function startJob(request: Promise<CloudReply>): Promise<boolean | undefined> {
  const reply = await tryRequest(request)
  if (reply && reply.resultCode !== 0) showCloudError(reply.resultCode)
  return reply && reply.resultCode === 0
}

export const backUp = (replaced?: HouseBackup) =>
  startJob(HttpClient.post(path, { ...currentIds(), ...(replaced && { bid: replaced.bid }) }))

export const renameBackup = async ({ bid }: HouseBackup, name: string) =>
  !!(await withErrorToast(
    HttpClient.fetchWithTimeout('PUT', `${path}/rename`, { ...currentIds(), bid, name }, 15_000),
  ))

export const deleteBackup = async ({ bid }: HouseBackup) => {
  const { houseId, deviceId } = currentIds()
  return !!(await withErrorToast(HttpClient.delete(path, { deviceId, houseId, bid })))
}

/** Has the gateway of the house in use take over a backup, which may be another one's. */
export const recover = ({ bid }: HouseBackup, recoverGwId = currentGatewayId()) =>
  startJob(
    HttpClient.post('/iot/v7/user/house/data/recover', { ...currentIds(), recoverGwId, bid }),
  )
