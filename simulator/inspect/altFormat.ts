import { asRecord } from '../values'

/*
 * Alternative wire format, as other clouds, gateways and native libraries send the same data:
 * numbers for digits, null for empty, JSON text for lists. Default values are omitted.
 */

/** Header by which test clients, which inspect the data, ask for the usual format. */
export const PLAIN = 'x-plain'

/** Text that survives the conversion to a number and back. */
const isNumber = (text: string) => /^(0|-?[1-9]\d{0,14})$/.test(text)

/** Lists and records among attribute values become JSON text. */
const packed = (value: unknown) =>
  typeof value === 'object' && value !== null ? JSON.stringify(value) : value

/** Fields in which null and an empty text differ. */
const literal = ['wifiConfigMode']

/** Converts a value to the alternative format, recursively. */
export function altFormat(value: unknown): unknown {
  if (typeof value === 'string') return isNumber(value) ? Number(value) : value || null
  if (typeof value !== 'object' || value === null) return value
  if (Array.isArray(value)) return value.length ? value.map(altFormat) : null
  const fields = Object.entries(value).map(([name, inner]) => {
    const said = literal.includes(name) ? inner : altFormat(inner)
    return [name, name === 'attrValue' ? packed(said) : said]
  })
  return Object.fromEntries(fields)
}

/** Converts a gateway's reply: without its own id, and without a success status if it has a value. */
export function altFormatAnswer(result: unknown, devId: string): unknown {
  const { info, ...reply } = asRecord(result)
  if (!Array.isArray(info)) return altFormat(result)
  const items = info.map((item) => {
    const { status, ...said } = asRecord(item)
    const isPlain = status === 0 && (said.content ?? said.attrValue) !== undefined
    return { ...asRecord(altFormat(said)), ...(!isPlain && { status: String(status) }) }
  })
  return { ...(reply.devId !== devId && { devId: altFormat(reply.devId) }), info: items }
}
