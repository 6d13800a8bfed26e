/** Log of all requests, commands and events, in order and without secrets. */

export interface Entry {
  number: number
  at: number
  kind: 'request' | 'command' | 'event'
  /** Path of the request, or name of the operation or event. */
  name: string
  /** Sender of a request; recipient of an event. */
  uid?: string
  gwId?: string
  values: unknown
  answer?: unknown
}

const kept = 20_000
const secret = /pass|pwd|token|secret|authcode|seed|sign$/i

function blanked(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(blanked)
  if (typeof value !== 'object' || value === null) return value
  return Object.fromEntries(
    Object.entries(value).map(([key, inner]) => [
      key,
      secret.test(key) && typeof inner === 'string' && inner ? '***' : blanked(inner),
    ]),
  )
}

export class Journal {
  private entries: Entry[] = []
  private count = 0

  add(entry: Omit<Entry, 'number' | 'at'>) {
    this.entries.push({ ...entry, number: ++this.count, at: Date.now() })
    if (this.entries.length > 2 * kept) this.entries = this.entries.slice(-kept)
  }

  list(wanted: (entry: Entry) => boolean): Entry[] {
    return this.entries.filter(wanted).map((entry) => ({
      ...entry,
      values: blanked(entry.values),
      answer: blanked(entry.answer),
    }))
  }
}
