/*
 * Checks how a session ends, survives and is restored: replaced by another phone, reloaded,
 * started without a reachable cloud, or opened where the browser offers no encryption. Most tests
 * create a home on the test server, sign in a phone and then disturb the connection, the replies
 * or the page. Since the home screen can show before state is saved or links are connected,
 * statePersisted and eventually mark the points from which a test may go on. The server's journal
 * tells what the app asked for, independently of what it displays.
 */
import {
  address,
  createHome,
  eventually,
  fillSignIn,
  inspect,
  persistedState,
  openPhone,
  statePersisted,
  signedIn,
  signIn,
  submitSignIn,
  withApp,
  type Phone,
  type TestHome,
} from '../support/app'

// The browser resolves home.test to the local machine. Plain HTTP under that name is no secure
// context, unlike localhost, so the Web Crypto functions for encryption are unavailable to the
// page. The last test depends on this.
withApp('--host-resolver-rules=MAP home.test 127.0.0.1')

const REGISTRATION = '**/terminal/register'
const aLamp = { devices: [{ svcId: '1', name: 'Lamp', room: 'Kitchen' }] }

/**
 * Both waits start together, so the message is noticed whether it appears before or after the
 * sign-in page.
 */
const isSignedOut = ({ page }: Phone) =>
  Promise.all([
    page.getByTestId('PhoneLogin').waitFor(),
    page.getByText('Token expired, please log in again').waitFor(),
  ])

/** Paths of the cloud requests that this account has sent. */
const askedOf = async ({ account }: TestHome) =>
  (await inspect<{ name: string }[]>('GET', `journal?account=${account}&kind=request`)).map(
    ({ name }) => name,
  )

// The second entry of each row is what wakes the first phone once it is online again. The first
// row does nothing, which leaves the rejected link as the sole trigger.
test.each<[string, (phone: Phone) => Promise<void>]>([
  ['its link is rejected', () => Promise.resolve()],
  ['the app is reloaded', async ({ page }) => void (await page.reload())],
])(
  'a phone that was offline while another one signed in is signed out when %s',
  async (_, wake) => {
    const home = await createHome()
    const first = await signedIn(home)
    // The home screen appears before the link is connected. Wait for the link, as the request below
    // closes only established links.
    await statePersisted(first)
    // The order matters: going offline first keeps the phone from reconnecting after its link is
    // deleted, and it must still be offline while the second phone signs in. Otherwise it could
    // learn of the replacement at once.
    await first.context.setOffline(true)
    await inspect('DELETE', `links?gwId=${home.gwId}`)
    await signedIn(home)
    await first.context.setOffline(false)
    // The wait for the message starts alongside the reload, not after it, so that a message shown
    // early is not missed.
    await Promise.all([wake(first), isSignedOut(first)])
  },
)

test('a reload right after signing in keeps the session', async () => {
  // Four rounds, each with a new home and browser context, give a race between saving the session
  // and reloading more chances to show.
  for (let round = 0; round < 4; round++) {
    const { page, context } = await signedIn(await createHome())
    await page.reload()
    await page.getByTestId('HomeView').waitFor()
    await context.close()
  }
})

test('a dialog of the previous user is gone after a replaced session', async () => {
  const home = await createHome(aLamp)
  const { page } = await signedIn(home)
  await page.getByRole('heading', { name: 'Kitchen' }).waitFor()
  const payload = { reqId: '7', houseName: 'Alpha', nickname: 'Stranger' }
  const data = { appliedHouses: [{ reqId: '7', grant_user: 'stranger@example.com' }] }
  const path = '/iot/v7/user/house/pending'
  // The prepared answer must exist before the event, which makes the app ask for the pending
  // requests. The dialog text joins both sources: the address comes from data and the name in
  // brackets from payload.
  await inspect('POST', 'fault', { ...home, path, outcome: 'answer', data, times: 9 })
  await inspect('POST', 'event', { ...home, event: 'user_newJoinReqToAdmin', payload })
  await page.getByText('stranger@example.com (Stranger)').waitFor()
  // The second sign-in with the same home replaces the session while the dialog is still open.
  await signedIn(home)
  await page.getByTestId('PhoneLogin').waitFor()
  await page.getByText('Stranger').waitFor({ state: 'detached' })
})

