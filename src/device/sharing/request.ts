import { withRefusalToast, HttpClient } from '@/app/cloud'
import { type SvcRecord } from '@/app/store'

/** House that a device is shared with. */
export interface DeviceShare {
  gwId: string
  houseName: string
  /** Model of the house's gateway. */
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

/** Snapshot of a service for the share request: its values, ranges and commands. */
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

/** Gateway ids have 12 characters, those of older models 11. */
export const isGatewayId = (id: string) =>
  id.length === 12 || (id.length === 11 && id.startsWith('ME'))
