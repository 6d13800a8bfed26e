/*
 * Builds timers in the task editor and checks how their actions are chosen, configured, delayed
 * and ordered. `addDevices` puts devices into the task that is being edited, and a click on a
 * device's row opens the "Setup task" sheet for its action. What the home is told to do is read
 * from its journal of commands, which the `Command` type describes, so the order is checked in
 * what is sent as well as on screen.
 */
import { type Page } from 'playwright-core'

import {
  boxAtRest,
  createHome,
  eventually,
  inspect,
  signedIn,
  waitPastDoubleTap,
  withApp,
} from '../support/app'

withApp()

/**
 * Covers just the part of a journal entry that is read here. One command holds several items, and
 * the item of a test run lists one value per action, with its delay in seconds as a string.
 */
interface Command {
  name: string
  values: {
    items: { cmdId: string; cmdValue: { value: { devId: string; delayTime: string } }[] }[]
  }
}

/**
 * Expects a task to be open in the editor. It returns only when the chooser has left the page,
 * because until then the chooser could catch the clicks that follow.
 */
async function addDevices(page: Page, ...names: string[]) {
  await page.getByRole('button', { name: 'Add device or scene' }).click()
  await page.getByRole('menuitem', { name: 'Add device' }).click()
  const chooser = page.getByTestId('Smart_SceneAddTask')
  for (const name of names) await chooser.getByRole('checkbox', { name }).click()
  await page.getByRole('button', { name: 'Yes' }).click()
  await chooser.waitFor({ state: 'detached' })
}

test('a mouse wheel scrolls the sheet of an action before it turns the delay', async () => {
  const home = await createHome({ devices: [{ svcId: '3', name: 'Cooler', room: 'Kitchen' }] })
  const { page } = await signedIn(home)
  await page.getByRole('tab', { name: 'Auto' }).click()
  await page.getByRole('button', { name: 'Create task' }).click()
  await page.getByRole('menuitem', { name: 'Timer' }).click()
  await addDevices(page, 'Cooler')
  // With less height the sheet no longer fits on the screen, so there is something to scroll.
  await page.setViewportSize({ width: 390, height: 600 })
  await page
    .getByRole('button', { name: 'Cooler', exact: true })
    .click({ position: { x: 200, y: 8 } })
  const sheet = page.getByRole('dialog', { name: 'Setup task' })
  const seconds = sheet.getByRole('spinbutton', { name: 'Second' })

  // The Save button serves as a fixed point. The mouse goes 20 pixels above its upper edge and 250
  // to the right of its left edge, and the wheel is turned there.
  const { x, y } = await boxAtRest(sheet.getByRole('button', { name: 'Save' }))
  const before = (await seconds.boundingBox())!
  await page.mouse.move(x + 250, y - 20)
  await page.mouse.wheel(0, 50)
  // The control for the seconds has to move up, which shows that the sheet has scrolled. Its value
  // must still be 0, as the wheel may not do both at once.
  await eventually(async () => (await seconds.boundingBox())!.y < before.y, true)
  expect(await seconds.getAttribute('aria-valuenow')).toBe('0')
  // Choosing a value by click still works afterwards, so the unchanged 0 doesn't come from a
  // control that ignores all input.
  await seconds.getByText('1', { exact: true }).click()
  await eventually(() => seconds.getAttribute('aria-valuenow'), '1')
})

