import { useEffect } from 'react'

/** Distance (px) up to which a touch is a tap, not a scroll. */
const SLOP = 8
/** After the finger is lifted, the scroll speed is multiplied by this factor in each frame. */
const FRICTION = 0.94

type Axis = 'x' | 'y'

function scrollerAt(target: EventTarget | null, axis: Axis) {
  for (let one = target as HTMLElement | null; one; one = one.parentElement) {
    const { overflowX, overflowY } = getComputedStyle(one)
    const isLonger =
      axis === 'x' ? one.scrollWidth > one.clientWidth : one.scrollHeight > one.clientHeight
    if (isLonger && ['auto', 'scroll'].includes(axis === 'x' ? overflowX : overflowY)) return one
  }
  return undefined
}

/**
 * Touch scrolling for rotated overlays: browsers don't scroll content by touch if it is rotated by
 * 90°.
 */
export function useTurnedScroll(isTurned: boolean) {
  useEffect(() => {
    if (!isTurned) return
    let last: Touch | undefined
    let axis: Axis | undefined
    let scroller: HTMLElement | undefined
    let speed = 0
    let frame = 0

    function end() {
      // Snap points are off while the finger scrolls. Turn them on again, so that the browser snaps
      // to the nearest item.
      if (scroller) scroller.style.scrollSnapType = ''
      scroller = axis = undefined
    }
    function start({ touches }: TouchEvent) {
      cancelAnimationFrame(frame)
      end()
      last = touches.length === 1 ? touches[0] : undefined
    }
    const scroll = (by: number) =>
      axis === 'x' ? scroller?.scrollBy(by, 0) : scroller?.scrollBy(0, by)

    function move(event: TouchEvent) {
      const touch = event.touches[0]
      // `preventDefault` was called because a sortable entry is being dragged: don't scroll then.
      if (!last || !touch || event.defaultPrevented) return
      // The view is rotated by 90°: down in the window is right in the view, and right in the
      // window is up in the view.
      const x = last.clientY - touch.clientY
      const y = touch.clientX - last.clientX
      if (!axis) {
        if (Math.hypot(x, y) < SLOP) return
        axis = Math.abs(x) > Math.abs(y) ? 'x' : 'y'
        scroller = scrollerAt(event.target, axis)
        if (scroller) scroller.style.scrollSnapType = 'none'
      }
      if (event.cancelable) event.preventDefault()
      last = touch
      speed = axis === 'x' ? x : y
      scroll(speed)
    }
    function glide() {
      speed *= FRICTION
      if (Math.abs(speed) < 0.5) return end()
      scroll(speed)
      frame = requestAnimationFrame(glide)
    }
    function release() {
      last = undefined
      if (scroller) frame = requestAnimationFrame(glide)
    }

    window.addEventListener('touchstart', start)
    window.addEventListener('touchmove', move, { passive: false })
    window.addEventListener('touchend', release)
    return () => {
      cancelAnimationFrame(frame)
      window.removeEventListener('touchstart', start)
      window.removeEventListener('touchmove', move)
      window.removeEventListener('touchend', release)
    }
  }, [isTurned])
}