test('after a start from the persisted state the app retries the cloud until it responds', async () => {
  const home = await createHome(aLamp)
  const phone = await signedIn(home)
  const { page } = phone
  await eventually(async () => (await persistedState(phone))?.gwStore.houseInfo.gwState, '1')
  await statePersisted(phone)

  // The first two registrations after the reload fail, and the third goes through. The session
  // therefore recovers only if the app keeps trying.
  await page.route(REGISTRATION, (route) => route.abort(), { times: 2 })
  // The journal also holds the requests of the first sign-in. With 12 entries before the reload,
  // slice(12) looks at the later ones alone.
  const before = (await askedOf(home)).length
  await page.reload()
  await page.getByTestId('HomeView').waitFor()
  const reached = async () =>
    (await askedOf(home)).slice(before).includes('GET /iot/v7/user/house/info/using')
  // The home screen is already visible although the house has not been asked for again, so it was
  // drawn from the persisted state.
  expect(await reached()).toBe(false)
  await eventually(reached, true)
})

test('only a complete reply with result code 0 counts as success', async () => {
  const home = await createHome()
  const { page } = await openPhone()
  // Replaces a single reply, and later requests to the same path reach the server. Register it
  // before the click that sends the request.
  const answer = (path: string, reply: object) =>
    page.route(`**${path}`, (route) => route.fulfill({ json: reply }), { times: 1 })
  await page.getByTestId('Login').getByRole('button', { name: 'Sign in' }).click()
  await fillSignIn(page, home)
  await page.getByRole('checkbox').click()
  // The result code is 0 but mqttInfo holds nothing except a user. The sign-in must fail on the
  // missing data, not on the code.
  const data = { token: 'T', uId: '1', secretKey: 'K', mqttInfo: { user: 'U' } }
  await answer('/login/phone_email', { resultCode: '0', data })
  await submitSignIn(page)
  await page.getByRole('alert').getByText('Internal exception').waitFor()

  await page.getByRole('link', { name: 'Retrieve passcode' }).click()
  await page.getByTestId('ForgotPassGetCode').getByRole('textbox').fill(home.account)
  await answer('/password/update/authcode', { resultCode: null })
  await page.getByRole('button', { name: 'Get verification code' }).click()
  // The message from the failed sign-in may still be in the page, so the newest one is taken.
  await page.getByText('Internal exception').last().waitFor()
  expect(await page.getByTestId('ForgotPassVerifyCode').count()).toBe(0)
})

test('a pasted password loses its blanks, and nothing else', async () => {
  const { page } = await openPhone()
  await page.getByTestId('Login').getByRole('button', { name: 'Sign in' }).click()
  const field = page.getByPlaceholder('Passcode')
  await page.getByPlaceholder('Enter phone number or email').fill('anna@example.com')
  // Tab moves the focus to the passcode field. It skips the clear button that the account field
  // shows while it is focused.
  await page.keyboard.press('Tab')
  // insertText delivers the whole text in one input event without key presses, much like a paste.
  // The text has 17 characters with its leading blank and 16 without; cutting it to 16 before
  // removing the blank would lose the final 'f'.
  await page.keyboard.insertText(' Linden2025abcdef')
  expect(await field.inputValue()).toBe('Linden2025abcdef')
})

test('without encryption in the browser, everything but the secrets is persisted', async () => {
  const home = await createHome()
  const phone = await openPhone()
  const { page, lines } = phone
  await page.goto(address().replace('localhost', 'home.test'))
  await signIn(page, home)
  await statePersisted(phone)
  await page.reload()
  // The Login screen after the reload shows that the session was not kept, while the account name
  // below was.
  await page.getByTestId('Login').getByRole('button', { name: 'Sign in' }).click()
  const account = page.getByPlaceholder('Enter phone number or email')
  await eventually(() => account.inputValue(), home.account)
  expect(lines.join()).not.toMatch(/could not be stored|page error/)
})
