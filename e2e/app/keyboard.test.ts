/*
 * Operates the app by keyboard and checks which element has the focus after each change of page or
 * sheet. Both tests define an `at` helper that waits for the expected element to be focused, and
 * press the next key only after that, because each key acts on whatever has the focus.
 */
import { createHome, openPhone, signedIn, withApp } from '../support/app'

withApp()

test('keyboard focus moves to the heading of an opened page, and back afterwards', async () => {
  const { account, password } = await createHome({ devices: [{ svcId: '1', room: 'Kitchen' }] })
  const { page } = await openPhone()
  const { keyboard } = page
  const focused = page.locator(':focus')
  const at = (text: string) => focused.filter({ hasText: text }).waitFor()

  await page.getByRole('button', { name: 'Sign in' }).press('Enter')
  await at('Sign in')
  await keyboard.press('Tab')
  await keyboard.type(account)
  await keyboard.press('Tab')
  await keyboard.type(password)
  await page.getByRole('checkbox').press('Space')
  await page.getByPlaceholder('Passcode').press('Enter')
  await page.getByTestId('HomeView').waitFor()

  await page.getByTestId('tab_mine').press('Enter')
  await page.getByRole('button', { name: 'Setting', exact: true }).press('Enter')
  await at('Setting')
  expect(await focused.getAttribute('role')).toBe('heading')
  await keyboard.press('Shift+Tab')
  await keyboard.press('Enter')
  // The heading and the button that opened the page share the text "Setting". Unless the heading
  // is gone first, `at` could still match it; the role then confirms that the focus is on the
  // button.
  await page.getByRole('heading', { name: 'Setting' }).waitFor({ state: 'detached' })
  await at('Setting')
  expect(await focused.getAttribute('role')).toBe('button')
})

test('keyboard focus follows when a device sheet switches to its settings and back', async () => {
  const home = await createHome({ devices: [{ svcId: '1', name: 'Lamp', room: 'Kitchen' }] })
  const { page } = await signedIn(home)
  // The group itself must have the focus, not just an element inside it.
  const at = (name: string) =>
    page.getByRole('group', { name, exact: true }).and(page.locator(':focus')).waitFor()

  await page.getByTestId('tab_device').press('Enter')
  await page.getByRole('button', { name: 'Lamp', exact: true }).press('Enter')
  await at('Lamp')
  await page.getByRole('button', { name: 'Device setting' }).press('Enter')
  await at('Device setting')
  await page.keyboard.press('Tab')
  await page.keyboard.press('Enter')
  await at('Lamp')
})
