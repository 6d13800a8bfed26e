/*
 * Brings a phone up to date with the services and attributes of the house. `sync` builds both
 * handlers: each turns the services into entries, compares them with the hashes that the phone
 * sent, and tells the result to this caller alone.
 */
import { createHash } from 'node:crypto'
import { SvcType } from '../../src/app/store/svcType'
import { HOUSE_ATTR } from '../../src/platform/bridge/wire'
import { asList, asRecord, asText } from '../values'
import { type Service } from './device'
import { commandsOf, ranges } from './features'
import { type Caller, type Gateway } from './gateway'

/** `flag` in a sync reply: whether an item has changed or is gone. */
const changed = 1
const gone = 2

interface Entry {
  devId: string
  ep: number
  [field: string]: unknown
}

function features(service: Service): Entry {
  const { device, ep, type, facts } = service
  return {
    devId: device.devId,
    ep,
    svcId: type.svcId,
    state: device.state,
    ...device.facts,
    ...facts,
    cmds: commandsOf(service),
    attrs: ranges(service),
  }
}

function attributes(service: Service): Entry {
  const { device, ep, shown } = service
  const attrs = Object.entries(shown).map(([attrId, attrValue]) => ({ attrId, attrValue }))
  return { devId: device.devId, ep, attrs }
}

/**
 * The hash depends on the order of the fields, so reordering them in `features` or `attributes`
 * makes phones receive the entries anew.
 */
const hashOf = (entry: Entry) =>
  createHash('sha1').update(JSON.stringify(entry)).digest('hex').slice(0, 16)

/** Delta sync: the phone sends the hashes of its data and gets only the entries that differ. */
function difference(held: unknown, entries: Entry[]): Entry[] {
  const hashes = new Map(
    asList(held).map((item) => {
      const { devId, endpoint, hash } = asRecord(item)
      return [`${asText(devId)}_${asText(endpoint)}`, asText(hash)]
    }),
  )
  const news: Entry[] = []
  for (const entry of entries) {
    const key = `${entry.devId}_${entry.ep}`
    const hash = hashOf(entry)
    if (hashes.get(key) !== hash) news.push({ ...entry, hash, flag: changed })
    hashes.delete(key)
  }
  // Hashes left over belong to services that no longer exist. Example: the phone holds a_1
  // (current), a_2 (outdated) and b_1 (removed), and receives a_2 with flag 1 and b_1 with flag 2.
  for (const key of hashes.keys()) {
    const [devId = '', ep] = key.split('_')
    news.push({ devId, ep: Number(ep), hash: '', flag: gone })
  }
  return news
}

function sync(attrId: string, entryOf: (service: Service) => Entry) {
  return (held: unknown, gateway: Gateway, caller: Caller) => {
    // The entries are built when the timer fires, so they contain changes made since the command
    // arrived.
    setTimeout(() => {
      const attrValue = difference(held, [...gateway.services()].map(entryOf))
      caller.tell('svc_attrsChangeCallback', {
        devId: gateway.gwId,
        attrsInfo: [{ endpoint: 1, svcId: SvcType.svcGateway, attrId, attrValue }],
      })
    }, caller.syncDelay?.())
  }
}

export const syncFeatures = sync(HOUSE_ATTR.features, features)
export const syncAttributes = sync(HOUSE_ATTR.attributes, attributes)
