/*
 * Tests the live view of cameras and of an intercom: picture, movement, light, speech and recovery
 * from faults. `open` creates a home with one device and holds its tile until the device sheet
 * appears. The tests then check both sides, what the sheet shows and, through `commands`, what was
 * sent to the gateway. The simulated picture is an SVG, so its transform, filter and shapes reveal
 * the state of the camera.
 */
import { type Page } from 'playwright-core'

import { cameraSwitches } from '../support/camera'
import {
  createHome,
  eventually,
  inspect,
  longPress,
  signedIn,
  withApp,
  type TestHome,
} from '../support/app'

withApp(...cameraSwitches)

const sheet = (page: Page) => page.getByTestId('DevCtlModal')
/**
 * `exact` matters for string names: without it `Close` would also match `Spotlight, Close`.
 * Playwright ignores it for regular expressions.
 */
const button = (page: Page, name: string | RegExp) =>
  sheet(page).getByRole('button', { name, exact: true })
/** Element of the live picture. Its `transform` depends on pan and tilt. */
const view = (page: Page) => page.locator('svg g[transform^="translate(-"]')

async function open(device: object) {
  const home = await createHome({ devices: [{ name: 'Camera', room: 'Garden', ...device }] })
  const phone = await signedIn(home)
  await longPress(phone.page.getByRole('button', { name: /^Camera/ }))
  return { ...phone, home, devId: home.services[1]!.devId }
}

interface Sent {
  number: number
  name: string
  values: { items?: { svcId: string; cmdId?: string; cmdValue?: object }[] }
}

/**
 * Flattens the journal into one line per matching command, in the order of the journal, such as
 * `45/4 {"channelId":"0","state":"0"}`. Entries without items add nothing. The comparison is
 * textual, so the order of the keys in a value matters.
 */
async function commands({ gwId }: TestHome, ...cmdIds: string[]) {
  const journal = await inspect<Sent[]>('GET', `journal?gwId=${gwId}&kind=command`)
  return journal
    .flatMap(({ values }) => values.items ?? [])
    .filter(({ cmdId = '' }) => cmdIds.includes(cmdId))
    .map(({ svcId, cmdId, cmdValue }) => `${svcId}/${cmdId} ${JSON.stringify(cmdValue)}`)
}

test('a denied microphone permission is explained', async () => {
  const { page } = await open({ svcId: '45', devType: 'KX64' })
  // Both browser functions are replaced inside the page before the call starts: asking for the
  // microphone fails, and the permission reads as denied.
  await page.evaluate(() => {
    navigator.mediaDevices.getUserMedia = () =>
      Promise.reject(new DOMException('refused', 'NotAllowedError'))
    navigator.permissions.query = () => Promise.resolve({ state: 'denied' } as PermissionStatus)
  })
  // The wait begins together with the click, so a message that shows only briefly isn't missed.
  await Promise.all([
    page.getByText('Mic abnormal').waitFor(),
    button(page, 'Intercom, Call').click(),
  ])
  await button(page, 'Intercom, Call').waitFor()
})

test('pan, light and sound of a camera work, and its picture shows it', async () => {
  const { page, home } = await open({ svcId: '45', devType: 'KX64' })
  await view(page).waitFor()
  const before = await view(page).getAttribute('transform')
  // The button is held for 600 ms. Pressing it sends a movement with `h` and `z` at 1, and
  // releasing it sends one with both at 0, so exactly two commands are expected.
  await button(page, 'Turn right').click({ delay: 600 })
  await eventually(async () => (await view(page).getAttribute('transform')) !== before, true)
  const move = (h: number, z: number) =>
    `45/7 {"channelId":"0","operation":"move","h":${h},"v":0,"z":${z},"duration":"10000"}`
  await eventually(() => commands(home, '7'), [move(1, 1), move(0, 0)])

  await button(page, 'Spotlight, Close').click()
  await button(page, 'Spotlight, Open').waitFor()
  await page.locator('svg ellipse').waitFor()
  await button(page, 'HD').click()
  await page.locator('svg g[filter]').waitFor()

  await button(page, 'Full screen').last().click()
  await page.getByRole('button', { name: 'Close' }).last().click()
  await button(page, 'Intercom, Call').click()
  await page.getByText('In talking').waitFor()
  // Leaving the live view ends the intercom call, and coming back doesn't start it again.
  await button(page, 'Alarms, View').click()
  await page.getByTestId('LCMessageDetail').waitFor()
  // The picture has to be gone before going back. Otherwise the later wait for it could be met by
  // the old view.
  await eventually(() => view(page).count(), 0)
  await page.goBack()
  await button(page, 'Intercom, Call').waitFor()
  await view(page).waitFor()
})

test('a camera without a picture shows the reason, and its picture once it is available', async () => {
  // The stored state `1` stands for a covered lens here, and the tap must send exactly one command
  // that sets it to `0`.
  const covered = JSON.stringify({ channelId: '0', state: '1' })
  const { page, home, devId } = await open({ svcId: '45', values: { 4: covered, 19: '1' } })
  await button(page, 'Lens covered, tap to open').click()
  await view(page).waitFor()
  expect(await commands(home, '4')).toEqual(['45/4 {"channelId":"0","state":"0"}'])

  await inspect('POST', 'online', { devId, online: false })
  await sheet(page).getByText('Device offline').waitFor()
  await inspect('POST', 'online', { devId, online: true })
  await view(page).waitFor()

  const command = { operation: 'player_picture' }
  const order = (code: number) =>
    inspect('POST', 'fault', { gwId: home.gwId, command, outcome: 'answer', data: { code } })
  // Code -1 means that the player's tokens have expired. The player gets new tokens, without an
  // error message.
  await order(-1)
  await view(page).waitFor()
  // Dropping the gateway's links is a second disturbance, from which the picture must return
  // without a press.
  await inspect('DELETE', `links?gwId=${home.gwId}`)
  await view(page).waitFor()
})

test('an intercom opens the door, also on a low screen, and talking ends when its panel closes', async () => {
  const { page, home } = await open({ svcId: '88', name: 'Gate' })
  // The low screen is set after the sheet has opened, so the controls must still be reachable once
  // the layout has changed.
  await page.setViewportSize({ width: 360, height: 640 })
  await view(page).waitFor()
  await button(page, 'Turn left').waitFor()
  await button(page, 'Open Door').click()
  // The command value is a string, so its JSON form keeps the quotation marks.
  await eventually(() => commands(home, '3'), ['88/3 "1"'])
  await button(page, 'Close').click()
  await eventually(() => commands(home, '1'), ['88/1 "3"'])
})
