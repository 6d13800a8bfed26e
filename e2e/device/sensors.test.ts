/*
 * Checks what a sensor's panel and tile show when its values change, and how the chart of its last
 * day scrolls. Values are either given when the house is created or posted later through
 * `inspect`, which plays the part of the device. The panel is opened by a long press on the room's
 * security tile.
 */
import { createHome, eventually, inspect, longPress, signedIn, withApp } from '../support/app'

withApp()

test('a door sensor is armed from its tile, and an alarm shows there until it is read', async () => {
  const home = await createHome({
    devices: [{ svcId: '7', name: 'Back door', room: 'Kitchen', values: { 2: '0' } }],
  })
  const { page } = await signedIn(home)
  await longPress(page.getByRole('button', { name: 'Security, Guarded' }))
  const sheet = page.getByTestId('DevCtlModal')
  await sheet.getByText('Closed').waitFor()
  const arming = sheet.getByRole('switch', { name: 'Armed' })
  // Until the sensor has reported its state, it counts as armed.
  await arming.getByText('Disarmed').waitFor()
  await arming.click()
  await arming.getByText('Armed', { exact: true }).waitFor()

  const { devId } = home.services.find(({ svcId }) => svcId === '7') ?? {}
  // The panel must react to this report while it is open. The tile keeps the alarm after the panel
  // is closed, until it is tapped.
  await inspect('POST', 'attributes', { devId, values: { 1: '1' } })
  await sheet.getByText('Opened').waitFor()
  await sheet.getByRole('button', { name: 'Close' }).click()
  await page.getByRole('button', { name: /^Back door, \d\d:\d\d turned on/ }).click()
  await page.getByLabel('Security, Guarded').waitFor({ state: 'attached' })
})

test('a sensor shows its last day, hour by hour', async () => {
  const warmth = { svcId: '10', name: 'Warmth', values: { 1: '21.5' } }
  const home = await createHome({
    devices: [{ svcId: '16', name: 'Smoke', room: 'Kitchen', more: [warmth] }],
  })
  const { page } = await signedIn(home)
  await longPress(page.getByRole('button', { name: 'Security, Guarded' }))
  const sheet = page.getByTestId('DevCtlModal')
  await sheet.getByRole('button', { name: 'Full screen' }).click()
  await sheet.getByRole('tab', { name: 'Warmth' }).click()
  const day = sheet.getByRole('group', { name: 'Last 24 hours' })
  // `count` doesn't wait, unlike `waitFor`; it relies on all 24 hours being rendered together with
  // the group.
  expect(await day.getByRole('button').count()).toBe(24)
  await day.getByText('21.5℃').waitFor()

  const firstHour = day.getByRole('button').first()
  // A negative x means that the first hour lies beyond the left edge, because the chart opens at
  // its newest end.
  const isCutOff = async () => (await firstHour.boundingBox())!.x < 0
  expect(await isCutOff()).toBe(true)
  // Wheel events go to whatever is under the mouse, so it has to be over the chart first. The
  // vertical wheel then moves the chart sideways to its beginning.
  await day.hover()
  await page.mouse.wheel(0, -1000)
  await eventually(isCutOff, false)
})
