import { config } from '@/app/config'
import { type SvcRecord } from '@/app/store'
import { ImageRegistry } from '@/ui'

/** Image source for a path on the cloud's image server. */
export const pictureOf = (path: string | undefined) =>
  path ? { uri: config.imageHost + path } : undefined

/** Image of the appliance that is connected to a device, if the user has selected one. */
export function linkedPicture(record: SvcRecord | undefined) {
  const parts = record?.linkDev?.split(',') ?? []
  return parts.length === 3 ? pictureOf(parts[2]) : undefined
}

/**
 * Icon of a service in a list. While the device is offline, this is the offline icon; services
 * without an icon get a default one.
 */
export function serviceIcon(record: SvcRecord | undefined) {
  if (!record?.svcIcon) return ImageRegistry.message.icon_mess_default
  return record.state === '0'
    ? ImageRegistry.deviceIcon.icon_svc_offline
    : pictureOf(record.svcIcon)
}
