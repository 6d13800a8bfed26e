import { type Browser, type BrowserContext, type Locator, type Page } from 'playwright-core'

import { type RootState } from '../../src/app/store/types'

import { launch } from './chromium'
import { address, startHome, stopHome } from './home'
import { type SocketGate } from './socketGate'

export * from './home'

/** Timeout of a test step in ms. Even on a busy machine, only a step that hangs takes so long. */
export const TIMEOUT = 60_000

/**
 * Timeout in ms, shorter than the app's own timeouts. Use it for results that one of the app's
 * timeouts would also bring about if the tested feature was broken: a ring stops by itself, and an
 * optimistic value expires.
 */
export const SHORT_TIMEOUT = 5000

let browser: Browser

/**
 * Call once in a test file: starts a simulated home and a browser. `switches` are additional
 * command-line switches for the browser, such as `cameraSwitches`.
 */
export function withApp(...switches: string[]) {
  beforeAll(async () => {
    await startHome()
    browser = await launch(...switches)
  })
  // Close all pages: open apps keep using the CPU.
  afterEach(() => Promise.all(browser.contexts().map((context) => context.close())))
  afterAll(async () => {
    await browser?.close()
    await stopHome()
  })
}

interface PhoneOptions {
  locale?: string
  /** A phone on which the app has never run: it shows the introduction. */
  isNew?: boolean
  line?: SocketGate
}

export interface Phone {
  page: Page
  context: BrowserContext
  /** Console output of the app. */
  lines: string[]
}

/** Opens the app in a new browser profile, at the size of a phone. */
export async function openPhone(options: PhoneOptions = {}): Promise<Phone> {
  const { locale = 'en-US', isNew, line } = options
  const context = await browser.newContext({
    locale,
    viewport: { width: 390, height: 844 },
    reducedMotion: process.env.REDUCED_MOTION ? 'reduce' : 'no-preference',
  })
  context.setDefaultTimeout(TIMEOUT)
  if (!isNew) {
    await context.addInitScript(() => {
      localStorage.setItem('first_install_showIntruduce', 'false')
      localStorage.setItem('first_use_agree_disclaimer', 'true')
    })
  }
  // A press also counts if its control moves before the release, as on phones. In a browser it would
  // be lost: on a busy machine, that happens to controls of a page that is still sliding in. Moving
  // the mouse releases the capture, so drags aren't affected.
  await context.addInitScript(() =>
    addEventListener(
      'pointerdown',
      ({ target, pointerId }) => {
        const pressed = target as Element
        const release = () => pressed.releasePointerCapture(pointerId)
        pressed.setPointerCapture(pointerId)
        pressed.addEventListener('pointermove', release, { once: true })
      },
      true,
    ),
  )
  const page = await context.newPage()
  const lines: string[] = []
  page.on('console', (message) => lines.push(message.text()))
  page.on('pageerror', (error) => lines.push(`page error: ${error.stack}`))
  await line?.lay(page)
  await page.goto(address())
  return { page, context, lines }
}

export interface Account {
  account: string
  password: string
}

export async function fillSignIn(page: Page, { account, password }: Account) {
  await page.getByPlaceholder('Enter phone number or email').fill(account)
  await page.getByPlaceholder('Passcode').fill(password)
}

export const submitSignIn = (page: Page) =>
  page.getByTestId('PhoneLogin').getByRole('button', { name: 'Sign in' }).click()

/**
 * Signs in, starting from the welcome screen or from the sign-in form, and waits for the home
 * screen.
 */
export async function signIn(page: Page, who: Account) {
  const form = page.getByTestId('PhoneLogin')
  if (!(await form.count()))
    await page.getByTestId('Login').getByRole('button', { name: 'Sign in' }).click()
  await fillSignIn(page, who)
  await page.getByRole('checkbox').click()
  await submitSignIn(page)
  await page.getByTestId('HomeView').waitFor()
}

