/*
 * Manages the users, keys, one-time passcodes and settings of a lock, mostly with a simulator that
 * refuses a command once or changes the lock meanwhile. `atDoor` signs in and opens the settings
 * of the lock, and `atUsers` goes on from there to the user list. `refuse` prepares a failure,
 * after which the tests repeat the same action and expect it to work. What the lock holds is
 * checked from outside as well: on a second phone, in the journal, or with `tableOf`, which asks
 * the lock for its keys.
 */
import { type Page } from 'playwright-core'

import {
  createHome,
  eventually,
  inspect,
  longPress,
  persistedState,
  waitPastDoubleTap,
  otherClient,
  signedIn,
  withApp,
  type Account,
  type TestHome,
} from '../support/app'

withApp()

const door = { svcId: '2', name: 'Front door', room: 'Hall' }

/**
 * Waits for the dialog first, because the keys are sent to the page as a whole and would otherwise
 * miss it.
 */
async function typePasscode(page: Page, passcode: string) {
  await page.getByRole('dialog').waitFor()
  await page.keyboard.type(passcode)
  await page.keyboard.press('Enter')
}

/** Opens the settings of the house's only lock. */
async function atDoor(who: Account) {
  const phone = await signedIn(who)
  const { page } = phone
  await longPress(page.getByRole('button', { name: /^Lock, / }))
  const sheet = page.getByTestId('DevCtlModal')
  await sheet.getByRole('button', { name: 'Device setting' }).last().click()
  // For rows that are protected by a passcode dialog. Rows that open directly are clicked on
  // `sheet` instead, since this helper would wait in vain for the dialog.
  const open = async (row: string) => {
    await sheet.getByRole('button', { name: row }).click()
    await typePasscode(page, '123456')
  }
  return { ...phone, sheet, open }
}

/**
 * Returns once the heading of the list is visible, so callers can look for users straight away.
 */
async function atUsers(who: Account) {
  const phone = await atDoor(who)
  await phone.open('User Management')
  const users = phone.page.getByTestId('LockUserManager')
  await users.getByText('User list').waitFor()
  return { ...phone, users }
}

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click()

/**
 * Makes the simulator refuse this command of the lock. One call stands for one refusal: the tests
 * repeat the action without clearing anything and expect success. Call it just before the action
 * that is meant to fail.
 */
const refuse = ({ gwId }: TestHome, cmdId: string) =>
  inspect('POST', 'fault', {
    gwId,
    command: { svcId: '2', cmdId },
    outcome: 'refuse',
    code: -10001,
  })

/** The lock's list of keys (passcodes, cards, fingerprints), loaded by another client. */
async function tableOf({ member: { account, password }, gwId, services }: TestHome) {
  const other = await otherClient(account, password, gwId)
  const lock = services.find(({ svcId }) => svcId === '2')!
  const command = { endpoint: lock.ep, svcId: '2', cmdId: '3', cmdValue: '' }
  const answer = await other.command(lock.devId, command)
  // The extra client is disconnected before the result is returned, so repeated calls don't pile
  // up connections.
  other.hangUp()
  // Without an answer this is undefined, although the type promises a list.
  return answer?.content as Record<string, unknown>[]
}

