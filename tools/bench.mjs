/*
 * Measures how fast the app runs in a real browser, against a simulated cloud. The calls at the
 * end set the order: prepare, start the simulator and the empty app, measure starts, then whole
 * homes, then single pages, for each size of home. The measuring functions write into the shared
 * tables `whole` and `pages` through `note`, and these are printed as they get complete. Scripts
 * injected into the page leave their findings on `window`, where the functions here read them.
 */
import { spawn } from 'node:child_process'
import { createServer } from 'node:http'
import { existsSync, readFileSync } from 'node:fs'
import { join } from 'node:path'

import { measurePages } from './bench/measurePages.mjs'
import { watch } from './bench/watch.mjs'
import { findBrowser } from './lib/browser.js'
import { installBrowser, prepare, signingSecret } from './lib/prepare.mjs'
import { must } from './lib/run.mjs'

/**
 * Numbers of endpoints in the simulated homes, a small and a large one.
 */
const SIZES = [50, 2000]
const REPORTS = 1000
const STARTS = 9
/** Maximum duration of a frame (ms). Frames that take longer count as dropped. */
const FRAME = 20

/**
 * Sorts the given array in place. Of nine numbers it takes the fifth; for an even count it takes
 * the upper of the middle two.
 */
const median = (numbers) => numbers.sort((a, b) => a - b)[Math.floor(numbers.length / 2)]

/**
 * Results in two tables: `whole` for start-up, device status reports and scrolling, `pages` for
 * each page.
 */
const [whole, pages] = [{}, {}]
/**
 * Adds a column to a row and keeps the others, so that the results for both home sizes end up side
 * by side.
 */
const note = (table, what, column, value) => {
  table[what] = { ...table[what], [column]: Math.round(value) }
}
const sized = (name, size) => `${name} (${size})`

async function startSimulator() {
  const simulator = spawn('node', ['--import', 'tsx', 'simulator/main.ts'], {
    env: { ...process.env, PORT: '0', CLOUD_SECRET: signingSecret() },
    stdio: ['ignore', 'pipe', 'inherit'],
  })
  // The address is known only from the simulator's output, so this waits for the line `ready on …`
  // and takes the word after it.
  const url = await new Promise((resolve) => {
    simulator.stdout.on('data', (text) => {
      const ready = /ready on (\S+)/.exec(String(text))
      if (ready) resolve(ready[1])
    })
  })
  return { url, stop: () => simulator.kill() }
}

/**
 * Builds and serves the smallest app that is possible with this stack. Its start time is the
 * baseline for the real app.
 */
async function startEmptyApp() {
  // The export ends before any measuring starts, so the build doesn't slow down the timed pages.
  const folder = join(process.cwd(), '.cache/empty')
  await must('expo', ['export', '--platform', 'web', '--output-dir', folder], {
    cwd: 'tools/bench/empty',
    stdio: 'ignore',
  })
  const server = createServer(({ url }, response) => {
    const file = join(folder, url === '/' ? 'index.html' : url.split('?')[0])
    if (!existsSync(file)) return response.writeHead(404).end()
    if (file.endsWith('.js')) response.setHeader('Content-Type', 'text/javascript')
    response.end(readFileSync(file))
  })
  // Port 0 lets the system choose a free one, which `address()` can tell only once the server
  // listens.
  await new Promise((resolve) => server.listen(0, resolve))
  return { url: `http://localhost:${server.address().port}`, stop: () => server.close() }
}

/**
 * Records when the first screen is rendered. The code runs inside the page, as polling from outside
 * would be too inaccurate.
 */
const noteFirstScreen = (testId) => {
  // Looks once per frame until the element exists. `performance.now()` counts from the start of
  // the page's navigation, so `shownAt` is already the start time.
  const look = () => {
    if (document.querySelector(`[data-testid="${testId}"]`)) window.shownAt = performance.now()
    else requestAnimationFrame(look)
  }
  look()
}

/**
 * `browser.newPage()` brings a fresh context with empty storage, so each start is like a first one
 * unless `knowsApp` fills the storage.
 */
