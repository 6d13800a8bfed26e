import { asRecord } from '../values'

/*
 * Alternative wire format: other clouds, gateways and native libraries send the same data in
 * another form. Numbers replace numeric text, null replaces empty values, and JSON text replaces
 * lists. Default values are omitted.
 */

/**
 * Request header that turns the alternative format off. Test clients set it to read the data in the
 * standard format.
 */
export const PLAIN = 'x-plain'

/** Whether the text can be converted to a number and back without a change. */
const isNumber = (text: string) => /^(0|-?[1-9]\d{0,14})$/.test(text)

/** Lists and records among attribute values become JSON text. */
const packed = (value: unknown) =>
  typeof value === 'object' && value !== null ? JSON.stringify(value) : value

/** Fields that aren't converted, as null and an empty text have different meanings in them. */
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

/**
 * Converts a gateway's reply. Omits the device id if it is the requested one, and the status of
 * successful items that have a value.
 */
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
