import { asRecord } from '../values'

/*
 * Other clouds, gateways and native libraries say the same in other forms: digits as a number, nothing as
 * null, a list as its JSON text. What goes without saying is left out.
 */

/** The header by which the phones of tests, which look at what is sent, ask to be spared. */
export const PLAIN = 'x-plain'

/** A text that a number gives back as it was. */
const isNumber = (text: string) => /^(0|-?[1-9]\d{0,14})$/.test(text)

/** Lists and records among the values of devices. */
const packed = (value: unknown) =>
  typeof value === 'object' && value !== null ? JSON.stringify(value) : value

/** Where nothing and an empty text are two things. */
const literal = ['wifiConfigMode']

/** The same in its other form, all the way down. */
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

/** An answer of a gateway: without its own name, and without a word that all went well where it brings a value. */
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
