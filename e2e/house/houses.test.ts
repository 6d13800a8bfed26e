/*
 * Checks that the list of houses and the home screen follow changes made elsewhere: invitations,
 * deleted houses, refused switches and late replies. `phoneOf` connects a second client with the
 * account of a house, which acts from outside and hangs up when it is done, while the page under
 * test has to react without a reload. Where the order of events matters, delays, faults or a
 * held-back connection force it. These have to be in place before the click they are meant for.
 */
import {
  createHome,
  inspect,
  waitPastDoubleTap,
  otherClient,
  signedIn,
  withApp,
  type TestHome,
} from '../support/app'
import { doubleTap } from '../support/doubleTap'

withApp()

const phoneOf = ({ account, password, gwId }: TestHome) => otherClient(account, password, gwId)

test('the open list of houses updates with invitations and removed houses', async () => {
  // `Promise.all` keeps the order of the names, so the three variables match them whichever house
  // is ready first.
  const [guest, sea, hills] = await Promise.all(
    ['Flat', 'Seaside', 'Hills'].map((name) => createHome({ name })),
  )
  const { page } = await signedIn(guest!)
  // The hosts invite one after the other, so "Hills" comes last and is the name to wait for in the
  // dialog.
  for (const host of [sea!, hills!]) {
    const phone = await phoneOf(host)
    const { houseId } = host
    await phone.post('/iot/v7/user/house/invite', { houseId, phone: guest!.account, nickname: 'A' })
    phone.hangUp()
  }
  const notice = page.getByRole('dialog')
  await notice.getByText('“Hills”').first().waitFor()
  await notice.getByRole('button', { name: 'View' }).click()
  await notice.waitFor({ state: 'detached' })

  const houses = page.getByTestId('Mine_HouseList')
  await houses.getByText('Invite to join').waitFor()
  await houses.getByRole('button', { name: 'View' }).first().click()
  const invitations = page.getByTestId('Mine_HouseInviteList')
  // A double tap must reject only the first invitation. The second one can be rejected before the
  // cloud has replied to the first rejection.
  const refusal = invitations.getByRole('button', { name: 'Deny' })
  // Both invitations must be listed before the double tap. Otherwise a count of one afterwards
  // would not show that the second was spared.
  await refusal.nth(1).waitFor()
  const { account } = guest!
  // Set after the invitations have loaded, so that the delay falls on the rejections.
  await inspect('POST', 'slow', { account, from: 1500, to: 1500 })
  await doubleTap(refusal.first())
  await waitPastDoubleTap()
  expect(await refusal.count()).toBe(1)
  // No `first()` here: Playwright refuses the click unless exactly one button is left.
  await refusal.click()
  await invitations.getByText('No results found').waitFor()
  await inspect('DELETE', `slow?account=${account}`)
  await page.goBack()
  await houses.getByText('Invite to join').waitFor({ state: 'detached' })

  const { gwId } = guest!
  // Gives the account of "Seaside" rights in the guest's house, so that it can delete that house
  // further down.
  await inspect('POST', 'members', { gwId, account: sea!.account, administrator: true })
  await houses.getByRole('button', { name: 'View' }).click()
  const sheet = page.getByText('Factory reset')
  await sheet.waitFor()
  // Account and password of "Seaside", but the gateway of the guest.
  const phone = await phoneOf({ ...sea!, gwId })
  await phone.house(gwId, '6', '')
  phone.hangUp()
  // Nothing is tapped in between, so the open sheet has to close by itself.
  await sheet.waitFor({ state: 'detached' })
  await houses.getByText('Place not exists').waitFor()
})

test('a user without a house joins one, and nothing of it stays after it is deleted', async () => {
  const family = await createHome({ name: 'Family', devices: [{ svcId: '1', room: 'Kitchen' }] })
  // Stays connected through the whole test, because the same client first invites and later
  // deletes the house.
  const phone = await phoneOf(family)
  const { houseId, gwId } = family
  const { page } = await signedIn({ account: 'new@example.com', password: 'Linden2025' })
  const home = page.getByTestId('HomeView')
  await home.getByRole('button', { name: 'Add gateway' }).waitFor()

  const invited = { houseId, phone: 'new@example.com', nickname: 'Aunt' }
  await phone.post('/iot/v7/user/house/invite', invited)
  await page.getByRole('dialog').getByRole('button', { name: 'View' }).click()
  const houses = page.getByTestId('Mine_HouseList')
  await houses.getByRole('button', { name: 'Agree' }).click()
  // The user only agreed and selected nothing, yet the joined house must already be the current
  // one.
  await houses.getByRole('radio', { name: 'Family', checked: true }).waitFor()
  await page.goBack()
  await home.getByText('Kitchen').first().waitFor()

  await home.getByRole('button', { name: 'Edit' }).click()
  const rooms = page.getByTestId('House_Main')
  // The house is deleted while its rooms are on the screen. That screen must close and not come
  // back.
  await rooms.getByText('Kitchen').waitFor()
  await phone.house(gwId, '6', '')
  phone.hangUp()
  await page.getByRole('button', { name: 'Got it' }).click()
  await houses.getByText('Place not exists').waitFor()
  await page.goBack()
  await home.getByRole('button', { name: 'Add gateway' }).waitFor()
  // Read after going back to the home screen, so it also catches a rooms screen that was left in
  // the history.
  expect(await rooms.count()).toBe(0)
})

