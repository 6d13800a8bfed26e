import { steps } from './pages.mjs'

/** A middle-class phone beside this machine. */
const SLOWER = 4

/**
 * The longest time that the page couldn't answer a finger, by its own processor time: what else the
 * machine does meanwhile doesn't count.
 */
function longestTask(trace) {
  const { traceEvents } = JSON.parse(trace.toString())
  const pages = traceEvents.filter(({ args }) => args.name === 'CrRendererMain')
  const isOfPage = ({ pid, tid }) => pages.some((page) => page.pid === pid && page.tid === tid)
  const tasks = traceEvents.filter((event) => event.name.endsWith('RunTask') && isOfPage(event))
  return Math.max(0, ...tasks.map(({ tdur = 0 }) => tdur / 1000))
}

/** Goes through all pages that grow with a home, as a phone would that is slower than this machine. */
export async function measurePages(browser, page, info) {
  const session = await page.context().newCDPSession(page)
  await session.send('Emulation.setCPUThrottlingRate', { rate: SLOWER })
  const rows = []
  for (const { what, act, seen } of steps) {
    await browser.startTracing(page, { categories: ['toplevel', 'devtools.timeline'] })
    try {
      await page.evaluate(() => window.begin())
      await act(page)
      const { seen: time, renders } = await page.evaluate(
        (selector) => window.end(selector),
        seen?.(info),
      )
      const blocked = longestTask(await browser.stopTracing())
      if (what) rows.push({ what, seen: Math.round(time), blocked: Math.round(blocked), renders })
    } catch (problem) {
      throw new Error(`${what ?? act}: ${problem.message}`, { cause: problem })
    }
  }
  return rows
}
