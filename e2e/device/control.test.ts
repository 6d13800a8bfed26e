/*
 * Operates devices through the sheet that opens over the home screen or the device list, and
 * checks gestures, dialogs, keyboard focus and layout. Most tests start with `openLights`, which
 * returns once the list in the sheet is filled. `inspect` plays the part of the device or gateway,
 * by refusing commands or reporting changes. Where a gesture or key must have no effect,
 * `commandsOf` is read before and after it, since the screen alone wouldn't show a command sent by
 * mistake.
 */
import { type Locator, type Page } from 'playwright-core'

import {
  createHome,
  eventually,
  inspect,
  longPress,
  signedIn,
  withApp,
  type TestHome,
} from '../support/app'
import { pressedBySecondTap } from '../support/doubleTap'

withApp()

/**
 * "Ceiling light" and "Counter" are two services of one device, so they share a sheet with a tab
 * for each, while "Table lamp" is a device of its own.
 */
const devices = [
  { svcId: '1', name: 'Ceiling light', room: 'Kitchen', more: [{ svcId: '1', name: 'Counter' }] },
  { svcId: '26', name: 'Table lamp', room: 'Kitchen', values: { 1: '1', 2: '40' } },
]

const sheet = (page: Page) => page.getByTestId('DevCtlModal')
/**
 * Looks inside the sheet only. A string matches any part of a label, regardless of case; patterns
 * such as /^Counter$/ are for names that also occur within other labels.
 */
const button = (page: Page, name: string | RegExp) => sheet(page).getByRole('button', { name })

async function openLights(home: TestHome) {
  const phone = await signedIn(home)
  const tile = phone.page.getByRole('button', { name: /^Lights/ })
  await longPress(tile)
  await button(phone.page, /^Table lamp/).waitFor()
  return phone.page
}

/**
 * Moves in 12 steps, so that the app sees a gesture under way and not a single jump. A positive
 * `by` drags down, a negative one up.
 */
async function drag(page: Page, from: [x: number, y: number], by: number) {
  const [x, y] = from
  await page.mouse.move(x, y)
  await page.mouse.down()
  await page.mouse.move(x, y + by, { steps: 12 })
  await page.mouse.up()
}

interface Sent {
  values: { items?: { svcId: string; cmdId?: string; cmdValue?: unknown }[] }
}

/** Commands in the simulator's log, without the requests for lists, which have no value. */
const commandsOf = async ({ gwId }: TestHome) => {
  const journal = await inspect<Sent[]>('GET', `journal?gwId=${gwId}&kind=command`)
  // Only null and undefined count as no value, so a command that sets 0 or false is kept.
  return journal
    .flatMap(({ values }) => values.items ?? [])
    .filter(({ cmdId, cmdValue }) => cmdId && (cmdValue ?? null) !== null)
}

test('the lights of a tile are switched from its list, and a drag over one switches nothing', async () => {
  const home = await createHome({ devices })
  const page = await openLights(home)

  await button(page, 'Ceiling light, Turned off').click()
  await button(page, 'Ceiling light, On').waitFor()
  // Taken once the light shows as on, so the command that switched it is already included.
  const before = (await commandsOf(home)).length
  const place = await button(page, 'Ceiling light, On').boundingBox()
  // Starts 20 pixels below the row's upper edge, which is on the row itself. A drag of 80 pixels
  // is too short to close the sheet, so the row must come back to its old place; the 400 pixels at
  // the end of this test do close it.
  await drag(page, [150, (place?.y ?? 0) + 20], 80)
  await eventually(async () => (await button(page, 'Ceiling light, On').boundingBox())?.y, place?.y)
  expect((await commandsOf(home)).length).toBe(before)

  await inspect('POST', 'fault', {
    gwId: home.gwId,
    command: { svcId: '1', cmdId: '2' },
    outcome: 'refuse',
    code: -10001,
  })
  await button(page, 'Ceiling light, On').click()
  await page.getByText('Request timed out').waitFor()
  // The refused command must leave the light shown as on. The message is awaited first, because
  // before the answer this check would prove nothing.
  expect(await button(page, 'Ceiling light, On').count()).toBe(1)

  await drag(page, [200, 90], 400)
  await sheet(page).waitFor({ state: 'detached' })
})

