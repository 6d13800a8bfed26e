/*
 * Follows the app from its first start through signing in, reloading, losing its servers and
 * changing users. Many checks read the persisted state instead of the screen, since that state is
 * what the next start works with. Faults are set up either at the test servers through `inspect`
 * or in the browser through routes and the storage. They have to be in place before the reload or
 * sign-in that should meet them.
 */
import { type Locator } from 'playwright-core'

import {
  createHome,
  eventually,
  fillSignIn,
  inspect,
  persistedState,
  openPhone,
  statePersisted,
  signedIn,
  startHome,
  stopHome,
  submitSignIn,
  withApp,
  type Phone,
  type TestHome,
} from '../support/app'

withApp()

const lampOf = (home: TestHome) => home.services.find(({ svcId }) => svcId === '1')!

/**
 * Reads the lamp's switch from the persisted state, where services are keyed by device and
 * endpoint: endpoint 1 of device X is "X_1". The result is undefined as long as the state or the
 * lamp isn't there, so callers poll it.
 */
const lampState = async (phone: Phone, { devId, ep }: { devId: string; ep: number }) =>
  (await persistedState(phone))?.devStore.sevmap[`${devId}_${ep}`]?.attrId1

const aLamp = { devices: [{ svcId: '1', name: 'Lamp', room: 'Kitchen' }], member: true }

test('a first start introduces the app, asks for consent and signs in; the second goes home', async () => {
  const { account, password } = await createHome()
  const phone = await openPhone({ isNew: true })
  const { page } = phone

  for (const number of [1, 2, 3]) {
    const picture = page.getByTestId(`introduction_${number}`)
    // Waits until the picture has slid in completely, with its left edge at 0, before the tap that
    // leads to the next one.
    await eventually(async () => (await picture.boundingBox())?.x, 0)
    await picture.click()
  }
  // Refusing is possible, but "Sign in" then leads back to the question, where the statement can
  // be read before agreeing.
  await page.getByRole('button', { name: 'Not now' }).click()
  await page.getByRole('button', { name: 'Sign in' }).click()
  await page.getByRole('link', { name: '“Privacy Statement”' }).click()
  await page.getByTestId('Disclaimer').waitFor()
  await page.getByRole('button', { name: 'Return' }).last().click()
  await page.getByRole('button', { name: 'Agree' }).click()

  await page.getByRole('button', { name: 'Sign in' }).click()
  await fillSignIn(page, { account, password })
  // The first attempt is made without the checkbox and has to be stopped with a request to agree.
  // The second one doesn't fill in the form again, so the input must have stayed.
  await submitSignIn(page)
  await page.getByText('Please read and agree').waitFor()
  await page.getByRole('checkbox').click()
  await submitSignIn(page)
  await page.getByTestId('HomeView').waitFor()

  await statePersisted(phone)
  await page.reload()
  await page.getByTestId('HomeView').waitFor()
})

test('each sign-in error has its own text, and the input stays', async () => {
  const { account, password } = await createHome()
  const { page, context } = await openPhone()
  await page.getByTestId('Login').getByRole('button', { name: 'Sign in' }).click()
  await page.getByRole('checkbox').click()

  // The order matters: the last refusal opens a dialog that is closed with "Yes" below, and its
  // input is what the offline attempt has to leave in the form.
  const refusals: [account: string, password: string, text: string][] = [
    [account, 'Wrong2025', 'Wrong account or passcode'],
    ['nobody@example.com', password, 'User does not exist'],
    ['nobody', password, 'Incorrect phone number or email'],
    ['locked@example.com', 'Linden2025', 'Account locked'],
  ]
  for (const [name, secret, text] of refusals) {
    await fillSignIn(page, { account: name, password: secret })
    await submitSignIn(page)
    await page.getByText(text).first().waitFor()
  }
  await page.getByRole('button', { name: 'Yes' }).click()

  // Submits the same input without a network, which needs a text of its own instead of one of the
  // refusals.
  await context.setOffline(true)
  await submitSignIn(page)
  await page.getByText('Network connection is unavailable').waitFor()
  expect(await page.getByPlaceholder('Enter phone number or email').inputValue()).toBe(
    'locked@example.com',
  )
  expect(await page.getByPlaceholder('Passcode').inputValue()).toBe('Linden2025')
})

test('a card that is higher than the window scrolls', async () => {
  const { page } = await openPhone()
  await page.getByTestId('Login').getByRole('button', { name: 'Sign in' }).click()
  await page.setViewportSize({ width: 390, height: 330 })
  const button = page.getByTestId('PhoneLogin').getByRole('button', { name: 'Sign in' })
  // Distance from the top of the window to the lower edge of the button, which moves when the card
  // scrolls.
  const foot = async () => {
    const { y, height } = (await button.boundingBox())!
    return y + height
  }
  // Proves that the button starts below the edge of the 330 pixel window. Otherwise the check
  // after scrolling would hold without any scrolling.
  expect(await foot()).toBeGreaterThan(330)
  // The wheel acts on whatever is under the pointer, so the pointer has to be over the card first.
  await page.getByPlaceholder('Passcode').hover()
  await page.mouse.wheel(0, 1000)
  await eventually(async () => (await foot()) <= 330, true)
})

