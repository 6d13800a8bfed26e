import { type CDPSession } from 'playwright-core'

import { createHome, eventually, signedIn, withApp } from '../support/app'
import { openRoute } from '../support/openRoute'

withApp()

/** Types the letters of a word as input methods do: each time, all letters so far are replaced. */
async function compose(keyboard: CDPSession, letters: string) {
  for (let end = 1; end <= letters.length; end++) {
    const text = letters.slice(0, end)
    await keyboard.send('Input.imeSetComposition', { text, selectionStart: end, selectionEnd: end })
  }
}

/** Completes the composed word, and replaces its letters by `text`. */
const choose = (keyboard: CDPSession, text: string) => keyboard.send('Input.insertText', { text })

test('names and an id are typed with an input method', async () => {
  const home = await createHome({ devices: [{ svcId: '1', name: 'Lamp', room: 'Kitchen' }] })
  const { devId } = home.services.find(({ svcId }) => svcId === '1')!
  const { page } = await signedIn(home)
  const keyboard = await page.context().newCDPSession(page)

  await openRoute(page, 'SubDev_Set', { devId, epNum: 1, svcId: '1', svcIcon: '' })
  const name = page.getByPlaceholder('Enter device name')
  await name.click()
  await compose(keyboard, "ke'ting'de'luo'di'deng")
  await choose(keyboard, '客厅的落地灯')
  await eventually(() => name.inputValue(), '客厅的落地灯')
  // The word isn't complete yet, and too long: the page allows 12 characters.
  await compose(keyboard, 'luodideng')
  await page.getByRole('button', { name: 'Save' }).click()
  await page.getByRole('tab', { name: 'Device' }).click()
  await page.getByText('客厅的落地灯luodid', { exact: true }).first().waitFor()

  // Content of sheets is updated a render later than that of pages.
  await openRoute(page, 'Mine_HouseList', {})
  await page.getByRole('button', { name: 'View' }).click()
  const house = page.getByPlaceholder('Place name', { exact: true })
  await house.fill('')
  await house.click()
  await compose(keyboard, 'haitan')
  await choose(keyboard, '海滩')
  await eventually(() => house.inputValue(), '海滩')
  // A space right after the word leaves the caret in the middle of the name.
  await house.fill('My house')
  await house.evaluate((field: HTMLInputElement) => field.setSelectionRange(3, 3))
  await compose(keyboard, 'red')
  await Promise.all([choose(keyboard, 'red'), choose(keyboard, ' ')])
  await compose(keyboard, 'beach')
  await choose(keyboard, 'beach ')
  await eventually(() => house.inputValue(), 'My red beach house')
  await house.press('Escape')

  await openRoute(page, 'AddGW_InputID', {})
  const id = page.getByPlaceholder('Enter gateway ID')
  await id.click()
  await compose(keyboard, 'zg01')
  expect(await id.inputValue()).toBe('zg01')
  await choose(keyboard, 'zg01')
  await eventually(() => id.inputValue(), 'ZG01')
})
