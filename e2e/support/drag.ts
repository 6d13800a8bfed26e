import { type Locator, type Page } from 'playwright-core'

import { boxAtRest } from './app'

/**
 * Drags from one element to another, as a mouse does: at once. The fewer `steps`, the faster the
 * mouse moves.
 */
export async function drag(page: Page, from: Locator, to: Locator, steps = 8) {
  const [start, end] = [await boxAtRest(from), (await to.boundingBox())!]
  await page.mouse.move(start.x + 5, start.y + 5)
  await page.mouse.down()
  await page.mouse.move(end.x + 5, end.y + 5, { steps })
  await page.waitForTimeout(100)
  await page.mouse.up()
}
