import { useLayoutEffect, useRef, type Ref } from 'react'
import { type Text } from 'react-native'

import { turnedWidth } from './overlays/layer'
import { Type } from './sizes'

const SMALLEST = Type.tiny.fontSize

interface Fitted {
  text: HTMLElement
  /** The size that the text's own style gives, and the one that it was made. */
  given: string
  made: string
}

function isCut({ text }: Fitted) {
  const words = document.createRange()
  words.selectNodeContents(text)
  const needed = words.getBoundingClientRect()
  const there = text.getBoundingClientRect()
  const [line, lines] = turnedWidth()
    ? (['height', 'width'] as const)
    : (['width', 'height'] as const)
  return needed[line] > there[line] + 0.01 || needed[lines] > there[lines] + 2
}

const drawn = new Set<Fitted>()

/** Writes to all texts before it reads any, so that the page is laid out once a step for all of them. */
function fitDrawn() {
  const texts = [...drawn]
  drawn.clear()
  for (const fitted of texts) {
    const { style } = fitted.text
    if (style.fontSize !== fitted.made) fitted.given = style.fontSize
    style.fontSize = fitted.given
  }
  const sizes = new Map(
    texts.map((fitted) => [fitted, parseFloat(getComputedStyle(fitted.text).fontSize)]),
  )
  for (let cut = texts; cut.length;) {
    cut = cut.filter((fitted) => sizes.get(fitted)! > SMALLEST && isCut(fitted))
    for (const fitted of cut) {
      const size = Math.max(sizes.get(fitted)! - 1, SMALLEST)
      sizes.set(fitted, size)
      fitted.text.style.fontSize = `${size}px`
    }
  }
  for (const fitted of texts) fitted.made = fitted.text.style.fontSize
}

/** `useShrinking` knows where to stop. */
export const minFontSizeProps = (_size: number): object => ({})

/** Makes a text as much smaller as it needs to be whole, as long as it can be read. */
export function useShrinkToFit(): Ref<Text> {
  const ref = useRef<Text>(null)
  const fitted = useRef<Fitted>(null)

  useLayoutEffect(() => {
    const text = ref.current as unknown as HTMLElement
    if (fitted.current?.text !== text) fitted.current = { text, given: '', made: '' }
    // Right before the browser paints, when the page is laid out anyway.
    if (!drawn.size) requestAnimationFrame(fitDrawn)
    drawn.add(fitted.current)
  })

  return ref
}
