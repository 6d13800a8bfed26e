/*
 * Drives the app in a real browser page through registration, sign-in by code and password
 * replacement, with Chinese and English texts. The tests go through the screens by test id and
 * visible name, and fetch the verification code from the test server through inspect instead of
 * from a message. Faults set through inspect or page.route have to be in place before the click
 * that triggers the request they hit. Assertions combine what the page shows with the persisted
 * state and with the list of account requests that the page has sent.
 */
import { type Page } from 'playwright-core'

import {
  createHome,
  eventually,
  fillSignIn,
  inspect,
  persistedState,
  openPhone,
  signedIn,
  submitSignIn,
  withApp,
} from '../support/app'

withApp()

const codeOf = async (account: string) =>
  (await inspect<{ code: string }>('GET', `code?account=${account}`)).code

/**
 * The result differs from the argument whatever the server chose: '1111' gives '2222', and any
 * other code, such as '4821', gives '1111'.
 */
const wrong = (code: string) => (code === '1111' ? '2222' : '1111')

const press = (page: Page, screen: string, name: string) =>
  page.getByTestId(screen).getByRole('button', { name, exact: true }).click()

const type = (page: Page, screen: string, text: string) =>
  page.getByTestId(screen).getByRole('textbox').fill(text)

async function openSignIn(page: Page, link: string) {
  await press(page, 'Login', 'Sign in')
  await page.getByTestId('PhoneLogin').getByRole('link', { name: link }).click()
}

/**
 * The two steps share one screen, whose test id scopes both the text field and the button. The
 * caller has to wait for the next screen or message itself, as nothing here waits for the reply.
 */
async function askForCode(page: Page, screen: string, account: string) {
  await type(page, screen, account)
  await press(page, screen, 'Get verification code')
}

/** Paths of the account requests that the app sends from now on. */
function requestsOf(page: Page) {
  // The returned array is live: the listener goes on adding to it after the function has returned.
  // Requests sent before the call are missing, so call it before the action to be observed.
  const paths: string[] = []
  page.on('request', (request) => {
    const { pathname } = new URL(request.url())
    if (pathname.startsWith('/sso/')) paths.push(pathname)
  })
  return paths
}

test('a Chinese phone registers with its number, after consent and with the right code', async () => {
  const account = '13900000001'
  const phone = await openPhone({ locale: 'zh-CN' })
  const { page } = phone
  const requests = requestsOf(page)
  await press(page, 'Login', '注册')
  expect(await page.locator('html').getAttribute('lang')).toBe('zh')
  await type(page, 'PhoneRegisterGetCode', account)
  await press(page, 'PhoneRegisterGetCode', '获取验证码')
  await page.getByText('请先阅读并同意').waitFor()
  // The hint about consent is already visible here, so an empty list shows that the first press
  // was stopped before any account request went out. The same press succeeds once the checkbox is
  // ticked.
  expect(requests).toEqual([])
  await page.getByRole('checkbox').click()
  await press(page, 'PhoneRegisterGetCode', '获取验证码')

  await page.getByTestId('PhoneRegisterVerifyCode').waitFor()
  const code = await codeOf(account)
  await type(page, 'PhoneRegisterVerifyCode', wrong(code))
  await page.getByText('验证码错误').waitFor()
  expect(await page.getByTestId('PhoneRegisterVerifyCode').getByRole('textbox').inputValue()).toBe(
    '',
  )
  // keyboard.type sends keys to whatever has the focus, unlike fill, which targets a field.
  // Without this wait the right code could be typed before the emptied field is focused again.
  await page.getByTestId('PhoneRegisterVerifyCode').locator('input:focus').waitFor()
  await page.keyboard.type(code)

  await type(page, 'PhoneRegisterSetPass', 'Linden 2025')
  await press(page, 'PhoneRegisterSetPass', '确定')
  await page.getByTestId('HomeView').waitFor()
  await eventually(async () => (await persistedState(phone))?.userStore.userinfo.user, account)
  await eventually(async () => (await persistedState(phone))?.userStore.mqttData[0]?.isWifi, true)
})

