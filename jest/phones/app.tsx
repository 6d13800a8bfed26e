import { format } from 'node:util'

import { cleanup, fireEvent, render, type screen } from '@testing-library/react-native'
import { AppRegistry, StyleSheet, View, type ViewProps } from 'react-native'

import { log } from '@/platform/log'
import { storage } from '@/platform/storage'
import type * as Screens from '@/start/branches/screens'

import { disconnect } from './network'

const STEP = 100
/** In ms of the app's fake clock, which stands still while the machine is busy. */
const TIMEOUT = 30_000

const faults: string[] = []

const note = (...words: unknown[]) => void faults.push(format(...words.map(String)))

/**
 * Makes the test fail if a list turns `removeClippedSubviews` off after it was mounted: on Android,
 * rows that have no size yet would disappear.
 */
function noteEndOfClipping(this: { props: ViewProps }, before: ViewProps) {
  if (before.removeClippedSubviews && !this.props.removeClippedSubviews) {
    note('a list has turned removeClippedSubviews off while it was shown')
  }
}

/**
 * Starts the app as on a phone whose user has seen the introduction and agreed to the legal
 * statements.
 */
export async function startApp() {
  // Fake timers: with real ones, the app's timeouts could expire while jest compiles, and would
  // continue after the test.
  jest.useFakeTimers({
    advanceTimers: true,
    doNotFake: [
      'Date',
      'hrtime',
      'nextTick',
      'performance',
      'queueMicrotask',
      'setImmediate',
      'clearImmediate',
    ],
  })
  // Turns off React's warnings about updates outside of `act`, as events from the gateway arrive at
  // any time.
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false })
  jest.spyOn(console, 'error').mockImplementation(note)
  jest.mocked(log.error).mockImplementation(note)
  // Hides deprecation warnings of libraries.
  jest.spyOn(console, 'warn').mockImplementation(() => {})
  Object.assign(View.prototype, { componentDidUpdate: noteEndOfClipping })

  await storage.setMany({
    first_install_showIntruduce: 'false',
    first_use_agree_disclaimer: 'true',
  })
  const register = jest.spyOn(AppRegistry, 'registerComponent')
  require('../../index')
  // Expo registers a placeholder first; the last registration is the app itself.
  const [, rootOf] = register.mock.calls.findLast(([name]) => name === 'main')!
  const Root = rootOf()
  render(<Root />)
}

export function stopApp() {
  disconnect()
  cleanup()
  jest.clearAllTimers()
}

/**
 * Compiles these screens in advance. The app can't run while jest compiles, so the simulator could
 * close a new link before the app has sent its first message.
 */
export function loadScreens(...names: string[]) {
  require('@/start/branches/main')
  const { screens } = require('@/start/branches/screens') as typeof Screens
  for (const { name, getComponent } of screens) if (names.includes(name)) getComponent()
}

/**
 * Retries until `read` no longer throws. Any error that the app or React logs meanwhile fails the
 * test.
 */
export async function eventually<T>(read: () => T | Promise<T>): Promise<T> {
  for (let waited = 0; ; waited += STEP) {
    await new Promise((resolve) => setTimeout(resolve, STEP))
    if (faults.length) throw new Error(faults.join('\n'))
    try {
      return await read()
    } catch (error) {
      if (waited < TIMEOUT) continue
      throw new Error(`The app's warnings: ${jest.mocked(log.warn).mock.calls.join('; ')}`, {
        cause: error,
      })
    }
  }
}

type Element = typeof screen.root

function takesTouches({ props, parent }: Element): boolean {
  const touches = props.pointerEvents ?? StyleSheet.flatten(props.style)?.pointerEvents
  return touches !== 'none' && (!parent || takesTouches(parent))
}

/** Presses the element once it exists and is enabled. */
export async function press(find: () => Element) {
  const element = await eventually(() => {
    const found = find()
    expect(found).toBeEnabled()
    expect(takesTouches(found)).toBe(true)
    return found
  })
  fireEvent.press(element)
}
