import { type AttrRef, type AttrReport } from '@/platform/bridge'

import { devActions } from '../actions'
import { store } from '../store'
import { SvcType } from '../store/svcType'

import { servesHouse } from './links'
import { readAttributes } from './requests'

/** Once a device has been silent for so long, no report of it is on its way any more. */
const AT_REST = 2000

/** The reports of one device that came close together. */
interface Burst {
  values: Map<string, unknown>
  /** What was told more than once, and not the same. */
  inDoubt: Map<string, AttrRef>
  end?: ReturnType<typeof setTimeout>
}
const bursts = new Map<string, Burst>()

async function ask(devId: string, inDoubt: Burst['inDoubt']) {
  const answers = await readAttributes(devId, ...inDoubt.values())
  const newer = bursts.get(devId)
  if (newer) return inDoubt.forEach((item, key) => newer.inDoubt.set(key, item))
  const attrsInfo = answers.filter(
    ({ status, attrValue }) => status >= 0 && attrValue !== undefined,
  )
  if (attrsInfo.length && servesHouse())
    store.dispatch(devActions.request_updatesvcAttributes({ devId, attrsInfo }))
}

/**
 * Reports may overtake each other, and don't say when they were sent. So what changed several times in a
 * row is asked for once the device has come to rest.
 */
export function checkLastWord({ devId, attrsInfo }: AttrReport) {
  const burst: Burst = bursts.get(devId) ?? { values: new Map(), inDoubt: new Map() }
  bursts.set(devId, burst)
  for (const { endpoint, svcId, attrId, attrValue } of attrsInfo) {
    // The lists of the house come whole, and aren't attributes that can be read.
    if (svcId === SvcType.svcGateway) continue
    const key = [endpoint, svcId, attrId].join()
    const value = JSON.stringify(attrValue)
    if ((burst.values.get(key) ?? value) !== value)
      burst.inDoubt.set(key, { endpoint, svcId, attrId })
    burst.values.set(key, value)
  }
  clearTimeout(burst.end)
  burst.end = setTimeout(() => {
    bursts.delete(devId)
    if (burst.inDoubt.size) void ask(devId, burst.inDoubt)
  }, AT_REST)
}
