/*
 * Opens a lock from its tile and from its panel, and checks what both show when the lock accepts,
 * refuses or reports something by itself. `openHall` supplies the signed-in page together with
 * helpers: `type` enters a passcode in the open dialog, and `happens` lets the lock report
 * attributes without a command from the app. The order of the reports matters, because the panel
 * shows the outcome of all that came before.
 */
import {
  attributesReceived,
  createHome,
  eventually,
  inspect,
  longPress,
  waitPastDoubleTap,
  signedIn,
  withApp,
} from '../support/app'

withApp()

const room = 'Hall'
/** Two locks that open only with a passcode. */
const devices = [
  { svcId: '2', name: 'Front door', room, cmds: ['1', '2'] },
  { svcId: '2', name: 'Side door', room, cmds: ['1', '2'] },
]

async function openHall() {
  const home = await createHome({ devices })
  const { page, lines } = await signedIn(home)
  // The tile ignores taps until its devices are loaded.
  await page.getByRole('button', { name: 'Lock, Locked' }).waitFor()
  const door = home.services.find(({ name }) => name === 'Front door')!
  const happens = (values: object) =>
    inspect('POST', 'attributes', { devId: door.devId, ep: door.ep, values })
  // The keys go to the page and not to a certain field, so the dialog must be open before the
  // first one is typed.
  const type = async (passcode: string) => {
    const keypad = page.getByRole('dialog')
    await keypad.waitFor()
    await page.keyboard.type(passcode)
    await page.keyboard.press('Enter')
  }
  // The pattern leaves the state open. A locator is resolved again at each use, so `tile` still
  // finds the button after its label has changed from Locked to Unlocked.
  return { home, page, lines, happens, type, tile: page.getByRole('button', { name: /^Lock, / }) }
}

test('the tile opens its lock, and the panel shows what the lock reports', async () => {
  const { home, page, lines, tile, type, happens } = await openHall()
  await tile.click()
  await type('999999')
  await page.getByText('Incorrect passcode').waitFor()
  // Without this pause the next tap could be taken for the second half of a double tap.
  await waitPastDoubleTap()
  await tile.click()
  await type('246810')
  await page.getByRole('button', { name: 'Lock, Unlocked' }).waitFor()
  // The lock locks itself again after some seconds. That report would replace the door's state.
  await page.getByRole('button', { name: 'Lock, Locked' }).waitFor()

  await longPress(tile)
  const sheet = page.getByTestId('DevCtlModal')
  await sheet
    .getByRole('button', { name: /: Front door/ })
    .last()
    .click()
  // The state is part of the button's name, so waiting for a face is also the check of the state.
  const face = (state: string) => sheet.getByRole('button', { name: `Front door, ${state}` }).last()
  await face('Locked').click()
  // The passcode typed next is the one that opened the lock from the tile, so the failure shown
  // comes from this refusal and not from a wrong code.
  const refusal = { command: { svcId: '2', cmdId: '1' }, outcome: 'refuse', code: -10001 }
  await inspect('POST', 'fault', { gwId: home.gwId, ...refusal })
  await type('246810')
  await page.getByText('Unlock failed').waitFor()
  // The open door is reported first. Attribute 1 then changes behind it, and 'Unlocked' is
  // expected once attribute 2 is back at '1'.
  await happens({ 2: '2' })
  await face('Door not closed').waitFor()
  await happens({ 1: '1' })
  await happens({ 2: '1' })
  await face('Unlocked').waitFor()
  // Neither the accepted nor the rejected passcode may turn up in the collected log lines.
  expect(lines.join()).not.toMatch(/246810|999999/)
})

test("user management of a lock opens only after the lock has verified this user's own passcode", async () => {
  const { page, tile, type, happens } = await openHall()
  await longPress(tile)
  const sheet = page.getByTestId('DevCtlModal')
  await sheet
    .getByRole('button', { name: /: Front door/ })
    .last()
    .click()
  await sheet.getByRole('button', { name: 'Device setting' }).last().click()
  const users = sheet.getByRole('button', { name: /^User Management/ })

  await users.click()
  await page.getByRole('dialog').waitFor()
  await happens({ 24: '1' })
  await type('111111')
  await page.getByText('Verification failed').waitFor()

  await waitPastDoubleTap()
  await users.click()
  await type('123456')
  // Success shows as an absence: the dialog closes, and the message of the failed first attempt is
  // gone as well.
  await eventually(() => page.getByRole('dialog').count(), 0)
  await eventually(() => page.getByText('Verification failed').count(), 0)
})

test('an alarm shows until the lock reports something newer, and the records exclude its camera', async () => {
  // `more` gives the device a second service at endpoint 3. The reports below go to endpoint 1,
  // which is the lock.
  const home = await createHome({
    devices: [{ svcId: '2', name: 'Front door', room, more: [{ svcId: '33', ep: 3 }] }],
  })
  const phone = await signedIn(home)
  const { page } = phone
  // The panel shows an alarm that begins while it knows the lock.
  await attributesReceived(phone, '2', ['9'])
  const { devId } = home.services.find(({ name }) => name === 'Front door')!
  const happens = (values: object) => inspect('POST', 'attributes', { devId, ep: 1, values })
  const tile = page.getByRole('button', { name: /^Lock, / })
  await longPress(tile)
  const sheet = page.getByTestId('DevCtlModal')
  const records = () => sheet.getByText(/^(Detected|Online|Offline)/).allInnerTexts()

  // Attribute 4 is raised and cleared before attribute 9 is raised, so the panel has to end up
  // with the later alarm.
  await happens({ 4: '1' })
  await happens({ 4: '0' })
  await happens({ 9: '1' })
  // The alarm must still be there after 2.5 seconds, not just flash up.
  await page.waitForTimeout(2500)
  await sheet.getByRole('button', { name: 'Front door, Lock is being damaged' }).waitFor()

  await inspect('POST', 'online', { devId, online: false })
  await inspect('POST', 'online', { devId, online: true })
  await happens({ 1: '1' })
  await sheet.getByText('Detected unlocked by APP').waitFor()
  // Taken as the reference: the reopened panel must list the same texts in the same order.
  const told = await records()
  await sheet.getByRole('button', { name: 'Close' }).click()
  // Until the old sheet has left the page, `records` could still read from it.
  await sheet.waitFor({ state: 'detached' })
  await longPress(tile)
  await eventually(records, told)
  expect(told).toHaveLength(3)
})