test('the second tap of a double tap on a device does not reach the switch of its panel', async () => {
  const { page } = await signedIn(await createHome({ devices }))
  await page.getByTestId('tab_device').click()
  // The switch in the middle of the dial appears where this row was.
  expect(await pressedBySecondTap(page.getByRole('button', { name: 'Table lamp' }))).toEqual([])
  const power = sheet(page).getByRole('switch', { name: 'Table lamp' })
  // An ordinary tap must still work afterwards: ignoring the second tap may not block the switch
  // for good. The lamp starts switched on, hence 'false'.
  await power.click()
  await eventually(() => power.getAttribute('aria-checked'), 'false')
})

test('a device sheet renames, leads to the next device, and closes when its device is removed', async () => {
  const home = await createHome({ devices })
  const page = await openLights(home)

  await button(page, 'View: Ceiling light').click()
  await button(page, 'Full screen').click()
  await sheet(page).getByRole('tab', { name: 'Counter' }).click()
  await sheet(page).getByRole('switch', { name: 'Counter' }).waitFor()

  await drag(page, [200, 700], -300)
  await button(page, 'Next').waitFor()
  await button(page, 'Set icon & nickname').first().click()
  const dialog = page.getByRole('dialog')
  // This name belongs to the other device, so the dialog has to stay open and take a second name.
  await dialog.getByRole('textbox', { name: 'Name' }).fill('Table lamp')
  await dialog.getByRole('button', { name: 'Done' }).click()
  await page.getByText('Name exists, please change').waitFor()
  await dialog.getByRole('textbox', { name: 'Name' }).fill('Kitchen switch')
  await dialog.getByRole('button', { name: 'Done' }).click()
  await dialog.waitFor({ state: 'detached' })
  await sheet(page).getByText('Kitchen switch').first().waitFor()

  // `home` was filled when the home was created, so the lookup uses the names from before the
  // renaming.
  const { devId } = home.services.find(({ name }) => name === 'Counter') ?? {}
  await inspect('POST', 'online', { devId, online: false })
  await sheet(page).getByText('Offline').filter({ visible: true }).waitFor()
  // The removal arrives as an event, as if it had been made elsewhere, and the open sheet has to
  // react to it.
  await inspect('POST', 'event', {
    gwId: home.gwId,
    event: 'dev_deleteCallback',
    payload: { devId, type: '' },
  })
  await sheet(page).waitFor({ state: 'detached' })
})

test('a shortcut created from the device list of a tile appears on the home screen at once', async () => {
  const home = await createHome({ devices })
  const page = await openLights(home)

  await button(page, 'Add shortcut').click()
  // The locator is evaluated at each use. After "Done" it therefore means the dialog for the name,
  // which then lies on top of the one with the checkboxes.
  const dialog = page.getByRole('dialog').last()
  for (const name of ['Ceiling light', 'Table lamp']) {
    await dialog.getByRole('checkbox', { name }).click()
  }
  await dialog.getByRole('button', { name: 'Done' }).click()
  await dialog.getByRole('textbox').fill('Dinner')
  await dialog.getByRole('button', { name: 'Create' }).click()
  await sheet(page).waitFor({ state: 'detached' })

  await longPress(page.getByRole('button', { name: /^Dinner/ }))
  await button(page, /^Table lamp/).waitFor()
  // "Counter" must be missing although it shares a device with "Ceiling light": a shortcut holds
  // single services. The wait for "Table lamp" ensures that the list is filled, as an empty one
  // would also give 0.
  expect(await button(page, /^Counter/).count()).toBe(0)
})

