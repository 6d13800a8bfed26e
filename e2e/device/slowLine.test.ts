/*
 * Checks that the app stays consistent when replies and reports are late and overtake each other.
 * `open` prepares a house, opens the panel and only then slows the line, so the set-up itself runs
 * at normal speed. The page acts as one user and a second client as the other; that client also
 * reads the true values from the gateway. The tests compare these with the panel, often after a
 * fixed wait, because a wrong value may show up only when a late report arrives.
 */
import { type Page } from 'playwright-core'

import {
  createHome,
  eventually,
  inspect,
  longPress,
  otherClient,
  signedIn,
  withApp,
} from '../support/app'
import { doubleTap } from '../support/doubleTap'

withApp()

/**
 * Opens the panel of a device in a house with two users. Reports and replies arrive late and out of
 * order.
 */
async function open(device: object, tile: RegExp) {
  // `device` is spread last and could replace the defaults, but the name must remain "Device",
  // since the service is looked up by it below.
  const home = await createHome({
    member: true,
    devices: [{ name: 'Device', room: 'Kitchen', ...device }],
  })
  const { page } = await signedIn(home)
  const other = await otherClient(home.member.account, home.member.password, home.gwId)
  await longPress(page.getByRole('button', { name: tile }))
  await inspect('POST', 'slow', { gwId: home.gwId, overtaking: true })

  const { devId, svcId } = home.services.find(({ name }) => name === 'Device')!
  const item = { endpoint: 1, svcId }
  // The presses follow one another 200 ms apart, so eight of them take at least 1.6 seconds, and
  // later ones are made without waiting for the device to confirm the earlier ones.
  const press = async (name: string | RegExp, times = 1) => {
    const button = page.getByTestId('DevCtlModal').getByRole('button', { name }).first()
    for (let count = 0; count < times; count++) {
      await button.click()
      await page.waitForTimeout(200)
    }
  }
  return {
    page,
    press,
    // Reads through the other user's client, so the result is independent of what the page
    // believes. The values are expected in the order of `ids`.
    attributes: async (...ids: string[]) => {
      const asked = ids.map((attrId) => ({ ...item, attrId }))
      const { info } = await other.operate('dev_readAttributesRequest', devId, asked)
      return info.map(({ attrValue }) => attrValue)
    },
    /** Number of commands with this id that the device has received. */
    got: async (cmdId: string) =>
      (await inspect<object[]>('GET', `journal?gwId=${home.gwId}&kind=command`)).filter((entry) =>
        JSON.stringify(entry).includes(`"svcId":"${svcId}","cmdId":"${cmdId}"`),
      ).length,
    others: (cmdId: string, cmdValue: string) => other.command(devId, { ...item, cmdId, cmdValue }),
  }
}

/**
 * Returns a function and not the text, so that `eventually` can read the slider again and again.
 */
const shown = (page: Page, name: string) => () =>
  page.getByTestId('DevCtlModal').getByRole('slider', { name }).getAttribute('aria-valuetext')

test('each press counts, and none undoes another on a unit whose commands contain its whole state', async () => {
  const values = { 1: '1', 2: '1', 3: '18', 8: '0', 16: '1' }
  const home = await open({ svcId: '3', values }, /^Air conditioner/)
  const degrees = shown(home.page, 'Temperature')
  // Eight steps from 18 give 26. The sweep command that follows contains the temperature too, so a
  // stale value in it would undo some of the steps.
  await home.press('Temperature +', 8)
  await home.press(/^Sweep/)
  // Compared at once, without polling: the panel has to show the presses before the device has
  // confirmed them.
  expect(await degrees()).toBe('26℃')
  await eventually(() => home.attributes('3', '8'), ['26', '1'])
  // Reports that arrive out of order make the app read the value again. Wait until it has done so.
  await home.page.waitForTimeout(9000)
  expect(await degrees()).toBe('26℃')

  // The other user's 30 competes with the three presses, so the value in between isn't
  // predictable. The 20 is sent after both have finished, and must win everywhere.
  await Promise.all([home.press('Temperature −', 3), home.others('3', '30')])
  await home.others('3', '20')
  await eventually(degrees, '20℃')
  await home.page.waitForTimeout(6000)
  expect([await degrees(), await home.attributes('3')]).toEqual(['20℃', ['20']])
})

test('brightness steps continue from the value set by the dial, and a double tap switches once', async () => {
  const home = await open({ svcId: '26', values: { 1: '1', 2: '60' } }, /^Lights/)
  const { page, press } = home
  await page.getByTestId('DevCtlModal').getByRole('slider', { name: 'Brightness' }).press('End')
  await eventually(() => home.attributes('2'), ['100'])
  // Three steps lead from 100 to 85, so one step is 5. Starting from the old value 60 would give
  // 45.
  await press('Brightness −', 3)
  await eventually(() => home.attributes('2'), ['85'])
  // If both taps counted, the lamp would be on again. The wait lets late reports arrive before the
  // final check; a lamp that is off shows 0%.
  await doubleTap(page.getByTestId('DevCtlModal').getByRole('switch', { name: 'Power' }))
  await eventually(() => home.attributes('1'), ['0'])
  await page.waitForTimeout(6000)
  expect([await home.attributes('1'), await shown(page, 'Brightness')()]).toEqual([['0'], '0%'])
})

test('the last position sent to a curtain wins, and a double tap on "Open" does not stop it', async () => {
  const home = await open({ svcId: '12', values: { 2: '0', 5: '4000' } }, /^Curtain/)
  const { page, others } = home
  const sheet = page.getByTestId('DevCtlModal')
  const slider = sheet.getByRole('slider', { name: 'Adjust position' })
  await doubleTap(sheet.getByRole('button', { name: 'Open' }))
  await eventually(() => home.attributes('2'), ['100'])
  await slider.press('Home')
  // The device must have received the slider's command before the other user sends 40, otherwise
  // it would be unclear which position was the last. A count of 1 also means that "Open" didn't
  // use this command.
  await eventually(() => home.got('4'), 1)
  await others('4', '40')
  await eventually(() => home.attributes('2'), ['40'])
  await eventually(() => slider.getAttribute('aria-valuenow'), '40')
})

test('a setting keeps its optimistic value, and follows a later change by another phone', async () => {
  const home = await open({ svcId: '82' }, /^Drying rack/)
  const { page, others } = home
  const sheet = page.getByTestId('DevCtlModal')
  const row = (minutes: number) =>
    sheet.getByRole('button', { name: `Air dry time, ${minutes} min` })
  await sheet.getByRole('button', { name: 'Device setting' }).click()
  await row(60).click()
  const wheel = page.getByRole('dialog', { name: 'Air dry time' })
  await wheel.getByText('62', { exact: true }).click()
  await wheel.locator('[aria-valuetext="62"]').waitFor()
  await wheel.getByRole('button', { name: 'Yes' }).click()
  await row(62).waitFor()
  await others('9', '30')
  await row(30).waitFor()
  // Late reports of 62 could still arrive after the row has changed to 30. Neither the row nor the
  // device may go back.
  await page.waitForTimeout(3000)
  expect([await row(30).count(), await home.attributes('9')]).toEqual([1, ['30']])
})
