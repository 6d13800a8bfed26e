import { type SvcRecord } from '@/app/store'
import { attribute } from '@/app/store/record'
import { SvcType } from '@/app/store/svcType'
import { isFilled, parseJson } from '@/app/store/values'

/** Parses a camera setting, which may be an object, its JSON text or only the value of `state`. */
const settingsOf = (value: unknown): Record<string, unknown> =>
  parseJson<Record<string, unknown>>(value) ?? { state: value }

/** One field of a setting, as text. */
export const settingOf = (value: unknown, field = 'state') => String(settingsOf(value)[field] ?? '')

export const isSetOn = (value: unknown) => settingOf(value) === '1'

export const isCovered = (record: SvcRecord | undefined) => isSetOn(record?.attrId4)

const channelIn = (...places: unknown[]) =>
  String(places.map((place) => settingsOf(place).channelId).find(isFilled) ?? '0')

/** Channel of the camera's picture, also used in commands about the picture. */
export const channelOf = (record: SvcRecord | undefined) =>
  channelIn(record?.attrId1, record?.attrId3)

/** Channel for the commands that change the camera's settings. */
export const settingChannelOf = ({ attrId3, attrId1 }: SvcRecord) => channelIn(attrId3, attrId1)

/** Whether the camera belongs to the LC cloud of mainland China. All others use the overseas cloud. */
export const isMainland = (record: SvcRecord | undefined) =>
  ['', '1'].includes(attribute(record, 19))

/** Id of the camera in the LC cloud. For door phones it is only the first part of the device id. */
export function cameraIdOf({ devId, svcId }: SvcRecord): string {
  const end = devId.indexOf('-')
  return svcId === SvcType.svcDoorPhone && end > 0 ? devId.slice(0, end) : devId
}
