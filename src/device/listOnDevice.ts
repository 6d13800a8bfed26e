import { sendToDevice, NO_ANSWER, readAttributes } from '@/app/gateway/requests'
import { type ListAdapter } from '@/app/saving/saveEntry'
import { sevKey, store } from '@/app/store'
import { parseList } from '@/app/store/values'

interface StoredList {
  devId: string
  epNum: number
  svcId: string
  /** The attribute that holds the list. */
  attribute: string | number
  /** The commands that make an entry and write one over. */
  make: string
  change: string
  /** Some answer that they have heard before they say that it is done. */
  isAccepted?(status: number, isNew: boolean): boolean
}

/** A list that a device keeps, for its editors. */
export const listOnDevice = <Entry extends { id?: string | number }, Fields extends object>(
  { devId, epNum: endpoint, svcId, attribute, make, change, isAccepted }: StoredList,
  forms: Pick<ListAdapter<Entry, Fields>, 'fieldsOf' | 'entryOf' | 'staysGone'>,
): ListAdapter<Entry, Fields> => ({
  ...forms,
  idOf: ({ id }) => String(id),
  async read() {
    const place = { endpoint, svcId, attrId: String(attribute) }
    const [{ status, attrValue }] = await readAttributes(devId, place)
    if (status === NO_ANSWER) return undefined
    // Who doesn't let it be read has reported it.
    const record = store.getState().devStore.sevmap[sevKey(devId, endpoint)]
    return parseList<Entry>(status === 0 ? attrValue : record?.[`attrId${attribute}`])
  },
  async send(cmdValue, isNew) {
    const command = { endpoint, svcId, cmdId: isNew ? make : change, cmdValue }
    const [{ status }] = await sendToDevice(devId, command)
    return isAccepted?.(status, isNew) ? 0 : status
  },
})
