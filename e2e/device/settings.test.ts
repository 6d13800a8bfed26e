/*
 * Changes settings in the device panel and checks that the app displays the value in force, both
 * after success and after a refusal or a cancelled dialog. The first test works with a value that
 * the device itself reports, the second with the name, icon and room. Both reach the settings
 * through the panel's "Device setting" button.
 */
import { createHome, inspect, longPress, signedIn, withApp } from '../support/app'

withApp()

test('a setting shows what the device reports; a rejected change shows an error and changes nothing', async () => {
  const home = await createHome({ devices: [{ svcId: '82', name: 'Rack', room: 'Kitchen' }] })
  const { page } = await signedIn(home)
  await longPress(page.getByRole('button', { name: /^Drying rack/ }))
  await page.getByTestId('DevCtlModal').getByRole('button', { name: 'Device setting' }).click()
  // The row's name contains the value, so waiting for `row(62)` waits for the app to display 62
  // minutes.
  const row = (minutes: number) =>
    page.getByTestId('DevCtlModal').getByRole('button', { name: `Air dry time, ${minutes} min` })
  async function choose(minutes: number) {
    const wheel = page.getByRole('dialog', { name: 'Air dry time' })
    await wheel.getByText(String(minutes), { exact: true }).click()
    // The wheel needs time to turn. Pressing "Yes" before it has settled on the number could
    // confirm the previous one.
    await wheel.locator(`[aria-valuetext="${minutes}"]`).waitFor()
    await wheel.getByRole('button', { name: 'Yes' }).click()
  }

  await row(60).click()
  await choose(62)
  await row(62).waitFor()

  // Posted after the change to 62 has gone through, so the refusal hits the change back to 60. The
  // row must then read 62 again.
  await inspect('POST', 'fault', {
    gwId: home.gwId,
    command: { svcId: '82', cmdId: '9' },
    outcome: 'refuse',
    code: -10001,
  })
  await row(62).click()
  await choose(60)
  await page.getByText('Request timed out').waitFor()
  await row(62).waitFor()
})

test('another icon leaves the name, a cancelled one changes nothing, and rooms begin with its own', async () => {
  const lamp = { svcId: '1', name: 'Ceiling light', room: 'Hall' }
  const home = await createHome({
    devices: [{ svcId: '1', name: 'Counter', room: 'Kitchen' }, lamp],
  })
  const { page } = await signedIn(home)
  await page.getByRole('tab', { name: 'Device' }).click()
  const list = page.getByTestId('Device_Main')
  await list.getByRole('button', { name: lamp.name, exact: true }).click()
  const sheet = page.getByTestId('DevCtlModal')
  await sheet.getByRole('button', { name: 'Device setting' }).click()

  const icons = page.getByRole('dialog', { name: 'Choose icon' })
  const open = () => sheet.getByRole('button', { name: 'Choose icon' }).click()
  await open()
  // With the box ticked, the name follows the icon, so "Table lamp" appears in the text field.
  // This is the state that "Cancel" has to discard.
  await icons.getByRole('checkbox').click()
  await icons.getByText('Table lamp').click()
  expect(await icons.getByRole('textbox', { name: 'Name' }).inputValue()).toBe('Table lamp')
  await icons.getByRole('button', { name: 'Cancel' }).click()
  // Wait until the dialog is gone, or the next steps could still find the old one while it closes.
  await icons.waitFor({ state: 'detached' })
  await open()
  // The tick must not survive the cancelled dialog. Now that the box is clear, the same icon has
  // to leave the name "Ceiling light" alone.
  await icons.getByRole('checkbox', { checked: false }).waitFor()
  await icons.getByText('Table lamp').click()
  await icons.getByRole('button', { name: 'Done' }).click()
  await icons.waitFor({ state: 'detached' })
  expect(await sheet.getByRole('textbox', { name: 'Name' }).inputValue()).toBe(lamp.name)

  await sheet.getByRole('button', { name: 'Room, Hall' }).click()
  const room = page.getByRole('spinbutton', { name: 'Room' })
  // The house also has a kitchen, so the picker has to start at the lamp's own room, the hall.
  expect(await room.getAttribute('aria-valuetext')).toBe(lamp.room)
})
