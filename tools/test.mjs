/*
 * Runs the project's checks in stages and exits with 1 if anything failed. Browser and tools are
 * prepared first, then static checks run side by side, then unit tests beside the bundle build,
 * and finally the browser journeys. `check` and `tests` add their results to the shared `total`,
 * so a failure doesn't stop later stages.
 */
import { mkdirSync, readdirSync, readFileSync, rmSync } from 'node:fs'

import { build, installBrowser, prepareTools } from './lib/prepare.mjs'
import { run } from './lib/run.mjs'

const total = { passed: 0, failed: 0 }

const start = Date.now()
const say = (text) => console.log(`— ${Math.round((Date.now() - start) / 1000)} s: ${text}`)

/**
 * Counts the whole check as one result, while `tests` adds the number of single tests.
 */
async function check(name, work) {
  const passed = await work()
  total[passed ? 'passed' : 'failed']++
  say(`${name} ${passed ? 'passed' : 'failed'}`)
}

async function tests(name, ...options) {
  const report = `.cache/${name.replace(/\W/g, '-')}.json`
  // If jest can't start, the report of an earlier run would count.
  rmSync(report, { force: true })
  // Jest's standard output is dropped because the numbers come from the report; its error output
  // stays visible.
  const code = await run('jest', ['--json', '--outputFile', report, ...options], {
    stdio: ['inherit', 'ignore', 'inherit'],
  })
  try {
    const { numPassedTests, numFailedTests, numRuntimeErrorTestSuites } = JSON.parse(
      readFileSync(report, 'utf8'),
    )
    total.passed += numPassedTests
    // The sum is taken before `||`: two failed tests and one broken suite give 3. If both are 0
    // but jest ended with an error code, that counts as 1.
    const failed = numFailedTests + numRuntimeErrorTestSuites || Number(code !== 0)
    total.failed += failed
    say(`${name}: ${numPassedTests} passed, ${failed} failed`)
  } catch {
    total.failed += code === 0 ? 0 : 1
    say(`${name} ended with ${code} and no report`)
  }
}

/**
 * The slash after the group matters: `/src/home/list.ts` matches, `/src/homepage.ts` doesn't.
 */
const area =
  /^\/src\/((account|home|smart|house|message|camera|adding|wallpanel|mine|device)\/|ui\/index)/

/**
 * Whether the start bundle contains only what the first screen needs. It must not contain code of
 * areas such as `home` or `device`, nor `ui/index`, which imports all components.
 */
function isStartLean() {
  const folder = 'dist/_expo/static/js/web'
  const map = readdirSync(folder).find((name) => /^index-.*\.map$/.test(name))
  const { sources } = JSON.parse(readFileSync(`${folder}/${map}`, 'utf8'))
  const strangers = sources.filter((source) => area.test(source))
  if (strangers.length) console.log('The start loads these:', strangers.join(', '))
  return strangers.length === 0
}

await installBrowser()
await prepareTools()
mkdirSync('.cache', { recursive: true })

const succeeds = (command, ...args) => run(command, args).then((code) => code === 0)

await Promise.all([
  check('types', () => succeeds('tsc', '--noEmit')),
  check('lint', () => succeeds('npm', 'run', '--silent', 'lint')),
  check('format', () => succeeds('npm', 'run', '--silent', 'formatted')),
])
await Promise.all([
  tests('unit tests'),
  check(
    'bundles for browser and phones',
    async () => (await build(['web', 'android', 'ios'], '--source-maps')) && isStartLean(),
  ),
])
await tests('browser journeys', '--config', 'jest.e2e.config.js')

console.log(`\n${total.passed} passed, ${total.failed} failed`)
process.exit(total.failed ? 1 : 0)
