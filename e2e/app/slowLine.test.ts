/*
 * Delays, holds back or drops traffic between the app and its servers and checks what the user
 * sees meanwhile. Playwright routes slow down single cloud requests, `inspect` slows the gateway's
 * traffic, and a socket gate or the offline mode stops the link altogether. Most tests sign in
 * normally first and wait until the state is persisted, so that a reload starts from a known home.
 * Changes made with `switchLamp` then show whether the link works again, and `orders` counts the
 * commands that really reached the gateway.
 */
import {
  createHome,
  eventually,
  fillSignIn,
  inspect,
  waitPastDoubleTap,
  openPhone,
  statePersisted,
  signedIn,
  signIn,
  submitSignIn,
  withApp,
  type Phone,
  type TestHome,
} from '../support/app'
import { doubleTap } from '../support/doubleTap'
import { createSocketGate } from '../support/socketGate'

withApp()

const aLamp = { devices: [{ svcId: '1', name: 'Lamp', room: 'Kitchen' }] }
const lampOf = (home: TestHome) => home.services.find(({ svcId }) => svcId === '1')!
/**
 * Changes the lamp at the gateway, as if someone used it at home. This isn't a switch command, so
 * `orders` doesn't count it.
 */
const switchLamp = (home: TestHome, value: string) =>
  inspect('POST', 'attributes', { ...lampOf(home), values: { 1: value } })
/**
 * The tile is found by its state, so waiting for this locator also checks the state that is shown.
 */
const lampTile = ({ page }: Phone, state: string) =>
  page.getByRole('button', { name: `Lights, ${state}` })

/** Number of switch commands that the lamps have received. */
const orders = async ({ gwId }: TestHome) =>
  (
    await inspect<{ values: { items: { cmdId: string }[] } }[]>(
      'GET',
      `journal?gwId=${gwId}&kind=command`,
    )
  ).filter(({ values }) => values.items?.[0]?.cmdId === '46').length

test('a slow start still shows the home screen, and a tap before the link is up is sent once', async () => {
  const home = await createHome(aLamp)
  const phone = await signedIn(home)
  const { page } = phone
  await lampTile(phone, 'Turned off').waitFor()
  // The reload below has to find the home in the storage; otherwise it would test a start without
  // one.
  await statePersisted(phone)

  await switchLamp(home, '0')
  await inspect('POST', 'slow', { gwId: home.gwId, from: 300, to: 1500, overtaking: true })
  // Holds the first registration back for 4.5 seconds, so the taps fall into the time before the
  // link is up. Later registrations pass at once, because the route applies one time.
  await page.route(
    '**/terminal/register',
    (route) => setTimeout(() => void route.continue(), 4500),
    {
      times: 1,
    },
  )
  await page.reload()
  const tile = lampTile(phone, 'Turned off')
  await doubleTap(tile)
  await lampTile(phone, 'On').waitFor()
  // Two quick taps have to result in one command. With two, the lamp would have been switched
  // twice.
  expect(await orders(home)).toBe(1)
  expect(await page.getByTestId('Login').count()).toBe(0)
  await inspect('DELETE', `slow?gwId=${home.gwId}`)
})

test('a late cloud error during the start does not sign out from the persisted home', async () => {
  const home = await createHome(aLamp)
  const phone = await signedIn(home)
  const { page } = phone
  await lampTile(phone, 'Turned off').waitFor()
  await statePersisted(phone)

  const fault = { json: { resultCode: 10601 } }
  await page.route('**/token/mqtt*', (route) => setTimeout(() => void route.fulfill(fault), 4000), {
    times: 1,
  })
  // Created before the reload and awaited after it, so that the response can't slip by before
  // anyone waits for it.
  const isAsked = page.waitForResponse('**/token/mqtt*')
  await page.reload()
  await page.getByTestId('HomeView').waitFor()
  await isAsked
  // The error has arrived by now. A change at home that still reaches the tile shows that the app
  // is connected and not merely displaying the old page.
  await switchLamp(home, '1')
  await lampTile(phone, 'On').waitFor()
  expect(await page.getByTestId('HomeView').count()).toBe(1)
})

