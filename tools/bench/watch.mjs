/**
 * Injected into the page before the app: measures the time from the user's input until the expected
 * element is visible.
 */
export function watch() {
  const LIMIT = 20_000
  const state = { pressed: 0, active: 0 }
  /** React calls this hook after each commit. */
  window.__REACT_DEVTOOLS_GLOBAL_HOOK__ = {
    renderers: new Map(),
    supportsFiber: true,
    inject: () => 1,
    onCommitFiberRoot: () => (state.active = performance.now()),
    onCommitFiberUnmount: () => undefined,
    onPostCommitFiberRoot: () => undefined,
  }

  new PerformanceObserver((list) => {
    for (const { startTime, duration } of list.getEntries())
      state.active = Math.max(state.active, startTime + duration)
  }).observe({ type: 'longtask' })
  for (const event of ['pointerdown', 'pointerup', 'keydown', 'wheel'])
    addEventListener(event, ({ timeStamp }) => (state.pressed = timeStamp), true)

  /** Whether a matching element has a size and lies in the viewport. */
  const isSeen = (selector) =>
    [...document.querySelectorAll(selector)].some((element) => {
      const { width, height, left, top } = element.getBoundingClientRect()
      return width && height && left < innerWidth && top < innerHeight
    })

  const frame = () => new Promise((resolve) => requestAnimationFrame(resolve))
  /**
   * Sets the start of the measurement. Needed for steps without a press on the page, such as the
   * browser's back button.
   */
  window.begin = () => {
    Object.assign(state, { pressed: performance.now(), active: 0 })
    performance.mark('begin')
  }
  window.end = async (selector) => {
    while (selector && !isSeen(selector)) {
      if (performance.now() - state.pressed > LIMIT) throw new Error(`${selector} never came`)
      await frame()
    }
    const seen = performance.now() - state.pressed
    performance.measure('step', { start: state.pressed, duration: seen })
    state.active = Math.max(state.active, performance.now())
    while (performance.now() - state.active < 700) await frame()
    return seen
  }
}
