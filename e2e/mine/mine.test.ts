/*
 * Walks through the personal pages of the app: changing a password, deleting an account, sending
 * feedback, managing authorized services and toggling a setting. The helpers `press` and `enter`
 * address a control through the test id of its screen, which matters because earlier screens may
 * still be in the page beneath the current one. Verification codes and sent requests are read back
 * through `inspect`. The account tests finish by signing in again, since only that shows whether
 * the change took effect in the cloud.
 */
import { type Page } from 'playwright-core'

import {
  boxAtRest,
  createHome,
  eventually,
  fillSignIn,
  inspect,
  longPress,
  persistedState,
  signedIn,
  submitSignIn,
  withApp,
  type Account,
} from '../support/app'

withApp()

/**
 * Gives the code that was last requested for the account, or null if there is none. It has to be
 * called after the app has asked for a code.
 */
const codeOf = async (account: string) =>
  (await inspect<{ code: string }>('GET', `code?account=${account}`)).code

/**
 * A plain string matches any part of the button's name, regardless of case, and the first match is
 * clicked. Pass a pattern such as /^Rename/ where the beginning matters.
 */
const press = (page: Page, screen: string, name: string | RegExp) =>
  page.getByTestId(screen).getByRole('button', { name }).first().click()

/**
 * `fill` replaces the text that is already there, so a field can be corrected by calling this
 * again. The screen must have exactly one text box, or Playwright reports an error.
 */
const enter = (page: Page, screen: string, text: string) =>
  page.getByTestId(screen).getByRole('textbox').fill(text)

async function openSecurity(page: Page) {
  await page.getByTestId('tab_mine').click()
  await press(page, 'Mine', 'Setting')
  await press(page, 'Mine_Setting', 'Account security')
}

async function signInAgain(page: Page, who: Account) {
  await fillSignIn(page, who)
  const consent = page.getByTestId('PhoneLogin').getByRole('checkbox')
  // A click toggles the box. If the consent is still ticked from an earlier attempt, clicking
  // without this check would remove it.
  if ((await consent.getAttribute('aria-checked')) !== 'true') await consent.click()
  await submitSignIn(page)
}

test('a changed password signs in, and the old one no longer does', async () => {
  const home = await createHome()
  const phone = await signedIn(home)
  const { page } = phone
  await openSecurity(page)
  await press(page, 'Mine_AccountSecurity', 'Change passcode')
  // An unknown account is tried first and has to be refused before a code is sent. The same field
  // is then overwritten with the real account.
  await enter(page, 'Mine_ChangePassword', 'nobody@example.com')
  await press(page, 'Mine_ChangePassword', 'Get verification code')
  await page.getByText('User ID not exists').waitFor()
  await enter(page, 'Mine_ChangePassword', home.account)
  await press(page, 'Mine_ChangePassword', 'Get verification code')

  await page.getByTestId('Mine_ChangePwdVerifyCode').waitFor()
  const code = await codeOf(home.account)
  // Picks a code that is certain to be wrong: '0000' in general, but '1111' if '0000' happens to
  // be the real one.
  await enter(page, 'Mine_ChangePwdVerifyCode', code === '0000' ? '1111' : '0000')
  await page.getByText('Invalid verification code').waitFor()
  // The right code is enough to continue. No button is pressed before the new password is entered
  // on the next screen.
  await enter(page, 'Mine_ChangePwdVerifyCode', code)
  await enter(page, 'Mine_ChangePwdSetPwd', 'Eichen2026')
  await press(page, 'Mine_ChangePwdSetPwd', 'Yes')

  await page.getByTestId('PhoneLogin').waitFor()
  // The password change has ended the old session. The app must not report this as a sign-in on
  // another phone.
  await inspect('DELETE', `links?gwId=${home.gwId}`)
  await eventually(async () => (await persistedState(phone))?.userStore.isLoginedIn, false)
  // `count` looks only once, so a dialog that opens a little later would be missed without this
  // pause.
  await page.waitForTimeout(1200)
  expect(await page.getByRole('dialog').count()).toBe(0)
  // The old password is tried first and must fail. The same form is then filled in again with the
  // new one, with the consent possibly still ticked.
  await signInAgain(page, home)
  await page.getByText('Wrong account or passcode').waitFor()
  await signInAgain(page, { ...home, password: 'Eichen2026' })
  await page.getByTestId('HomeView').waitFor()
})

