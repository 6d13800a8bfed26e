/*
 * Works the tiles of the home screen with taps, long presses, drags, keys and double taps whose
 * second press lands where a sheet or menu has just closed. `openHome` creates the house and
 * returns a finder for its tiles, and `sent` reads from the journal which commands the gestures
 * caused. Labels such as "Lights(2/3), Partial On" follow from the devices a test starts with.
 * Within a test each step builds on the state left by the one before.
 */
import { type Locator } from 'playwright-core'

import { timing } from '../../simulator/inspect/freedoms'
import {
  createHome,
  eventually,
  inspect,
  longPress,
  waitPastDoubleTap,
  signedIn,
  withApp,
  type TestHome,
} from '../support/app'
import { pressedBySecondTap } from '../support/doubleTap'

withApp()

const room = 'Living room'
/**
 * Both service ids count as lights. Two start on and "Shelf" has no value set, which gives the
 * label "Lights(2/3)".
 */
const lights = [
  { svcId: '1', name: 'Ceiling', room, values: { 1: '1' } },
  { svcId: '26', name: 'Lamp', room, values: { 1: '1' } },
  { svcId: '1', name: 'Shelf', room },
]

interface Command {
  values: { items: { cmdId: string; cmdValue: unknown }[] }
}

/** Values with which the phone has sent the house command `cmdId`, in order. */
async function sent({ gwId }: TestHome, cmdId: string) {
  const path = `journal?gwId=${gwId}&kind=command`
  const items = (await inspect<Command[]>('GET', path)).flatMap(({ values }) => values.items)
  // An entry without `items` comes out of `flatMap` as undefined, hence the `?.` on the item.
  return items.filter((item) => item?.cmdId === cmdId).map(({ cmdValue }) => cmdValue)
}

async function openHome(devices: object[]) {
  const home = await createHome({ devices })
  const phone = await signedIn(home)
  const view = phone.page.getByTestId('HomeView')
  // `tile` matches part of a label, so "Lights" finds the tile in whatever state it is.
  return { home, page: phone.page, tile: (name: string) => view.getByRole('button', { name }) }
}

test('one tap switches all lights of a room, and a wall switch shows within a second', async () => {
  const { home, page, tile } = await openHome(lights)
  await tile('Lights(2/3), Partial On').click()
  await tile(`Lights, Turned off, ${room}`).waitFor()
  // A single command '46' must carry the changes for all three lights. `toMatchObject` also
  // compares the array length, so a missing or extra light fails.
  const [batch, ...others] = await sent(home, '46')
  expect(others).toEqual([])
  expect(batch).toMatchObject(lights.map(() => ({ cmdId: '2' })))

  // Searched by name, because two of the lights share the service id '1'.
  const { devId, ep } = home.services.find(({ name }) => name === 'Shelf')!
  // Record the time of the change inside the page: measured by the test process, it would include
  // delays of a busy machine.
  const change = await tile('Lights').evaluateHandle((element) => ({
    at: new Promise<number>((resolve) =>
      new MutationObserver(() => resolve(Date.now())).observe(element, {
        attributeFilter: ['aria-label'],
      }),
    ),
  }))
  // The observer is already installed here, so the change cannot be missed. Its promise is wrapped
  // in an object because `evaluateHandle` would wait for a bare promise and never get to this
  // line.
  await inspect('POST', 'attributes', { devId, ep, values: { 1: '1' } })
  const switchedAt = Date.now()
  await tile('Lights(1/3), Partial On').waitFor()
  // With TERSE set, the limit grows by the largest value in `timing.event`. Otherwise it is
  // exactly 1000 ms.
  const delay = process.env.TERSE ? Math.max(...timing.event) : 0
  // This subtracts a time of this process from one of the page, so both must read the same clock.
  expect((await change.evaluate(({ at }) => at)) - switchedAt).toBeLessThan(1000 + delay)

  const refusal = { command: { cmdId: '46' }, outcome: 'refuse', code: -10001 }
  await inspect('POST', 'fault', { gwId: home.gwId, ...refusal })
  await waitPastDoubleTap()
  await tile('Lights(1/3), Partial On').click()
  // Waiting for the second command first matters: the tile showed the same label before the tap,
  // so the next line alone could pass before anything was sent.
  await eventually(async () => (await sent(home, '46')).length, 2)
  await tile('Lights(1/3), Partial On').waitFor()

  // Holding the button for 500 ms makes this a long press, which opens the sheet instead of
  // switching.
  await tile('Lights').click({ delay: 500 })
  const sheet = page.getByTestId('DevCtlModal')
  await sheet.waitFor()
  await page.keyboard.press('Escape')
  await sheet.waitFor({ state: 'detached' })
  await tile('Lights').focus()
  await page.getByText('Shift+F10: Device').waitFor()
  await page.keyboard.press('Shift+F10')
  await sheet.waitFor()
  // Still the two commands from the taps, so neither the long press nor the shortcut switched the
  // lights.
  expect(await sent(home, '46')).toHaveLength(2)
})

