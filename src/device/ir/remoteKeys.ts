import { type SvcRecord } from '@/app/store'
import { SvcType } from '@/app/store/svcType'
import { parseList } from '@/app/store/values'

import { listOnDevice } from '../listOnDevice'

/** Where blasters and translators answer for themselves; the other endpoints are what they play. */
export const OWN_ENDPOINT = 100

/** A key that the user has made; `link` says which of its tile's two states it stands for. */
export interface RemoteKey {
  id: string | number
  name?: string
  code?: string
  link?: string | number
  curs?: string | number
}

interface KeyCommands {
  /** The attribute that holds the keys. */
  attribute: number
  make: string
  send: string
  rename: string
  remove: string
  needsName?: boolean
  /** Such as a gate, which the second tap of a double one would stop. */
  opensDoors?: boolean
}

/** Devices that keep keys: whatever shows or presses one reads here how it is done. */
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

/** Stands in the device's own list for adding a key. */
const ADD_CELL = '#00'

export function keysOf(record: SvcRecord | undefined): RemoteKey[] {
  const attribute = record && keyCommands(record.svcId)?.attribute
  if (!attribute) return []
  return parseList<RemoteKey | null>(record[`attrId${attribute}`]).filter(
    (key): key is RemoteKey => !!key && key.code !== ADD_CELL,
  )
}

/** The keys of a device, for whatever makes or changes one. */
export function keyList({ devId, epNum, svcId }: { devId: string; epNum: number; svcId: string }) {
  const { attribute = '', make = '', rename: change = '' } = keyCommands(svcId) ?? {}
  // A change shows once the device reports it; only a new key has to be confirmed.
  const isTaken = (status: number, isNew: boolean) => status > 0 && !isNew
  return listOnDevice<RemoteKey, Omit<RemoteKey, 'id' | 'curs'>>(
    { devId, epNum, svcId, attribute, make, change, isAccepted: isTaken },
    {
      fieldsOf: ({ id, curs, ...key }) => ({ ...key, link: key.link || '0' }),
      entryOf: (fields, old) => ({ curs: '', ...old, ...fields }) as RemoteKey,
      staysGone: true,
    },
  )
}