test('a device picker that is opened while the house loads shows rooms and devices once they are loaded', async () => {
  const home = await createHome(aLamp)
  const line = createSocketGate()
  const { page } = await openPhone({ line })
  // The gate stays closed during the sign-in and all the way to the picker. "No devices" confirms
  // that nothing had been loaded when the picker was opened.
  await line.heldDuring(async () => {
    await signIn(page, home)
    await page.getByRole('tab', { name: 'Auto' }).click()
    await page.getByRole('button', { name: 'Create task' }).click()
    await page.getByRole('menuitem', { name: 'Timer' }).click()
    await page.getByRole('button', { name: 'Add device or scene' }).click()
    await page.getByRole('menuitem', { name: 'Add device' }).click()
    await page.getByTestId('Smart_SceneAddTask').getByText('No devices').waitFor()
    await page.getByRole('button', { name: 'Select device' }).click()
  })
  // From here the gate is open. The picker isn't opened again, so its list has to fill while it is
  // on screen.
  await page.getByRole('menuitem', { name: /Kitchen/ }).click()
  await page.getByRole('menuitem', { name: /^Switch/ }).click()
  await page.getByRole('checkbox', { name: 'Lamp' }).click()
  await page.getByText('Already choose 1 devices').waitFor()
})

test('a dead link is replaced as soon as the app returns to the foreground', async () => {
  const home = await createHome(aLamp)
  const phone = await openPhone()
  const { page } = phone
  const living: { isDead: boolean }[] = []
  // Routes apply to sockets that are opened afterwards, hence the reload before signing in. Each
  // socket gets its own flag, so one can die while its successor works.
  await page.routeWebSocket('**/bridge', (socket) => {
    const line = { isDead: false }
    living.push(line)
    const server = socket.connectToServer()
    // A dead line swallows frames in both directions but isn't closed, so the page gets no event
    // that would tell it about the loss.
    socket.onMessage((frame) => void (line.isDead || server.send(frame)))
    server.onMessage((frame) => void (line.isDead || socket.send(frame)))
  })
  await page.reload()
  await signIn(page, home)
  await lampTile(phone, 'Turned off').waitFor()
  await statePersisted(phone)
  // Marks the sockets that exist now. A replacement adds a new entry that is alive, and the change
  // of the lamp can reach the page through it.
  living.forEach((line) => (line.isDead = true))
  await switchLamp(home, '1')
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')))
  // The keep-alive takes longer than this timeout to notice a dead link. So the test passes only if
  // the app checks the link when it returns to the foreground.
  await lampTile(phone, 'On').waitFor({ timeout: 15_000 })
})

test('a tap without a network is dropped, not sent after reconnecting', async () => {
  const home = await createHome(aLamp)
  const phone = await signedIn(home)
  await lampTile(phone, 'Turned off').click()
  await lampTile(phone, 'On').waitFor()
  // Without this pause the next tap could count as the second half of a double tap.
  await waitPastDoubleTap()
  await phone.context.setOffline(true)
  await lampTile(phone, 'On').click()
  // The tile leaves "On" at first, as if the tap had worked, and then returns to it when no answer
  // comes.
  await lampTile(phone, 'On').waitFor({ state: 'detached' })
  await lampTile(phone, 'On').waitFor()

  await phone.context.setOffline(false)
  // Switching the lamp at home shows when the link is back. A tap that had been kept for later
  // would raise the count from 1, which stands for the first tap, to 2.
  await switchLamp(home, '0')
  await lampTile(phone, 'Turned off').waitFor()
  expect(await orders(home)).toBe(1)
})

test('a late reply to a sign-out does not affect the next user', async () => {
  const [home, other] = [await createHome(aLamp), await createHome()]
  const { page } = await signedIn(home)
  await page.getByTestId('tab_mine').click()
  await page.getByRole('button', { name: 'Setting' }).click()
  // The cloud handles the sign-out at once, but the page gets the reply six seconds later, when
  // the next user is signed in.
  await page.route('**/login/logout', async (route) => {
    const response = await route.fetch()
    setTimeout(() => void route.fulfill({ response }), 6000)
  })
  await page.getByRole('button', { name: 'Sign out' }).click()
  await page.getByTestId('PhoneLogin').waitFor()
  await fillSignIn(page, other)
  await page.getByRole('checkbox').click()
  await submitSignIn(page)
  await page.getByTestId('HomeView').waitFor()
  // Outlasts the delayed reply, so the checks below run after it has arrived.
  await page.waitForTimeout(6000)
  await eventually(() => page.getByTestId('HomeView').count(), 1)
  expect(await page.getByRole('dialog').count()).toBe(0)
})