test('lock users and their keys are bound, renamed and unbound on two phones', async () => {
  const home = await createHome({ devices: [door], member: true })
  const { gwId, member } = home
  // Comes before the member's phone signs in, because that phone has to open the user management
  // too.
  await inspect('POST', 'members', { gwId, account: member.account, administrator: true })
  const early = await otherClient(member.account, member.password, gwId)
  // The task must exist first, since its id links it to the name 'Welcome' that is stored next.
  // The scene has to be in the house before the phones look for it.
  const { taskId } = (await early.operate('gw_createTask', gwId, [1, [], []])) as unknown as {
    taskId: string
  }
  await early.house(gwId, '19', { sceneId: taskId, name: 'Welcome', icon: 'scene_icon_01' })
  early.hangUp()
  // Both phones go to the user list at the same time. All checks with `seen` look at the second
  // one, so they prove that a change has left the phone on which it was made.
  const [{ page, users }, other] = await Promise.all([atUsers(home), atUsers(member)])
  const seen = (name: string) => other.users.getByRole('button', { name })

  // Key5 has no user yet. Confirming without a choice must give a hint and keep the dialog open,
  // because the nickname is entered in the same dialog.
  await users.getByRole('button', { name: /^Key5/ }).click()
  await press(page, 'Yes')
  await page.getByText('Please choose a member').waitFor()
  await page.getByRole('tab', { name: 'DIY nickname' }).click()
  await page.getByPlaceholder('Please enter your nickname').fill('Uncle Tom')
  await press(page, 'Yes')
  await seen('Uncle Tom').waitFor()

  await users.getByRole('button', { name: 'Uncle Tom' }).click()
  const name = page.getByRole('textbox', { name: 'User name' })
  // Start waiting now: the toast shows only briefly.
  const isTaken = page.getByText('The nickname has taken by others').waitFor()
  await name.fill('Grandma')
  await name.press('Enter')
  await isTaken
  // The app sends the name to the lock only when the field loses the focus.
  await name.fill('Tom')
  await page.getByRole('button', { name: /^Select scene/ }).click()
  const scenes = page.getByTestId('LockUserBindScene')
  await scenes.getByRole('radio', { name: 'Welcome' }).click()
  // The window shrinks while the scene is chosen but not confirmed. The choice must survive the
  // new layout, as the row with 'Welcome' shows afterwards.
  await page.setViewportSize({ width: 360, height: 640 })
  await press(page, 'Yes')
  await page.getByRole('button', { name: /^Select scene.*Welcome/ }).waitFor()
  await seen('Tom').waitFor()

  // The member's entry still carries the account name. It is renamed on the member's own phone
  // this time, not on the first one.
  await seen(member.account).click()
  const own = other.page.getByRole('textbox', { name: 'User name' })
  await own.fill('Ben')
  await own.press('Enter')
  await other.page.getByRole('heading', { name: 'Ben' }).waitFor()
  await press(other.page, 'Cancel')

  await page.getByRole('button', { name: /^Remove binding Key5/ }).click()
  await press(page, 'Remove binding')
  await eventually(() => page.getByRole('dialog').count(), 0)
  // Removing the binding takes away the user but not the key: the last check finds Key5 in the
  // list under its plain name again.
  await eventually(() => seen('Tom').count(), 0)
  await other.users.getByText('Key5 (Passcode)').waitFor()
})

test('a passcode is created on the lock first; binding it to its owner can be retried', async () => {
  const home = await createHome({ devices: [door] })
  const { page, users, lines } = await atUsers(home)
  await press(page, 'Add')
  const form = page.getByTestId('LockUserAdd')
  // Searched on the whole page, so the button doesn't have to lie inside the element with the
  // form's test id.
  const save = form.page().getByRole('button', { name: 'Save' })
  await form.getByRole('tab', { name: 'DIY nickname' }).click()
  await form.getByPlaceholder('Please enter your nickname').fill('Cleaner')
  const pin = form.getByRole('textbox', { name: 'Passcode' })
  // Without the letter and the dash this is 246810, a passcode that the lock already knows. The
  // complaint about a taken passcode therefore shows that the other characters were dropped.
  await pin.fill('24x6-810')
  await save.click()
  await form.getByText('The passcode has taken by other').waitFor()

  await pin.fill('135791')
  // Hits the binding, which follows the creation. The lock then has the passcode but no owner for
  // it, and the message says so. The second save must do just the missing part, since creating
  // 135791 again would meet a passcode that is already taken.
  await refuse(home, '6')
  await save.click()
  await form.getByText('belongs to nobody yet').waitFor()
  await save.click()
  await users.getByRole('button', { name: 'Cleaner' }).waitFor()
  expect(lines.join()).not.toContain('135791')
})

