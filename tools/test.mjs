import { execSync } from 'node:child_process'
import { mkdirSync, readFileSync } from 'node:fs'

import { build, install } from './lib/prepare.mjs'
import { must, run } from './lib/run.mjs'

/** Debian's package, where no browser is there yet. */
async function installBrowser() {
  if (process.env.CHROMIUM) return
  try {
    execSync('command -v chromium', { stdio: 'ignore' })
  } catch {
    const asRoot = process.getuid?.() === 0 ? [] : ['sudo']
    const apt = (...args) => {
      const [command, ...rest] = [...asRoot, 'apt-get', ...args]
      return must(command, rest, { env: { DEBIAN_FRONTEND: 'noninteractive' } })
    }
    await apt('update', '-q')
    await apt('install', '-qy', '--no-install-recommends', 'chromium')
  }
}

const total = { passed: 0, failed: 0 }

async function check(name, work) {
  console.log(`\n— ${name}`)
  const passed = await work()
  total[passed ? 'passed' : 'failed']++
}

async function tests(name, ...options) {
  console.log(`\n— ${name}`)
  const report = `.cache/${name.replace(/\W/g, '-')}.json`
  const code = await run('jest', ['--json', '--outputFile', report, ...options], {
    stdio: ['inherit', 'ignore', 'inherit'],
  })
  try {
    const { numPassedTests, numFailedTests, numRuntimeErrorTestSuites } = JSON.parse(
      readFileSync(report, 'utf8'),
    )
    total.passed += numPassedTests
    total.failed += numFailedTests + numRuntimeErrorTestSuites
  } catch {
    total.failed += code === 0 ? 0 : 1
  }
}

await install()
await installBrowser()
mkdirSync('.cache', { recursive: true })

const succeeds = (command, ...args) => run(command, args).then((code) => code === 0)

await check('types', () => succeeds('tsc', '--noEmit'))
await check('lint', () => succeeds('npm', 'run', '--silent', 'lint'))
await tests('unit tests')
await check('bundles for browser and phone', () => build(['web', 'android']))
await tests('browser journeys', '--config', 'jest.e2e.config.js')

console.log(`\n${total.passed} passed, ${total.failed} failed`)
process.exit(total.failed ? 1 : 0)