test('a new account sees nothing of the previous one, and is created once although its sign-in fails', async () => {
  const home = await createHome({ devices: [{ svcId: '1', name: 'Lamp', room: 'Kitchen' }] })
  const phone = await signedIn(home)
  const { page } = phone
  const kept = async () => {
    const state = await persistedState(phone)
    return [state?.gwStore.houseInfo.houseId, Object.keys(state?.devStore.sevmap ?? {}).length > 0]
  }
  // Both values must be there before the session is broken, or the final comparison with ['',
  // false] would prove nothing.
  await eventually(kept, [home.houseId, true])
  // The fault refuses the token request that follows the reload, and the app falls back to the
  // sign-in page. The previous account's state is therefore left behind by a lost session, not by
  // a deliberate sign-out.
  await inspect('POST', 'fault', {
    account: home.account,
    path: '/sso/iot/v7/user/token/mqtt',
    outcome: 'refuse',
    code: 2000028,
  })
  await page.reload()
  await page.getByTestId('PhoneLogin').waitFor()
  await page.getByRole('button', { name: 'Return' }).last().click()

  const account = 'nina@example.com'
  await press(page, 'Login', 'Sign up')
  await page.getByRole('checkbox').click()
  await askForCode(page, 'EmailRegisterGetCode', account)
  await page.getByTestId('EmailRegisterVerifyCode').waitFor()
  await type(page, 'EmailRegisterVerifyCode', await codeOf(account))
  await type(page, 'EmailRegisterSetPass', 'Linden2025')
  // Registering succeeds but the sign-in that follows it is refused, which leaves an account that
  // exists without a session. The second press of 'Yes' has to carry on from there.
  await inspect('POST', 'fault', {
    account,
    path: '/sso/iot/v7/user/login/phone_email',
    outcome: 'refuse',
    code: 2000028,
  })
  // Listening starts before the first of the two presses, so the count below covers both attempts.
  // A second registration request would make it 2.
  const requests = requestsOf(page)
  await press(page, 'EmailRegisterSetPass', 'Yes')
  await page.getByText('Account locked').waitFor()
  await press(page, 'EmailRegisterSetPass', 'Yes')
  await page.getByTestId('HomeView').waitFor()

  expect(requests.filter((path) => path.endsWith('/register/phone_email'))).toHaveLength(1)
  await eventually(kept, ['', false])
})

test('a code signs in; a check without a reply says so and can be repeated', async () => {
  const home = await createHome()
  const { page } = await openPhone()
  await openSignIn(page, 'Sign in with code')
  await askForCode(page, 'PhoneLoginGetCode', home.account)
  await page.getByTestId('PhoneLoginVerifyCode').waitFor()
  // Only the first check of the code is aborted. The handler is then used up, and the same code
  // typed again reaches the server.
  await page.route('**/authcode/validate', (route) => route.abort(), { times: 1 })
  const code = await codeOf(home.account)
  // No button is pressed after the code: filling the field is enough to start the check.
  await type(page, 'PhoneLoginVerifyCode', code)
  await page.getByText('Network connection is unavailable').waitFor()
  await type(page, 'PhoneLoginVerifyCode', code)
  await page.getByTestId('HomeView').waitFor()
})

test('a forgotten password is replaced, and the new one signs in', async () => {
  const { account } = await createHome()
  const { page } = await openPhone()
  await openSignIn(page, 'Retrieve passcode')
  await askForCode(page, 'ForgotPassGetCode', account)
  await page.getByTestId('ForgotPassVerifyCode').waitFor()
  await type(page, 'ForgotPassVerifyCode', await codeOf(account))
  await type(page, 'ForgotPassSetPass', 'Maple_2026')
  await press(page, 'ForgotPassSetPass', 'Yes')

  // Setting the password does not sign in by itself here. The flow starts again from the Login
  // screen, so the new password is really put to use.
  await press(page, 'Login', 'Sign in')
  await fillSignIn(page, { account, password: 'Maple_2026' })
  await page.getByRole('checkbox').click()
  await submitSignIn(page)
  await page.getByTestId('HomeView').waitFor()
})

test('no code for an unknown account, after the limit of the day, or for a taken address', async () => {
  const { page } = await openPhone()
  await openSignIn(page, 'Sign in with code')
  await askForCode(page, 'PhoneLoginGetCode', 'nobody@example.com')
  await page.getByRole('alert').getByText('User ID not exists').waitFor()
  // The second request is made on the same screen with another address, and the different message
  // shows that the two refusals are told apart.
  await askForCode(page, 'PhoneLoginGetCode', 'codes@example.com')
  await page.getByText('reached the limit').waitFor()

  // The reload leaves the sign-in pages and brings back the Login screen, where registration
  // starts.
  await page.reload()
  await press(page, 'Login', 'Sign up')
  await page.getByRole('checkbox').click()
  await askForCode(page, 'EmailRegisterGetCode', 'anna@example.com')
  await page.getByRole('dialog').getByRole('button', { name: 'Sign in' }).click()
  await page.getByTestId('PhoneLogin').waitFor()
})
