/** What an attribute holds at first, and what the device takes and reports. */
export interface Attribute {
  name: string
  /** A function of the device's id where no two devices have the same. */
  start: unknown
  /** "low~high" or the allowed values separated by "|"; phones show what a device can do by it. */
  range?: string
  /** Known to the device alone, such as a passcode. */
  hidden?: boolean
  /** Tells of what happened: each value is reported, not only the last one. */
  isNews?: boolean
}

export type AttributeValues = Record<string, unknown>

/** The service as its commands see it. */
export interface LiveService {
  /** The value as text, empty when there is none. */
  get(attrId: string): string
  /** The value as it is, for lists and records. */
  read(attrId: string): unknown
  range(attrId: string): string
  set(values: AttributeValues): void
  /** One thing at a time per name: a new plan under the same name replaces the old one. */
  later(seconds: number, action: () => void, name?: string): void
  /** Moves a number step by step, so that the phones see it travel. */
  travel(attrId: string, target: number, secondsForAll: number): void
  /** Ends what `travel` or `later` began under that name. */
  stop(name?: string): void
  /** Makes a new endpoint of the same device and gives its number. */
  addEndpoint(svcId: string, name: string, values?: AttributeValues, icon?: string): number
  removeEndpoint(ep: number): boolean
  /** Another endpoint of the same device. */
  beside(svcId: string): LiveService | undefined
  /** User ids of those who live in the house. */
  people(): string[]
  runScene(sceneId: string): void
  /** Ids of the devices that reach the house through this one. */
  under(): string[]
}

export interface Command {
  /** The attribute that takes the value as it comes; outside its range the command is refused. */
  valueTo?: string
  /** Attributes that always become the same. */
  assigns?: AttributeValues
  /** Attributes that are reported once more, unchanged. */
  reports?: string[]
  /** Refusals that have a code of their own. */
  refuses?: (value: unknown, service: LiveService) => 'full' | 'keyOfTheLock' | undefined
  /** A check beyond the range of the attribute. */
  accepts?: (value: unknown, service: LiveService) => boolean
  /** What the table above can't say. */
  run?: (value: unknown, service: LiveService) => void
  /** 0 done (when absent), 1 accepted with the result to follow. */
  status?: 0 | 1
  /** What the answer brings back. */
  content?: (value: unknown, service: LiveService) => unknown
  /** The value is a passcode or the like and never appears in a log. */
  secret?: boolean
}

export interface ServiceType {
  svcId: string
  name: string
  /** Device category 1 to 13 and model of a device that has this as its main service. */
  category: number
  devType: string
  attributes: Record<string, Attribute>
  commands: Record<string, Command>
  /** Message codes by the change that they tell of, written "attribute=value". */
  messageCodes?: Record<string, string>
  /** Other service types whose commands it takes as its own. */
  alsoAnswersTo?: string[]
  /** What the endpoint may be told to be instead. */
  purposes?: string[]
  /** Attributes that go back to "0" by themselves, as a button does, after so many seconds. */
  springsBack?: Record<string, number>
  /** What becomes different with the values that are being set. */
  derives?: (values: AttributeValues, before: AttributeValues) => AttributeValues
  /** What happens by itself, every so many seconds. */
  ticks?: { every: number; step: (service: LiveService) => void }
}

/** The range of attributes that hold hours and minutes from and to. */
export const anyTimes = '0000-2359'

/** Whether a range allows a value. */
export function inRange(range: string | undefined, value: unknown): boolean {
  if (!range) return true
  const text = String(value)
  if (range === anyTimes) return /^\d{4}-\d{4}$/.test(text)
  const ends = /^(-?[\d.]+)~(-?[\d.]+)$/.exec(range)
  if (!ends) return range.split('|').includes(text)
  return text.trim() !== '' && Number(text) >= Number(ends[1]) && Number(text) <= Number(ends[2])
}

/** How one device differs from the others of its type. */
export interface Variation {
  /** The commands that it takes, where it doesn't take all. */
  cmds?: string[]
  ranges?: Record<string, string>
  /** Attributes that it hasn't got. */
  lacks?: string[]
}

/** Values that the type knows nothing of are attributes of this device alone. */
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