test('keys reach the topmost dialog only, and the keyboard returns to where it was', async () => {
  const home = await createHome({ devices })
  const page = await openLights(home)
  const before = (await commandsOf(home)).length
  const titles = () =>
    page
      .getByRole('dialog')
      .evaluateAll((all) => all.map((dialog) => dialog.getAttribute('aria-label')))

  // Pressing a key focuses the button first, which makes it the place the focus has to return to
  // at the end.
  await button(page, 'Add shortcut').press('Enter')
  const first = page.getByRole('dialog', { name: 'Add new shortcut' })
  await first.getByRole('checkbox', { name: 'Ceiling light' }).press('Space')
  await first.getByRole('button', { name: 'Done' }).press('Enter')
  await page.getByRole('dialog', { name: 'Add shortcut' }).waitFor()
  // Tab through the dialog three times. If the focus left it, the arrow key would change the slider
  // or a switch on the page below and send a command.
  for (let turn = 0; turn < 12; turn++) {
    await page.keyboard.press('Tab')
    await page.keyboard.press('ArrowLeft')
  }
  await page.keyboard.press('Escape')
  // One Escape may close one dialog only. The list must shrink from two titles to one and then to
  // none, with the sheet still open below.
  await eventually(titles, ['Add new shortcut'])
  await page.keyboard.press('Escape')
  await eventually(titles, [])
  expect(await sheet(page).count()).toBe(1)
  // The focus may return a moment after the dialog is gone. Until then the active element has no
  // label, so the comparison would come too early.
  await page.waitForFunction(() => document.activeElement?.getAttribute('aria-label'))
  expect(await button(page, 'Add shortcut').evaluate((e) => e === document.activeElement)).toBe(
    true,
  )
  expect((await commandsOf(home)).length).toBe(before)
})

test('the settings tab stays selected from one device to the next', async () => {
  const security = { svcId: '7', name: 'Back door', room: 'Kitchen' }
  const home = await createHome({
    devices: [{ svcId: '12', name: 'Blind', room: 'Kitchen' }, security],
  })
  const { page } = await signedIn(home)
  await longPress(page.getByRole('button', { name: /^Security/ }))
  await button(page, 'Full screen').click()
  await button(page, 'Device setting').click()
  // The sheet was opened from the tile for security, but "Previous" leads on to the blind, which
  // belongs to the tile for curtains.
  await button(page, 'Previous').click()
  await sheet(page).getByRole('tab', { name: 'Blind' }).waitFor()
  expect(await button(page, 'Next').isVisible()).toBe(true)
})

test('a curtain counts as moving until it reports its target position', async () => {
  // A blind that needs ten minutes for its way, so it doesn't report a new position for a while.
  const slow = { svcId: '12', name: 'Blind', room: 'Kitchen', values: { 2: '50', 5: '600000' } }
  const home = await createHome({ devices: [slow] })
  const { page } = await signedIn(home)
  await longPress(page.getByRole('button', { name: /^Curtain/ }))
  // The labels come in the order of the page. At rest they are "Shutdown" and "Open"; while the
  // blind moves, "Stop" takes the place of the direction it is moving in.
  const ways = () => sheet(page).getByRole('button', { name: /^(Open|Shutdown|Stop)$/ })

  await button(page, 'Open').click()
  await eventually(() => ways().allInnerTexts(), ['Shutdown', 'Stop'])
  await button(page, 'Shutdown').click()
  await eventually(() => ways().allInnerTexts(), ['Stop', 'Open'])
  await button(page, 'Stop').click()
  await button(page, 'Open').click()
  const { devId } = home.services.find(({ name }) => name === 'Blind')!
  // The blind started at 50 and is on its way to 100. Reporting 100 ends the movement, so "Stop"
  // must give way to "Open" again.
  await inspect('POST', 'attributes', { devId, ep: 1, values: { 2: '100' } })
  await eventually(() => ways().allInnerTexts(), ['Shutdown', 'Open'])
})

