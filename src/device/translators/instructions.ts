/** Format of serial data: hexadecimal bytes, or letters and digits. */
export type Format = 'hex' | 'text'

const maxLength: Record<Format, number> = { hex: 80, text: 50 }
const invalidCharacters: Record<Format, RegExp> = { hex: /[^0-9A-F]/g, text: /[^0-9A-Za-z]/g }

/** Shows bytes with a space between them: "A1 B2 C". */
export const shownData = (format: Format, data: string) =>
  format === 'hex' ? data.replace(/../g, '$& ') : data

/**
 * Value of the field after an edit. Deleting the space after a byte deletes the digit before it,
 * unless the edit is known to be an insertion; text over the maximum length is rejected.
 */
export function typedData(
  format: Format,
  text: string,
  before: string,
  isInsertion = false,
): string {
  const compact = text.replace(/\s/g, '')
  if (compact.length > maxLength[format]) return before
  const data = (format === 'hex' ? compact.toUpperCase() : compact).replace(
    invalidCharacters[format],
    '',
  )
  const shown = shownData(format, before)
  if (isInsertion || data !== before || text.length !== shown.length - 1) return data
  const space = [...shown].findIndex((character, index) => character !== text[index])
  const digits = shown.slice(0, space).replace(/\s/g, '').length
  return data.slice(0, digits - 1) + data.slice(digits)
}

/** Caret position in the reformatted text that corresponds to `caret` in the typed `text`. */
export function caretAfter(format: Format, text: string, caret: number, data: string): number {
  const behind = text.slice(caret).replace(/\s/g, '').length
  return shownData(format, data.slice(0, data.length - behind)).length
}
