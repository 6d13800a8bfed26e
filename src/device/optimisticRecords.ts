import { useSyncExternalStore } from 'react'

import { sevKey, store, type SvcRecord } from '@/app/store'
import { createOptimisticValues } from '@/ui'

/** Attribute values that a command will lead to; undefined if only the device knows the value. */
export type ExpectedValues = Partial<Record<`attrId${number}`, unknown>>

type Endpoint = Pick<SvcRecord, 'devId' | 'ep'>

const records = () => store.getState().devStore.sevmap
const nameOf = ({ devId, ep }: Endpoint, attribute: string) => `${sevKey(devId, ep)} ${attribute}`

/** Optimistic attribute values of all devices, shared by every panel. */
const optimisticValues = createOptimisticValues(records(), (sevmap, name) => {
  const [key = '', attribute = ''] = name.split(' ')
  return sevmap[key]?.[attribute as keyof SvcRecord]
})
store.subscribe(() => optimisticValues.onReport(records()))

/**
 * Sets attributes optimistically, also those of several endpoints in one request. `send` resolves
 * to true once the request is accepted.
 */
export const setAttributes = (
  outcomes: (readonly [Endpoint, ExpectedValues])[],
  send: () => Promise<boolean>,
) =>
  optimisticValues.set(
    Object.fromEntries(
      outcomes.flatMap(([endpoint, outcome]) =>
        Object.entries(outcome).map(([name, value]) => [nameOf(endpoint, name), value]),
      ),
    ),
    send,
  )

/**
 * Returns a function that merges the optimistic values into a record, until the device has reported
 * them.
 */
export function useOptimisticRecords() {
  const optimistic = useSyncExternalStore(optimisticValues.subscribe, optimisticValues.current)
  return (record: SvcRecord): SvcRecord => {
    const prefix = nameOf(record, '')
    const ofRecord = optimistic.filter(({ name }) => name.startsWith(prefix))
    if (!ofRecord.length) return record
    const values = ofRecord.map(({ name, value }) => [name.slice(prefix.length), value])
    return { ...record, ...Object.fromEntries(values) }
  }
}
