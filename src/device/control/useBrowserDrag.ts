import { useEffect, type RefObject } from 'react'
import { Platform, type View } from 'react-native'

/** Distance (px) from which a press counts as a drag. */
const DRAG_DISTANCE = 8

interface Point {
  clientX: number
  clientY: number
}

/** Finds the vertically scrollable element around the touched element; undefined if there is none. */
function scrollerAt(target: EventTarget | null, end: HTMLElement) {
  for (let at = target as HTMLElement | null; at && at !== end; at = at.parentElement) {
    const isScrolling = /auto|scroll/.test(getComputedStyle(at).overflowY)
    if (isScrolling && at.scrollHeight > at.clientHeight + 1) return at
  }
  return undefined
}

/**
 * Web only: makes a drag move either the sheet or its content, as on phones. Releasing a drag over
 * a button doesn't click the button, and dragging down on a page that is scrolled to its top
 * doesn't scroll the page.
 */
export function useBrowserDrag(ref: RefObject<View | null>) {
  useEffect(() => {
    if (Platform.OS !== 'web' || !ref.current) return
    const sheet = ref.current as unknown as HTMLElement
    let start: Point = { clientX: 0, clientY: 0 }
    let isSheetDrag: boolean | undefined

    const down = (event: PointerEvent) => {
      start = event
      isSheetDrag = undefined
    }
    const touchMove = (event: TouchEvent) => {
      const finger = event.touches[0]
      if (!finger || event.touches.length > 1) return
      if (isSheetDrag === undefined) {
        const right = finger.clientX - start.clientX
        const down = finger.clientY - start.clientY
        const page = scrollerAt(event.target, sheet)
        isSheetDrag =
          Math.abs(down) > Math.abs(right) && (!page || (down > 0 && page.scrollTop <= 0))
      }
      if (isSheetDrag && event.cancelable) event.preventDefault()
    }
    const click = (event: MouseEvent) => {
      // Clicks by keyboard have `detail` 0. They have no coordinates, so there is no drag distance
      // to check.
      const isKey = !event.detail
      const moved = Math.hypot(event.clientX - start.clientX, event.clientY - start.clientY)
      if (isKey || moved <= DRAG_DISTANCE) return
      event.preventDefault()
      event.stopPropagation()
    }

    const capture = { capture: true }
    sheet.addEventListener('pointerdown', down, capture)
    sheet.addEventListener('touchmove', touchMove, { passive: false })
    sheet.addEventListener('click', click, capture)
    return () => {
      sheet.removeEventListener('pointerdown', down, capture)
      sheet.removeEventListener('touchmove', touchMove)
      sheet.removeEventListener('click', click, capture)
    }
  }, [ref])
}
