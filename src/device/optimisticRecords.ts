import { useSyncExternalStore } from 'react'

import { sevKey, store, type SvcRecord } from '@/app/store'
import { createOptimisticValues } from '@/ui'

/**
 * Attribute values that are expected after a command. A value is undefined if it isn't known until
 * the device reports it.
 */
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
 * Sets attributes of one or several endpoints optimistically. `send` sends the request, and
 * resolves to true once it is accepted.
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