async function startTime(browser, { url, testId, isKnown }) {
  const page = await browser.newPage()
  if (isKnown) await page.addInitScript(knowsApp)
  await page.addInitScript(noteFirstScreen, testId)
  // Returns as soon as the navigation is committed; the time is taken inside the page and doesn't
  // depend on when this continues.
  await page.goto(url, { waitUntil: 'commit' })
  const shownAt = await page.waitForFunction(() => window.shownAt)
  const time = await shownAt.jsonValue()
  await page.close()
  return time
}

/**
 * Starts the real app and the empty app alternately, so that other load on the machine affects both
 * alike.
 */
async function measureStarts(browser, app, empty) {
  const starts = [
    { what: 'start to first screen', url: app, testId: 'AuthLoading', times: [] },
    { what: 'start to welcome screen', url: app, testId: 'Login', isKnown: true, times: [] },
    { what: 'start of an empty app', url: empty, testId: 'first', times: [] },
  ]
  for (let round = 0; round < STARTS; round++) {
    for (const start of starts) start.times.push(await startTime(browser, start))
  }
  for (const { what, times } of starts) note(whole, what, 'any home', median(times))
}

/** Marks the introduction as seen and the legal statements as accepted. */
const knowsApp = () => {
  localStorage.setItem('first_install_showIntruduce', 'false')
  localStorage.setItem('first_use_agree_disclaimer', 'true')
}

/** Reads one service from the app's persisted state, which is stored in several parts. */
const readKept = () => {
  // Picks the stored part whose text contains the key. Without such a part it parses '{}' and
  // returns `undefined`, hence the `?.` where a service may not be stored yet.
  window.keptService = (key) => {
    const parts = Object.keys(localStorage).filter((name) => name.startsWith('root/devices/'))
    const texts = parts.map((name) => localStorage.getItem(name))
    return JSON.parse(texts.find((text) => text.includes(`"${key}":`)) ?? '{}')[key]
  }
}

/** Records the longest time that the main thread was blocked. */
const watchFreezes = () => {
  // Browsers report only tasks of 50 ms or more as long tasks, so 0 means that none was that long.
  window.longest = 0
  new PerformanceObserver((list) => {
    for (const { duration } of list.getEntries())
      window.longest = Math.max(window.longest, duration)
  }).observe({ type: 'longtask', buffered: false })
}

const post = async (url, path, body) => {
  const reply = await fetch(`${url}/inspect/${path}`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify(body),
  })
  return reply.json()
}

/**
 * Signs in through the real forms. Extra `scripts` run in every document of this context before
 * the page's own code.
 */
async function signIn(browser, url, { account, password }, ...scripts) {
  const context = await browser.newContext({
    viewport: { width: 390, height: 844 },
    locale: 'en-US',
  })
  await context.addInitScript(knowsApp)
  await context.addInitScript(readKept)
  for (const script of scripts) await context.addInitScript(script)
  const page = await context.newPage()
  await page.goto(url)
  await page.getByTestId('Login').getByRole('button', { name: 'Sign in' }).click()
  await page.getByPlaceholder('Enter phone number or email').fill(account)
  await page.getByPlaceholder('Passcode').fill(password)
  await page.getByRole('checkbox').click()
  // Starts only now, so that freezes during start-up and typing don't count.
  await page.evaluate(watchFreezes)
  const button = page.getByTestId('PhoneLogin').getByRole('button', { name: 'Sign in' })
  // Moves the pointer to the button beforehand, to keep that out of the time that starts at
  // `tapped`.
  await button.hover()
  const tapped = performance.now()
  await button.click()
  await page.getByTestId('HomeView').waitFor()
  return { page, tapped }
}

/**
 * Checks every 50 ms, so measured times can be late by about that much.
 */
const holds = (page, read, argument) =>
  page.waitForFunction(read, argument, { polling: 50, timeout: 60_000 })

/**
 * Resets the record on reading, so that each call covers the time since the one before.
 */
const longest = (page) =>
  page.evaluate(() => {
    const { longest } = window
    window.longest = 0
    return longest
  })

