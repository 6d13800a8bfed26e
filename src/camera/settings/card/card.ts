import { tryRequest, HttpClient, parserErrorCode } from '@/app/cloud'
import { askDoorbell } from '@/app/gateway/askDoorbell'
import { store } from '@/app/store'
import { isFilled } from '@/app/store/values'
import { UI } from '@/ui'

import { type Bell } from '../doorbell/bell'
import { readBattery } from '../doorbell/settingsApi'

export type CardState = 'none' | 'ready' | 'broken' | 'formatting'

/** Memory card. `total` and `used` are in GB, and only known while the card is ready. */
export interface Card {
  state: CardState
  total?: number
  used?: number
}

const states: Partial<Record<string, CardState>> = {
  0: 'none',
  1: 'ready',
  2: 'broken',
  3: 'formatting',
}

/** Camera model that reserves 1 GB of its memory card for itself. */
const RESERVES_SPACE = 'KX63'

interface CloudCard {
  state?: unknown
  totalBytes?: unknown
  usedBytes?: unknown
}

export function cloudCard(
  { state, totalBytes, usedBytes }: CloudCard,
  devType: string,
): Card | undefined {
  const known = states[String(state)]
  if (known !== 'ready') return known && { state: known }
  const total = Math.ceil(Number(totalBytes) / 1e9) - (devType === RESERVES_SPACE ? 1 : 0)
  if (!(total > 0)) return { state: 'none' }
  return { state: 'ready', total, used: Math.floor(Number(usedBytes) / 1e7) / 100 }
}

interface Camera {
  deviceId: string
  deviceType: string
}

/** Reads the state of a camera's memory card from the cloud. */
export async function readCameraCard({ deviceId, deviceType }: Camera) {
  const { uid = '' } = store.getState().userStore.userinfo
  const reply = await tryRequest(
    HttpClient.get<CloudCard>(`/iot/v7/device/${uid}/device/storage`, { deviceId }),
  )
  if (!reply) return undefined
  const { resultCode, resultDesc, data } = reply
  if (resultCode === 0) return data && cloudCard(data, deviceType)
  UI.Toast(resultDesc || parserErrorCode(resultCode), 3000, false, 'bottom')
  return undefined
}

/** Parses the card state of a doorbell, which reports sizes in MB and doesn't report a broken card. */
export function doorbellCard(reported: Record<string, unknown>): Card | undefined {
  const { sd_stat, sd_total, sd_rem } = reported
  if (!isFilled(sd_stat)) return undefined
  if (Number(sd_stat) === 0) return { state: 'none' }
  const [total, left] = [sd_total, sd_rem].map((size) => Math.ceil(Number(size) / 1000))
  return { state: 'ready', total, used: total! - left! }
}

/** Reads the card state from the doorbell itself, not from the cloud. */
export async function readDoorbellCard({ id, hasBattery }: Bell) {
  const reported = await (hasBattery ? readBattery(id, 'basics') : askDoorbell(id))
  return reported && doorbellCard(reported)
}
