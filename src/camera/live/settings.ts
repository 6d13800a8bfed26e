import { type SvcRecord } from '@/app/store'
import { SvcType } from '@/app/store/svcType'

/** Settings of cameras come as records, as their JSON text or as the bare state. */
function settingsOf(value: unknown): Record<string, unknown> {
  let read = value
  if (typeof value === 'string') {
    try {
      read = JSON.parse(value)
    } catch {
      read = value
    }
  }
  return typeof read === 'object' && read ? { ...read } : { state: read }
}

/** One field of a setting, as text. */
export const settingOf = (value: unknown, field = 'state') => String(settingsOf(value)[field] ?? '')

export const isSetOn = (value: unknown) => settingOf(value) === '1'

export const isCovered = (record: SvcRecord | undefined) => isSetOn(record?.attrId4)

export const channelOf = (record: SvcRecord | undefined) =>
  String(settingsOf(record?.attrId1).channelId || '0')

/** Cameras of the mainland have a cloud of their own. */
export const isMainland = (record: SvcRecord | undefined) =>
  ['', '1'].includes(String(record?.attrId19 ?? ''))

/** Door phones are known to their maker by the first part of the device's id. */
export function cameraIdOf({ devId, svcId }: SvcRecord): string {
  const end = devId.indexOf('-')
  return svcId === SvcType.svcDoorPhone && end > 0 ? devId.slice(0, end) : devId
}
