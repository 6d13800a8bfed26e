/*
 * Drives the security mode editor in a real browser, while a second client of the same gateway
 * shows what has really been stored. Edits stay in the editor until the user changes the tab or
 * goes back, so the tests edit, leave, wait for the editor to detach and only then read the
 * gateway. Calls to `inspect` prepare the trouble in between: slow answers, refused commands,
 * rings, and devices or houses that come and go. `openGuarded` gives the later save tests a common
 * start, with one sensor stored and the editor open again.
 */
import { createHome, eventually, inspect, otherClient, signedIn, withApp } from '../support/app'

withApp()

interface Entry {
  name: string
  answer: { status?: number }
}

test('rapid taps save a security mode once; a mode that another phone deleted is created again', async () => {
  // Both sensors start with attribute 2 at '0', so a '1' at the end of the test must come from the
  // security mode.
  const home = await createHome({
    member: true,
    devices: ['Door', 'Window'].map((name) => ({ svcId: '7', name, values: { 2: '0' } })),
  })
  const { account, password } = home.member
  const other = await otherClient(account, password, home.gwId)
  const { page } = await signedIn(home)
  const editor = page.getByTestId('Security_Set')
  /**
   * Tasks of the security modes, as stored by the gateway. Leaves out the mode "Home", whose task
   * the gateway maintains itself.
   */
  const bindings = async () => {
    const content = (await other.house(home.gwId, '61'))?.content as { id: string; type: number }[]
    return content.filter(({ type }) => type !== 3)
  }
  // Counts the create commands in the gateway's journal, not the tasks that exist. A task that was
  // created twice or deleted since therefore still shows in the number.
  const made = async () => {
    const entries = await inspect<Entry[]>('GET', `journal?gwId=${home.gwId}&kind=command`)
    return entries.filter(({ name }) => name === 'gw_createTask').length
  }
  const guard = async (sensor: string) => {
    await editor.getByRole('button', { name: 'Add sensor' }).click()
    await page.getByRole('checkbox', { name: sensor }).click()
    await page.getByRole('button', { name: 'Yes' }).click()
    // Waits until the editor lists the sensor. Leaving earlier could save the mode without it.
    await editor.getByText(sensor).waitFor()
  }

  await page.getByRole('button', { name: 'Disarm' }).click()
  await page.getByText('Setting', { exact: true }).click()
  await guard('Door')
  // Click all tabs within one script, so that nothing can cover them between the clicks.
  await editor.getByRole('tab').evaluateAll((tabs) => {
    for (const place of [1, 2, 0, 1]) (tabs[place] as unknown as { click(): void }).click()
  })
  // The save runs on after the clicks, so wait for the stored mode first. Counting the commands at
  // once could find 0 and miss a second one.
  await eventually(async () => (await bindings()).length, 1)
  expect(await made()).toBe(1)

  await editor.getByRole('tab', { name: 'Away' }).click()
  await guard('Window')
  // Deletes the mode behind the phone's back, after "Window" was added but before it is saved. The
  // open editor thus still works with a task that no longer exists.
  await other.house(home.gwId, '64', (await bindings())[0]?.id)
  await page.goBack()
  await editor.waitFor({ state: 'detached' })
  // One creation from the first save plus one for the deleted mode makes 2. An attempt to update
  // the missing task would leave the count at 1.
  expect(await made()).toBe(2)

  await page.getByRole('button', { name: 'Disarm' }).click()
  await page.getByRole('menuitem', { name: 'Away' }).click()
  // "Door" was picked before the deletion and "Window" after it, so the new task must contain the
  // earlier pick too. The loop leaves out the first service of the home.
  for (const { devId } of home.services.slice(1)) expect(await other.reported(devId, '2')).toBe('1')
})