/**
 * `lamp('Attic')` is called "Attic lamp" and stands in "Attic", so each text on the screen tells
 * which house it came from.
 */
const lamp = (room: string) => ({ svcId: '1', name: `${room} lamp`, room })

test('switching houses retries a rejected connection and shows no data of the previous house', async () => {
  const town = await createHome({ name: 'Town', devices: [lamp('Kitchen')] })
  const cottage = await createHome({ name: 'Cottage', devices: [lamp('Attic')] })
  const { account, services } = town
  await inspect('POST', 'members', { gwId: cottage.gwId, account, administrator: true })
  const { page } = await signedIn(town)
  await page.getByRole('heading', { name: 'Kitchen' }).waitFor()

  const command = { operation: 'gw_toggleHouse' }
  // Two attempts are refused and the third gets through. The user confirms only once, so the phone
  // has to repeat the command by itself.
  await inspect('POST', 'fault', { account, command, outcome: 'refuse', code: -1, times: 2 })
  // The message about the failed connection closes by itself once the phone is connected to the new
  // house. So the LAN link is held back until the message has shown.
  const notice = page.getByText('The connection fails')
  // Not awaited yet: the wait has to begin before the clicks that cause the message, and the
  // socket handler below waits for the same promise.
  const isShown = notice.waitFor()
  // Affects only sockets opened from now on. The existing link to the first house stays as it is.
  await page.routeWebSocket('**/bridge', async (socket) => {
    await isShown
    socket.connectToServer()
  })
  await page.getByRole('button', { name: 'Town' }).click()
  await page.getByRole('radio', { name: 'Cottage' }).click()
  await page.getByRole('button', { name: 'Yes' }).click()
  await isShown
  await notice.waitFor({ state: 'detached' })
  const { devId } = services.find(({ svcId }) => svcId === '1')!
  // A device of the house just left goes offline and online again. Such late news must not bring
  // its data into the new house.
  await inspect('POST', 'online', { devId, online: false })
  await inspect('POST', 'online', { devId, online: true })
  await page.getByRole('heading', { name: 'Attic' }).waitFor()
  await page.getByTestId('tab_device').click()
  const devices = page.getByTestId('Device_Main')
  await devices.getByRole('button', { name: 'Attic lamp' }).waitFor()
  // `count()` does not wait, so it is read only after the lamp of the new house is listed.
  expect(await devices.getByText('Kitchen lamp').count()).toBe(0)
})

test('a stale list of houses does not undo a switch made meanwhile', async () => {
  const town = await createHome({ name: 'Town', devices: [lamp('Kitchen')] })
  const cottage = await createHome({ name: 'Cottage', devices: [lamp('Attic')] })
  const { account } = town
  await inspect('POST', 'members', { gwId: cottage.gwId, account, administrator: true })
  const { page } = await signedIn(town)
  await page.getByRole('button', { name: 'Town' }).click()
  const houses = page.getByTestId('Mine_HouseList')
  await houses.getByRole('button', { name: 'View' }).click()
  await page.getByText('Place data management').click()
  await page.getByTestId('Mine_HouseDataManager').waitFor()

  // Going back reloads the list of houses. The response is delayed until the user has switched to
  // another house, so it still names the old one as the current house.
  await inspect('POST', 'slow', { account, from: 3000, to: 3000 })
  await page.goBack()
  // Gives the request for the list time to leave while the delay is still in force.
  await page.waitForTimeout(500)
  // The switch that follows should not be slowed as well, or it might finish after the stale
  // reply.
  await inspect('DELETE', `slow?account=${account}`)
  await houses.getByRole('radio', { name: 'Cottage' }).click()
  await page.getByRole('button', { name: 'Yes' }).click()
  const home = page.getByTestId('HomeView')
  await home.getByRole('heading', { name: 'Attic' }).waitFor()
  // The stale reply is due about 3000 ms after going back. With the 500 ms above, at least 3500 ms
  // have passed when the heading is checked again.
  await page.waitForTimeout(3000)
  await home.getByRole('heading', { name: 'Attic' }).waitFor()
  expect(await home.getByText('Town').count()).toBe(0)
})
