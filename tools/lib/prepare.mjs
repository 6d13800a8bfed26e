import { createHash, randomInt } from 'node:crypto'
import { existsSync, mkdirSync, readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'

import { findBrowser, findCommand, NO_BROWSER } from './browser.js'
import { must, run } from './run.mjs'

const CACHE = '.cache'
const read = (file) => (existsSync(file) ? readFileSync(file, 'utf8') : '')

function write(file, text) {
  mkdirSync(CACHE, { recursive: true })
  writeFileSync(file, text, { mode: 0o600 })
}

/**
 * Installs the packages if they are missing, were installed on another system, or the lock file has
 * changed.
 */
export async function install() {
  const lock = createHash('sha256').update(read('package-lock.json')).digest('hex')
  const wanted = [lock, process.platform, process.arch].join(' ')
  const marker = 'node_modules/.installed'
  if (read(marker) === wanted) return
  await must('npm', ['ci', '--include=dev', '--no-audit', '--no-fund'], { isQuiet: true })
  writeFileSync(marker, wanted)
}

async function installChromium() {
  const asRoot = process.getuid?.() === 0 ? [] : ['sudo']
  const apt = (...args) => {
    const [command, ...rest] = [...asRoot, 'apt-get', ...args]
    return run(command, rest, { env: { DEBIAN_FRONTEND: 'noninteractive' } })
  }
  const isUpdated = (await apt('update', '-q')) === 0
  if (isUpdated) await apt('install', '-qy', '--no-install-recommends', 'chromium')
}

/** Installs Debian's Chromium if there is no browser, and exits with advice if that fails. */
export async function installBrowser() {
  if (!findBrowser() && findCommand('apt-get')) await installChromium()
  if (findBrowser()) return
  console.error(NO_BROWSER)
  process.exit(1)
}

/**
 * Secret with which the app signs requests and the simulated cloud checks them; generated once per
 * checkout.
 */
export function signingSecret() {
  const file = join(CACHE, 'signing-secret')
  const kept = read(file)
  if (kept) return kept
  const letters = 'abcdefghijklmnopqrstuvwxyz0123456789'
  const made = Array.from({ length: 64 }, () => letters[randomInt(letters.length)]).join('')
  write(file, made)
  return made
}

const sources = [
  'src',
  'assets',
  'index.ts',
  'app.json',
  'babel.config.js',
  'metro.config.js',
  'package-lock.json',
]

function stamp(path) {
  const { mtimeMs, size } = statSync(path)
  if (!statSync(path).isDirectory()) return `${path} ${mtimeMs} ${size}\n`
  return readdirSync(path)
    .filter((name) => !name.endsWith('.md'))
    .sort()
    .map((name) => stamp(join(path, name)))
    .join('')
}

/** Build settings for the simulator: the demo house, and the login of its mini gateways. */
export const simulated = {
  EXPO_PUBLIC_EXPERIENCE_GW_ID: 'D0CF5E0A1B2D',
  EXPO_PUBLIC_MINI_GW_USER: 'admin',
  EXPO_PUBLIC_MINI_GW_PASSWORD: 'linden',
  EXPO_PUBLIC_LOG_MAILBOX: 'logs@example.com',
  EXPO_PUBLIC_ABOUT_WECHAT: 'zemora-home',
  EXPO_PUBLIC_ABOUT_DOUYIN: 'zemora-home',
  EXPO_PUBLIC_ABOUT_WEBSITE: 'www.example.com',
  EXPO_PUBLIC_ABOUT_HOTLINE: '555 0100',
  EXPO_PUBLIC_ABOUT_EMAIL: 'hello@example.com',
  EXPO_PUBLIC_ABOUT_FILING_NUMBER: '0000000000',
  EXPO_PUBLIC_ABOUT_FILING_URL: 'https://example.com',
  EXPO_PUBLIC_POCKET_SITE_URL: 'https://example.com',
}

/** Build settings from the environment. If one of them changes, the app has to be built again. */
const settings = () =>
  Object.entries(process.env)
    .filter(([name]) => name.startsWith('EXPO_PUBLIC_'))
    .sort()
    .join('\n')

/**
 * Keeps the code that several bundles share from running before the first screen: the page contains
 * only the address of its script, and the app loads the script once the first screen is rendered.
 */
function delaySharedCode() {
  const file = 'dist/index.html'
  const script = /<script src="([^"]*__common[^"]*)" defer><\/script>/
  const name = '<script id="shared-code" type="text/plain" data-src="$1"></script>'
  writeFileSync(file, read(file).replace(script, name))
}

/**
 * Builds the bundles if their sources have changed. Returns whether the bundles exist. An earlier
 * build for more platforms or with more options is reused.
 */
export async function build(platforms = ['web'], ...options) {
  const made = join(CACHE, 'build')
  const wanted = [...platforms, ...options]
  const state = createHash('sha256')
    .update(signingSecret() + settings() + sources.map(stamp).join(''))
    .digest('hex')
  const [madeOf, ...held] = read(made).split(' ')
  const isHeld = madeOf === state && wanted.every((part) => held.includes(part))
  if (isHeld && existsSync('dist/index.html')) return true
  const targets = platforms.flatMap((platform) => ['--platform', platform])
  const code = await run('expo', ['export', ...targets, ...options, '--output-dir', 'dist'], {
    env: { EXPO_PUBLIC_CLOUD_SECRET: signingSecret(), ...simulated },
    isQuiet: true,
  })
  if (code === 0) {
    delaySharedCode()
    write(made, [state, ...wanted].join(' '))
  }
  return code === 0
}

/** Shows the progress of a slow step. On a terminal, it also counts the seconds. */
async function step(name, work) {
  const start = Date.now()
  const { isTTY } = process.stdout
  let seconds = 0
  const clock = setInterval(() => {
    if (!isTTY && !seconds) console.log(`${name} …`)
    seconds = Math.round((Date.now() - start) / 1000)
    if (isTTY) process.stdout.write(`\r${name} … ${seconds} s`)
  }, 1000)
  const result = await work()
  clearInterval(clock)
  if (isTTY && seconds) console.log()
  return result
}

export const prepareTools = () => step('1/2 Installing packages, about a minute', install)

/** Installs and builds everything that `npm start` needs. */
export async function prepare() {
  await prepareTools()
  const isBuilt = await step('2/2 Building the app, one to two minutes', () => build())
  if (!isBuilt) process.exit(1)
}
