import { useSyncExternalStore } from 'react'

import { sevKey, store, type SvcRecord } from '@/app/store'
import { createOptimisticValues } from '@/ui'

/** What a command makes of the attributes; undefined where only the device knows. */
export type ExpectedValues = Partial<Record<`attrId${number}`, unknown>>

type Endpoint = Pick<SvcRecord, 'devId' | 'ep'>

const records = () => store.getState().devStore.sevmap
const nameOf = ({ devId, ep }: Endpoint, attribute: string) => `${sevKey(devId, ep)} ${attribute}`

/** What was set on any device, whichever panel shows it now, or none. */
const optimisticValues = createOptimisticValues(records(), (sevmap, name) => {
  const [key = '', attribute = ''] = name.split(' ')
  return sevmap[key]?.[attribute as keyof SvcRecord]
})
store.subscribe(() => optimisticValues.onReport(records()))

/** Sets attributes, of several endpoints where they go out together; `send` is true once that is taken. */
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

/** Gives records with what was set on them last, until the home has answered. */
export function useOptimisticRecords() {
  const wishes = useSyncExternalStore(optimisticValues.subscribe, optimisticValues.current)
  return (record: SvcRecord): SvcRecord => {
    const own = nameOf(record, '')
    const set = wishes.filter(({ name }) => name.startsWith(own))
    if (!set.length) return record
    const values = set.map(({ name, value }) => [name.slice(own.length), value])
    return { ...record, ...Object.fromEntries(values) }
  }
}
