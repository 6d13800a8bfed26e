/*
 * Drives the page for editing a house in a real browser, and checks that rooms and floors end up
 * in the order and place that the user gave them. Most expectations go through `listed`, which
 * reads the rows as they are placed on screen, while `eventually` waits for the list to match.
 * `inspect` makes commands fail or slow, and `otherClient` acts as a second user of the same home,
 * so that changes from both sides can meet. Each test creates its own home, and the steps within a
 * test build on the rooms left by the steps before.
 */
import { type Locator } from 'playwright-core'

import {
  createHome,
  eventually,
  inspect,
  otherClient,
  SHORT_TIMEOUT,
  signedIn,
  withApp,
} from '../support/app'
import { doubleTap } from '../support/doubleTap'
import { drag } from '../support/drag'

withApp()

/**
 * Used directly as a `map` callback, so a list of room names becomes a home with one device per
 * room: 'Hall' gives a device 'Hall light' in the room 'Hall'.
 */
const device = (room: string) => ({ svcId: '1', name: `${room} light`, room })

/** Names of the listed rooms or zones, from top to bottom. */
async function listed(screen: Locator) {
  // All rows are read in one call inside the browser, so names and positions belong to the same
  // moment. It doesn't wait for rows: an empty screen gives an empty list, which is why callers
  // mostly wrap it in `eventually`. The space after "Edit" in the pattern keeps out a button that
  // is only called "Edit".
  const rows = await screen.getByRole('button', { name: /^Edit / }).evaluateAll((buttons) =>
    buttons.map((button) => ({
      name: button.ariaLabel?.replace('Edit ', ''),
      top: button.getBoundingClientRect().top,
    })),
  )
  // The position on screen decides, because the order of the elements in the document may differ
  // from what the user sees during or after a drag.
  return rows.sort((a, b) => a.top - b.top).map(({ name }) => name)
}

test('rooms are sorted, created on a new floor, made favourites, and deleted with their floor', async () => {
  const home = await createHome({ member: true, devices: ['Kitchen', 'Study', 'Hall'].map(device) })
  const { page } = await signedIn(home)
  await page.getByTestId('HomeView').getByRole('button', { name: 'Edit' }).click()
  const rooms = page.getByTestId('House_Main')
  const done = () => page.getByRole('button', { name: 'Done' }).last().click()

  await drag(page, rooms.getByText('Hall'), rooms.getByText('Kitchen'))
  await eventually(() => listed(rooms), ['Hall', 'Kitchen', 'Study'])
  // Command 73 carries the order of the rooms. It is refused for the next drag, so the list has to
  // show the order of the first drag and not keep Study on top.
  const refusal = { command: { cmdId: '73' }, outcome: 'refuse', code: -10001 }
  await inspect('POST', 'fault', { gwId: home.gwId, ...refusal })
  await drag(page, rooms.getByText('Study'), rooms.getByText('Hall'))
  await eventually(() => listed(rooms), ['Hall', 'Kitchen', 'Study'], SHORT_TIMEOUT)

  await rooms.getByRole('button', { name: 'Add floor' }).click()
  // The empty floor has to be on screen before a room is added. Otherwise the next click could
  // still apply to the floor that was shown before.
  await rooms.getByText('No Room').waitFor()
  await rooms.getByRole('button', { name: 'Add Room' }).click()
  for (const name of ['Master bedroom', 'Balcony', 'Garden'])
    await page.getByTestId('House_ChooseRoomView').getByText(name).first().click()
  await done()
  // Three names were ticked, but Balcony is not a row of its own: it becomes a zone of Master
  // bedroom, and is found in that room's editor further down.
  await eventually(() => listed(rooms), ['Garden', 'Master bedroom'])

  // A custom room ("DIY") is created together with the ticked suggestions.
  await rooms.getByRole('button', { name: 'Add Room' }).click()
  await page.getByTestId('House_ChooseRoomView').getByText('Terrace').click()
  await page.getByText('DIY').click()
  await page.getByTestId('House_EditRoomView').getByRole('textbox').fill('Workshop')
  await done()
  await eventually(() => listed(rooms), ['Garden', 'Master bedroom', 'Terrace', 'Workshop'])

  await rooms.getByRole('button', { name: 'Edit Master bedroom' }).click()
  const editor = page.getByTestId('House_EditRoomView')
  await eventually(() => listed(editor), ['Balcony'])
  // A blank name is rejected.
  await editor.getByRole('textbox').fill('  ')
  await page.getByRole('button', { name: 'Done', disabled: true }).waitFor()
  // The leading spaces must not be saved. `listed` would return them as part of the name, and the
  // comparison with 'Master bedroom' under Favorite would fail.
  await editor.getByRole('textbox').fill('  Master bedroom')
  await editor.getByRole('switch').click()
  await done()
  await rooms.getByRole('tab', { name: 'Favorite' }).click()
  await eventually(() => listed(rooms), ['Master bedroom'])

  await rooms.getByRole('tab', { name: '2nd floor' }).click()
  expect(await rooms.getByText('Floor Name').count()).toBe(1)
  const { member, gwId } = home
  const other = await otherClient(member.account, member.password, gwId)
  // The second user reorders the rooms of the other floor while this phone shows the 2nd floor.
  // The ids follow the order of creation, Kitchen 1, Study 2 and Hall 3, so 3, 2, 1 means Hall,
  // Study, Kitchen. The phone has to show this order once the deleted floor is gone, without any
  // room of that floor.
  await other.house(gwId, '73', ['3', '2', '1'])
  other.hangUp()
  await rooms.getByRole('button', { name: 'Delete Floor' }).click()
  await page.getByRole('button', { name: 'Confirm' }).click()
  await eventually(() => listed(rooms), ['Hall', 'Study', 'Kitchen'])
})

