/** Renders the README's screenshots from the demo home: `npm run screenshots`. */
import { mkdirSync } from 'node:fs'
import { join } from 'node:path'
import { type Page } from 'playwright-core'
import sharp from 'sharp'

import { signIn } from './support/app'
import { launch } from './support/chromium'
import { address, inspect, startHome, stopHome } from './support/home'
import { installBrowser, prepare } from '../tools/lib/prepare.mjs'

const folder = join(__dirname, '../docs/screenshots')

/** Delay in ms, in which animations end and camera pictures load. */
const SETTLE_DELAY = 3000

/**
 * Weather of a fine day, at any time of the year. The sun never sets, so no screen has its night
 * colours.
 */
const fineDay = {
  ...{ temp: 294, humidity: 48, icon: '02d', aqiLevel: '1' },
  ...{ sunrise: 1, sunset: 2 ** 32 },
}

const openTab = (page: Page, name: string) =>
  page.getByRole('tab', { name, exact: true }).first().click()

async function openDevice(page: Page, name: string) {
  await openTab(page, 'Device')
  await page.getByRole('button', { name: 'Search device' }).click()
  await page.getByRole('textbox').last().fill(name)
  await page.getByRole('button', { name, exact: true }).last().click()
}

/** Name of a screenshot → steps from the home screen to the screen that it shows. */
const screens: Record<string, (page: Page) => Promise<void>> = {
  home: (page) => page.getByText('Living room').first().waitFor(),
  async light(page) {
    await openDevice(page, 'Bedside lamps')
    await page.getByRole('switch', { name: 'Power' }).click()
    const brightness = page.getByRole('slider', { name: 'Brightness' })
    await brightness.press('End')
    await brightness.blur()
  },
  async camera(page) {
    await openDevice(page, 'Driveway camera')
    // At night, the picture has colours only while the spotlight is on.
    await page.getByText('Spotlight').click()
  },
  async routine(page) {
    await openTab(page, 'Auto')
    await openTab(page, 'Routine')
    await page.getByRole('button', { name: /^Light in the hallway/ }).click()
  },
}

async function takeScreenshots() {
  const browser = await launch()
  try {
    const page = await browser.newPage({
      locale: 'en-US',
      viewport: { width: 390, height: 844 },
      deviceScaleFactor: 2,
    })
    await page.addInitScript(() => {
      localStorage.setItem('first_install_showIntruduce', 'false')
      localStorage.setItem('first_use_agree_disclaimer', 'true')
    })
    await inspect('POST', 'fault', {
      path: '/iot/v7/weather/daily/city_id',
      outcome: 'answer',
      data: { weather: [fineDay] },
      times: 1000,
    })
    await page.goto(address())
    await signIn(page, { account: 'anna@example.com', password: 'Linden2025' })
    for (const [name, open] of Object.entries(screens)) {
      await open(page)
      await page.waitForTimeout(SETTLE_DELAY)
      const picture = sharp(await page.screenshot())
      await picture.webp({ quality: 80 }).toFile(join(folder, `${name}.webp`))
      await page.reload()
      await page.getByTestId('HomeView').waitFor()
    }
  } finally {
    await browser.close()
  }
}

async function main() {
  await installBrowser()
  await prepare()
  mkdirSync(folder, { recursive: true })
  await startHome()
  await takeScreenshots().finally(stopHome)
}

main().catch((error: unknown) => {
  console.error(error)
  process.exitCode = 1
})
