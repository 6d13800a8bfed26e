import { type Locator } from 'playwright-core'

import { boxAtRest } from './app'

/**
 * Taps twice, with one rendered frame in between. Both taps are triggered inside the page: sent by
 * the test process, they could be too far apart on a busy machine.
 */
export async function doubleTap(control: Locator) {
  await control.hover()
  await control.evaluate((element: HTMLElement) => {
    element.click()
    return new Promise(requestAnimationFrame).then(() => element.click())
  })
}

/**
 * Presses the control once it has stopped moving. Returns the names of all other controls that a
 * second tap at the same position would press within 0.6 s.
 */
export async function pressedBySecondTap(control: Locator) {
  await boxAtRest(control)
  const watch = await control.evaluateHandle((element: HTMLElement) => ({
    names: new Promise<string[]>((resolve) => {
      const names = new Set<string>()
      const listen = ({ clientX, clientY, timeStamp }: PointerEvent) => {
        const look = () => {
          if (performance.now() - timeStamp > 600) return resolve([...names])
          const found = document
            .elementFromPoint(clientX, clientY)
            ?.closest('button, a, input, [role=button], [role=menuitem], [role=switch]')
          if (found && found !== element) names.add(found.ariaLabel ?? found.textContent)
          setTimeout(look)
        }
        look()
      }
      element.addEventListener('pointerdown', listen, { once: true })
    }),
  }))
  await control.click()
  return watch.evaluate(({ names }) => names)
}
