/*
 * Creates timers and routines through the screens of the app and checks that they run, or how the
 * editor shows them. The helpers at the top each perform one part of the editing and build on each
 * other: `setHours` turns wheels with `turn`, and a test calls `beginTask` before it adds devices
 * or times and ends with `save`. Whether a task ran is read from the device states that the app
 * itself has persisted, so a result covers the way from the gateway back to the phone.
 */
import { type Page } from 'playwright-core'

import {
  createHome,
  eventually,
  inspect,
  persistedState,
  TIMEOUT,
  signedIn,
  withApp,
} from '../support/app'

withApp()

async function beginTask(page: Page, kind: string, name: string) {
  await page.getByRole('button', { name: 'Create task' }).click()
  await page.getByRole('menuitem', { name: kind }).click()
  await page.getByPlaceholder('Task name').fill(name)
}

async function addDevice(page: Page, device: string, state: string) {
  await page.getByRole('button', { name: 'Add device or scene' }).click()
  await page.getByRole('menuitem', { name: 'Add device' }).click()
  await page.getByRole('checkbox', { name: device }).click()
  await page.getByRole('button', { name: 'Yes' }).click()
  await page.getByRole('radio', { name: state }).click()
}

/**
 * Goes to the first row and then down one row at a time, so the result doesn't depend on where the
 * wheel stood. This suits wheels whose rows start at 0: row 8 takes 8 presses and must end with
 * the value "8". `place` chooses between wheels of the same name.
 */
async function turn(page: Page, wheel: string, row: number, place = 0) {
  const column = page.getByRole('dialog').getByRole('spinbutton', { name: wheel }).nth(place)
  await column.press('Home')
  for (let left = row; left > 0; left--) await column.press('ArrowDown')
  await eventually(() => column.getAttribute('aria-valuenow'), String(row))
}

async function setHours(page: Page, from: number, to: number) {
  await page.getByRole('button', { name: 'Effective time' }).click()
  // The dialog has two wheels named "h": the first sets the start and the second the end. The
  // minutes stay as the dialog offers them.
  await turn(page, 'h', from, 0)
  await turn(page, 'h', to, 1)
  await page.getByRole('dialog').getByRole('button', { name: 'Yes' }).click()
}

const save = (page: Page) => page.getByRole('button', { name: 'Save' }).click()