test('an account can be deleted once it has no house, and can not sign in again', async () => {
  const owner = await createHome()
  const { page: kept } = await signedIn(owner)
  await openSecurity(kept)
  // Loading the house fails when the page opens, so the page has to load the house again before it
  // continues.
  const unheard = { path: '/iot/v7/user/house/info', outcome: 'refuse', code: 1000001 }
  await inspect('POST', 'fault', { account: owner.account, ...unheard })
  await press(kept, 'Mine_AccountSecurity', 'Delete account')
  await press(kept, 'Mine_UnRegisterTip', 'Continue')
  await kept.getByText('all its data will be deleted').waitFor()
  await kept.getByRole('dialog').getByRole('button', { name: 'Yes' }).click()
  await kept.getByText('You still have a Place').waitFor()
  // No code was requested, so the deletion stopped at the house and never reached the
  // verification.
  expect(await codeOf(owner.account)).toBeNull()

  const who = { account: 'new@example.com', password: 'Linden2025' }
  // No home is created for this account, so nothing stands in the way of deleting it.
  const { page } = await signedIn(who)
  await openSecurity(page)
  await press(page, 'Mine_AccountSecurity', 'Delete account')
  await press(page, 'Mine_UnRegisterTip', 'Continue')
  await page.getByRole('dialog').getByRole('button', { name: 'Yes' }).click()
  // Waiting for the focused field makes sure that the verification screen is open before the code
  // is looked up.
  await page.getByTestId('Mine_UnRegisterVerify').locator('input:focus').waitFor()
  await enter(page, 'Mine_UnRegisterVerify', await codeOf(who.account))
  await page.getByText('Account deleted').waitFor()

  await page.goBack()
  await page.getByTestId('Login').getByRole('button', { name: 'Sign in' }).click()
  await signInAgain(page, who)
  await page.getByText('User does not exist').waitFor()
})

test('feedback reaches the cloud with its pictures', async () => {
  const home = await createHome()
  const { page } = await signedIn(home)
  await page.getByTestId('tab_mine').click()
  await press(page, 'Mine', 'Help & feedback')
  await page.getByPlaceholder('Please enter your feedback').fill('Lovely curtains')
  await page.getByPlaceholder('Email').fill('olivia@example.com')
  await press(page, 'Mine_Feedback', 'Photo')
  // The wait starts before the click that opens the file chooser, and is awaited only afterwards.
  // Started later, it could miss the event; awaited here, it would block the click.
  const chooser = page.waitForEvent('filechooser')
  await page.getByRole('button', { name: 'Choose from album' }).click()
  await (await chooser).setFiles(['assets/mine/app_share_cn.png', 'assets/JDStore/banner01.png'])
  // Two pictures were chosen and one is removed again, so exactly one may arrive.
  await press(page, 'Mine_Feedback', 'Clear 2')
  await press(page, 'Mine_Feedback', 'Submit')
  await page.getByText('Submit succeeded').waitFor()

  const requests = await inspect<{ name: string; values: { file: string[] } }[]>(
    'GET',
    `journal?account=${home.account}&kind=request`,
  )
  const sent = requests.find(({ name }) => name.endsWith('/user/feedback'))
  expect(sent?.values).toMatchObject({ mail: 'olivia@example.com', feedback: 'Lovely curtains' })
  // Comparing the whole list also checks the number of pictures: a removed picture that was sent
  // anyway would add a second entry.
  expect(sent?.values.file.map((image) => image.slice(0, 4))).toEqual(['/9j/'])
})

test('an authorized service can be renamed and removed', async () => {
  const { page } = await signedIn({ account: 'anna@example.com', password: 'Linden2025' })
  await page.getByTestId('tab_mine').click()
  await press(page, 'Mine', 'Authorized device management')
  await longPress(page.getByText('Voice assistant'))
  await press(page, 'Mine_OauthManager', /^Rename/)
  await page.getByRole('dialog').getByRole('textbox').fill('Speaker')
  await page.getByRole('dialog').getByRole('button', { name: 'Yes' }).click()
  // Finding the service by its new name already proves the renaming. It is the only entry, so the
  // list is empty after it has been removed.
  await longPress(page.getByText('Speaker'))
  await press(page, 'Mine_OauthManager', /^Cancel authorization/)
  await page.getByRole('dialog').getByRole('button', { name: 'Yes' }).click()
  await page.getByText('No devices').waitFor()
})

test('a tap just beside a switch still toggles it', async () => {
  const { page } = await signedIn(await createHome())
  await page.getByTestId('tab_mine').click()
  await press(page, 'Mine', 'Setting')
  const vibration = page.getByRole('switch', { name: 'Vibration', checked: true })
  // `x` and `y` are the top left corner of the switch. The click lands 20 pixels to the right of
  // it and 6 above the upper edge, and so outside the switch itself.
  const { x, y } = await boxAtRest(vibration)
  await page.mouse.click(x + 20, y - 6)
  // A new locator is needed, because the one above asks for a checked switch and no longer matches
  // after the toggle.
  await page.getByRole('switch', { name: 'Vibration', checked: false }).waitFor()
})
