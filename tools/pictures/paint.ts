/**
 * Gradients, which can be written directly where they are used: `fill="${down('#fff', '#eee')}"`.
 * The reference contains the colours, and `definitions` generates the gradients for all references
 * in a finished drawing.
 */
const hex = (colour: string) => colour.replace('#', '')

/**
 * `down('#3BD394', '#1FB273')` gives `url(#down-3BD394-1FB273)`. Colours must be hex digits, as
 * `stop` puts the "#" back in front of them.
 */
export const down = (from: string, to: string) => `url(#down-${hex(from)}-${hex(to)})`
export const across = (from: string, to: string) => `url(#across-${hex(from)}-${hex(to)})`
export const slant = (from: string, to: string) => `url(#slant-${hex(from)}-${hex(to)})`
/** Radial gradient, from the centre outwards. */
export const glow = (from: string, to: string) => `url(#glow-${hex(from)}-${hex(to)})`
/**
 * Returns a whole attribute, not a paint. The decimal point becomes an underscore, so that the
 * pattern in `definitions` matches the id.
 */
export const blur = (amount: number) => `filter="url(#blur-${String(amount).replace('.', '_')})"`

const linear = { down: 'x2="0" y2="1"', across: 'x2="1" y2="0"', slant: 'x2="1" y2="1"' }

const stop = (colour: string, offset: number) => {
  // Eight digits include an alpha value: 00000066 gives 102 / 255 = 0.4.
  const opacity = colour.length === 8 ? parseInt(colour.slice(6), 16) / 255 : 1
  return `<stop offset="${offset}" stop-color="#${colour.slice(0, 6)}" stop-opacity="${opacity}"/>`
}

function define(reference: string): string {
  const [kind = '', ...values] = reference.split('-')
  const [from = '', to = ''] = values
  const stops = stop(from, 0) + stop(to, 1)
  if (kind === 'glow') return `<radialGradient id="${reference}">${stops}</radialGradient>`
  if (kind === 'blur') {
    // The enlarged area gives the blur room to spread without being cut off at the edge of the
    // shape.
    const area = 'x="-60%" y="-60%" width="220%" height="220%"'
    return `<filter id="${reference}" ${area}><feGaussianBlur stdDeviation="${from.replace('_', '.')}"/></filter>`
  }
  const direction = linear[kind as keyof typeof linear]
  if (!direction) throw new Error(`Unknown paint ${reference}`)
  return `<linearGradient id="${reference}" x1="0" y1="0" ${direction}>${stops}</linearGradient>`
}

export function definitions(body: string): string {
  // The set keeps one definition per id, however often it is used. Ids without a hyphen are
  // ignored, but a hyphenated id of an unknown kind makes `define` throw.
  const references = new Set(
    [...body.matchAll(/url\(#(\w+-[\w-]+)\)/g)].map((match) => match[1] ?? ''),
  )
  return `<defs>${[...references].map(define).join('')}</defs>`
}