test('the preview window of a camera closes when its sheet opens', async () => {
  const home = await createHome({ devices: [{ svcId: '88', name: 'Gate', room: 'Kitchen' }] })
  const { page } = await signedIn(home)
  await page.getByRole('button', { name: /^Camera, Online/ }).click()
  const look = page.getByRole('button', { name: 'View' })
  await look.click()
  await page.getByTestId('DevCtlModal').getByText('Gate').first().waitFor()
  // `look` isn't limited to the sheet, so this waits until no button with "View" in its name is
  // left on the whole page.
  await look.waitFor({ state: 'detached' })
})

/** Test ids of the screens (and the tab bar) that get the focus in 40 presses of Tab. */
async function reached(page: Page) {
  const found = new Set<string>()
  for (let step = 0; step < 40; step++) {
    await page.keyboard.press('Tab')
    // The nearest marked ancestor decides which screen has the focus. With the focus on the body
    // there is none, and the step is skipped.
    const place = await page.evaluate(() => {
      const around = document.activeElement?.closest('[data-testid], [role=tablist]')
      return around?.getAttribute('data-testid') ?? around?.getAttribute('role')
    })
    // Each tab has its own test id, such as `tab_mine`. They are merged into "tabs", so that the
    // bar counts once.
    if (place) found.add(place.replace(/^tab_.*/, 'tabs'))
  }
  return [...found]
}

test('Tab reaches the current screen only, nothing below or beside it', async () => {
  const page = await openLights(await createHome({ devices }))
  expect(await reached(page)).toEqual(['DevCtlModal'])
  await page.keyboard.press('Escape')
  // While the sheet is still closing, its buttons could take the focus and be counted for the home
  // screen.
  await sheet(page).waitFor({ state: 'detached' })
  expect(await reached(page)).toContain('HomeView')
  await page.getByTestId('tab_mine').click()
  // Sorted because the order depends on where the focus starts.
  expect((await reached(page)).sort()).toEqual(['Mine', 'tabs'])
})

test('controls of the sheet and of a fixed page lie inside the safe area', async () => {
  const page = await openLights(await createHome({ devices }))
  const insets = { top: 47, bottom: 48 }
  // Playwright has no call of its own for safe areas, so this goes through the DevTools protocol,
  // which needs Chromium.
  const browser = await page.context().newCDPSession(page)
  await browser.send('Emulation.setSafeAreaInsetsOverride', { insets })
  const foot = page.viewportSize()!.height - insets.bottom

  const isClear = (control: Locator) =>
    eventually(
      async () => {
        // Scrolls the page to its end.
        await control.evaluate((element) => {
          // Content may pass below the insets while scrolling; what counts is that the control is
          // clear at the very end. Scroll areas can be nested, so all ancestors are handled.
          for (let at = element.parentElement; at; at = at.parentElement)
            if (getComputedStyle(at).overflowY === 'auto') at.scrollTop = at.scrollHeight
        })
        const { y, height } = (await control.boundingBox())!
        // Gives the pixels by which the control reaches into each inset. With a page 800 high,
        // `foot` is 752, so a control at 740 with a height of 20 gives 8 below and 0 above.
        return { above: Math.max(0, insets.top - y), below: Math.max(0, y + height - foot) }
      },
      { above: 0, below: 0 },
    )

  await button(page, 'View: Ceiling light').click()
  await isClear(button(page, 'Device setting'))
  await button(page, 'Device setting').click()
  await isClear(button(page, /^Counter$/))
  await button(page, 'Full screen').click()
  await isClear(button(page, 'Next'))
  // The sheet's own "Return" may still be fading out.
  await isClear(button(page, 'Return').first())

  // The insets aren't sent again, so they have to stay in force after the reload.
  await page.reload()
  await page.getByRole('tab', { name: 'Auto' }).click()
  await page.getByRole('button', { name: 'Create task' }).click()
  await page.getByRole('menuitem', { name: 'Timer' }).click()
  await page.getByRole('button', { name: 'Add device or scene' }).click()
  await page.getByRole('menuitem', { name: 'Add device' }).click()
  await isClear(page.getByTestId('Smart_SceneAddTask').getByLabel('Select all'))
})
