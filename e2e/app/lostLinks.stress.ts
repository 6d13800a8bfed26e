/*
 * Repeats three tasks on one home and cuts the phone's link at a random moment during each: adding
 * a socket, calling through a camera, and adding a screen to a wall panel. `interrupted` runs a
 * task together with the cut. After adding and editing, the phone's persisted state is compared
 * with the number of the round, so results build up and the rounds must run in order.
 */
import { type Page } from 'playwright-core'

import { cameraSwitches } from '../support/camera'
import {
  createHome,
  eventually,
  inspect,
  longPress,
  persistedState,
  signedIn,
  withApp,
} from '../support/app'
import { seededRandom } from '../support/seededRandom'

/**
 * Each round adds 200,000 ms to the test's time limit, so the default of 5 rounds allows 1,000 s.
 */
const ROUNDS = Number(process.env.ROUNDS ?? 5)
const chance = seededRandom(Number(process.env.SEED ?? 1))

withApp(...cameraSwitches)

const devices = [
  { svcId: '1', name: 'Lamp', room: 'Den' },
  { svcId: '45', devType: 'KX64', name: 'Camera', room: 'Den' },
  { svcId: '103', devType: 'gwq48', name: 'Panel', room: 'Den' },
]

/**
 * Takes the last match, since several pages in the DOM can hold a button of the same name. `exact`
 * has no effect on a regular expression.
 */
const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).last()

/** Runs `work`, and disconnects the phone at a random time meanwhile. `work` must still succeed. */
async function interrupted(gwId: string, work: () => Promise<unknown>) {
  const lose = async () => {
    await new Promise((resolve) => setTimeout(resolve, chance.upTo(3000)))
    await inspect('DELETE', `links?gwId=${gwId}`)
  }
  // Waits for the cut even if `work` finishes sooner, so a late cut can't spill over into the next
  // task.
  await Promise.all([lose(), work()])
}

test(
  'adding, calling and editing a panel survive a lost link',
  async () => {
    const home = await createHome({ devices })
    const phone = await signedIn(home)
    const { page } = phone
    // The screens are read from the record with `svcId` 57, though `devices` declares the panel
    // with 103.
    const panel = home.services.find(({ svcId }) => svcId === '57')!
    const records = async () => Object.values((await persistedState(phone))!.devStore.sevmap)

    async function add(round: number) {
      await page.getByTestId('tab_device').click()
      await button(page, 'Add device').click()
      await button(page, 'Search device').click()
      await page.getByPlaceholder('Search device').fill('Socket')
      await page.getByTestId('Device_Add_Search').getByText('Socket', { exact: true }).click()
      await button(page, 'It blinks').click()
      await page.getByTestId('Device_Add_Success').waitFor({ timeout: 60_000 })
      await button(page, 'Return').click()
      await page.getByTestId('tab_home').click()
      const sockets = async () =>
        (await records()).filter(({ svcName }) => svcName?.startsWith('Socket')).length
      // Exactly one socket per round: after round 3 there must be 3, so both a lost and a doubled
      // one fail.
      await eventually(sockets, round, 20_000)
    }

    async function call() {
      await longPress(button(page, /^Camera/))
      const sheet = page.getByTestId('DevCtlModal')
      const picture = sheet.locator('svg g[transform^="translate(-"]')
      await picture.waitFor({ timeout: 60_000 })
      await button(page, 'Intercom, Call').click()
      await page.waitForTimeout(chance.upTo(2000))
      await picture.waitFor({ timeout: 60_000 })
      // One Escape may not be enough to close the sheet, so it is pressed until the sheet is gone.
      while (await sheet.count()) {
        await page.keyboard.press('Escape')
        await page.waitForTimeout(500)
      }
    }

    async function edit(round: number) {
      await button(page, 'Wall panel').click()
      await button(page, 'Add new screen').click()
      await page.getByRole('radio', { name: 'Full screen' }).click()
      await button(page, 'Next').click()
      await button(page, 'Add 1').click()
      await button(page, 'Add device').click()
      await page.getByRole('button', { name: /Lamp/ }).first().click()
      const editor = page.getByTestId('VudavO_ControlEdit')
      // Saving may not succeed while the link is down, so "Yes" is pressed until the editor
      // closes. A failed click is ignored, because the editor can close between the check and the
      // click.
      while (await editor.count()) {
        await button(page, 'Yes')
          .click({ timeout: 1000 })
          .catch(() => undefined)
        await page.waitForTimeout(500)
      }
      await button(page, 'Return').click()
      const shown = async () => {
        const { attrId1 } = (await records()).find(
          ({ devId, svcId }) => devId === panel.devId && svcId === '57',
        )!
        // `attrId1` holds a JSON array as text, which must grow by one entry with each added
        // screen.
        return (JSON.parse(String(attrId1)) as unknown[]).length
      }
      await eventually(shown, round, 20_000)
    }

    for (let round = 1; round <= ROUNDS; round++) {
      await interrupted(home.gwId, () => add(round))
      await interrupted(home.gwId, call)
      await interrupted(home.gwId, () => edit(round))
      process.stdout.write(`${round} of ${ROUNDS}\n`)
    }
  },
  200_000 * ROUNDS,
)