test('a one-time passcode replaces the previous one, and is neither logged nor persisted', async () => {
  const home = await createHome({ devices: [door], member: true })
  const phone = await atDoor(home)
  const { page, lines, sheet } = phone
  await phone.open('Share temporary passcode')
  const codes: string[] = []
  // Creates two passcodes. After the first the page goes back so that another can be generated;
  // after the second it stays, because the steps further down use the open page to withdraw that
  // code.
  while (codes.length < 2) {
    await press(page, 'Generate passcode randomly')
    const shown = page.getByTestId('LockSetTemporaryPass')
    codes.push(await shown.getByText(/^\d{6}$/).innerText())
    if (codes.length === 1) await page.goBack()
  }
  const journal = JSON.stringify(await inspect('GET', `journal?gwId=${home.gwId}`))
  // Gathers the places where a passcode could be left behind on the phone: the stored state, the
  // address of the page and the log lines.
  const kept = JSON.stringify(await persistedState(phone)) + page.url() + lines.join()
  // Proves that the journal holds the command that created the passcode. Without this, an empty
  // journal would pass the check for the codes as well.
  expect(journal).toContain('"cmdId":"12"')
  for (const code of codes) expect(journal + kept).not.toContain(code)

  // Entries with a `count` of 1 are valid for one visit. After two creations one is left, so the
  // second code has replaced the first.
  const forOneVisit = async () => (await tableOf(home)).filter(({ count }) => count === 1).length
  expect(await forOneVisit()).toBe(1)

  // The first attempt is refused and must stay on the page, where the button can be pressed again.
  // After the second attempt the settings come back and the lock's list has no such entry.
  await refuse(home, '7')
  await press(page, "I don't want it anymore")
  await page.getByText('Setting failed').waitFor()
  await press(page, "I don't want it anymore")
  await sheet.getByRole('button', { name: 'Device setting' }).last().waitFor()
  expect(await forOneVisit()).toBe(0)

  await sheet.getByRole('button', { name: 'Device setting' }).last().click()
  await phone.open('Share temporary passcode')
  await press(page, 'Need a passcode with a validity period? Add new user')
  const form = page.getByTestId('LockUserAdd')
  await form.getByRole('tab', { name: 'DIY nickname' }).click()
  await form.getByPlaceholder('Please enter your nickname').fill('Cleaner')
  await form.getByRole('textbox', { name: 'Passcode' }).fill('135791')
  await press(page, 'Save')
  await page.getByTestId('LockUserManager').getByRole('button', { name: 'Cleaner' }).waitFor()
  // The form must have left the page and not just lie hidden behind the user list.
  await form.waitFor({ state: 'detached' })
})

test('a one-time passcode shows although the link was lost while the lock created it', async () => {
  const home = await createHome({ devices: [door], member: true })
  const { page, ...phone } = await atDoor(home)
  await phone.open('Share temporary passcode')
  // Slows the connection after the page has opened, to gain time between the arrival of the
  // command at the lock and the answer on the phone.
  await inspect('POST', 'slow', { account: home.account, from: 1000, to: 1000 })
  await press(page, 'Generate passcode randomly')
  const taken = async () =>
    JSON.stringify(await inspect('GET', `journal?gwId=${home.gwId}`)).includes('"cmdId":"12"')
  // The order matters: the command has to be in the journal before the links are cut, or the loss
  // would hit the request and not the answer. The delay is lifted afterwards, so that the new
  // connection isn't slowed.
  await eventually(taken, true)
  await inspect('DELETE', `links?gwId=${home.gwId}`)
  await inspect('DELETE', `slow?account=${home.account}`)
  const shown = page.getByTestId('LockSetTemporaryPass')
  const code = await shown.getByText(/^\d{6}$/).innerText()
  const { devId, ep: endpoint } = home.services.find(({ svcId }) => svcId === '2')!
  const other = await otherClient(home.member.account, home.member.password, home.gwId)
  // Another client opens the lock with the code read from the screen. When attribute 1 turns to
  // '1', the shown code is known to be the one that the lock holds.
  await other.command(devId, { endpoint, svcId: '2', cmdId: '1', cmdValue: code })
  await eventually(() => other.reported(devId, '1'), '1')
  other.hangUp()
  // The one-time code has been used: it can't be copied any more.
  await shown.getByRole('button', { name: 'Copy passcode', disabled: true }).waitFor()
})