test('when two users set up the same security mode at once, the sensors of both are armed', async () => {
  const home = await createHome({
    member: true,
    devices: ['Door', 'Window'].map((name) => ({ svcId: '7', name, values: { 2: '0' } })),
  })
  // Makes the member an administrator before the phones sign in, as both users are going to edit
  // the security modes.
  await inspect('POST', 'members', { ...home.member, gwId: home.gwId, administrator: true })
  const phones = await Promise.all([home, home.member].map((who) => signedIn(who)))
  await Promise.all(
    phones.map(async ({ page }, place) => {
      // Each phone picks a different sensor: place 0 takes "Door" and place 1 takes "Window".
      // Neither leaves the editor yet, so both hold an unsaved edit of the same mode.
      await page.getByRole('button', { name: 'Disarm' }).click()
      await page.getByText('Setting', { exact: true }).click()
      await page.getByTestId('Security_Set').getByRole('button', { name: 'Add sensor' }).click()
      await page.getByRole('checkbox', { name: ['Door', 'Window'][place] }).click()
      await page.getByRole('button', { name: 'Yes' }).click()
    }),
  )
  // Slows down the gateway only now, so that the two saves overlap while the preparation stays
  // fast. Without the delay, one save could finish before the other begins, and the test would
  // prove nothing.
  await inspect('POST', 'slow', { gwId: home.gwId, from: 500, to: 700 })
  await Promise.all(
    phones.map(async ({ page }) => {
      await page.goBack()
      await page.getByTestId('Security_Set').waitFor({ state: 'detached' })
    }),
  )
  await inspect('DELETE', `slow?gwId=${home.gwId}`)
  const other = await otherClient(home.member.account, home.member.password, home.gwId)
  const bindings = (await other.house(home.gwId, '61'))?.content as { id: string; type: number }[]
  const { id } = bindings.find(({ type }) => type === 2)!
  const task = (await other.operate('gw_queryTask', home.gwId, [id])) as never
  // Each armed sensor is one actuator of the task. If the later save replaced the earlier one
  // instead of joining it, the length would be 1.
  expect((task as { actuatorsInfo: object[] }).actuatorsInfo).toHaveLength(2)
  other.hangUp()
})

/**
 * Creates a house whose door sensor is armed in the mode "Away", and opens the editor for the
 * security modes.
 */
async function openGuarded() {
  const sensors = ['Door', 'Window'].map((name) => ({ svcId: '7', name, values: { 2: '0' } }))
  const home = await createHome({
    member: true,
    devices: [...sensors, { svcId: '88', name: 'Gate' }],
  })
  const other = await otherClient(home.member.account, home.member.password, home.gwId)
  const { page } = await signedIn(home)
  const editor = page.getByTestId('Security_Set')
  const button = (name: string) => page.getByRole('button', { name, exact: true })
  async function add(sensor: string) {
    await button('Add sensor').click()
    await page.getByRole('checkbox', { name: sensor }).click()
    await button('Yes').click()
    await button(`Delete ${sensor}`).waitFor()
  }
  async function open() {
    await button('Disarm').click()
    await page.getByText('Setting', { exact: true }).click()
  }
  await open()
  await add('Door')
  // Going back is what saves the mode. Once the editor is detached, "Door" is stored, and opening
  // it again starts the tests from a stored sensor instead of a fresh draft.
  await page.goBack()
  await editor.waitFor({ state: 'detached' })
  await open()

  return {
    home,
    page,
    editor,
    button,
    waiting: page.getByRole('progressbar', { includeHidden: true }).first(),
    add,
    async remove(sensor: string) {
      await button(`Delete ${sensor}`).press('Enter')
      await button(`Delete ${sensor}`).waitFor({ state: 'detached' })
    },
    ring() {
      const { devId } = home.services.find(({ name }) => name === 'Gate')!
      return inspect('POST', 'message', { devId, ep: 1, code: '010131' })
    },
    // `command` holds the fields that pick out the command to disturb, for example its `cmdId` or
    // its `operation`. Set the fault right before the step that sends this command.
    fault: (command: object, outcome: string) =>
      inspect('POST', 'fault', { gwId: home.gwId, command, outcome, code: -10001 }),
    /** Number of sensors that the gateway has stored for the mode "Away". */
    async guarded() {
      const bindings = (await other.house(home.gwId, '61'))?.content as Record<string, unknown>[]
      const id = bindings.find(({ type }) => type === 2)?.id
      // A deleted mode has no binding and counts as 0 sensors, so that tests can compare numbers
      // without a special case.
      if (!id) return 0
      const task = (await other.operate('gw_queryTask', home.gwId, [id])) as never
      return (task as { actuatorsInfo: object[] }).actuatorsInfo.length
    },
  }
}

test('an empty security mode is deleted only by the "Delete" button; switching houses asks about unsaved edits', async () => {
  const { home, page, editor, button, remove, ring, guarded } = await openGuarded()
  const question = page.getByText('This security task is empty')
  async function ask() {
    await page.goBack()
    await question.waitFor()
  }
  await remove('Door')
  await ask()
  // Escape only closes the question. The editor stays open with its empty mode, so going back must
  // ask again.
  await page.keyboard.press('Escape')
  await question.waitFor({ state: 'detached' })
  await ask()
  await ring()
  await button('Accept').click()
  await question.waitFor({ state: 'detached' })
  await page.getByTestId('DevCtlModal').getByRole('button', { name: 'Return' }).click()
  // The question was closed twice without an answer, by Escape and by accepting the ring. The
  // gateway must still have "Door", as only the button may delete the mode.
  expect(await guarded()).toBe(1)

  const { gwId } = await createHome({ name: 'Cottage' })
  await inspect('POST', 'members', { gwId, account: home.account })
  const news = { event: 'user_joinHouseSuccess', payload: { houseName: 'Cottage' } }
  await inspect('POST', 'event', { account: home.account, ...news })
  await button('View').click()
  await page.getByRole('radio', { name: 'Cottage' }).click()
  await button('Continue edit').click()
  // Hovering needs a radio button that is visible, at rest and not covered, so this waits until
  // the question is out of the way. "Continue edit" must leave the user in the list of houses.
  await page.getByTestId('Mine_HouseList').getByRole('radio', { name: 'Cottage' }).hover()
  await page.goBack()
  await page.getByTestId('Mine_HouseList').waitFor({ state: 'detached' })

  // The question appears once more, which shows that the empty draft survived the attempt to
  // switch houses.
  await ask()
  await button('Delete').click()
  await editor.waitFor({ state: 'detached' })
  expect(await guarded()).toBe(0)
})

