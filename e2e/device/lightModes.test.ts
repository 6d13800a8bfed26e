/*
 * Edits the stored modes of lights through the panel, the mode list and the mode editor. `atLight`
 * prepares a house with lights of one type and opens the panel of the first; the tests then follow
 * the 'Edit' link. What was saved is checked on the page, and for the copied mode also in the
 * house state that a second client loads.
 */
import { type Page } from 'playwright-core'

import { createHome, eventually, longPress, otherClient, signedIn, withApp } from '../support/app'
import { homeOf } from '../support/compareState'

withApp()

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click()

/**
 * Creates `others + 1` lights of the same type, the first in its own room. With `others` = 5 they
 * run from Lamp 0 to Lamp 5, and place 5 is offline; with fewer lights all are online.
 */
async function atLight(svcId: string, others = 0) {
  const lights = Array.from({ length: others + 1 }, (_, place) => ({
    svcId,
    name: `Lamp ${place}`,
    room: place ? 'Attic' : 'Hall',
    online: place !== 5,
  }))
  const home = await createHome({ devices: lights, member: true })
  const { page } = await signedIn(home)
  await longPress(page.getByRole('button', { name: /Light|Lamp/ }).first())
  return { home, page, panel: page.getByTestId('DevCtlModal') }
}

test.each([
  ['26', 'Dimming_Light_Mode_Edit'],
  ['52', 'Dimming_Mode_Edit'],
  ['53', 'Dimming_Mode_Edit'],
  ['85', 'TherMosrtat_AddMode'],
  ['86', 'Toning_AddMode'],
])('a light of type %s saves a new mode and activates it', async (svcId, route) => {
  const { page, panel } = await atLight(svcId)
  await panel.getByRole('link', { name: 'Edit' }).click()
  await press(page, 'Add')
  const editor = page.getByTestId(route)
  await editor.getByPlaceholder('Please enter name').fill('Dinner')
  await press(page, 'Save')
  const mode = page.getByRole('button', { name: 'Dinner', exact: true })
  await mode.click()
  // The new name is left unsaved on purpose. Going back has to ask first, and 'Continue edit' has
  // to keep the typed name for the save that follows.
  await editor.getByPlaceholder('Please enter name').fill('Supper')
  await page.goBack()
  await press(page, 'Continue edit')
  await press(page, 'Save')
  await page.getByRole('button', { name: 'Supper', exact: true }).waitFor()

  await page.goBack()
  const run = panel.getByRole('button', { name: 'Supper', exact: true })
  // Activation is checked where the panel has a button for the mode; otherwise the test ends with
  // the saved mode.
  if (await run.count()) {
    await run.click()
    await eventually(() => run.getAttribute('aria-pressed'), 'true')
  }
})

test('a mode is copied to all other lights, and an offline one is named', async () => {
  const { home, page, panel } = await atLight('52', 5)
  await panel.getByRole('link', { name: 'Edit' }).click()
  // The key combination brings up the copy button, so the copy is made from the keyboard alone.
  await page.getByRole('button', { name: 'Night', exact: true }).press('Alt+ArrowUp')
  await page.getByRole('button', { name: 'Copy Night' }).press('Enter')
  // Six lights minus the source leave five targets. The offline one is counted here too, and named
  // after the copy.
  await page.getByText('Already choose 5 devices').waitFor()
  await press(page, 'Yes')
  await page.getByText('Not taken over by: Lamp 5').waitFor()
  await press(page, 'Got it')
  await page.getByTestId('Dimming_Mode').waitFor()
  await eventually(() => page.getByTestId('Dimming_Mode_Copy').count(), 0)
  const phone = await otherClient(home.member.account, home.member.password, home.gwId)
  const { sevmap } = await homeOf(phone, home.gwId)
  const lists = Object.values(sevmap)
    .filter(({ svcId }) => svcId === '52')
    .map(({ attrId4 }) => attrId4 as { id: string; name: string; num: number }[])
  // One length per light, in the order in which they were created: the source keeps its 9 modes,
  // the four online targets gain a tenth, and the offline Lamp 5 stays at 9. The copy is added at
  // the end of a list, hence `at(-1)` below.
  expect(lists.map(({ length }) => length)).toEqual([9, 10, 10, 10, 10, 9])
  expect(lists[1]!.at(-1)!.name).toBe('Night')
  expect(lists[0]!.find(({ id }) => id === '5')!.num).toBe(4)
})

test('mode settings of a dimmer stay on each tab, down to brightness 0', async () => {
  const { page, panel } = await atLight('26')
  await panel.getByRole('link', { name: 'Edit' }).click()
  await page.getByRole('button', { name: 'Gradually bright', exact: true }).click()
  const editor = page.getByTestId('Dimming_Light_Mode_Edit')
  const tab = (name: string) => editor.getByRole('tab', { name }).click()
  const dial = editor.getByRole('slider', { name: 'Brightness' })
  await press(page, 'Time interval, 5s')
  await press(page, 'Yes')
  await press(page, 'End brightness, 100%')
  // One PageDown takes the end brightness from 100% to 90%.
  await dial.press('PageDown')
  await editor.getByRole('button', { name: 'End brightness, 90%' }).waitFor()
  await tab('Static')
  const level = () => editor.getByRole('textbox', { name: 'Brightness' }).inputValue()
  // Pressing at half the width of the dial must give 50%. The level is polled while the mouse
  // button is still down, so the dial has to react before the release.
  const { x, y, width } = (await dial.boundingBox())!
  await page.mouse.move(x + width / 2, y + 20)
  await page.mouse.down()
  await eventually(level, '50%')
  await page.mouse.up()
  await dial.press('Home')
  await eventually(level, '0%')
  await tab('Dynamic')
  // The second click hits the tab that is already selected. It must not reset the 90% and the 5s
  // set earlier.
  await tab('Dynamic')
  await editor.getByRole('button', { name: 'End brightness, 90%' }).waitFor()
  await editor.getByRole('button', { name: 'Time interval, 5s' }).waitFor()
  // The static settings are the ones to be saved here. Their brightness of 0 must be kept as a
  // real value and not be taken for a missing one.
  await tab('Static')
  await press(page, 'Save')
  await page.getByText('Brightness 0%').waitFor()
})
