import { withRefusalToast, HttpClient } from '@/app/cloud'
import { type SvcRecord } from '@/app/store'

/** A house that may use a device of this one. */
export interface DeviceShare {
  gwId: string
  houseName: string
  /** The gateway's model. */
  type: string
}

export async function loadShares(device: { deviceId: string; epNum: number }) {
  const reply = await withRefusalToast(
    HttpClient.get<{ devices?: DeviceShare[] }>('/iot/v7/device/share/list', device),
  )
  return reply && (reply.data?.devices ?? [])
}

interface Item {
  attrId: string
  attrValue: unknown
}

/** What another house needs to know of a service to use it. */
export function sharePayload(record: Partial<SvcRecord> = {}) {
  const attributes = Object.entries(record).filter(([field]) => field.startsWith('attrId'))
  const items = (pattern: RegExp): Item[] =>
    attributes.flatMap(([field, attrValue]) => {
      const attrId = pattern.exec(field)?.[1]
      return attrId ? [{ attrId, attrValue }] : []
    })
  return {
    attrs: items(/^attrId(\d+)$/),
    featureAttrs: items(/^attrId(\d+)Range$/),
    featureCmds: record.cmds ?? [],
  }
}

/** Ids have 12 characters, those of older gateways 11. */
export const isGatewayId = (id: string) =>
  id.length === 12 || (id.length === 11 && id.startsWith('ME'))
