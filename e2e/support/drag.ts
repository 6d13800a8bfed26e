import { type Locator, type Page } from 'playwright-core'

/** Drags from the middle of one element to the middle of another. */
export async function drag(page: Page, from: Locator, to: Locator) {
  // Hovering waits until the page no longer moves.
  await from.hover()
  const [start, end] = [(await from.boundingBox())!, (await to.boundingBox())!]
  await page.mouse.move(start.x + 5, start.y + 5)
  await page.mouse.down()
  await page.waitForTimeout(300)
  await page.mouse.move(end.x + 5, end.y + 5, { steps: 8 })
  await page.waitForTimeout(100)
  await page.mouse.up()
}
