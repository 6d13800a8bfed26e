/*
 * Checks how the app treats taps and key presses in quick succession. The second one must not
 * press a control that the first has just brought up or uncovered, yet repeated taps on a keypad
 * must all count. Three of the tests hand a control to `pressedBySecondTap` and expect an empty
 * list, then go on to show that the first tap worked or that a later one does.
 */
import { createHome, inspect, signedIn, withApp } from '../support/app'
import { pressedBySecondTap } from '../support/doubleTap'

withApp()

const lamp = { svcId: '1', name: 'Lamp', room: 'Kitchen' }

test('the second tap of a double tap does not confirm a dialog that has just opened', async () => {
  const { page } = await signedIn(await createHome({ devices: [lamp] }))
  await page.getByRole('button', { name: 'Test home' }).click()
  await page.getByText('View', { exact: true }).click()
  await page.getByText('Place data management').click()
  await page.getByText('Backup and recovery').click()
  await page.getByRole('button', { name: 'Data backup' }).click()
  await page.getByText('Backup succeeded').waitFor()
  await page.getByRole('button', { name: 'Yes' }).click()
  expect(await pressedBySecondTap(page.getByRole('button', { name: 'Recover' }))).toEqual([])
  // The dialog's button ignores only the second tap of a double tap: a later tap works.
  await page.getByRole('button', { name: 'Yes' }).click()
  await page.getByText('Recovering').waitFor()
})

test('a double tap or double Enter on a control that closes the page presses nothing below it', async () => {
  const { page } = await signedIn(await createHome({ devices: [lamp] }))
  await page.getByRole('tab', { name: 'Auto' }).click()
  await page.getByRole('button', { name: 'Create task' }).click()
  await page.getByRole('menuitem', { name: 'Timer' }).click()
  const editor = page.getByTestId('Timer_TaskEdit')
  // Returns the "Yes" button without pressing it, so that the test can press it once by a double
  // tap and once by a double Enter.
  const choose = async () => {
    await editor.getByRole('button', { name: 'Add device or scene' }).click()
    await page.getByRole('menuitem', { name: 'Add device' }).click()
    await page.getByRole('checkbox', { name: 'Lamp' }).click()
    return page.getByRole('button', { name: 'Yes' })
  }
  expect(await pressedBySecondTap(await choose())).toEqual([])
  await editor.getByText('Lamp').waitFor()

  const yes = await choose()
  await yes.focus()
  // Both presses are sent without waiting for the first to take effect, so that the second comes
  // as early as possible.
  await Promise.all([page.keyboard.press('Enter'), page.keyboard.press('Enter')])
  await page.getByTestId('Smart_SceneAddTask').waitFor({ state: 'detached' })
  // One lamp comes from the double tap and one from the double Enter. `count` doesn't wait, so the
  // page for choosing devices must be gone before.
  expect(await editor.getByText('Lamp').count()).toBe(2)
})

test('a double tap on "Accept" does not open the door', async () => {
  const home = await createHome({ devices: [{ svcId: '88', name: 'Gate', room: 'Garden' }] })
  const { page } = await signedIn(home)
  const { devId, ep } = home.services.find(({ svcId }) => svcId === '88')!
  await inspect('POST', 'press', { devId, ep })
  expect(await pressedBySecondTap(page.getByRole('button', { name: 'Accept' }))).toEqual([])
  // A separate click must still open the door.
  await page.getByRole('button', { name: 'Open Door' }).click()
  await page.getByText('The door was told to open').waitFor()
})

test('repeated taps on the same key all count', async () => {
  const lock = { svcId: '2', name: 'Front door', room: 'Hall', cmds: ['1', '2'] }
  const { page } = await signedIn(await createHome({ devices: [lock] }))
  await page.getByRole('button', { name: 'Lock, Locked, Hall' }).click()
  const keypad = page.getByRole('dialog')
  // Places the mouse on the key once. The bare `down` and `up` calls then tap there without the
  // checks that `click` makes before each press, so the taps follow quickly.
  await keypad.getByRole('button', { name: '5' }).hover()
  for (let digits = 0; digits < 8; digits++) {
    await page.mouse.down()
    await page.mouse.up()
  }
  // The status counts the digits entered, so a single swallowed tap would leave it below 8.
  await keypad.getByRole('status', { name: '8' }).waitFor()
})
