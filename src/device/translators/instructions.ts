/** Serial data as it is typed: digits of bytes, or letters and figures. */
export type Format = 'hex' | 'text'

const maxLength: Record<Format, number> = { hex: 80, text: 50 }
const invalidCharacters: Record<Format, RegExp> = { hex: /[^0-9A-F]/g, text: /[^0-9A-Za-z]/g }

/** Bytes stand apart on the screen: "A1 B2 C". */
export const shownData = (format: Format, data: string) =>
  format === 'hex' ? data.replace(/../g, '$& ') : data

/**
 * What a field holds after its text has changed. Who deletes only the blank behind a byte means the digit
 * before it; what is too long is not taken.
 */
export function typedData(format: Format, text: string, held: string): string {
  const compact = text.replace(/\s/g, '')
  if (compact.length > maxLength[format]) return held
  const data = (format === 'hex' ? compact.toUpperCase() : compact).replace(
    invalidCharacters[format],
    '',
  )
  const shown = shownData(format, held)
  if (data !== held || text.length !== shown.length - 1) return data
  const blank = [...shown].findIndex((sign, place) => sign !== text[place])
  const digits = shown.slice(0, blank).replace(/\s/g, '').length
  return data.slice(0, digits - 1) + data.slice(digits)
}

/** Where the next sign goes, after `text` was typed up to `caret` and is shown in its own way. */
export function caretAfter(format: Format, text: string, caret: number, data: string): number {
  const behind = text.slice(caret).replace(/\s/g, '').length
  return shownData(format, data.slice(0, data.length - behind)).length
}
