import { type Locator } from 'playwright-core'

/**
 * The second tap comes as soon as the first one shows. The page makes both: from outside, a busy machine
 * leaves so much time between them that they are two taps.
 */
export async function doubleTap(control: Locator) {
  await control.hover()
  await control.evaluate((element: HTMLElement) => {
    element.click()
    return new Promise(requestAnimationFrame).then(() => element.click())
  })
}
