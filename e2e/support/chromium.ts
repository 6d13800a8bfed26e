import { chromium, type Browser } from 'playwright-core'

import { findBrowser, NO_BROWSER } from '../../tools/lib/browser'

function find() {
  const path = findBrowser()
  if (!path) throw new Error(NO_BROWSER)
  return path
}

export const launch = (...more: string[]): Promise<Browser> =>
  chromium.launch({
    executablePath: find(),
    args: [
      ...['--disable-gpu', '--disable-quic', '--no-first-run', '--disable-background-networking'],
      // A proxy (`http_proxy`) can't resolve the host names that journeys map to this machine.
      '--no-proxy-server',
      ...more,
    ],
    // Playwright hides scrollbars. Users see them, and they take up room.
    ignoreDefaultArgs: ['--hide-scrollbars'],
  })