test('a double tap that closes a sheet or menu does not press a tile below it', async () => {
  const { page, tile } = await openHome(lights)
  await longPress(tile('Lights'))
  const cross = page.getByTestId('DevCtlModal').getByRole('button', { name: 'Close' })
  expect(await pressedBySecondTap(cross)).toEqual([])
  await tile('Disarm').click()
  const entry = page.getByRole('menuitem', { name: 'Disarm' })
  expect(await pressedBySecondTap(entry)).toEqual([])

  // The label is still that of the start, so no earlier gesture switched a light. The tap must
  // work again, so the protection against double taps does not last.
  await tile('Lights(2/3), Partial On').click()
  await tile(`Lights, Turned off, ${room}`).waitFor()
})

test('a double tap that closes a menu or accepts a call presses neither a scene nor "Unlock" below it', async () => {
  const more = [{ svcId: '33', ep: 3 }]
  const home = await createHome({ endpoints: 2, tasks: 1, devices: [{ svcId: '2', more }] })
  const { page } = await signedIn(home)
  await page.getByRole('tab', { name: 'Auto' }).click()
  const scene = page.getByTestId('Smart_Main').getByRole('button', { name: 'Scene 1' })
  await longPress(scene)
  const cancel = page.getByRole('menuitem', { name: 'Cancel' })
  expect(await pressedBySecondTap(cancel)).toEqual([])

  const { devId } = home.services.find(({ svcId }) => svcId === '33')!
  await inspect('POST', 'message', { devId, ep: 3, code: '010131' })
  const accept = page.getByRole('button', { name: 'Accept' })
  expect(await pressedBySecondTap(accept)).toEqual([])
  // Proves that the first tap did accept the call and that an "Unlock" button was there to be
  // pressed by mistake.
  await page.getByTestId('Device_CameraPlayView').getByRole('button', { name: 'Unlock' }).waitFor()
})

/**
 * A box at x 100, y 40 that is 60 wide and 20 high gives [130, 50]. The place must be visible,
 * since `boundingBox` returns null otherwise.
 */
const middle = async (place: Locator) => {
  const { x, y, width, height } = (await place.boundingBox())!
  return [x + width / 2, y + height / 2] as const
}

test('tiles are sorted by dragging and hidden; a rejected save keeps the edits', async () => {
  const socket = { svcId: '9', name: 'Socket', room }
  const { home, page, tile } = await openHome([
    ...lights,
    socket,
    { svcId: '3', name: 'Air', room },
  ])
  // The scenes above the room may arrive last. They would move the heading away from the press.
  await page.getByText('Nightlight').first().waitFor()
  await tile('Air conditioner').waitFor()
  await longPress(page.getByRole('heading', { name: room }))

  const editor = page.getByTestId('Home_RoomTileEdit')
  const cell = (name: string) => editor.getByRole('switch', { name })
  const name = editor.getByRole('textbox')
  await name.fill('Living')
  await editor.getByRole('button', { name: 'Clear' }).click()
  // Typed without clicking the field again, so the text arrives only if "Clear" leaves the focus
  // in it.
  await page.keyboard.type('Salon')
  // `hover` scrolls the cell into view and waits until it stops moving. The raw mouse moves below
  // do neither and need settled coordinates.
  await cell('Lights').hover()
  await page.mouse.move(...(await middle(cell('Lights'))))
  await page.mouse.down()
  await page.mouse.move(...(await middle(cell('Air conditioner'))), { steps: 8 })
  await page.waitForTimeout(100)
  await page.mouse.up()
  // Hides the socket. The check after it shows that the drag was not also taken as a click on
  // "Lights".
  await cell('Socket').click()
  expect(await cell('Lights').getAttribute('aria-checked')).toBe('true')

  const refusal = { command: { cmdId: '45' }, outcome: 'refuse', code: -10001 }
  await inspect('POST', 'fault', { gwId: home.gwId, ...refusal })
  const done = editor.getByRole('button', { name: 'Done' })
  await done.click()
  await page.getByText('Setting failed').waitFor()
  expect(await cell('Socket').getAttribute('aria-checked')).toBe('false')

  await done.click()
  await editor.waitFor({ state: 'detached' })
  await tile('Socket').waitFor({ state: 'detached' })
  // Exactly one rename is expected, although "Done" was pressed twice.
  expect(await sent(home, '16')).toMatchObject([{ name: 'Salon' }])
  const order = (await sent(home, '65')) as { tiles: number[] }[]
  // The order began as 1, 9, 3. Dragging "Lights" (1) onto the air conditioner (3) gives 9, 3, 1.
  // The hidden socket (9) keeps its place in the list.
  expect(order.at(-1)?.tiles).toEqual([9, 3, 1])
  const left = async (name: string) => (await middle(tile(name)))[0]
  await eventually(async () => (await left('Air conditioner')) < (await left('Lights')), true)
})
