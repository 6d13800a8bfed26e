import { config } from '@/app/config'
import { type SvcRecord } from '@/app/store'
import { ImageRegistry } from '@/ui'

/** The cloud's picture at the path that a record or a catalogue names. */
export const pictureOf = (path: string | undefined) =>
  path ? { uri: config.imageHost + path } : undefined

/** The cloud's picture of what hangs on a device, where the user has chosen one. */
export function linkedPicture(record: SvcRecord | undefined) {
  const parts = record?.linkDev?.split(',') ?? []
  return parts.length === 3 ? pictureOf(parts[2]) : undefined
}

/** How a service looks in a list: as it was chosen, or the sign of what can't be reached. */
export function serviceIcon(record: SvcRecord | undefined) {
  if (!record?.svcIcon) return ImageRegistry.message.icon_mess_default
  return record.state === '0'
    ? ImageRegistry.deviceIcon.icon_svc_offline
    : pictureOf(record.svcIcon)
}
