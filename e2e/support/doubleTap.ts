import { type Locator } from 'playwright-core'

/**
 * Taps twice, the second time as soon as the first has shown an effect. Both run inside the page:
 * from outside, a busy machine would leave too much time between them.
 */
export async function doubleTap(control: Locator) {
  await control.hover()
  await control.evaluate((element: HTMLElement) => {
    element.click()
    return new Promise(requestAnimationFrame).then(() => element.click())
  })
}

/** Presses the control, and names what else a second tap at the same place, up to 0.6 s later, would press. */
export async function pressedBySecondTap(control: Locator) {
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
