import { createRequire } from 'node:module'
import { drawn } from './drawn'

interface IconSet {
  icons: Record<string, { body: string }>
  width?: number
}

const load = createRequire(__filename)
const phosphor = load('@iconify-json/ph/icons.json') as IconSet
const weather = load('@iconify-json/meteocons/icons.json') as IconSet

export type Weight = 'regular' | 'bold' | 'fill'

export interface SymbolPaint {
  line: string
  /** Soft second colour, which fills the outline. */
  tone?: string
  weight?: Weight
}

const bodyOf = (set: IconSet, name: string) => {
  const found = set.icons[name]
  if (!found) throw new Error(`No symbol ${name}`)
  return found.body
}

const tonePath = /<path [^>]*opacity="\.2"[^>]*\/>/g

function outlined(name: string, { line, tone, weight = 'regular' }: SymbolPaint): string {
  const outline = bodyOf(phosphor, weight === 'regular' ? name : `${name}-${weight}`)
  const inside = tone ? (bodyOf(phosphor, `${name}-duotone`).match(tonePath)?.join('') ?? '') : ''
  return `<g color="${tone}" fill="${tone}">${inside.replaceAll('opacity=".2"', '')}</g><g color="${line}">${outline}</g>`
}

const strokes = { regular: 16, bold: 24, fill: 24 }

function ownSymbol(name: string, { line, tone, weight = 'regular' }: SymbolPaint): string {
  const symbol = drawn[name]
  if (!symbol) throw new Error(`No symbol own:${name}`)
  const inside = tone && symbol.tone ? `<path d="${symbol.tone}" fill="${tone}"/>` : ''
  const dots = symbol.solid ? `<path d="${symbol.solid}" fill="${line}"/>` : ''
  return `${inside}<path d="${symbol.line}" fill="none" stroke="${line}" stroke-width="${strokes[weight]}" stroke-linecap="round" stroke-linejoin="round"/>${dots}`
}

/**
 * Draws a symbol in a square whose top left corner is at x, y. Names without a prefix are from the
 * main icon set; the prefixes `own:` and `weather:` select the other sets.
 */
export function symbol(name: string, x: number, y: number, size: number, paint: SymbolPaint) {
  const [set, plain] = name.includes(':') ? (name.split(':') as [string, string]) : ['', name]
  const [grid, body] =
    set === 'own'
      ? [256, ownSymbol(plain, paint)]
      : set === 'weather'
        ? [512, bodyOf(weather, plain)]
        : [256, outlined(plain, paint)]
  return `<g transform="translate(${x} ${y}) scale(${size / grid})">${body}</g>`
}

/** Like `symbol`, but placed by its centre. */
export const centred = (name: string, x: number, y: number, size: number, paint: SymbolPaint) =>
  symbol(name, x - size / 2, y - size / 2, size, paint)