test('on a slow connection rooms stay in the dragged order, and a double tap acts once', async () => {
  const home = await createHome({ member: true, devices: ['A', 'B', 'C'].map(device) })
  const { member, gwId } = home
  const { page } = await signedIn(home)
  await page.getByTestId('HomeView').getByRole('button', { name: 'Edit' }).click()
  const rooms = page.getByTestId('House_Main')
  await eventually(() => listed(rooms), ['A', 'B', 'C'])
  await inspect('POST', 'slow', { gwId, from: 300, to: 1500 })

  const name = (room: string) => rooms.getByText(room, { exact: true })
  const handle = (room: string) => name(room).locator('xpath=preceding-sibling::*/*')
  // The first drag turns A, B, C into C, A, B, and the second puts B on top: B, C, A. On the slow
  // connection the answer to the first drag can arrive after the second one was made.
  await drag(page, name('C'), name('A'))
  await drag(page, handle('B'), handle('C'), 2)
  // Collects each order that is seen within 6 seconds, sampled every 50 ms. A late answer that
  // briefly brought back C, A, B would add a second entry, even if the list corrected itself
  // afterwards.
  const seen = new Set<string>()
  for (const end = Date.now() + 6000; Date.now() < end; await page.waitForTimeout(50))
    seen.add((await listed(rooms)).join(''))
  expect([...seen]).toEqual(['BCA'])
  const other = await otherClient(member.account, member.password, gwId)
  const kept = await other.house(gwId, '14')
  // The second client asks the home itself, so this checks what was saved and not just what the
  // phone shows. `num` is a string and is compared as a number, because '10' would sort before '9'
  // as text.
  const names = (kept?.content as { name: string; num: string }[]).sort(
    (a, b) => Number(a.num) - Number(b.num),
  )
  expect(names.map(({ name }) => name)).toEqual(['B', 'C', 'A'])

  // Another user creates a room that is ticked on this phone. It must not be created twice.
  await rooms.getByRole('button', { name: 'Add Room' }).click()
  const chooser = page.getByTestId('House_ChooseRoomView')
  await chooser.getByText('Terrace').click()
  await other.house(gwId, '15', { name: 'Terrace', floorId: '1' })
  await chooser.getByText('Already added').waitFor()
  await page.goBack()

  // Another user creates a floor at the same time as this phone.
  const add = rooms.getByRole('button', { name: 'Add floor' })
  // The two taps may create only one floor. A second one would show up as a fourth tab in the list
  // below.
  await doubleTap(add)
  await other.house(gwId, '51', { floorId: '', name: 'Attic' })
  await rooms.getByRole('tab', { name: 'Attic' }).waitFor()
  // The name of this phone's floor depends on which of the two is created first.
  await eventually(async () => {
    const names = await rooms.getByRole('tab').allInnerTexts()
    // Either number is replaced by the same words, and sorting removes the influence of the order:
    // 'Ground floor', 'Attic', '3rd floor' becomes 'Attic', 'Ground floor', 'New floor'.
    return names.map((name) => name.replace(/^(2nd|3rd) floor$/, 'New floor')).sort()
  }, ['Attic', 'Ground floor', 'New floor'])
  other.hangUp()
})

test('rooms from before floors existed are on the first floor', async () => {
  const { member, gwId, ...owner } = await createHome({ member: true })
  const other = await otherClient(member.account, member.password, gwId)
  await other.house(gwId, '15', { name: 'Den', floorId: '' })
  other.hangUp()
  const { page } = await signedIn(owner)
  await page.getByTestId('HomeView').getByRole('button', { name: 'Edit' }).click()
  const rooms = page.getByTestId('House_Main')
  // Adding a floor switches to the new one, so the test has to go back to the 1st floor to find
  // the room there.
  await rooms.getByRole('button', { name: 'Add floor' }).click()
  await rooms.getByRole('tab', { name: '1st floor' }).click()
  await eventually(() => listed(rooms), ['Den'])
})
