import { type Page } from 'playwright-core'

import { createSocketGate } from './socketGate'

/**
 * A phone that can be put to sleep. While it sleeps, its clock stands still and the gateway's
 * events are held back.
 */
export function createSleep() {
  const line = createSocketGate()
  return {
    ...line,
    async lay(page: Page) {
      await page.clock.install()
      await line.lay(page)
    },
    /**
     * Lets the phone sleep for `ms` while `work` runs. On waking, all due timers fire before the
     * app receives the events of `work`.
     */
    during: (page: Page, ms: number, work: () => Promise<unknown>) =>
      line.heldDuring(async () => {
        await work()
        await page.clock.fastForward(ms)
      }),
  }
}

export const lock = (page: Page, isLocked = true) =>
  page.evaluate(
    (state) => {
      Object.defineProperty(document, 'visibilityState', { value: state, configurable: true })
      document.dispatchEvent(new Event('visibilitychange'))
    },
    isLocked ? 'hidden' : 'visible',
  )
