/*
 * Follows people into and out of a house: invitation, application, acceptance, new role, removal.
 * The page belongs to one party, and `otherClient` plays the other with direct requests to the
 * cloud, after which the page must catch up by itself. A request is answered by its `reqId` and a
 * member changed by its `uid`, so these are looked up or taken from the created home first. The
 * last test uses the second client to change the house between a backup and its recovery.
 */
import { createHome, inspect, otherClient, signedIn, withApp } from '../support/app'
import { doubleTap } from '../support/doubleTap'

withApp()

test('a member is invited, accepts, and is removed again', async () => {
  const [home, guest] = [await createHome({ devices: [] }), await createHome({ devices: [] })]
  const { page } = await signedIn(home)
  await page.getByRole('tab', { name: 'Mine' }).click()
  await page.getByText('Members').click()
  await page.getByRole('button', { name: 'Invite member' }).click()
  const form = page.getByTestId('Mine_HouseInviteMember')
  await form.getByText('Grandma').click()
  // The first account is unknown and the second exists. The role is chosen once before the loop,
  // so the form has to keep it after the failed attempt.
  for (const account of ['nobody@example.com', guest.account]) {
    await form.getByPlaceholder('Enter phone number or email').fill(account)
    await form.getByRole('button', { name: 'Send invitation' }).click()
    // Waiting for the error keeps the second attempt from starting before the first is answered.
    // The successful one opens the list awaited below instead.
    if (account !== guest.account) await form.getByText(/^Nobody has signed up/).waitFor()
  }
  await page.getByTestId('Mine_HouseInviteMemberList').waitFor()
  await page.goBack()
  await page.goBack()

  const other = await otherClient(guest.account, guest.password, guest.gwId)
  const { data } = await other.get('/iot/v7/user/house/pending', { status: '0' })
  // Takes the first invitation and throws if there is none. The cast is not checked at run time.
  const [{ reqId }] = data.invitedHouses as unknown as [{ reqId: string }]
  await other.post('/iot/v7/user/house/pending', { agreeReqIds: reqId })
  await page.getByRole('button', { name: 'Got it' }).click()
  const members = page.getByTestId('Mine_Members')
  const row = members.getByText(guest.account)
  await row.waitFor()
  await members.getByText('Role: Grandma').waitFor()

  const { x, y } = (await row.boundingBox())!
  // Swipes the row to the left to reach its delete button. With the text at x 20, the mouse goes
  // from 220 to 20, in eight steps so that the page sees movement and not a single jump.
  await page.mouse.move(x + 200, y)
  await page.mouse.down()
  await page.mouse.move(x, y, { steps: 8 })
  await page.mouse.up()
  // Several buttons can match, and the last is taken. That it belonged to the guest shows when
  // exactly that row disappears.
  await members
    .getByRole('button', { name: /^Delete/ })
    .last()
    .click()
  await page.getByRole('button', { name: 'Yes' }).click()
  await row.waitFor({ state: 'detached' })
  // The client has to stay connected until it has heard of its removal, so it hangs up only
  // afterwards.
  await other.hear('user_removedFromHouse', ({ houseId }) => houseId === home.houseId)
  other.hangUp()
})

test('accepting an invitation never shows "Place not exists" meanwhile', async () => {
  const [home, guest] = [await createHome({ name: 'Villa' }), await createHome()]
  const other = await otherClient(guest.account, guest.password, guest.gwId)
  // The guest gives up the house it was created with, so that "Villa" is the only one it can have
  // after agreeing.
  await other.post('/iot/v7/user/house/member/exit', { houseId: guest.houseId })
  other.hangUp()
  const host = await otherClient(home.account, home.password, home.gwId)
  const invitation = { houseId: home.houseId, nickname: 'Dad', phone: guest.account }
  await host.post('/iot/v7/user/house/invite', invitation)
  host.hangUp()

  const { page } = await signedIn(guest)
  await page.getByRole('tab', { name: 'Mine' }).click()
  await page.getByText('Place', { exact: true }).click()
  const agree = page.getByText('Agree', { exact: true })
  await agree.waitFor()
  // Set once the invitation is visible, so that it affects the requests after "Agree". Delays vary
  // between the two bounds, so replies can also arrive in a different order than requested.
  await inspect('POST', 'slow', { account: guest.account, from: 500, to: 2000 })
  await agree.click()
  const houses = page.getByTestId('Mine_HouseList')
  // Matches the wrong text as well as the right one, so the wait ends with whichever appears
  // first. Waiting for "Villa" alone would overlook a brief "Place not exists".
  const first = houses.getByText(/^Place not exists|^Villa$/).first()
  await first.waitFor()
  expect(await first.textContent()).toBe('Villa')
})

