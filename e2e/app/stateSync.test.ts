/*
 * Drives a signed-in app through random taps, changes by a second client and interruptions, then
 * checks that its state ends up equal to that of the gateway. One seeded generator serves the
 * taps, the pauses, the choice of interruption and the changes made by `changeAtRandom`, so the
 * seed governs what is drawn. The second client sits in `other`, which is replaced when links are
 * dropped or the home restarts. Rounds build on each other without a reset.
 */
import {
  address,
  inspect,
  otherClient,
  TIMEOUT,
  signedIn,
  startHome,
  stopHome,
  withApp,
} from '../support/app'
import { seededRandom } from '../support/seededRandom'
import { lastingDifferences, changeAtRandom } from '../support/compareState'

/** `npm run stress` sets more rounds and another seed. */
const ROUNDS = Number(process.env.ROUNDS ?? 5)
const SEED = Number(process.env.SEED ?? 1)

const gwId = 'D0CF5E0A1B2C'
const password = 'Linden2025'

withApp()

async function journey() {
  const chance = seededRandom(SEED)
  const { upTo, oneOf } = chance
  const phone = await signedIn({ account: 'anna@example.com', password })
  const { page, context } = phone
  const pause = (most: number) => page.waitForTimeout(upTo(most))

  const enter = () => otherClient('ben@example.com', password, gwId)
  let other = await enter()
  async function change(most: number) {
    // The loop counts down through zero, so a draw of 0 still makes one change and a draw of 2
    // makes three.
    for (let count = upTo(most); count >= 0; count--) await changeAtRandom(other, gwId, chance)
  }

  const switches = page
    .getByTestId('HomeView')
    .getByRole('button', { name: /, (On|Turned off|Opened|Closed|Partial On)$/ })
  async function tap() {
    const count = await switches.count()
    // Ignore a failed press: the button may be disappearing or have changed its label.
    const missed = () => undefined
    if (count) await switches.nth(upTo(count)).click({ timeout: 2000 }).catch(missed)
  }

  async function dropLinks() {
    await inspect('DELETE', `links?gwId=${gwId}`)
    other = await enter()
  }
  const interruptions: Record<string, () => Promise<unknown>> = {
    async 'the link drops'() {
      await dropLinks()
      await change(1)
      await pause(1500)
    },
    async 'the network is gone'() {
      // Going offline comes before the links are dropped. Otherwise the app could reconnect and
      // see the changes as they happen, instead of having to catch up afterwards.
      await context.setOffline(true)
      await dropLinks()
      await change(5)
      await pause(3000)
      await context.setOffline(false)
    },
    async 'the app is closed'() {
      await page.goto('about:blank')
      await change(5)
      await page.goto(address())
    },
    async 'the home restarts'() {
      await stopHome()
      await pause(1000)
      // The home returns on the port of the old address, so the page that is still open can reach
      // it again.
      await startHome(Number(new URL(address()).port))
      other = await enter()
      await change(1)
    },
  }

  const wrong: string[] = []
  for (let round = 1; round <= ROUNDS; round++) {
    for (let count = upTo(4); count >= 0; count--) {
      await (upTo(2) ? tap() : change(1))
      await pause(300)
    }
    const name = oneOf(Object.keys(interruptions))
    await interruptions[name]!()
    if (upTo(2)) await tap()
    await page.getByTestId('HomeView').waitFor()
    const left = await lastingDifferences(phone, other, gwId)
    if (left.length) wrong.push(`${round}, ${name}: ${left.join('; ')}`)
    if (process.env.ROUNDS) process.stdout.write(`${round} ${name}: ${left.length} wrong\n`)
  }
  expect(wrong).toEqual([])
}

test(
  'after lost links and restarts the app state equals that of the gateway',
  journey,
  2 * TIMEOUT * ROUNDS,
)
