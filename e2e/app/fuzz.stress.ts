import { type Locator, type Page } from 'playwright-core'

import { address, otherClient, signedIn, signIn, withApp } from '../support/app'
import { seededRandom } from '../support/seededRandom'
import { mutated } from '../support/mutate'
import { lastingDifferences, changeAtRandom } from '../support/compareState'

const EVENTS = Number(process.env.EVENTS ?? 4000)
const STARTS = Number(process.env.STARTS ?? 100)
const chance = seededRandom(Number(process.env.SEED ?? 1))

const gwId = 'D0CF5E0A1B2C'
const password = 'Linden2025'
const who = { account: 'anna@example.com', password }

withApp()

const note = (text: string) => process.stdout.write(`${text}\n`)

/**
 * Samples of cloud events, which the test sends in broken form. The simulator itself sends such
 * events too rarely for them to occur within a run.
 */
const cloudEvents = {
  user_newJoinReqToAdmin: { reqId: '1', houseName: 'Linden Street', nickname: 'Max' },
  user_newInviteJoinHouse: { houseId: '1', houseName: 'Lake house', inviter: 'Ben' },
  user_newUserJoined: { houseId: '1', houseName: 'Linden Street', nickname: 'Max' },
  gw_msgApnsCallback: {
    msglist: { messageType: 1, messageCode: '010061', name: 'Smoke', time: 1, roomName: 'Hall' },
  },
}

/**
 * What is wrong on the screen: the app's error message, or a blank page. `undefined` if the app
 * works.
 */
async function failure(page: Page): Promise<string | undefined> {
  if (await page.getByText('App does not respond').count()) return 'a screen failed'
  const text = await page.evaluate(() => document.body.innerText.trim())
  return text ? undefined : 'a white page'
}

/** Clears the stored home data, as on a new phone. */
function forgetHome() {
  const kept = JSON.parse(localStorage.getItem('root') ?? '{}')
  localStorage.setItem('root', JSON.stringify({ ...kept, devStore: {}, devices: [] }))
}

test('fuzzing: the app survives broken events and replies, and is in sync again afterwards', async () => {
  const phone = await signedIn(who)
  const { page, lines } = phone
  const other = await otherClient('ben@example.com', password, gwId)
  const told = Object.entries(cloudEvents).map(([event, payload]) => ({ event, payload }))
  const heard: { event: string; payload: object }[] = []
  let say: (frame: object) => void = () => undefined
  let isBroken = false

  await page.routeWebSocket(/\/bridge$/, (socket) => {
    const home = socket.connectToServer()
    say = (frame) => socket.send(JSON.stringify(frame))
    home.onMessage((text) => {
      const frame = JSON.parse(String(text))
      if ('event' in frame) heard.push(frame)
      const isSpoilt = isBroken && 'result' in frame && frame.id > 1 && !chance.upTo(4)
      socket.send(
        isSpoilt ? JSON.stringify({ ...frame, result: mutated(frame.result, chance) }) : text,
      )
    })
  })
  await page.route(/\/(iot|sso)\//, async (route) => {
    if (!isBroken || chance.upTo(4)) return route.continue()
    const reply = await route.fetch()
    await route.fulfill({ response: reply, json: mutated(await reply.json(), chance) })
  })
  await page.reload()
  await page.getByTestId('HomeView').waitFor()
  for (let count = 0; count < 40; count++) await changeAtRandom(other, gwId, chance)

  const anyScreen = page.getByTestId(/^(HomeView|(Phone)?Login)$/).filter({ visible: true })
  async function open() {
    await page.goto(address())
    await anyScreen.first().waitFor()
  }

  const failures: string[] = []
  async function check(when: string) {
    const found = await failure(page)
    if (!found) return
    const cause = lines.findLast((line) => /could not be drawn|page error/.test(line))
    failures.push(`${when}: ${found}`)
    note(`${when}: ${found} ${cause?.slice(0, 700)}`)
    await open()
  }

  const press = (target: Locator, delay = 0) =>
    target.click({ delay, timeout: 1000 }).catch(() => undefined)

  /**
   * Opens another part of the app: a random tab and, if it is the home screen, the panel of a
   * random tile.
   */
  async function lookAround() {
    const answers = page.getByRole('button', { name: /^(Ignore|Deny|Got it)$/ })
    while (await answers.count()) await press(answers.last())
    await page.keyboard.press('Escape')
    await press(page.getByRole('button', { name: 'Return' }).last())
    const tab = chance.oneOf(['home', 'home', 'home', 'device', 'smart'])
    await press(page.getByTestId(`tab_${tab}`))
    const tiles = page.getByTestId('HomeView').getByRole('button', { name: /, / })
    const count = tab === 'home' ? await tiles.count() : 0
    if (count) await press(tiles.nth(chance.upTo(count)), 900)
  }

  for (let sent = 1; sent <= EVENTS; sent++) {
    const { event, payload } = chance.oneOf(chance.upTo(100) ? heard : told)
    say({ event, payload: mutated(payload, chance) })
    if (sent % 20) continue
    await page.waitForTimeout(30)
    await check(`after event ${sent}`)
    if (sent % 60 === 0) await lookAround()
    // Reload the app regularly, which restores the home's data. A home that has lost most of its
    // data renders too little to reveal errors.
    if (sent % 300 === 0) await open()
  }
  note(`${EVENTS} events, ${failures.length} failures`)

  const home = page.getByTestId('HomeView')
  // Buttons that show that the home screen has loaded: "Edit" below the rooms, or one of the other
  // two if a broken reply left the app without a house or rooms.
  const name = /^(Edit|Add gateway|Manage Room)$/
  // Includes buttons that an open dialog hides from screen readers: the home screen has loaded even
  // if a dialog covers it.
  const whole = home.getByRole('button', { name, includeHidden: true })
  const settled = whole.or(page.getByTestId(/^(Phone)?Login$/)).filter({ visible: true })

  for (let start = 1; start <= STARTS; start++) {
    isBroken = true
    await page.evaluate(forgetHome)
    await page.reload()
    await page.waitForTimeout(1500)
    isBroken = false
    await check(`start ${start}`)
    for (;;) {
      // Long timeout: after broken data, the app retries loading the home with backoff, so the next
      // attempt can be far away.
      await settled
        .first()
        .waitFor({ timeout: 90_000 })
        .catch(async (error) => {
          const shown = await page.evaluate(() => document.body.innerText)
          note(`start ${start}: not whole, but\n${shown}\n${lines.slice(-20).join('\n')}`)
          throw error
        })
      if (await whole.count()) break
      // Leave time for the dialog that explains the sign-out.
      await page.waitForTimeout(1500)
      await open()
      if (await home.count()) continue
      note(`start ${start}: signed out`)
      await signIn(page, who)
    }
  }
  await open()
  expect(failures).toEqual([])
  expect(await lastingDifferences(phone, other, gwId)).toEqual([])
}, 3_600_000)
