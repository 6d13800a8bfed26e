/*
 * Reads a fixed set of attributes from a device in one call and returns them by name.
 */
import { readFeatures } from '@/app/gateway/requests'
import { useQuery } from '@/ui'

const featureIds = {
  icon: ['2', '6'],
  version: ['5', '6'],
  brand: ['5', '2'],
  maker: ['5', '1'],
  signal: ['3', '4'],
  protocol: ['3', '3'],
  model: ['2', '1'],
} as const

type Facts = Partial<Record<keyof typeof featureIds, unknown>>

async function readFacts(devId: string): Promise<Facts | undefined> {
  const items = Object.values(featureIds).map(([featureId, attrId]) => ({
    endpoint: 0,
    featureId,
    attrId,
  }))
  const results = await readFeatures(devId, ...items)
  // The read counts as failed if every status is negative. Otherwise an item with a status other
  // than 0 just leaves its own fact undefined.
  if (results.every(({ status }) => status < 0)) return undefined
  // Names and results are matched by position, so the results have to keep the order of the items:
  // the third one, requested as '5' and '2', becomes `brand`.
  const names = Object.keys(featureIds)
  const entries = results.map(({ status, attrValue }, index) => [
    names[index],
    status === 0 ? attrValue : undefined,
  ])
  return Object.fromEntries(entries) as Facts
}

/** Details that devices don't report and that have to be read; empty while loading. */
export const useDeviceFacts = (devId: string): Facts => useQuery(devId, readFacts).data ?? {}

export const versionText = ({ version }: Facts) => (version ? `v${String(version)}` : '--')
