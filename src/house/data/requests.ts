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

/** Backup of the house's configuration, stored in the cloud. */
export interface HouseBackup {
  bid: string
  name?: string
  /** Time of creation in ms. */
  time: number | string
  /** Size in bytes. */
  deviceData?: number
}

export const MOST_BACKUPS = 2

/**
 * Name given by the user. Default: "Backup 1" for the first backup in the list, "Backup 2" for the
 * second.
 */
export const backupName = ({ name }: HouseBackup, index: number) =>
  name || lan_str(index ? 'data_backup_record_2' : 'data_backup_record_1')

export function backupTime({ time, deviceData }: HouseBackup, { hasSize = true } = {}): string {
  const at = Number(time)
  const made = `${DateUtil.getyyyyMMddDate(at)}   ${DateUtil.getLocalTime(at)}`
  if (!hasSize || typeof deviceData !== 'number') return made
  return `${made}     ${(deviceData / 1024).toFixed(1)}KB`
}

/**
 * Whether the list contains a new backup. Compares the times too, as a backup that replaces another
 * one gets the same id.
 */
export const hasNewBackup = (list: HouseBackup[], former: HouseBackup[]) =>
  list.some(({ bid, time }) => !former.some((one) => one.bid === bid && one.time === time))

const path = '/iot/v7/user/house/data/backup'

function currentIds() {
  const { houseId = '', mainGwId = '' } = store.getState().gwStore.houseInfo
  return { houseId, deviceId: mainGwId }
}

/**
 * Loads the list of backups; `undefined` if the request failed. By default a timeout shows no
 * toast; pass `withErrorToast` when the user is waiting for the list.
 */
export async function loadBackups(read = withRefusalToast): Promise<HouseBackup[] | undefined> {
  const reply = await read(HttpClient.get<{ list?: HouseBackup[] }>(path, currentIds()))
  return reply && (reply.data?.list ?? [])
}

/**
 * Sends a request that starts a job on the gateway. True: started; false: rejected, with a toast;
 * `undefined`: timeout, so it may have started or not.
 */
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

/**
 * Restores a backup on the gateway of the current house. `recoverGwId` is the gateway on which the
 * backup was made.
 */
export const recover = ({ bid }: HouseBackup, recoverGwId = currentGatewayId()) =>
  startJob(
    HttpClient.post('/iot/v7/user/house/data/recover', { ...currentIds(), recoverGwId, bid }),
  )
