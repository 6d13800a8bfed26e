import { type Locator, type Page } from 'playwright-core'

import {
  boxAtRest,
  createHome,
  eventually,
  inspect,
  longPress,
  signedIn,
  withApp,
  type TestHome,
} from '../support/app'

withApp()

const devices = [
  { svcId: '26', name: 'Lamp', room: 'Kitchen', values: { 1: '1', 2: '60' } },
  { svcId: '3', name: 'Cooler', room: 'Kitchen', values: { 1: '1', 2: '1', 3: '24' } },
]

/**
 * Position on the dial's ring, from 0 (start) to 1 (end). Angles are measured clockwise from the
 * top; the ring reaches from -135° to 135°.
 */
const along = (degrees: number) => (degrees + 135) / 270

const dials = [
  {
    tile: /^Lights/,
    label: 'Brightness',
    command: '26/4',
    reported: 60,
    valueAt: (degrees: number) => Math.round(100 * along(degrees)),
  },
  {
    tile: /^Air conditioner/,
    label: 'Temperature',
    command: '3/3',
    reported: 24,
    valueAt: (degrees: number) => 15 + Math.ceil(17 * along(degrees)),
  },
]

/** Waits until the device has reported its value: until then the sheet may still grow. */
const valueReported = (dial: Locator, value: number) =>
  eventually(() => dial.getAttribute('aria-valuenow'), String(value))

interface Point {
  x: number
  y: number
}
interface Pointer {
  down(at: Point): Promise<unknown>
  move(to: Point): Promise<unknown>
  up(): Promise<unknown>
}

const mouse = ({ mouse: device }: Page): Pointer => ({
  down: async ({ x, y }) => {
    await device.move(x, y)
    await device.down()
  },
  move: ({ x, y }) => device.move(x, y),
  up: () => device.up(),
})

async function finger(page: Page): Promise<Pointer> {
  const browser = await page.context().newCDPSession(page)
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: Point[]) =>
    browser.send('Input.dispatchTouchEvent', { type, touchPoints })
  return {
    down: (at) => touch('touchStart', at),
    move: (to) => touch('touchMove', to),
    up: () => touch('touchEnd'),
  }
}

async function setsOf({ gwId }: TestHome, command: string) {
  const journal = await inspect<
    { values: { items?: { svcId: string; cmdId: string; cmdValue?: unknown }[] } }[]
  >('GET', `journal?gwId=${gwId}&kind=command`)
  return journal
    .flatMap(({ values }) => values.items ?? [])
    .filter(({ svcId, cmdId }) => `${svcId}/${cmdId}` === command)
    .map(({ cmdValue }) => Number(cmdValue))
}

/**
 * Drags along the ring. `before` is the dial's vertical position before the drag. `held` contains
 * its position and value at the end of the drag, before the pointer is released.
 */
async function turn(dial: Locator, pointer: Pointer, from: number, to: number) {
  const box = (await dial.boundingBox())!
  const at = (degrees: number): Point => {
    const angle = (degrees / 180) * Math.PI
    const radius = box.width / 2 - 20
    return {
      x: box.x + box.width / 2 + radius * Math.sin(angle),
      y: box.y + box.height / 2 - radius * Math.cos(angle),
    }
  }
  await pointer.down(at(from))
  const steps = Math.abs(to - from) / 5
  for (let step = 1; step <= steps; step++) {
    await pointer.move(at(from + ((to - from) * step) / steps))
  }
  // Wait a frame, so that the last move is rendered.
  await dial.evaluate(
    () => new Promise((shown) => requestAnimationFrame(() => requestAnimationFrame(shown))),
  )
  const held = {
    place: (await dial.boundingBox())?.y,
    value: await dial.getAttribute('aria-valuenow'),
  }
  await pointer.up()
  return { before: box.y, held }
}

const turns = [
  [-130, 5],
  [5, 130],
  [90, 125],
  [130, -130],
  [-90, 60],
] as const

test.each(dials)(
  'dragging the dial for $label works by touch and mouse, and changes nothing else',
  async (which) => {
    const home = await createHome({ devices })
    const { page } = await signedIn(home)
    await longPress(page.getByRole('button', { name: which.tile }))
    const sheet = page.getByTestId('DevCtlModal')
    const dial = sheet.getByRole('slider', { name: which.label })
    await valueReported(dial, which.reported)

    const sent: number[] = []
    for (const mode of ['card', 'full']) {
      if (mode === 'full') {
        await sheet.getByRole('button', { name: 'Full screen' }).click()
        await sheet.getByRole('button', { name: 'Return' }).first().waitFor()
      }
      await boxAtRest(dial)
      for (const pointer of [await finger(page), mouse(page)]) {
        for (const [from, to] of turns) {
          const { before, held } = await turn(dial, pointer, from, to)
          const value = which.valueAt(to)
          expect([mode, from, held]).toEqual([mode, from, { place: before, value: String(value) }])
          sent.push(value)
          await eventually(() => setsOf(home, which.command), sent)
        }
      }
    }
  },
)

test.each([
  { lamp: 'dimmer', svcId: '26', most: 100, inMiddle: '26/2' },
  { lamp: 'colour lamp', svcId: '52', most: 255, inMiddle: '52/5' },
])('the ring of a $lamp gets all touches on it, and none beside it', async (which) => {
  const { svcId, most, inMiddle } = which
  const home = await createHome({
    devices: [{ svcId, name: 'Lamp', room: 'Kitchen', values: { 1: '1', 2: '60' } }],
  })
  const { page } = await signedIn(home)
  // Remove all rounded corners: on phones, a round view also receives touches in the corners of its
  // bounding box, but in browsers it doesn't.
  await page.addStyleTag({ content: '* { border-radius: 0 !important }' })
  await page.getByTestId('tab_device').click()
  await page.getByTestId('Device_Main').getByRole('button', { name: 'Lamp' }).click()
  const dial = page.getByTestId('DevCtlModal').getByRole('slider', { name: 'Brightness' })
  await valueReported(dial, Math.round((100 * 60) / most))

  const box = await boxAtRest(dial)
  const pointer = await finger(page)
  async function touch(degrees: number, distance: number) {
    const angle = (degrees / 180) * Math.PI
    await pointer.down({
      x: box.x + box.width / 2 + distance * Math.sin(angle),
      y: box.y + box.height / 2 - distance * Math.cos(angle),
    })
    await pointer.up()
  }

  const sent: number[] = []
  async function setTo(percent: number) {
    await touch(2.7 * percent - 135, 114)
    sent.push(Math.floor((most * percent) / 100))
    await eventually(() => setsOf(home, `${svcId}/4`), sent)
  }

  // Values at which a corner of the middle button's bounding box reaches the ring. A touch there
  // must set the value, and not press the button.
  for (const percent of [2, 30, 33, 37, 63, 67, 70, 98]) await setTo(percent)
  for (const corner of [-135, -45, 45, 135]) await touch(corner, 170)
  await setTo(50)
  expect(await setsOf(home, inMiddle)).toEqual([])

  await touch(45, 84)
  await eventually(async () => (await setsOf(home, inMiddle)).length, 1)
  expect(await setsOf(home, `${svcId}/4`)).toEqual(sent)
})
