import { asRecord, asText, type Fields } from '../values'
import { type Command, type LiveService } from './serviceType'

/** Attributes that hold a list of records. The device assigns each record's `id`. */

export function records(service: LiveService, attrId: string): Fields[] {
  const value = service.read(attrId)
  return Array.isArray(value) ? value.map(asRecord) : []
}

const has = (service: LiveService, attrId: string, id: unknown) =>
  records(service, attrId).some((item) => asText(item.id) === asText(id))

interface ListOptions {
  most: number
  /** Highest id that is reserved for built-in records; new records get higher ids. */
  reserved?: number
  /** Fields that the device adds to a new record. */
  complete?: (item: Fields, id: string) => Fields
}

/**
 * Next unused id. The highest id that was ever assigned is stored beside the list, so that the ids
 * of deleted records aren't used again.
 */
function nextId(service: LiveService, attrId: string, reserved: number): string {
  const given = records(service, attrId).map(({ id }) => Number(id))
  const id = Math.max(reserved, Number(service.get(`last id of ${attrId}`)), ...given) + 1
  service.set({ [`last id of ${attrId}`]: String(id) })
  return String(id)
}

export const whenFull =
  (attrId: string, most: number): Command['refuses'] =>
  (_, service) =>
    records(service, attrId).length >= most ? 'full' : undefined

export function add(attrId: string, options: ListOptions): Command {
  const { most, reserved = 0, complete = (item: Fields) => item } = options
  return {
    refuses: whenFull(attrId, most),
    // A name isn't required: for records without a name, phones show the number or a default name.
    accepts: (value) => Object.keys(asRecord(value)).length > 0,
    run: (value, service) => {
      const id = nextId(service, attrId, reserved)
      const item = complete({ ...asRecord(value), id }, id)
      service.set({ [attrId]: [...records(service, attrId), item] })
    },
  }
}

export function edit(attrId: string): Command {
  return {
    accepts: (value, service) => has(service, attrId, asRecord(value).id),
    run: (value, service) => {
      const changed = asRecord(value)
      const list = records(service, attrId).map((item) => {
        if (asText(item.id) === asText(changed.id)) return { ...item, ...changed }
        // `link` is the state in which a tap on the remote's tile sends this key. Each state can
        // have only one key, so the state is removed from the key that had it before.
        return changed.link && changed.link !== '0' && item.link === changed.link
          ? { ...item, link: '0' }
          : item
      })
      service.set({ [attrId]: list })
    },
  }
}

export function remove(attrId: string): Command {
  return {
    accepts: (value, service) => has(service, attrId, value),
    run: (value, service) =>
      service.set({
        [attrId]: records(service, attrId).filter((item) => asText(item.id) !== asText(value)),
      }),
  }
}

/**
 * Command that sends a key of a remote. The device marks this key as the current one (`curs`), and
 * phones derive the state of the tile from it.
 */
export function press(attrId: string): Command {
  return {
    accepts: (value, service) => has(service, attrId, value),
    run: (value, service) =>
      service.set({
        [attrId]: records(service, attrId).map((item) => ({
          ...item,
          curs: asText(item.id) === asText(value) ? '1' : '0',
        })),
      }),
  }
}
