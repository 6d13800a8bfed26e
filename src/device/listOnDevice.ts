import { sendToDevice, NO_ANSWER, readAttributes } from '@/app/gateway/requests'
import { type ListAdapter } from '@/app/saving/saveEntry'
import { sevKey, store } from '@/app/store'
import { parseList } from '@/app/store/values'
import { awaitSleep } from '@/app/utils/async'

/** How long (ms) a device gets to store an entry after it has received the command. */
const RESULT_DELAY = 3000

interface StoredList {
  devId: string
  epNum: number
  svcId: string
  /** Id of the attribute that holds the list. */
  attribute: string | number
  /** Ids of the commands to create an entry (`make`) and to replace one (`change`). */
  make: string
  change: string
  /**
   * Whether a positive status is enough, with which a device only replies that it has received the
   * command. If not, the list shows whether the entry was stored, as after a timeout.
   */
  isAccepted?(status: number, isNew: boolean): boolean
}

/** Adapter to edit a list that a device stores in an attribute, for `useEntrySaver`. */
export const listOnDevice = <Entry extends { id?: string | number }, Fields extends object>(
  { devId, epNum: endpoint, svcId, attribute, make, change, isAccepted }: StoredList,
  forms: Pick<ListAdapter<Entry, Fields>, 'fieldsOf' | 'entryOf' | 'staysGone'>,
): ListAdapter<Entry, Fields> => ({
  ...forms,
  idOf: ({ id }) => String(id),
  async read() {
    const source = { endpoint, svcId, attrId: String(attribute) }
    const [{ status, attrValue }] = await readAttributes(devId, source)
    if (status === NO_ANSWER) return undefined
    // Fallback for attributes that can't be read, or that the reply leaves out: the last reported
    // value.
    const record = store.getState().devStore.sevmap[sevKey(devId, endpoint)]
    const value = status === 0 ? attrValue : undefined
    return parseList<Entry>(value ?? record?.[`attrId${attribute}`])
  },
  async send(cmdValue, isNew) {
    const command = { endpoint, svcId, cmdId: isNew ? make : change, cmdValue }
    const [{ status }] = await sendToDevice(devId, command)
    if (status <= 0) return status
    if (isAccepted?.(status, isNew)) return 0
    await awaitSleep(RESULT_DELAY)
    return NO_ANSWER
  },
})
