import { steps } from './pages.mjs'

/** CPU slowdown that makes this machine as fast as a mid-range phone. */
const SLOWER = 4

/**
 * CPU time of a step, from the press to the visible result: the total, and the longest time for
 * which the page was blocked. Other processes on the machine don't count.
 */
function costs(trace) {
  const { traceEvents } = JSON.parse(trace.toString())
  const pages = traceEvents.filter(({ args }) => args.name === 'CrRendererMain')
  const isOfPage = ({ pid, tid }) => pages.some((page) => page.pid === pid && page.tid === tid)
  const marked = (name) => traceEvents.filter((event) => event.name === name).map(({ ts }) => ts)
  const [begin] = marked('begin')
  const [pressed, seen] = marked('step')
  const tasks = traceEvents
    .filter((event) => event.name.endsWith('RunTask') && event.ts > begin && isOfPage(event))
    .map(({ ts, tdur = 0 }) => ({ ts, time: tdur / 1000 }))
  return {
    work: tasks.reduce((sum, { ts, time }) => sum + (ts >= pressed && ts < seen ? time : 0), 0),
    blocked: Math.max(0, ...tasks.map(({ time }) => time)),
  }
}

/**
 * Measures all pages whose content grows with the home. The CPU is slowed down to the speed of a
 * phone.
 */
export async function measurePages(browser, page, info, note) {
  const session = await page.context().newCDPSession(page)
  await session.send('Emulation.setCPUThrottlingRate', { rate: SLOWER })
  for (const { what, act, seen: sight } of steps) {
    await browser.startTracing(page, {
      categories: ['toplevel', 'devtools.timeline', 'blink.user_timing'],
    })
    try {
      await page.evaluate(() => window.begin())
      await act(page)
      const seen = await page.evaluate((selector) => window.end(selector), sight?.(info))
      const cost = costs(await browser.stopTracing())
      if (what) note(what, { seen, ...cost })
    } catch (problem) {
      throw new Error(`${what ?? act}: ${problem.message}`, { cause: problem })
    }
  }
}
