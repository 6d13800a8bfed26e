/*
 * Interrupts a phone in the middle of something and checks that it catches up afterwards: pairing
 * a device, saving a room, joining a house and talking at a door. For the first two, `createSleep`
 * supplies the line that the page is signed in with, and the callback of `during` holds what
 * happens while the phone is asleep. Joining uses the browser's offline mode instead, and the door
 * call uses `lock`. In each case the step has to be under way before the interruption, which is
 * why the tests first wait for a visible sign of it.
 */
import { cameraSwitches } from '../support/camera'
import { createHome, eventually, inspect, otherClient, signedIn, withApp } from '../support/app'
import { createSleep, lock } from '../support/sleep'

withApp(...cameraSwitches)

const MINUTES = 60_000

// Runs the same journey twice. With "kept", the link survives the sleep; with "lost", it is gone
// on waking, and the app needs a new one to learn the result.
test.each(['kept', 'lost'])(
  'a device that joined while the phone slept past the timeout is added on waking, with the link %s',
  async (link) => {
    const home = await createHome({ devices: [{ svcId: '1', room: 'Den' }] })
    const sleep = createSleep()
    const { page } = await signedIn(home, { line: sleep })
    const button = (name: string) => page.getByRole('button', { name, exact: true })
    const search = async (name: string) => {
      await page.getByTestId('tab_device').click()
      await button('Add device').click()
      await button('Search device').click()
      await page.getByTestId('Device_Add_Search').getByRole('textbox').fill(name)
      await page.getByTestId('Device_Add_Search').getByText(name, { exact: true }).click()
    }
    // With the link "kept" this yields false and sends no request.
    const dropLink = async () => link === 'lost' && inspect('DELETE', `links?gwId=${home.gwId}`)

    await search('Socket')
    // The phone falls asleep before the gateway's reply to the pairing command arrives.
    await inspect('POST', 'slow', { gwId: home.gwId, from: 3000, to: 3000 })
    await button('It blinks').click()
    await page.getByTestId('Device_Add_Guide2').getByRole('timer').waitFor()
    // Four minutes pass for the page. Meanwhile the delay is lifted and the device joins, and in
    // the "lost" case the link is cut last, after the join.
    await sleep.during(page, 4 * MINUTES, async () => {
      await inspect('DELETE', `slow?gwId=${home.gwId}`)
      await inspect('POST', 'join', { gwId: home.gwId, device: { svcId: '25', name: 'Socket' } })
      await dropLink()
    })
    await page.getByTestId('Device_Add_Success').getByRole('button', { name: 'Return' }).click()

    await search('Wi-Fi IR transmitter YK01')
    await page.getByTestId('Yaokan_Infrared_AddGuide').getByRole('button', { name: 'Next' }).click()
    const form = page.getByTestId('Yaokan_Infrared_InputWifi')
    await form.getByRole('textbox', { name: 'Wi-Fi name' }).fill('Linden')
    await form.getByPlaceholder('Enter Wi-Fi passcode').fill('Linden2025')
    await form.getByRole('button', { name: 'Next' }).click()
    // A visible countdown shows that the pairing has started, so the sleep falls into the wait for
    // the result.
    await page.getByRole('timer').waitFor()
    await sleep.during(page, 2 * MINUTES, dropLink)
    await page.getByTestId('Device_Add_Success').waitFor()
  },
)

test('a save that was in flight when the phone fell asleep is completed over the next link', async () => {
  const home = await createHome({ devices: [{ svcId: '1', room: 'Study' }] })
  const sleep = createSleep()
  const { page } = await signedIn(home, { line: sleep })
  await page.getByTestId('HomeView').getByRole('button', { name: 'Edit' }).click()
  const rooms = page.getByTestId('House_Main')
  await rooms.getByRole('button', { name: 'Edit Study' }).click()
  await page.getByTestId('House_EditRoomView').getByRole('textbox').fill('Library')
  // "Done" is pressed within the sleep and the link is cut right after it, so the answer can't
  // arrive over the link that carried the request.
  await sleep.during(page, 120 * MINUTES, async () => {
    await page.getByRole('button', { name: 'Done' }).last().click()
    await inspect('DELETE', `links?gwId=${home.gwId}`)
  })
  // The new name has to appear in the list without another press.
  await rooms.getByText('Library').waitFor()
})

test('a user who is accepted into a first house while offline gets its home screen on reconnecting', async () => {
  const home = await createHome({ devices: [{ svcId: '1', room: 'Kitchen' }] })
  const guest = await createHome()
  const { houseId } = home
  const other = await otherClient(guest.account, guest.password, guest.gwId)
  // The guest first leaves the house that `createHome` made, as the test needs a user without one,
  // and then applies to the host's house.
  await other.post('/iot/v7/user/house/member/exit', { houseId: guest.houseId })
  await other.post('/iot/v7/user/house/apply', { houseId })
  other.hangUp()
  const { page, context } = await signedIn(guest)
  // The offer to add a gateway confirms that the page has started without a house.
  await page.getByTestId('HomeView').getByRole('button', { name: 'Add gateway' }).waitFor()

  // The page goes offline before the host agrees, so it can't receive the acceptance when it
  // happens.
  await context.setOffline(true)
  const host = await otherClient(home.account, home.password, home.gwId)
  const { data } = await host.get('/iot/v7/user/house/pending', { status: '0' })
  // Takes the first application in the list; the guest's is the only one made to this new home.
  const [{ reqId }] = data.appliedHouses as unknown as [{ reqId: string }]
  await host.post('/iot/v7/user/house/pending', { agreeReqIds: reqId })
  host.hangUp()
  await context.setOffline(false)
  await page.getByTestId('HomeView').getByRole('heading', { name: 'Kitchen' }).waitFor()
})

test('locking the phone ends a door call, and the next ring arrives', async () => {
  const home = await createHome({ devices: [{ svcId: '88', name: 'Gate', room: 'Garden' }] })
  const { page } = await signedIn(home)
  const { devId } = home.services.find(({ svcId }) => svcId === '88')!
  const ring = () => inspect('POST', 'message', { devId, ep: 1, code: '010131' })
  // Rings at the gate through the gateway, as a visitor would. The same call is used again after
  // unlocking.
  await ring()
  await page.getByRole('button', { name: 'Accept' }).click()
  await page.getByRole('button', { name: /^Intercom/ }).click()
  await page.getByText('In talking').waitFor()

  await lock(page)
  await eventually(() => page.getByText('In talking').count(), 0)
  const commands = await inspect('GET', `journal?gwId=${home.gwId}&kind=command`)
  // Looks for the hang-up command as text, so the three fields have to stand next to each other in
  // this order in the journal.
  expect(JSON.stringify(commands)).toContain('"svcId":"88","cmdId":"1","cmdValue":"3"')
  // The phone is unlocked before the second ring. A new "Accept" button shows that the ended call
  // doesn't block the next one.
  await lock(page, false)
  await ring()
  await page.getByRole('button', { name: 'Accept' }).waitFor()
})
