import { useEffect } from 'react'
import { Platform } from 'react-native'

/** Time without wheel events (ms) after which the next one may scroll something else. */
const WHEEL_PAUSE = 300
/** Distance (px) that the mouse may move between press and release of a click on a draggable view. */
const CLICK_SLOP = 8

const canScroll = (overflow: string) => overflow === 'auto' || overflow === 'scroll'

/**
 * The row that a vertical mouse wheel scrolls horizontally: the nearest scroll view, if it scrolls
 * only horizontally. A pager only counts on a page that doesn't scroll.
 */
function findRow(target: EventTarget | null) {
  let pager: HTMLElement | undefined
  for (let one = target as HTMLElement | null; one; one = one.parentElement) {
    const { overflowX, overflowY, scrollSnapType } = getComputedStyle(one)
    if (canScroll(overflowY) && one.scrollHeight > one.clientHeight) return undefined
    if (!canScroll(overflowX) || one.scrollWidth <= one.clientWidth) continue
    if (scrollSnapType === 'none') return pager ?? one
    pager ??= one
  }
  return pager
}

/** Lets a mouse wheel scroll horizontal rows, as most wheels report only vertical movement. */
function watchWheel() {
  let row: HTMLElement | undefined
  let lastAt = -Infinity

  const scroll = (event: WheelEvent) => {
    const { deltaX, deltaY, shiftKey, ctrlKey, timeStamp } = event
    // Keeps the row until the wheel rests: while the page scrolls, other rows come under the pointer.
    const isNewTurn = timeStamp - lastAt > WHEEL_PAUSE
    lastAt = timeStamp
    if (isNewTurn) row = findRow(event.target)
    const isForBrowser = !!deltaX || shiftKey || ctrlKey
    if (!row || isForBrowser) return

    const { direction, scrollSnapType } = getComputedStyle(row)
    const scrolled = Math.abs(row.scrollLeft)
    const remaining = deltaY > 0 ? row.scrollWidth - row.clientWidth - scrolled : scrolled
    const isPager = scrollSnapType !== 'none'
    // At the end of a row, the wheel scrolls the page. Browser zoom may leave a rest of 1 px.
    if (remaining < 2 && !isPager) return
    event.preventDefault()
    const forward = direction === 'rtl' ? -1 : 1
    if (!isPager) row.scrollBy({ left: deltaY * forward, behavior: 'instant' })
    // One page each time the wheel is turned: a trackpad would scroll through all of them.
    else if (isNewTurn)
      row.scrollBy({ left: Math.sign(deltaY) * row.clientWidth * forward, behavior: 'smooth' })
  }
  const options = { passive: false }
  window.addEventListener('wheel', scroll, options)
  return () => window.removeEventListener('wheel', scroll)
}

/**
 * Drops the click after a drag. Views with gestures capture the pointer, and browsers then click
 * the view in which the drag began. Other buttons keep a click during which the mouse slides.
 */
function watchDrags() {
  let start = { x: 0, y: 0 }
  let isCaptured = false
  let isMoved = false

  const press = ({ clientX, clientY }: PointerEvent) => {
    start = { x: clientX, y: clientY }
    isCaptured = isMoved = false
  }
  const capture = ({ pointerType }: PointerEvent) => {
    isCaptured = pointerType === 'mouse'
  }
  const move = ({ buttons, clientX, clientY }: PointerEvent) => {
    if (buttons && Math.hypot(clientX - start.x, clientY - start.y) > CLICK_SLOP) isMoved = true
  }
  const click = (event: MouseEvent) => {
    const isByKeyboard = event.detail === 0
    if (!isCaptured || !isMoved || isByKeyboard) return
    event.preventDefault()
    event.stopPropagation()
  }
  const capturing = { capture: true }
  window.addEventListener('pointerdown', press, capturing)
  window.addEventListener('gotpointercapture', capture, capturing)
  window.addEventListener('pointermove', move, capturing)
  window.addEventListener('click', click, capturing)
  return () => {
    window.removeEventListener('pointerdown', press, capturing)
    window.removeEventListener('gotpointercapture', capture, capturing)
    window.removeEventListener('pointermove', move, capturing)
    window.removeEventListener('click', click, capturing)
  }
}

/** Mouse input that browsers handle differently from what the app's views expect. */
export function useBrowserMouse() {
  useEffect(() => {
    if (Platform.OS !== 'web') return
    const stopWheel = watchWheel()
    const stopDrags = watchDrags()
    return () => {
      stopWheel()
      stopDrags()
    }
  }, [])
}