// Both sizes are about the same window of 1366 by 620 pixels, divided by the zoom: 1366 / 1.5 is
// about 910, and 1366 / 2 is 683.
test.each([
  ['150 %', { width: 910, height: 413 }],
  ['200 %', { width: 683, height: 310 }],
])('on a laptop with a zoom of %s, a new user can agree and sign in', async (_, size) => {
  const { page } = await openPhone({ isNew: true })
  await page.setViewportSize(size)
  // Playwright would also scroll a button into view that users can't reach.
  const clickInView = async (button: Locator) => {
    // Waits until the lower edge of the button is within the window. At 200 %, for example, y plus
    // height may be 310 at most.
    await eventually(async () => {
      const { y, height } = (await button.boundingBox())!
      return y + height <= size.height
    }, true)
    await button.click()
  }
  for (const number of [1, 2, 3]) await page.getByTestId(`introduction_${number}`).click()
  await clickInView(page.getByRole('button', { name: 'Agree' }))
  // The dialog has to be gone before the pointer moves, or the wheel would act on it instead of
  // the page behind it.
  await page.getByRole('dialog').waitFor({ state: 'detached' })
  await page.getByTestId('Login').hover()
  await page.mouse.wheel(0, 1000)
  await clickInView(page.getByRole('button', { name: 'Sign in' }))
  await page.getByTestId('PhoneLogin').waitFor()
})

test('"back" closes one page for each press, "forward" closes none, and the home screen is left at once', async () => {
  const { page } = await signedIn(await createHome())
  const press = async (way: 'back' | 'forward') => {
    await page.evaluate((way) => history[way](), way)
    // A fixed pause, because "forward" is expected to change nothing, and there is no event to
    // wait for.
    await page.waitForTimeout(200)
  }
  const entries = () => page.evaluate(() => history.length)
  // The length is compared with this start value, as the browser already has entries from before
  // the app.
  const before = await entries()
  await page.getByRole('tab', { name: 'Mine' }).click()
  for (const name of ['Setting', 'Account security', 'Change passcode'])
    await page.getByRole('button', { name, exact: true }).click()
  await page.getByTestId('Mine_ChangePassword').waitFor()
  // The browser's own button skips history entries on which nothing was pressed.
  expect(await entries()).toBe(before + 4)

  // "Back" closes the passcode page, and "forward" must not bring it up again. The two presses
  // after that close the account page and the settings.
  await press('back')
  await press('forward')
  await page.getByTestId('Mine_ChangePassword').waitFor({ state: 'detached' })
  expect(await page.getByTestId('Mine_AccountSecurity').isVisible()).toBe(true)
  await press('back')
  await press('back')
  await page.getByTestId('Mine_Setting').waitFor({ state: 'detached' })

  await page.getByRole('tab', { name: 'Home' }).click()
  await page.getByTestId('HomeView').waitFor()
  // One step from the home screen has to leave the app for the blank page that the tab began with.
  // Entries left over from the closed pages would keep the user inside.
  await page.evaluate(() => history.back())
  await page.waitForURL('about:blank')
})

test('a lamp switched at home shows on the phones of both members within a second', async () => {
  const home = await createHome(aLamp)
  const lamp = lampOf(home)
  const phones = [await signedIn(home), await signedIn(home.member)]
  // Both phones have to know the lamp as "0" first, so that the "1" below can come only from the
  // change.
  for (const phone of phones) await eventually(() => lampState(phone, lamp), '0')

  await inspect('POST', 'attributes', { ...lamp, values: { 1: '1' } })
  // Polls both phones at the same time with a limit of 1000 ms each, so waiting for one doesn't
  // use up the second of the other.
  await Promise.all(phones.map((phone) => eventually(() => lampState(phone, lamp), '1', 1000)))
})

test('secrets are neither in the log nor readable in the storage', async () => {
  const home = await createHome()
  const phone = await signedIn(home)
  // Wait for the link's credentials: the app stores them after all other secrets.
  await eventually(async () => (await persistedState(phone))?.userStore.mqttData.length, 1)
  const { page, lines } = phone
  // A copy of the raw storage as text, before anything makes it readable. The helper
  // `persistedState` gives the decoded content that is checked further down.
  const stored = JSON.stringify(await page.evaluate(() => ({ ...localStorage })))
  const [request] = await inspect<{ token?: string }[]>('GET', `journal?account=${home.account}`)
  expect(request).toBeDefined()

  const kept = (await persistedState(phone))!.userStore
  // An exact comparison: any further field that was kept about the user, such as a token, would
  // fail here. The sorted keys of the link's data work the same way.
  expect(kept.userinfo).toEqual({ user: home.account, uid: home.uid })
  expect(Object.keys(kept.mqttData[0]!).sort()).toEqual(['innerIp', 'isWifi', 'mqttUri', 'uuid'])
  for (const text of [stored, lines.join('\n')]) expect(text).not.toContain(home.password)
})

