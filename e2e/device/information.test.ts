/*
 * Changes devices through the settings sheet of the device tab and checks that the change shows up
 * wherever the device does. `createHome` sets up a house, `signedIn` gives a phone for an account,
 * and `inspect` works on the simulator behind them: it injects a refusal, presses a physical
 * button or reads the journal. Results arrive with a delay, so the tests poll with `eventually` or
 * wait for a text before they go on.
 */
import { type Page } from 'playwright-core'

import { createHome, eventually, inspect, signedIn, withApp } from '../support/app'

withApp()

const deviceTab = (page: Page) => page.getByRole('tab', { name: 'Device' }).click()
/**
 * Returns a count so that callers can wait for 2 matches as well as for 0. With `exact: false` the
 * name is also found inside a longer text.
 */
const inList = (page: Page, name: string) =>
  page.getByTestId('Device_Main').getByText(name, { exact: false }).count()

/**
 * Leaves the sheet open and returns it, because the callers go on working in the settings shown
 * there.
 */
async function openSettings(page: Page, name: string) {
  await deviceTab(page)
  await page.getByTestId('Device_Main').getByRole('button', { name, exact: true }).click()
  const sheet = page.getByTestId('DevCtlModal')
  await sheet.getByRole('button', { name: 'Device setting' }).click()
  return sheet
}

test('a new name and a removal reach every phone, and a rejected change has no effect', async () => {
  const home = await createHome({
    member: true,
    devices: [
      { svcId: '1', name: 'Ceiling light', room: 'Kitchen' },
      { svcId: '9', name: 'Kettle', room: 'Kitchen' },
    ],
  })
  const { page } = await signedIn(home)
  const { page: other } = await signedIn(home.member!)
  // `inList` searches the device tab, and this phone isn't touched again, so it has to stand there
  // before the first change is made.
  await deviceTab(other)
  const sheet = await openSettings(page, 'Ceiling light')

  const name = sheet.getByRole('textbox', { name: 'Name' })
  await name.fill('Big lamp')
  await name.press('Enter')
  // The device list shows the name twice: for the device and for its service.
  await eventually(() => inList(other, 'Big lamp'), 2)
  // The other device of the house has this name, so the field must fall back to the last accepted
  // one.
  await name.fill('Kettle')
  await name.press('Enter')
  await page.getByText('Name exists').waitFor()
  await eventually(() => name.inputValue(), 'Big lamp')

  async function remove() {
    await sheet.getByRole('button', { name: 'Delete device' }).click()
    await page.getByRole('button', { name: 'Confirm' }).click()
  }
  const command = { operation: 'dev_deleteDeviceRequest' }
  // The fault hits the first removal and is used up by it: both entries stay on the other phone,
  // and the same steps then succeed the second time.
  await inspect('POST', 'fault', { gwId: home.gwId, command, outcome: 'refuse', code: -10001 })
  await remove()
  await page.getByText('Setting failed').waitFor()
  expect(await inList(other, 'Big lamp')).toBe(2)
  await remove()
  await sheet.waitFor({ state: 'detached' })
  await eventually(() => inList(other, 'Big lamp'), 0)
})

test('the old name of a renamed gateway is gone everywhere', async () => {
  const home = await createHome({
    devices: [{ svcId: '103', devType: 'gwq47', name: 'Small gateway' }],
  })
  const { page } = await signedIn(home)
  await deviceTab(page)
  await page.getByTestId('Device_Main').getByText('Small gateway', { exact: true }).click()
  const sheet = page.getByTestId('DevCtlModal')
  const name = sheet.getByRole('textbox', { name: 'Name' })
  await name.fill('Cellar box')
  await name.press('Enter')
  await eventually(() => sheet.getByText('Small gateway').count(), 0)
  await eventually(() => inList(page, 'Small gateway'), 0)
})

test('a button switches the lamp that it was bound to', async () => {
  const home = await createHome({
    devices: [
      { svcId: '27', name: 'Bedside', room: 'Bedroom' },
      { svcId: '26', name: 'Floor lamp', room: 'Bedroom', values: { 1: '0' } },
    ],
  })
  const { page } = await signedIn(home)
  await deviceTab(page)
  await page
    .getByTestId('Device_Main')
    .getByRole('button', { name: 'Bedside', exact: true })
    .click()
  const sheet = page.getByTestId('DevCtlModal')
  await sheet.getByRole('button', { name: 'Unbinded' }).click()
  await page.getByRole('radio', { name: /Floor lamp/ }).click()
  await page.getByRole('button', { name: 'Yes' }).click()
  await sheet.getByText('Floor lamp').waitFor()

  // `map` keeps the order of the names, so `button` is the id of the bound button and `lamp` that
  // of the lamp.
  const [button, lamp] = ['Bedside', 'Floor lamp'].map(
    (wanted) => home.services.find(({ name }) => name === wanted)!.devId,
  )
  await inspect('POST', 'press', { devId: button, ep: 1 })
  const events = () => inspect<object[]>('GET', `journal?gwId=${home.gwId}&kind=event`)
  // Searches the serialized event, so it doesn't matter how deep the id and the attribute lie in
  // it. The lamp starts with attribute 1 at '0', which is why an event with '1' proves the switch.
  const isLit = async () =>
    (await events()).some((event) => {
      const text = JSON.stringify(event)
      return text.includes(lamp!) && text.includes('"attrId":"1","attrValue":"1"')
    })
  await eventually(isLit, true)
})
