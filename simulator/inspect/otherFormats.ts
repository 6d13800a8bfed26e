import { createHash } from 'node:crypto'

import { SvcType } from '../../src/app/store/svcType'
import { asRecord } from '../values'

import { type Owner } from './activeSettings'
import {
  ALL_SERVICES,
  anyCode,
  anyStatus,
  codes,
  failures,
  fixed,
  flags,
  freedoms,
  mapsLikeLists,
  strangers,
  UNKNOWN_FIELD,
  type Freedom,
  type Traffic,
} from './freedoms'

/** Request header for the standard format. Test clients set it to compare exact values. */
export const PLAIN = 'x-plain'

/** Selects one of the options: always the same one for the same seed, message and subject. */
export type Choose = <Option>(subject: string, options: readonly Option[]) => Option

/** `message` is the name of an operation, request or event, with its number if it is repeated. */
export function choiceFor(seed: number, message: string): Choose {
  const known = new Map<string, number>()
  return (subject, options) => {
    const digest = () => createHash('md5').update(`${seed}/${message}/${subject}`).digest()
    const number = known.get(subject) ?? digest().readUInt32LE()
    known.set(subject, number)
    return options[number % options.length]!
  }
}

/** Setting for the phones of a house or account, or of everybody. */
export class OtherFormats implements Owner {
  /** Phone and name of a message → how often this phone got it. */
  private readonly counts = new Map<string, number>()
  readonly account?: string
  readonly gwId?: string

  constructor(
    { account, gwId }: Owner,
    private readonly seed: number,
  ) {
    Object.assign(this, { account, gwId })
  }

  /**
   * Formats of the next message with this name to this phone. The name must not contain ids, as
   * these differ in each run. Messages to other phones make no difference.
   */
  next(phone: string, message: string): Choose {
    const key = `${phone} ${message}`
    const count = (this.counts.get(key) ?? 0) + 1
    this.counts.set(key, count)
    return choiceFor(this.seed, `${message} ${count}`)
  }
}

/** Whether the text can be converted to a number and back without a change. */
const isNumber = (text: string) => /^(0|-?[1-9]\d{0,14})$/.test(text)
const isEmpty = (value: unknown) =>
  value === '' || value === null || (Array.isArray(value) && !value.length)

function parsed(value: unknown): unknown {
  if (typeof value !== 'string' || !/^[[{]/.test(value)) return value
  try {
    return JSON.parse(value)
  } catch {
    return value
  }
}

/** Converts the data of a message to one of the formats that its kind of traffic allows. */
export function inOtherFormat(traffic: Traffic, data: unknown, choose: Choose): unknown {
  const may = (freedom: Freedom, name: string) =>
    (freedoms[traffic] as Freedom[]).includes(freedom) &&
    ![...(fixed[name] ?? []), ...(fixed[`${traffic} ${name}`] ?? [])].includes(freedom)

  function scalar(name: string, value: unknown) {
    if (flags.test(name) && may('booleans', name))
      return choose(name, [value, String(value), Number(value) === 1])
    const isFailure = traffic === 'library' && /^(status|code)$/.test(name) && Number(value) < 0
    if (isFailure) return choose('failure', failures)
    if (!may('numbers', name)) return value
    if (typeof value === 'string' && isNumber(value)) return choose(name, [value, Number(value)])
    const isCode = typeof value === 'number' && codes.has(name)
    return isCode ? choose(name, [value, String(value)]) : value
  }

  function field(name: string, value: unknown): unknown {
    const isEmptyMap = mapsLikeLists.includes(name) && JSON.stringify(value) === '{}'
    if (isEmpty(value) || isEmptyMap) {
      const others = typeof value === 'object' && value ? [value, [], null, ''] : ['', null]
      return choose(`${name} if empty`, [
        ...(may('empty', name) ? others : [value]),
        // A key of a map has a meaning also without a value: the device has this attribute.
        ...(may('absent', name) && !isNumber(name) ? [undefined] : []),
      ])
    }
    if (name === 'taskIds' && may('newIds', name)) return [choose(name, ['71', '72', '73'])]
    const isPacked = name === 'attrValue' && may('jsonText', name)
    const content = isPacked ? parsed(value) : value
    if (typeof content !== 'object' || content === null) return scalar(name, value)
    const converted = Array.isArray(content) ? list(name, content) : record(content)
    return isPacked && choose('JSON text', [true, false]) ? JSON.stringify(converted) : converted
  }

  function list(name: string, entries: unknown[]): unknown[] {
    const last = asRecord(entries.at(-1))
    // The list of all services comes as an attribute's value. Only its entries have `cmds`.
    const stranger = strangers['cmds' in last ? ALL_SERVICES : name]
    // Phones recognise a report of the house service by its first item, so it has no other.
    const hasMore = may('unknownEntries', name) && stranger && last.svcId !== SvcType.svcGateway
    const more = hasMore && choose(`${name} of unknown kinds`, [true, false])
    return [...entries, ...(more ? [{ ...last, ...stranger }] : [])].map((entry) => {
      if (typeof entry !== 'object' || entry === null) return scalar(name, entry)
      return Array.isArray(entry) ? list(name, entry) : record(entry, may('unknownFields', name))
    })
  }

  function record(fields: object, hasMore = false) {
    const entries = Object.entries({ ...fields, ...(hasMore && { [UNKNOWN_FIELD]: 'v2' }) })
      .map(([name, value]) => [name, field(name, value)] as const)
      .filter(([, value]) => value !== undefined)
    if (may('fieldOrder', '') && choose('field order', [true, false])) entries.reverse()
    return Object.fromEntries(entries)
  }

  return field('', data)
}

/** Converts the result of an operation of the gateway `devId`. */
export function replyInOtherFormat(
  operation: string,
  devId: string,
  result: unknown,
  choose: Choose,
): unknown {
  if (result === 0 && anyCode[operation]) return choose('code', anyCode[operation])
  if (!(operation in freedoms)) return result
  const traffic = operation as Traffic
  const may = (freedom: Freedom) => (freedoms[traffic] as Freedom[]).includes(freedom)
  const { info, ...reply } = asRecord(result)
  if (!Array.isArray(info)) return inOtherFormat(traffic, result, choose)

  const items = info.map(asRecord).filter((item) => {
    const isLeftOut = item.status === 0 && isEmpty(item.attrValue ?? null)
    return !(isLeftOut && may('emptyItems') && choose('empty items', [true, false]))
  })
  if (may('itemOrder') && choose('item order', [true, false])) items.reverse()
  const said = items.map(({ status: given, ...item }) => {
    const isUnread = Number(given) >= 0 && anyStatus.has(`${item.svcId}/${item.cmdId}`)
    const status = isUnread ? choose('status', [0, 1]) : given
    const hasValue = status === 0 && !isEmpty(item.content ?? item.attrValue ?? null)
    const isOmitted = hasValue && may('status') && choose('no status', [true, false])
    return isOmitted ? item : { ...item, status }
  })
  const isNamed = reply.devId !== devId || choose('devId', [true, false])
  return inOtherFormat(traffic, { ...(isNamed && reply), info: said }, choose)
}
