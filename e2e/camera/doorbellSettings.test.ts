/*
 * Tests that settings pages show what the device really holds, even if a change is refused,
 * applied late or can't be read back. `order` plants a fault for one gateway command, and
 * `openSetting` and `leave` move between the tabs, the device sheet and a settings page. Three
 * doorbells in one home keep the cases apart, so a value changed on one doesn't disturb the next.
 * The second test applies the same idea to the memory card of a camera, where an unknown state
 * must not offer formatting.
 */
import { type Locator, type Page } from 'playwright-core'

import {
  createHome,
  eventually,
  inspect,
  SHORT_TIMEOUT,
  signedIn,
  withApp,
  type TestHome,
} from '../support/app'

withApp()

const mains = { svcId: '55', room: 'Hall', values: { 4: '52', 5: '' } }

async function openSetting(page: Page, device: string, setting: string) {
  await page.getByRole('tab', { name: 'Device' }).click()
  await page.getByTestId('Device_Main').getByRole('button', { name: device, exact: true }).click()
  const sheet = page.getByTestId('DevCtlModal')
  await sheet.getByRole('button', { name: 'Device setting' }).click()
  await sheet.getByRole('button', { name: setting }).click()
}

/**
 * Two steps back are needed, one to the sheet and one out of it. The wait between them makes sure
 * that the second step starts from the sheet.
 */
async function leave(page: Page) {
  await page.goBack()
  await page.getByTestId('DevCtlModal').getByText('SD card storage').waitFor()
  await page.goBack()
}

const order = ({ gwId }: TestHome, command: object, outcome: string) =>
  inspect('POST', 'fault', { gwId, command, outcome, code: -10001 })

test('doorbell settings show the value of the doorbell, also after a rejected change', async () => {
  const home = await createHome({
    devices: [
      { ...mains, name: 'Gate' },
      { ...mains, name: 'Barn' },
      { svcId: '55', room: 'Hall', name: 'Door' },
    ],
  })
  const { page } = await signedIn(home)
  const choice = (name: string) => page.getByRole('radio', { name, exact: true })
  const ticked = async (name: string) =>
    (await choice(name).getAttribute('aria-checked')) === 'true'

  await openSetting(page, 'Gate', 'Doorbell setting')
  await choice('Ring tone 3').click()
  await eventually(() => ticked('Ring tone 3'), true)
  // The refused volume change must end in an error message, and the choice must return from grade
  // 7 to grade 5, the value that the doorbell still has.
  await order(home, { operation: 'setBellVol' }, 'refuse')
  await choice('7 grade').click()
  await page.getByText('Request timed out').waitFor()
  await eventually(() => ticked('5 grade'), true, SHORT_TIMEOUT)
  // The message must have gone before the next case, which expects a count of zero for the same
  // text.
  await eventually(() => page.getByText('Request timed out').count(), 0)
  await leave(page)

  await openSetting(page, 'Barn', 'Doorbell setting')
  await eventually(() => ticked('Ring tone 2'), true)
  /** The doorbell does nothing at first, and applies the change after a second. */
  async function applyLate(doorbell: string, operation: string, press: Locator, settings: object) {
    // The refusal keeps the command from taking effect. The new settings are then written straight
    // to the doorbell, so the app can learn of them only from the device and not from a reply.
    await order(home, { operation }, 'refuse')
    await press.click()
    await page.waitForTimeout(1000)
    const { devId } = home.services.find(({ name }) => name === doorbell)!
    await inspect('POST', 'attributes', { devId, ep: 1, values: { settings } })
  }
  // The stored volume is one lower than the label: `ring_vol` 6 shows as `7 grade`.
  await applyLate('Barn', 'setBellVol', choice('7 grade'), { ring_vol: 6 })
  await eventually(() => ticked('7 grade'), true)
  expect(await page.getByText('Request timed out').count()).toBe(0)
  await leave(page)

  await openSetting(page, 'Door', 'Motion detection')
  await page.getByRole('button', { name: 'Alarm mode, Taking 3 photos' }).click()
  await choice('Taking 5 photos').click()
  // A locator is looked up anew at each use, so this one also serves the dialog that opens later
  // for the warning time.
  const yes = page.getByRole('dialog').getByRole('button', { name: 'Yes' })
  await applyLate('Door', 'equesSetEquesCE200NPir', yes, { capture_num: 5 })
  await page.getByRole('button', { name: 'Alarm mode, Taking 5 photos' }).waitFor()
  expect(await page.getByText('Request timed out').count()).toBe(0)

  // The change succeeds, but reading the new value fails.
  const look = { operation: 'equesGetEquesCE200NPirUrl' }
  // Three readings in a row are refused, so the page ends up offering a retry. The retry must show
  // 20s, which proves that the change itself went through.
  const fault = { gwId: home.gwId, command: look, outcome: 'refuse', code: -10001, times: 3 }
  await inspect('POST', 'fault', fault)
  await page.getByRole('button', { name: 'Warning time, 10s' }).click()
  await choice('20s').click()
  await yes.click()
  await page.getByRole('button', { name: 'Retry' }).click()
  await page.getByRole('button', { name: 'Warning time, 20s' }).waitFor()
  await page.getByRole('switch', { name: 'Motion detection' }).click()
  // Switching detection off must also remove the settings that depend on it.
  await eventually(() => page.getByRole('button', { name: /^Alarm mode/ }).count(), 0)
})

test('formatting a memory card needs a confirmation, and is not offered while its state is unknown', async () => {
  const home = await createHome({ devices: [{ svcId: '45', room: 'Hall', name: 'Camera' }] })
  const path = `/iot/v7/device/${home.uid}/device/storage`
  const refuseLook = () =>
    inspect('POST', 'fault', { account: home.account, path, outcome: 'refuse', code: 20127 })
  // The fault is in place before signing in, so the first look at the card fails.
  await refuseLook()
  const { page } = await signedIn(home)
  await openSetting(page, 'Camera', 'SD card storage')
  const format = page.getByRole('button', { name: 'Format', exact: true })
  const retry = page.getByRole('button', { name: 'Retry' })
  await retry.waitFor()
  await page.getByText('Loading failed').waitFor()
  expect(await format.count()).toBe(0)

  await retry.click()
  await page.getByText('21.4G / 63G').waitFor()
  // The first dialog is cancelled and the second confirmed. The count of one at the end shows that
  // cancelling sent no command.
  await format.click()
  await page.getByRole('button', { name: 'Cancel' }).click()
  await format.click()
  // This refuses a look at the card's state around the time of formatting. The page must still
  // report success and then the emptied card.
  await refuseLook()
  await page.getByRole('button', { name: 'Yes' }).click()
  await page.getByRole('button', { name: 'Formatting...' }).waitFor()
  await page.getByText('Format succeeded').waitFor()
  await page.getByText('0G / 63G').waitFor()
  const sent = await inspect<object[]>('GET', `journal?gwId=${home.gwId}&kind=command`)
  expect(sent.filter((entry) => JSON.stringify(entry).includes('"cmdId":"9"'))).toHaveLength(1)
})