test('actions are selected, configured and sorted, and run in the order shown', async () => {
  const home = await createHome({
    devices: [
      { svcId: '3', name: 'Cooler', room: 'Kitchen' },
      { svcId: '12', name: 'Blind', room: 'Kitchen' },
      { svcId: '1', name: 'Lamp', room: 'Kitchen' },
    ],
  })
  const { page } = await signedIn(home)
  await page.getByRole('tab', { name: 'Auto' }).click()
  await page.getByRole('button', { name: 'Create task' }).click()
  await page.getByRole('menuitem', { name: 'Timer' }).click()
  const editor = page.getByTestId('Timer_TaskEdit')
  const row = (name: string) => editor.getByRole('button', { name, exact: true })
  const sheet = page.getByRole('dialog', { name: 'Setup task' })

  await addDevices(page, 'Cooler', 'Blind')
  // The click goes to a point near the upper edge of the row, instead of the centre that
  // Playwright would use by default.
  await row('Cooler').click({ position: { x: 200, y: 8 } })
  await sheet.getByRole('switch', { name: 'On/Off' }).click()
  await sheet.getByRole('button', { name: /^Mode/ }).click()
  // Two dialogs are open at this point, the sheet and the choice of the mode on top of it. The
  // last one is meant. Its preselected mode is confirmed unchanged, and turns out to be Cool.
  await page.getByRole('dialog').last().getByRole('button', { name: 'Yes' }).click()
  await sheet.getByRole('button', { name: 'Mode, Cool' }).waitFor()
  await sheet.getByRole('button', { name: 'Save' }).click()
  await editor.getByText('Open Cool').waitFor()

  await row('Blind').click({ position: { x: 200, y: 8 } })
  await sheet.getByRole('radio', { name: 'Open' }).click()
  await sheet.getByRole('button', { name: 'Save' }).click()
  await sheet.waitFor({ state: 'detached' })

  // The actions stay in the order that the user has chosen, also when a delay changes and a device
  // is added.
  await row('Cooler').press('Alt+ArrowUp')
  // Cooler and Blind share one delay, so a single change from 00:00 to 00:01 applies to both.
  await editor.getByRole('button', { name: /00:00/ }).click()
  const delays = page.getByRole('dialog', { name: 'Set delay time' })
  await delays.getByRole('spinbutton', { name: 'Second' }).press('ArrowDown')
  await delays.getByRole('button', { name: 'Yes' }).click()
  await editor.getByRole('button', { name: /00:01/ }).waitFor()
  await addDevices(page, 'Lamp')
  // The action of the lamp is chosen directly in the editor, without opening the sheet.
  await editor.getByRole('radio', { name: 'Open' }).click()

  await page.getByRole('button', { name: 'Test run' }).click()
  const nameOf = (devId: string) => home.services.find((one) => one.devId === devId)?.name
  // The journal may not contain the run yet. `run` is then undefined, which doesn't match, and the
  // journal is read again. A value with delay '1' and the id of the cooler becomes '1 s: Cooler'.
  await eventually(async () => {
    const commands = await inspect<Command[]>('GET', `journal?gwId=${home.gwId}&kind=command`)
    const run = commands.flatMap(({ values }) => values.items).find(({ cmdId }) => cmdId === '40')
    return run?.cmdValue.map(({ value }) => `${value.delayTime} s: ${nameOf(value.devId)}`)
  }, ['0 s: Lamp', '1 s: Cooler', '1 s: Blind'])

  const command = { cmdId: '40' }
  await inspect('POST', 'fault', { gwId: home.gwId, command, outcome: 'refuse', code: -10001 })
  // The same button was pressed shortly before. Without the pause, the second press could be taken
  // for a double tap and have no effect.
  await waitPastDoubleTap()
  await page.getByRole('button', { name: 'Test run' }).click()
  await page.getByText('Setting failed').waitFor()
})

test('adding a lock to a timer warns that the door will be unlocked', async () => {
  const home = await createHome({ devices: [{ svcId: '2', name: 'Front door' }] })
  const { page } = await signedIn(home)
  await page.getByRole('tab', { name: 'Auto' }).click()
  await page.getByRole('button', { name: 'Create task' }).click()
  await page.getByRole('menuitem', { name: 'Timer' }).click()
  const editor = page.getByTestId('Timer_TaskEdit')
  await addDevices(page, 'Front door')
  await editor.getByRole('button', { name: 'Front door', exact: true }).click()
  const sheet = page.getByRole('dialog', { name: 'Setup task' })
  await sheet.getByText('the door will be unlocked').waitFor()
  // Unlocking is already selected when the sheet opens. The test saves without choosing anything,
  // and the editor must then show this action.
  expect(await sheet.getByRole('radio', { name: 'Unlock' }).isChecked()).toBe(true)
  await sheet.getByRole('button', { name: 'Save' }).click()
  // An exact match is needed, because "Unlock" would otherwise also be found within a longer text
  // such as the warning.
  await editor.getByText('Unlock', { exact: true }).waitFor()
})
