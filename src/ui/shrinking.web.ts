import { useLayoutEffect, useRef, type Ref } from 'react'
import { type Text } from 'react-native'

const SMALLEST = 0.5

/** Makes a text as much smaller as it needs to be whole, down to half its size. */
export function useShrinking(): Ref<Text> {
  const ref = useRef<Text>(null)
  /** The size that the text's own style gives, and the one that it was made. */
  const sizes = useRef({ given: '', made: '' })

  useLayoutEffect(() => {
    const text = ref.current as unknown as HTMLElement
    const words = document.createRange()
    words.selectNodeContents(text)
    const isCut = () => {
      const [needed, given] = [words, text].map((part) => part.getBoundingClientRect())
      return needed!.width > given!.width + 0.1 || needed!.height > given!.height + 2
    }
    if (text.style.fontSize !== sizes.current.made) sizes.current.given = text.style.fontSize
    text.style.fontSize = sizes.current.given
    const full = parseFloat(getComputedStyle(text).fontSize)
    for (let size = full - 1; isCut() && size >= full * SMALLEST; size--) {
      text.style.fontSize = `${size}px`
    }
    sizes.current.made = text.style.fontSize
  })

  return ref
}
