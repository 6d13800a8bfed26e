/*
 * Creates keys on two kinds of controller and follows them to where they are used: a serial port
 * with editable instructions, and relay contacts linked to a tile. The order of the steps matters,
 * because the later pages show what the earlier ones saved or sent. Refused input and a refused
 * command have to leave the editor open, so that the same key can be saved afterwards.
 */
import { type Page } from 'playwright-core'

import { createHome, eventually, inspect, longPress, signedIn, withApp } from '../support/app'

withApp()

/**
 * Needs a name that is unique on the page, as Playwright refuses to click when several buttons
 * match.
 */
const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click()

test('a key for a serial port keeps its edited instruction, and a port test shows the reply', async () => {
  const home = await createHome({
    devices: [
      {
        svcId: '56',
        name: 'Projector',
        room: 'Cinema',
        more: [{ svcId: '58', name: 'Port', ep: 100 }],
      },
    ],
  })
  const { page } = await signedIn(home)
  await longPress(page.getByRole('button', { name: /^Controller/ }).first())
  await press(page, 'Add button')
  const editor = page.getByTestId('Translate_USB_create_edit')
  await editor.getByPlaceholder('Please enter the name of the key').fill('Lamp on')
  const data = editor.getByRole('textbox', { name: 'Instruction value 1' })
  // Typed key by key, so the field formats the text on every keystroke: upper case, with a space
  // after each pair of digits.
  await data.pressSequentially('ff00ff11')
  expect(await data.inputValue()).toBe('FF 00 FF 11 ')
  await data.fill('c3 d4')
  // Three steps to the left put the caret between the two bytes. The formatting must keep it there
  // while typing: a caret that jumps to the end would give "C3 D4 EE" and not "C3 EE D4".
  await data.press('ArrowLeft')
  await data.press('ArrowLeft')
  await data.press('ArrowLeft')
  await data.pressSequentially('ee')
  expect(await data.inputValue()).toBe('C3 EE D4 ')
  await press(page, 'Save')
  // The key is used before and after it is renamed, and renaming it must not touch its
  // instruction.
  await press(page, 'Lamp on')
  await longPress(page.getByRole('button', { name: 'Lamp on' }))
  await press(page, 'Modify button name')
  await page.getByRole('textbox', { name: 'Name' }).fill('Lamp')
  await press(page, 'Yes')
  await press(page, 'Lamp')

  await page.goBack()
  await page.getByRole('tab', { name: /^Device/ }).click()
  await page.getByText('Projector', { exact: true }).last().click()
  await page.getByText('Port', { exact: true }).last().click()
  await page.getByRole('button', { name: /^Serial port parameter/ }).click()
  await page.getByRole('button', { name: /^Parity bit/ }).click()
  await page.getByRole('radio', { name: 'Odd' }).click()
  await press(page, 'Yes')
  await press(page, 'Test communication')
  // The page shows bytes without spaces, so C3EED4 is the instruction edited above. In the same
  // way, the 01ff sent below appears as 01FF.
  await page.getByText('C3EED4').waitFor()
  await page.getByRole('textbox', { name: 'Sending test data' }).fill('01ff')
  await press(page, 'send')
  await page.getByText('01FF', { exact: true }).waitFor()
  // The app had to save the port's settings to send the test data. So leaving the page doesn't ask
  // whether to discard them.
  await page.goBack()
  // The parity was never saved explicitly, yet "Odd" must still be there after the test page is
  // left.
  await page.getByRole('button', { name: /^Parity bit.*Odd/ }).waitFor()
  await page.goBack()
  // `count` reads the page once, so it is polled until the settings page has closed.
  await eventually(() => page.getByTestId('Translate_USB_set').count(), 0)
})

test('a key for relay contacts is created, and the tile sends it', async () => {
  const home = await createHome({ devices: [{ svcId: '54', name: 'Blinds', room: 'Hall' }] })
  const { page } = await signedIn(home)
  await longPress(page.getByRole('button', { name: /^Controller/ }))
  await press(page, 'Add button')
  const editor = page.getByTestId('Translate_create_edit')
  await editor.getByPlaceholder('Please enter the name of the key').fill('Down')
  // No contact has been chosen yet, so this has to bring up a message and leave the editor open
  // with the name in it.
  await press(page, 'Save')
  await page.getByText('Please open first or second route').waitFor()
  await page.getByRole('switch', { name: '1G' }).click()
  await page.getByRole('button', { name: /^Task/ }).click()
  await page.getByRole('radio', { name: 'Break first and then contact' }).click()
  await press(page, 'Yes')
  // Choosing "Break first" leads on to a dialog for the time, whose preset is accepted here. Only
  // then does the row show the task.
  await page.getByRole('dialog', { name: 'Time' }).getByRole('button', { name: 'Yes' }).click()
  await editor.getByRole('button', { name: /^Task.*Break first/ }).waitFor()
  // Posted after the incomplete attempt and just before the complete one. The second "Save" must
  // succeed with the entries still in the form, as nothing is filled in again.
  await inspect('POST', 'fault', {
    gwId: home.gwId,
    command: { svcId: '54', cmdId: '5' },
    outcome: 'refuse',
    code: -10001,
  })
  await press(page, 'Save')
  await page.getByText('Request timed out').waitFor()
  await press(page, 'Save')
  await page.getByRole('button', { name: 'Down', exact: true }).waitFor()

  await press(page, 'Device setting')
  const own = page.getByRole('switch', { name: 'Independent shortcut' })
  await own.click()
  await page.getByRole('button', { name: /^Associated operation/ }).click()
  const tile = page.getByTestId('Infrared_relation_device')
  // The last button of the tile opens the choice of keys. The tile has to show "Down" once the box
  // is ticked.
  await tile.getByRole('button').last().click()
  await page.getByRole('checkbox', { name: 'Down' }).click()
  await eventually(() => tile.getByText('Down').count(), 1)
})