test('an account signed in on another phone leaves this one, with a notice', async () => {
  const home = await createHome()
  const first = await signedIn(home)
  // Only the sign-in matters here, so the second phone isn't kept in a variable.
  await signedIn(home)
  await first.page.getByTestId('PhoneLogin').waitFor()
  await first.page.getByRole('dialog').getByText('signed in', { exact: false }).waitFor()
  // The sign-out has to reach the storage too; otherwise the next start would still take the user
  // for signed in.
  await eventually(async () => (await persistedState(first))?.userStore.isLoginedIn, false)
})

test('the next user sees nothing of the previous home, also without a network', async () => {
  const [home, other] = [await createHome(aLamp), await createHome()]
  const phone = await signedIn(home)
  const { page } = phone
  await eventually(() => lampState(phone, lampOf(home)), '0')
  // Makes the cloud refuse the credentials for the link, so that the reload ends on the sign-in
  // page. The previous home was persisted before, which makes leftovers possible.
  await inspect('POST', 'fault', {
    account: home.account,
    path: '/sso/iot/v7/user/token/mqtt',
    outcome: 'refuse',
    code: 1000001,
  })
  await page.reload()
  await page.getByTestId('PhoneLogin').waitFor()

  // The next user's house can't be loaded, so no reply replaces the old data. The old home
  // therefore has to be removed by the change of user itself.
  await page.route('**/house/info/using*', (route) => route.abort())
  await fillSignIn(page, other)
  await page.getByRole('checkbox').click()
  await submitSignIn(page)
  await page.getByTestId('HomeView').waitFor()
  // User, house and services are compared together, since a mix of the new user with the old house
  // would be the worst outcome.
  const kept = async () => {
    const state = await persistedState(phone)
    return [state?.userStore.userinfo.uid, state?.gwStore.houseInfo.houseId, state?.devStore.sevmap]
  }
  await eventually(kept, [other.uid, undefined, {}])
})

test('the app reconnects after cloud and gateway were down', async () => {
  const demo = { account: 'anna@example.com', password: 'Linden2025' }
  const phone = await signedIn(demo)
  // Yields an empty list while nothing has been persisted, so it can be polled from the start.
  const lamps = async () =>
    Object.values((await persistedState(phone))?.devStore.sevmap ?? {}).filter(
      ({ svcId }) => svcId === '1',
    )
  await eventually(async () => (await lamps()).length > 0, true)
  const [lamp] = await lamps()

  // The page keeps its address while the servers are down, so they have to come back on the same
  // port.
  const port = Number(new URL(phone.page.url()).port)
  await stopHome()
  await phone.page.waitForTimeout(2000)
  await startHome(port)
  const commands = () => inspect<unknown[]>('GET', 'journal?gwId=D0CF5E0A1B2C&kind=command')
  await eventually(async () => (await commands()).length > 0, true)

  // Takes the opposite of the last known value. Setting the same value again would let the final
  // check pass on the old state, without any reconnect.
  const flipped = lamp!.attrId1 === '1' ? '0' : '1'
  await inspect('POST', 'attributes', { devId: lamp!.devId, ep: lamp!.ep, values: { 1: flipped } })
  await eventually(() => lampState(phone, lamp!), flipped)
})

test('a corrupt persisted state or invalid replies never leave a blank page', async () => {
  const home = await createHome(aLamp)
  const phone = await signedIn(home)
  const { page } = phone
  // Breaks the persisted state before the app starts: a running app would overwrite it with a valid
  // one.
  await page.addInitScript(() =>
    localStorage.setItem('root', '{"devStore": {"sevmap": 5}, "gwStore"'),
  )
  await page.reload()
  // With a state that can't be parsed, the app has to start as if nobody were signed in.
  await page.getByTestId('Login').waitFor()

  // Sends an event whose payload has a number as device id and no attributes. It arrives while
  // nobody is signed in on the page.
  await inspect('POST', 'event', {
    gwId: home.gwId,
    event: 'svc_attrsChangeCallback',
    payload: { devId: 7 },
  })
  // Replies with a piece of HTML where the app expects JSON. The home screen has to open all the
  // same after signing in.
  await page.route('**/house/info/using*', (route) => route.fulfill({ body: '<html>' }))
  await page.getByRole('button', { name: 'Sign in' }).click()
  await fillSignIn(page, home)
  await page.getByRole('checkbox').click()
  await submitSignIn(page)
  await page.getByTestId('HomeView').waitFor()
})
