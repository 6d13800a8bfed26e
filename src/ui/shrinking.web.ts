import { useLayoutEffect, useRef, type Ref } from 'react'
import { type Text } from 'react-native'

import { turnedWidth } from './overlays/layer'
import { Type } from './sizes'

const SMALLEST = Type.tiny.fontSize

interface Fitted {
  text: HTMLElement
  /** Font size from the text's own style, and the one that was last set here. */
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

/**
 * Avoids layout thrashing: writes to all texts before it reads any, so that the browser computes
 * one layout per step for all of them.
 */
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

/** Nothing to set in browsers, where the hook below has its own minimum. */
export const minFontSizeProps = (_size: number): object => ({})

/** Shrinks a text until it isn't cut off any more, but not below a readable size. */
export function useShrinkToFit(): Ref<Text> {
  const ref = useRef<Text>(null)
  const fitted = useRef<Fitted>(null)

  useLayoutEffect(() => {
    const text = ref.current as unknown as HTMLElement
    if (fitted.current?.text !== text) fitted.current = { text, given: '', made: '' }
    // Runs right before the browser paints, when it computes the layout anyway.
    if (!drawn.size) requestAnimationFrame(fitDrawn)
    drawn.add(fitted.current)
  })

  return ref
}
