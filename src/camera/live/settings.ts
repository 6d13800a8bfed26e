import { type SvcRecord } from '@/app/store'
import { attribute } from '@/app/store/record'
import { SvcType } from '@/app/store/svcType'
import { isFilled, parseJson } from '@/app/store/values'

/** Settings of cameras come as records, as their JSON text or as the bare state. */
const settingsOf = (value: unknown): Record<string, unknown> =>
  parseJson<Record<string, unknown>>(value) ?? { state: value }

/** One field of a setting, as text. */
export const settingOf = (value: unknown, field = 'state') => String(settingsOf(value)[field] ?? '')

export const isSetOn = (value: unknown) => settingOf(value) === '1'

export const isCovered = (record: SvcRecord | undefined) => isSetOn(record?.attrId4)

const channelIn = (...places: unknown[]) =>
  String(places.map((place) => settingsOf(place).channelId).find(isFilled) ?? '0')

/** The channel of its picture, and of what is done with that. */
export const channelOf = (record: SvcRecord | undefined) =>
  channelIn(record?.attrId1, record?.attrId3)

/** The channel that its settings are about. */
export const settingChannelOf = ({ attrId3, attrId1 }: SvcRecord) => channelIn(attrId3, attrId1)

/** Cameras of the mainland have a cloud of their own. */
export const isMainland = (record: SvcRecord | undefined) =>
  ['', '1'].includes(attribute(record, 19))

/** Door phones are known to their maker by the first part of the device's id. */
export function cameraIdOf({ devId, svcId }: SvcRecord): string {
  const end = devId.indexOf('-')
  return svcId === SvcType.svcDoorPhone && end > 0 ? devId.slice(0, end) : devId
}