test('a lock that enrols its keys itself is put into enrolment mode', async () => {
  // Attribute 21 is the one difference from the locks in the other tests, and it selects this way
  // of enrolling. The spread leaves the shared `door` unchanged.
  const home = await createHome({ devices: [{ ...door, values: { 21: '2' } }] })
  const { page, users } = await atUsers(home)
  // Goes as far as both roles have in common. After this an ordinary user's key is enrolled at
  // once, while for a temporary user the validity is asked first.
  const add = async (role: string) => {
    await press(page, 'Add')
    await page.getByRole('tab', { name: role }).click()
    await page.getByRole('dialog').getByRole('button', { name: 'Fingerprint' }).click()
  }
  // The first attempt runs into this refusal and shows a timeout; the same steps then lead to
  // Key7.
  await refuse(home, '18')
  await add('Ordinary user')
  await page.getByText('Request timed out').waitFor()
  await add('Ordinary user')
  await press(page, 'Got it')
  await users.getByText('Key7 (Fingerprint)').waitFor()

  await add('Temporary user')
  await page.getByRole('switch', { name: 'Passcode validity' }).click()
  // Each date is opened and confirmed with the value that is offered.
  for (const day of ['Start date', 'End date']) {
    await page.getByRole('button', { name: day }).click()
    await press(page, 'Yes')
  }
  await press(page, 'Save')
  await press(page, 'Got it')
  await users.getByText('Key8 (Fingerprint)').waitFor()

  // The button for deleting is reached by a long press on the key.
  await longPress(users.getByRole('button', { name: /^Key8/ }))
  await page.getByRole('button', { name: /^Delete Key8/ }).click()
  await press(page, 'Yes')
  await eventually(() => users.getByText('Key8 (Fingerprint)').count(), 0)
})

test('saving unchanged quiet hours does not overwrite those set meanwhile by another user', async () => {
  const home = await createHome({ devices: [door] })
  const { page, sheet } = await atDoor(home)
  const { devId } = home.services.find(({ svcId }) => svcId === '2')!
  await sheet.getByRole('button', { name: 'Doorbell No Disturb' }).click()
  // The editor must be showing the old hours before the new ones arrive, otherwise there would be
  // nothing to overwrite.
  await page.getByRole('switch', { name: 'Doorbell No Disturb' }).waitFor()
  // This stands for the other user's change. Nothing is edited here before 'Save', so the lock
  // must keep '2100-0600', which the settings show as 21:00-06:00.
  await inspect('POST', 'attributes', { devId, ep: 1, values: { 7: '2100-0600' } })
  await press(page, 'Save')
  await page.getByTestId('DoorbellNotDisturb').waitFor({ state: 'detached' })
  await sheet.getByText('21:00-06:00').waitFor()
})

test('quiet hours and strike plate show what the lock has accepted', async () => {
  const home = await createHome({ devices: [door] })
  const { page, sheet } = await atDoor(home)
  await sheet.getByRole('button', { name: 'Doorbell No Disturb' }).click()
  await page.getByRole('switch', { name: 'Doorbell No Disturb' }).click()
  // Refuses the first save. The editor must stay open with its input, because the second save is
  // pressed without entering anything again; the hours shown are those that it offered.
  await refuse(home, '11')
  await press(page, 'Save')
  await page.getByText('Request timed out').waitFor()
  await press(page, 'Save')
  await sheet.getByText('23:00-08:00').waitFor()

  await sheet.getByRole('button', { name: 'Strike plate status' }).click()
  const plate = page.getByRole('switch', { name: 'Whether installed strike plate' })
  const isOn = () => plate.getAttribute('aria-checked')
  // A refused change must put the switch back to 'true'. After the pause the same click is
  // accepted and it stays at 'false', which the settings then show as 'Not installed'.
  await refuse(home, '10')
  await plate.click()
  // The message may still be there from the refused save further up, hence `last()`.
  await page.getByText('Request timed out').last().waitFor()
  await eventually(isOn, 'true')
  await waitPastDoubleTap()
  await plate.click()
  await eventually(isOn, 'false')
  await page.goBack()
  await sheet.getByText('Not installed').waitFor()
})
