/** An attribute: its initial value, and the values that it accepts and reports. */
export interface Attribute {
  name: string
  /** Initial value. If it has to be unique, a function that gets the device id. */
  start: unknown
  /** "low~high", or allowed values separated by "|". Phones derive the device's features from it. */
  range?: string
  /** Never sent to phones, such as a passcode. */
  hidden?: boolean
  /** An event rather than a state: every value is reported, not only the latest. */
  isNews?: boolean
}

export type AttributeValues = Record<string, unknown>

/** Functions with which commands read and change a service. */
export interface LiveService {
  /** The value as text; empty if there is none. */
  get(attrId: string): string
  /** The raw value, for lists and records. */
  read(attrId: string): unknown
  range(attrId: string): string
  set(values: AttributeValues): void
  /** Runs `action` later. A new call with the same name replaces the pending one. */
  later(seconds: number, action: () => void, name?: string): void
  /**
   * Changes a number step by step, and reports each step. `secondsForAll` is the time for a change
   * from 0 to 100.
   */
  travel(attrId: string, target: number, secondsForAll: number): void
  /** Cancels what `travel` or `later` started under this name. */
  stop(name?: string): void
  /** Adds an endpoint to the device; returns its number. */
  addEndpoint(svcId: string, name: string, values?: AttributeValues, icon?: string): number
  removeEndpoint(ep: number): boolean
  /** Another service of the same device. */
  beside(svcId: string): LiveService | undefined
  /** User ids of the house's members. */
  people(): string[]
  runScene(sceneId: string): void
  /** Ids of the devices connected through this one. */
  under(): string[]
}

export interface Command {
  /**
   * Attribute that is set to the command's value. A value that is out of the attribute's range is
   * rejected.
   */
  valueTo?: string
  /** Attributes that the command sets to fixed values. */
  assigns?: AttributeValues
  /** Attributes that are reported even if they didn't change. */
  reports?: string[]
  /** Reason for rejecting the command, if that reason has an error code of its own. */
  refuses?: (value: unknown, service: LiveService) => 'full' | 'keyOfTheLock' | undefined
  /** Validation beyond the attribute's range. */
  accepts?: (value: unknown, service: LiveService) => boolean
  /** Custom effect, for what the fields above can't express. */
  run?: (value: unknown, service: LiveService) => void
  /** Status of the reply. 0 (default): done. 1: accepted; the result follows as an event. */
  status?: 0 | 1
  /** Content of the reply. */
  content?: (value: unknown, service: LiveService) => unknown
  /** The value is secret and never logged. */
  secret?: boolean
}

export interface ServiceType {
  svcId: string
  name: string
  /**
   * Device category, from 1 to 13. `category` and `devType` apply to devices whose main service has
   * this type.
   */
  category: number
  devType: string
  attributes: Record<string, Attribute>
  commands: Record<string, Command>
  /** Attribute change, written "attribute=value" → code of the message about it. */
  messageCodes?: Record<string, string>
  /** Other service types whose commands are accepted as well. */
  alsoAnswersTo?: string[]
  /** Service types that the user can change the endpoint to. */
  purposes?: string[]
  /** Attribute → seconds until it returns to "0", like a button that is released. */
  springsBack?: Record<string, number>
  /** Derived attributes: returns the attributes that change together with the new values. */
  derives?: (values: AttributeValues, before: AttributeValues) => AttributeValues
  /** Periodic simulation of readings; `every` in seconds. */
  ticks?: { every: number; step: (service: LiveService) => void }
}

/** Range of attributes with a start and an end time (hours and minutes). */
export const anyTimes = '0000-2359'

/** Whether the value is within the range. Without a range, all values are allowed. */
export function inRange(range: string | undefined, value: unknown): boolean {
  if (!range) return true
  const text = String(value)
  if (range === anyTimes) return /^\d{4}-\d{4}$/.test(text)
  const ends = /^(-?[\d.]+)~(-?[\d.]+)$/.exec(range)
  if (!ends) return range.split('|').includes(text)
  return text.trim() !== '' && Number(text) >= Number(ends[1]) && Number(text) <= Number(ends[2])
}

/** Differences of a device from its service type. */
export interface Variation {
  /** Commands that the device supports; default: all commands of its type. */
  cmds?: string[]
  ranges?: Record<string, string>
  /** Attributes of the type that the device doesn't have. */
  lacks?: string[]
}

/**
 * Applies a device's variation to its service type. If `values` contains attribute ids (numbers)
 * that the type doesn't define, they become additional attributes.
 */
export function varied(
  type: ServiceType,
  { cmds, ranges = {}, lacks = [] }: Variation,
  values: AttributeValues,
): ServiceType {
  const own = Object.keys(values).filter((id) => /^\d+$/.test(id) && !type.attributes[id])
  const ids = [...Object.keys(type.attributes), ...own].filter((id) => !lacks.includes(id))
  const attribute = (id: string): Attribute => {
    const known = type.attributes[id] ?? { name: 'of its own', start: '' }
    return id in ranges ? { ...known, range: ranges[id] } : known
  }
  const commands = Object.entries(type.commands).filter(([id]) => !cmds || cmds.includes(id))
  return {
    ...type,
    attributes: Object.fromEntries(ids.map((id) => [id, attribute(id)])),
    commands: Object.fromEntries(commands),
  }
}
