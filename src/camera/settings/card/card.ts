import { tryRequest, HttpClient, parserErrorCode } from '@/app/cloud'
import { askDoorbell } from '@/app/gateway/askDoorbell'
import { store } from '@/app/store'
import { UI } from '@/ui'

import { type Bell } from '../doorbell/bell'
import { readBattery } from '../doorbell/settingsApi'

export type CardState = 'none' | 'ready' | 'broken' | 'formatting'

/** A memory card; the sizes are in GB, and known of one that is ready. */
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

/** This one keeps a GB for itself. */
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

/** The cloud knows of the cards in its cameras. */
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

/** Doorbells count in thousands of a GB, and say nothing of a card that can't be used. */
export function doorbellCard(told: Record<string, unknown>): Card | undefined {
  const { sd_stat, sd_total, sd_rem } = told
  if (sd_stat === undefined) return undefined
  if (Number(sd_stat) === 0) return { state: 'none' }
  const [total, left] = [sd_total, sd_rem].map((size) => Math.ceil(Number(size) / 1000))
  return { state: 'ready', total, used: total! - left! }
}

/** Doorbells are asked themselves. */
export async function readDoorbellCard({ id, hasBattery }: Bell) {
  const told = await (hasBattery ? readBattery(id, 'basics') : askDoorbell(id))
  return told && doorbellCard(told)
}
