import { useLayoutEffect, useRef, type Ref } from 'react'
import { type Text } from 'react-native'

import { turnedWidth } from './overlays/layer'
import { Type } from './sizes'

const SMALLEST = Type.tiny.fontSize

interface Fitted {
  text: HTMLElement
  /**
   * `ownSize` is the font size from the text's own style, `fittedSize` the one that was last set
   * here.
   */
  ownSize: string
  fittedSize: string
}

function isCut({ text }: Fitted) {
  const content = document.createRange()
  content.selectNodeContents(text)
  const needed = content.getBoundingClientRect()
  const available = text.getBoundingClientRect()
  const [line, lines] = turnedWidth()
    ? (['height', 'width'] as const)
    : (['width', 'height'] as const)
  return needed[line] > available[line] + 0.01 || needed[lines] > available[lines] + 2
}

const drawn = new Set<Fitted>()

/**
 * Shrinks all texts that were rendered since the last frame. To avoid layout thrashing, it writes
 * to all of them before it reads any, so that the browser computes only one layout per step.
 */
function fitDrawn() {
  const texts = [...drawn]
  drawn.clear()
  for (const fitted of texts) {
    const { style } = fitted.text
    if (style.fontSize !== fitted.fittedSize) fitted.ownSize = style.fontSize
    style.fontSize = fitted.ownSize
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
  for (const fitted of texts) fitted.fittedSize = fitted.text.style.fontSize
}

/** Browsers need no props for the minimum font size: `useShrinkToFit` has its own minimum. */
export const minFontSizeProps = (_size: number): object => ({})

/** Shrinks a text until it isn't cut off any more, but not below a readable size. */
export function useShrinkToFit(): Ref<Text> {
  const ref = useRef<Text>(null)
  const fitted = useRef<Fitted>(null)

  useLayoutEffect(() => {
    const text = ref.current as unknown as HTMLElement
    if (fitted.current?.text !== text) fitted.current = { text, ownSize: '', fittedSize: '' }
    // Runs right before the browser paints, when it computes the layout anyway.
    if (!drawn.size) requestAnimationFrame(fitDrawn)
    drawn.add(fitted.current)
  })

  return ref
}