async function measureHome(browser, url, endpoints) {
  const home = await post(url, 'homes', { endpoints })
  const tell = (what, value) => note(whole, what, sized('home', endpoints), value)
  // The home counts as loaded once its last service has a value in the persisted state.
  const last = home.services.at(-1)
  const key = `${last.devId}_${last.ep}`
  const { page, tapped } = await signIn(browser, url, home)
  await holds(page, (key) => window.keptService(key)?.attrId1 !== undefined, key)
  tell('from the tap on "Sign in" to loaded', performance.now() - tapped)
  tell('longest freeze while loading', await longest(page))

  const times = []
  // Three different values, because `holds` would return at once for a value that is already
  // there.
  for (const value of ['first', 'second', 'third']) {
    await post(url, 'burst', { gwId: home.gwId, count: REPORTS })
    const marked = performance.now()
    // One marked change follows the burst, and the time ends when the app has stored it.
    await post(url, 'attributes', { devId: last.devId, ep: last.ep, values: { 1: value } })
    const isThere = ([key, value]) => window.keptService(key).attrId1 === value
    await holds(page, isThere, [key, value])
    times.push(performance.now() - marked)
  }
  tell(`${REPORTS} reports merged and kept`, median(times))
  tell('longest freeze during them', await longest(page))
  tell(`frames over ${FRAME} ms, of 120 while scrolling home`, await scrollHome(page))
  await page.context().close()
}

async function scrollHome(page) {
  await page.getByTestId('HomeView').hover()
  // Not awaited yet, as the frames have to be recorded while the wheel turns below.
  const frames = page.evaluate(
    (limit) =>
      new Promise((resolve) => {
        const times = []
        const next = (time) => {
          times.push(time)
          if (times.length <= 120) return requestAnimationFrame(next)
          // 121 timestamps give 120 durations. After `slice(1)`, `index` points to the timestamp
          // before `end`: times of 0, 16 and 50 give 16 and 34, of which one is over the limit of
          // 20.
          resolve(times.slice(1).filter((end, index) => end - times[index] > limit).length)
        }
        requestAnimationFrame(next)
      }),
    FRAME,
  )
  for (let turn = 0; turn < 30; turn++) await page.mouse.wheel(0, 300)
  return frames
}

const camera = { svcId: '45', devType: 'KX64', values: { 19: '1' }, name: 'Camera', room: 'Garden' }

/**
 * Measures all pages whose content grows with the home. The home has 200 tasks of each kind, and
 * about as many recordings a day.
 */
async function tryPages(browser, url, endpoints) {
  const history = { messages: 2000, days: 7 }
  const home = await post(url, 'homes', { endpoints, tasks: 200, history, devices: [camera] })
  const { page } = await signIn(browser, url, home, watch)
  const { devId, ep } = home.services.at(-1)
  await holds(page, (key) => window.keptService(key)?.attrId1 !== undefined, `${devId}_${ep}`)
  // After its first render, the home screen still loads messages and weather. Wait, so that this
  // isn't measured.
  await page.waitForTimeout(3000)
  // For 50 endpoints this is 'Room 3' (1.25 rounded up, plus 1), for 2000 it is 'Room 51'.
  const upper = `Room ${Math.ceil(endpoints / 2 / 20) + 1}`
  // Each page reports several named costs, and each becomes a column of its own per home size.
  await measurePages(browser, page, { upper }, (what, costs) => {
    for (const [name, value] of Object.entries(costs))
      note(pages, what, sized(name, endpoints), value)
  })
  await page.context().close()
}

await prepare()
await installBrowser()
/**
 * Imported here rather than at the top, as static imports would load before `prepare` and
 * `installBrowser` have run.
 */
const { chromium } = await import('playwright-core')
const browser = await chromium.launch({
  executablePath: findBrowser(),
})
const [app, empty] = [await startSimulator(), await startEmptyApp()]
try {
  await measureStarts(browser, app.url, empty.url)
  for (const size of SIZES) await measureHome(browser, app.url, size)
  console.log('Milliseconds, in homes of so many endpoints')
  console.table(whole)
  for (const size of SIZES) await tryPages(browser, app.url, size)
} finally {
  // In `finally`, so that a failing page still leaves the results noted before it, and the browser
  // and both servers are stopped.
  console.log(
    'On a phone four times slower: milliseconds until it is seen, those that the page worked until then,\n' +
      'and the longest in which it answered no finger',
  )
  console.table(pages)
  await browser.close()
  app.stop()
  empty.stop()
}