test('a timer runs on time, and a routine when its sensor triggers it within the time window', async () => {
  const home = await createHome({
    devices: [
      { svcId: '1', name: 'Lamp', room: 'Kitchen' },
      { svcId: '1', name: 'Lantern', room: 'Kitchen' },
      { svcId: '6', name: 'Motion', room: 'Kitchen', values: { 2: '1' } },
    ],
  })
  const phone = await signedIn(home)
  const { page } = phone
  const service = (name: string) => home.services.find((one) => one.name === name)!
  // Reads attribute 1 from the app's stored state. It is undefined until the app has persisted the
  // device, so poll it after a change.
  const power = async (name: string) => {
    const { devId, ep } = service(name)
    return (await persistedState(phone))?.devStore.sevmap[`${devId}_${ep}`]?.attrId1
  }
  const move = (value: string) => {
    const { devId, ep } = service('Motion')
    return inspect('POST', 'attributes', { devId, ep, values: { 1: value } })
  }
  await page.getByRole('tab', { name: 'Auto' }).click()

  await beginTask(page, 'Timer', 'Evening')
  await addDevice(page, 'Lamp', 'Open')
  // The timer runs at the start of this minute, 40 to 100 s from now. This leaves time to save it
  // first.
  const due = new Date(Date.now() + 100_000)
  await page.getByRole('button', { name: 'Time condition' }).click()
  // The wheels take only hours and minutes, which cuts off the seconds. At 12:00:19, `due` is
  // 12:01:59 and the timer is set to 12:01, 41 s ahead.
  await turn(page, 'h', due.getHours())
  await turn(page, 'min', due.getMinutes())
  await page.getByRole('dialog').getByRole('button', { name: 'Yes' }).click()
  await save(page)
  await page.getByRole('button', { name: /^Evening, / }).waitFor()

  await beginTask(page, 'Routine', 'Somebody comes')
  await page.getByRole('button', { name: 'Add condition' }).click()
  await page.getByRole('menuitem', { name: 'Add device condition' }).click()
  await page.getByRole('button', { name: 'Motion' }).click()
  await page.getByRole('button', { name: 'Motion detected' }).click()
  await addDevice(page, 'Lantern', 'Open')
  const hour = new Date().getHours()
  // The window starts more than two hours ahead, so it can't open during the test. The remainder
  // keeps the hours valid late in the day: at 22 h, the window is 1 to 2.
  await setHours(page, (hour + 3) % 24, (hour + 4) % 24)
  await save(page)
  const routine = page.getByRole('button', { name: /^Somebody comes, / })
  await routine.waitFor()

  // This motion is outside of the routine's hours. If the routine ran nevertheless, it would have
  // done so by the time the timer switches the lamp on.
  await move('1')
  // The timer may be up to 100 s away, so the usual limit is added on top of that time.
  await eventually(() => power('Lamp'), '1', 100_000 + TIMEOUT)
  expect(await power('Lantern')).toBe('0')

  await routine.click()
  await setHours(page, 0, 23)
  await save(page)
  await page.getByTestId('Linkage_Task').waitFor({ state: 'detached' })
  // The sensor still reports '1' from the motion outside of the hours. It has to go back to '0'
  // first, so that the next '1' is a change that can trigger the routine.
  await move('0')
  await move('1')
  await eventually(() => power('Lantern'), '1')
})

test('the advanced settings of a new routine have no time window until the user adds one', async () => {
  const { page } = await signedIn(await createHome())
  await page.getByRole('tab', { name: 'Auto' }).click()
  await beginTask(page, 'Routine', 'Somebody comes')
  const advanced = page.getByTestId('Linkage_Programmer')
  const windowsThere = async () => {
    await page.getByRole('button', { name: 'Advanced setting' }).click()
    // Counting doesn't wait for anything. Checking the name first makes sure that the screen has
    // opened with the draft, so that a count of 0 means no window and not an unfinished screen.
    expect(await advanced.getByPlaceholder('Task name').inputValue()).toBe('Somebody comes')
    return advanced.getByText(/\d:\d\d/).count()
  }
  expect(await windowsThere()).toBe(0)
  // `windowsThere` leaves the advanced settings open, so return to the editor before changing the
  // hours there.
  await page.goBack()
  await advanced.waitFor({ state: 'detached' })
  await setHours(page, 8, 9)
  expect(await windowsThere()).toBe(1)
})

test('an action whose setting was cleared counts as not set', async () => {
  const home = await createHome({ devices: [{ svcId: '60', name: 'Hood', room: 'Kitchen' }] })
  const { page } = await signedIn(home)
  await page.getByRole('tab', { name: 'Auto' }).click()
  await beginTask(page, 'Timer', 'Evening')
  await page.getByRole('button', { name: 'Add device or scene' }).click()
  await page.getByRole('menuitem', { name: 'Add device' }).click()
  await page.getByRole('checkbox', { name: 'Hood' }).click()
  await page.getByRole('button', { name: 'Yes' }).click()
  // Both rounds tap the same checkbox. The first sets the light, and the second clears the only
  // setting of the action, which must then read "Not set" again instead of keeping an empty
  // setting.
  for (const words of ['Light on', 'Not set']) {
    await page.getByRole('button', { name: 'Hood', exact: true }).click()
    const sheet = page.getByRole('dialog')
    await sheet.getByRole('checkbox', { name: 'Light' }).click()
    await sheet.getByRole('button', { name: 'Save' }).click()
    await page.getByText(words).waitFor()
  }
})
