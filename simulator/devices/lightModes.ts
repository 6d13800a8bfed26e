import { asList, asRecord, asText, type Fields } from '../values'
import { add, edit, records, remove } from './list'
import { inRange, type AttributeValues, type Command, type LiveService } from './serviceType'

interface ModeAttributes {
  list: string
  current: string
  /** Highest id of the built-in modes. */
  builtIn: number
  /** Converts a mode to the attributes that the light has in it. */
  shows: (mode: Fields) => AttributeValues
  /** Starts the transition into the mode, for modes that aren't immediate. */
  moves?: (mode: Fields, service: LiveService) => void
}

const mostModes = 20

function parsed(value: unknown): Fields {
  try {
    return asRecord(typeof value === 'string' ? JSON.parse(value) : value)
  } catch {
    return {}
  }
}

/** Commands for the modes that a light has stored: create, edit, sort and activate them. */
export function lightModes(attributes: ModeAttributes): Record<string, Command> {
  const { list: attrId, current, builtIn, shows, moves } = attributes
  /** Attributes that the mode changes. An empty value means that the attribute stays unchanged. */
  const look = (mode: Fields) =>
    Object.fromEntries(Object.entries(shows(mode)).filter(([, value]) => value !== ''))
  const canShow = (mode: Fields, service: LiveService) => {
    const values = Object.entries(look(mode))
    return values.length > 0 && values.every(([id, value]) => inRange(service.range(id), value))
  }
  const show = (mode: Fields, service: LiveService, id: string) => {
    service.set({ 1: '1', [current]: id })
    if (moves) moves(mode, service)
    else service.set(look(mode))
  }
  const known = (service: LiveService, id: unknown) =>
    records(service, attrId).find((mode) => asText(mode.id) === asText(id))
  return {
    7: add(attrId, {
      most: mostModes,
      reserved: builtIn,
      complete: (mode, id) => ({ ...mode, num: Number(id) }),
    }),
    8: remove(attrId),
    9: edit(attrId),
    11: {
      accepts: (id, service) => known(service, id) !== undefined,
      run: (id, service) => show(known(service, id) ?? {}, service, asText(id)),
    },
    12: {
      accepts: (value, service) => canShow(parsed(value), service),
      run: (value, service) => show(parsed(value), service, ''),
    },
    13: {
      accepts: (ids) => Array.isArray(ids),
      run: (ids, service) => {
        const order = asList(ids).map(asText)
        const modes = records(service, attrId).map((mode) => ({
          ...mode,
          num: order.indexOf(asText(mode.id)) + 1 || mode.num,
        }))
        service.set({ [attrId]: modes })
      },
    },
  }
}

/**
 * Creates the list of built-in modes. Their names are empty, as phones have their own names for the
 * ids of these modes.
 */
export function builtInModes(modes: Fields[], firstId = 1): Fields[] {
  return modes.map((mode, index) => ({
    id: String(index + firstId),
    name: '',
    num: index + 1,
    ...mode,
  }))
}
