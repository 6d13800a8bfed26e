import { execSync } from 'node:child_process'

import { chromium, type Browser } from 'playwright-core'

const names = ['chromium', 'chromium-browser', 'google-chrome']

function find() {
  if (process.env.CHROMIUM) return process.env.CHROMIUM
  for (const name of names) {
    try {
      return execSync(`command -v ${name}`, { encoding: 'utf8' }).trim()
    } catch {
      // Another name may be there.
    }
  }
  throw new Error('No Chromium found: install it, or name it in the setting CHROMIUM.')
}

export const launch = (...more: string[]): Promise<Browser> =>
  chromium.launch({
    executablePath: find(),
    args: [
      ...['--disable-gpu', '--disable-quic', '--no-first-run', '--disable-background-networking'],
      ...more,
    ],
  })
