import { type SvcRecord } from '@/app/store'
import { SvcType } from '@/app/store/svcType'
import { parseList } from '@/app/store/values'

import { listOnDevice } from '../listOnDevice'

/**
 * Endpoint that stands for an IR blaster or translator (relay or serial device) itself. Its other
 * endpoints are the remotes and keypads that it provides.
 */
export const OWN_ENDPOINT = 100

/**
 * Key (button) that the user has created. `link` assigns it to one of the two states of the
 * remote's tile: "1" is on, "2" is off. A tap on the tile sends the key of the other state.
 */
export interface RemoteKey {
  id: string | number
  name?: string
  code?: string
  link?: string | number
  curs?: string | number
}

interface KeyCommands {
  /** Id of the attribute that contains the keys. */
  attribute: number
  make: string
  send: string
  rename: string
  remove: string
  needsName?: boolean
  /**
   * True if the keys may open a gate. The second tap of a double tap would stop the gate, so it is
   * ignored.
   */
  opensDoors?: boolean
}

/**
 * Devices with user-defined keys, by service type: where their keys are stored and which commands
 * send and change them.
 */
const devices: Partial<Record<string, KeyCommands>> = {
  [SvcType.svcInfraredLearning]: { attribute: 1, make: '1', send: '5', rename: '2', remove: '3' },
  [SvcType.svcOutputEndpoint]: {
    attribute: 5,
    make: '5',
    send: '4',
    rename: '6',
    remove: '7',
    needsName: true,
    opensDoors: true,
  },
  [SvcType.svcSerialTranslator]: {
    attribute: 1,
    make: '1',
    send: '4',
    rename: '3',
    remove: '2',
    needsName: true,
  },
}

export const keyCommands = (svcId: string) => devices[svcId]

/** Code of the "add a key" placeholder, which devices store in the same list as the real keys. */
const ADD_CELL = '#00'

export function keysOf(record: SvcRecord | undefined): RemoteKey[] {
  const attribute = record && keyCommands(record.svcId)?.attribute
  if (!attribute) return []
  return parseList<RemoteKey | null>(record[`attrId${attribute}`]).filter(
    (key): key is RemoteKey => !!key && key.code !== ADD_CELL,
  )
}

/** Adapter with which `createEntrySaver` creates and changes the keys of a device. */
export function keyList({ devId, epNum, svcId }: { devId: string; epNum: number; svcId: string }) {
  const { attribute = '', make = '', rename: change = '' } = keyCommands(svcId) ?? {}
  // A positive status only means that the device has received the command. That is enough for an
  // edited key, as the device reports the change later.
  const isAccepted = (status: number, isNew: boolean) => status > 0 && !isNew
  return listOnDevice<RemoteKey, Omit<RemoteKey, 'id' | 'curs'>>(
    { devId, epNum, svcId, attribute, make, change, isAccepted },
    {
      fieldsOf: ({ id, curs, ...key }) => ({ ...key, link: key.link || '0' }),
      entryOf: (fields, old) => ({ ...old, ...fields }) as RemoteKey,
      staysGone: true,
    },
  )
}