test('a ring during a save stays on the screen, and the editor closes once it is declined', async () => {
  const { home, page, editor, button, waiting, add, ring, guarded } = await openGuarded()
  await add('Window')
  // Delays the answers after "Window" was added and before the save starts, so that the ring
  // arrives while the save is still under way.
  await inspect('POST', 'slow', { gwId: home.gwId, from: 400, to: 400 })
  await page.goBack()
  await ring()
  await button('Decline').waitFor()
  // The end of the spinner marks the end of the save. "Decline" is clicked only after that, so the
  // click fails if the finished save has taken the ring off the screen.
  await waiting.waitFor({ state: 'detached' })
  await button('Decline').click()
  await editor.waitFor({ state: 'detached' })
  expect(await guarded()).toBe(2)
})

test('a partly failed save is rolled back when the user undoes the edit; a spinner shows meanwhile', async () => {
  const { page, editor, button, waiting, add, remove, fault, guarded } = await openGuarded()
  async function saveHalf(leave: () => Promise<unknown>) {
    await add('Window')
    await fault({ cmdId: '63' }, 'refuse')
    await leave()
    await page.getByText('Failed to change tasks').waitFor()
    // The gateway already has both sensors although the app reports a failure: the task was
    // changed, and a later command was refused.
    expect(await guarded()).toBe(2)
  }
  // Matches a tab only in the given state. `tab('Disarm')` finds it while it is not selected, and
  // `tab('Disarm', true)` waits until the switch has happened.
  const tab = (name: string, selected = false) => editor.getByRole('tab', { name, selected })
  await saveHalf(() => tab('Disarm').click())
  await button('Continue edit').click()
  await remove('Window')
  await tab('Disarm').click()
  await tab('Disarm', true).waitFor()
  // Without "Window", the draft equals what the editor had loaded at first. The save must
  // nevertheless reach the gateway, or the 2 sensors of the failed attempt would stay there.
  expect(await guarded()).toBe(1)

  await tab('Away').click()
  await saveHalf(() => page.goBack())
  // Waits for the spinner of the failed save to go, so that the last line can only see the spinner
  // of the rollback.
  await waiting.waitFor({ state: 'detached' })
  // Leaves the update that undoes the change without an answer, so that the spinner stays long
  // enough to be seen.
  await fault({ operation: 'gw_updateTask' }, 'silent')
  await button('Discard change').click()
  await waiting.waitFor()
})

test('the open sensor picker updates with the house, also while a search filters it', async () => {
  const sensor = (name: string) => ({ svcId: '7', name, values: { 2: '0' } })
  const home = await createHome({ devices: ['Front door', 'Window'].map(sensor) })
  const { page } = await signedIn(home)
  await page.getByRole('button', { name: 'Disarm' }).click()
  await page.getByText('Setting', { exact: true }).click()
  await page.getByRole('button', { name: 'Add sensor' }).click()
  const picker = page.getByTestId('Security_DeviceChoose')
  await picker.getByPlaceholder('Search device').fill('door')
  await picker.getByRole('checkbox', { name: 'Front door' }).click()

  for (const name of ['Skylight', 'Back door'])
    await inspect('POST', 'join', { gwId: home.gwId, device: sensor(name) })
  await picker.getByRole('checkbox', { name: 'Back door' }).waitFor()
  // The search for "door" fits "Front door" and "Back door", but not "Window" or "Skylight", so 2
  // of the 4 sensors remain. "Skylight" joined first, so it had its chance to appear wrongly.
  expect(await picker.getByRole('checkbox').count()).toBe(2)

  const { devId } = home.services.find(({ name }) => name === 'Front door')!
  await inspect('POST', 'event', {
    gwId: home.gwId,
    event: 'dev_deleteCallback',
    payload: { devId },
  })
  await picker.getByRole('checkbox', { name: 'Front door' }).waitFor({ state: 'detached' })
  // The deleted sensor was the only checked one. The picker must drop it from the selection too,
  // which leaves nothing to confirm.
  await page.getByRole('button', { name: 'Yes', disabled: true }).waitFor()
})