test('an accepted member sees the house at once, and gets new rights without a restart', async () => {
  const [home, guest] = [
    await createHome({ devices: [{ svcId: '1', room: 'Kitchen' }] }),
    await createHome({ devices: [] }),
  ]
  const { houseId } = home
  const other = await otherClient(guest.account, guest.password, guest.gwId)
  await other.post('/iot/v7/user/house/member/exit', { houseId: guest.houseId })
  // Here the guest asks to join and the host agrees, the reverse of an invitation. The host
  // therefore finds the request under `appliedHouses`.
  await other.post('/iot/v7/user/house/apply', { houseId })
  other.hangUp()
  const { page } = await signedIn(guest)
  await page.getByTestId('HomeView').getByRole('button', { name: 'Add gateway' }).waitFor()

  const host = await otherClient(home.account, home.password, home.gwId)
  const { data } = await host.get('/iot/v7/user/house/pending', { status: '0' })
  const [{ reqId }] = data.appliedHouses as unknown as [{ reqId: string }]
  await host.post('/iot/v7/user/house/pending', { agreeReqIds: reqId })
  await page.getByRole('button', { name: 'Ignore' }).click()
  await page.getByTestId('HomeView').getByRole('heading', { name: 'Kitchen' }).waitFor()

  const reply = await host.get('/iot/v7/user/house/member', {
    houseId,
    pageNum: '1',
    pageSize: '9',
  })
  // The new role needs the `uid`, and the guest is known only by account, so the member is found
  // by a `username` equal to it.
  const members = reply.data.members as unknown as { uid: string; username: string }[]
  const { uid } = members.find(({ username }) => username === guest.account)!
  await host.post('/iot/v7/user/house/role/update', { houseId, uid, houseRole: 0 })
  host.hangUp()
  await page.getByRole('tab', { name: 'Mine' }).click()
  await page.getByText('Members').click()
  // The page was not reloaded since signing in, so the button can appear only if the new role has
  // reached it.
  await page.getByRole('button', { name: 'Invite member' }).waitFor()
})

test('a member removed while editing leaves the editor without "discard changes?"', async () => {
  const home = await createHome({ member: true })
  const { houseId, member } = home
  const { page } = await signedIn(member)
  await page.getByRole('tab', { name: 'Auto' }).click()
  await page.getByRole('button', { name: 'Create task' }).click()
  await page.getByRole('menuitem', { name: 'Timer' }).click()
  // Leaves an unsaved change in the editor. Without it there would be nothing to discard and the
  // test would prove little.
  await page.getByPlaceholder('Task name').fill('Evening')

  const host = await otherClient(home.account, home.password, home.gwId)
  await host.post('/iot/v7/user/house/member/remove', { houseId, uid: member.uid })
  host.hangUp()
  await page.getByRole('button', { name: 'Got it' }).click()
  await page.getByTestId('Mine_HouseList').waitFor()
  await page.getByTestId('Timer_TaskEdit').waitFor({ state: 'detached' })
  // Going back from the list of houses must lead to the home screen and not into the closed
  // editor.
  await page.goBack()
  await page.getByTestId('HomeView').getByRole('button', { name: 'Add gateway' }).waitFor()
})

test('a backup brings the rooms back', async () => {
  const devices = [{ svcId: '1', name: 'Lamp', room: 'Kitchen' }]
  // `member: true` adds a second account to the house, which the other client uses below.
  const home = await createHome({ member: true, devices })
  const { page } = await signedIn(home)
  await page.getByRole('button', { name: 'Test home' }).click()
  await page.getByText('View', { exact: true }).click()
  await page.getByText('Place data management').click()
  await page.getByText('Backup and recovery').click()
  const backUp = page.getByRole('button', { name: 'Data backup' })
  await doubleTap(backUp)
  // An event of another gateway must be ignored.
  const item = { endpoint: 1, svcId: '103', attrId: '36', attrValue: '1' }
  // Only `devId` marks the event as foreign. It is still sent by way of this home's gateway, so
  // the phone has to compare the id itself.
  const payload = { devId: 'another', attrsInfo: [item] }
  const news = { event: 'svc_attrsChangeCallback', payload }
  await inspect('POST', 'event', { gwId: home.gwId, ...news })
  await page.getByText('Backup succeeded').waitFor()
  await page.getByRole('button', { name: 'Yes' }).click()

  const other = await otherClient(home.member.account, home.member.password, home.gwId)
  // Sent after the backup has succeeded, so that the recovery has a change to undo. Sent earlier,
  // it could become part of the backup.
  await other.house(home.gwId, '17', home.services[0]!.zone)
  other.hangUp()
  await page.getByRole('button', { name: 'Recover' }).click()
  await page.getByRole('button', { name: 'Yes' }).click()
  // The next dialog has a "Yes" button too. Waiting for this text keeps the second click from
  // landing in the first dialog.
  await page.getByText('Recovering').waitFor()
  await page.getByRole('button', { name: 'Yes' }).click()
  await page.getByTestId('HomeView').getByRole('heading', { name: 'Kitchen' }).waitFor()
})