/** Waits until the phone is connected. Events that are sent earlier, such as a ring, are lost. */
const connected = (page: Page) =>
  page.waitForEvent('websocket', (socket) =>
    socket.waitForEvent('framereceived').then(
      () => true,
      () => false,
    ),
  )

/** A phone that is signed in and connected, and shows its home screen. */
export async function signedIn(who: Account, options?: PhoneOptions): Promise<Phone> {
  const phone = await openPhone(options)
  // Playwright doesn't report the connections that a `line` handles.
  await Promise.all([signIn(phone.page, who), options?.line ?? connected(phone.page)])
  return phone
}

type Kept = Pick<RootState, 'userStore' | 'devStore' | 'gwStore'>

/** The app's persisted state, which is written a moment after a change. */
export async function persistedState({ page }: Pick<Phone, 'page'>): Promise<Kept | undefined> {
  const stored = await page.evaluate(() => ({ ...localStorage }) as Record<string, string>)
  if (!stored.root) return undefined
  const { devices, ...state } = JSON.parse(stored.root) as Kept & { devices: string[] }
  const parts = Object.keys(stored).filter((name) => name.startsWith('root/devices/'))
  const records = Object.assign({}, ...parts.map((name) => JSON.parse(stored[name]!)))
  state.devStore.sevmap = Object.fromEntries(devices.map((key) => [key, records[key]]))
  return state
}

/** Waits until the phone has loaded and persisted its home, and would show it after a restart. */
export const statePersisted = (phone: Phone) =>
  eventually(async () => {
    const kept = await persistedState(phone)
    return !!kept?.userStore.mqttData.length && Object.keys(kept.devStore.sevmap).length > 0
  }, true)

/** Waits until the phone has received these attributes of a service of the type `svcId`. */
export const attributesReceived = (phone: Pick<Phone, 'page'>, svcId: string, ids: string[]) =>
  eventually(async () => {
    const records = Object.values((await persistedState(phone))?.devStore.sevmap ?? {})
    const record = records.find((one) => one.svcId === svcId)
    return ids.filter((id) => record?.[`attrId${id}`] === undefined)
  }, [])

/** Waits long enough for the next tap not to count as a double tap. */
export const waitPastDoubleTap = () => new Promise((resolve) => setTimeout(resolve, 400))

/**
 * Presses an element for longer than a tap. The page itself measures the time: on a busy machine,
 * press and release could otherwise reach the app together and count as a tap.
 */
export async function longPress(element: Locator) {
  const page = element.page()
  await element.hover()
  await page.mouse.down()
  await page.evaluate(() => new Promise((held) => setTimeout(held, 900)))
  await page.mouse.up()
}

/** As JSON text, in which the order of fields makes no difference. */
const textOf = (value: unknown) =>
  JSON.stringify(value, (_, inner) =>
    typeof inner === 'object' && inner && !Array.isArray(inner)
      ? Object.fromEntries(Object.entries(inner).sort(([a], [b]) => (a < b ? -1 : 1)))
      : inner,
  )

/**
 * Calls `read` until it returns `wanted`. After the time limit, the test fails and shows the latest
 * value.
 */
export async function eventually<T>(read: () => Promise<T>, wanted: T, limit = TIMEOUT) {
  const end = Date.now() + limit
  let last = await read()
  while (textOf(last) !== textOf(wanted) && Date.now() < end) {
    await new Promise((resolve) => setTimeout(resolve, 100))
    last = await read()
  }
  expect(last).toEqual(wanted)
}

/**
 * Scrolls to an element, and returns its bounding box once it has stopped moving. On a busy machine,
 * a page that slides in may pause on its way, so the box must stay the same for half a second.
 */
export async function boxAtRest(element: Locator) {
  await element.scrollIntoViewIfNeeded()
  let box = (await element.boundingBox())!
  let unchanged = 0
  while (unchanged < 5) {
    await new Promise((resolve) => setTimeout(resolve, 100))
    const next = (await element.boundingBox())!
    unchanged = textOf(next) === textOf(box) ? unchanged + 1 : 0
    box = next
  }
  return box
}
