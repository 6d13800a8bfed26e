import { format } from 'node:util'

import { cleanup, fireEvent, render, type screen } from '@testing-library/react-native'
import { AppRegistry, StyleSheet, View, type ViewProps } from 'react-native'

import { log } from '@/platform/log'
import { storage } from '@/platform/storage'
import type * as Screens from '@/start/branches/screens'

import { disconnect } from './network'

const STEP = 100
/** By the app's clock, which stands while the machine is busy. */
const PATIENCE = 30_000

const faults: string[] = []

const note = (...words: unknown[]) => void faults.push(format(...words.map(String)))

/** Android loses the rows that have no size yet when a view that is there stops clipping. */
function noteEndOfClipping(this: { props: ViewProps }, before: ViewProps) {
  if (before.removeClippedSubviews && !this.props.removeClippedSubviews) {
    note('a list has turned removeClippedSubviews off while it was shown')
  }
}

/** Starts the app as a phone does, on which the introduction and the statements have been seen. */
export async function startApp() {
  // The app's limits must not run out while jest compiles, and its timers end with the test.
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
  // The home speaks when it likes, not within `act`.
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false })
  jest.spyOn(console, 'error').mockImplementation(note)
  jest.mocked(log.error).mockImplementation(note)
  // The libraries' advice to their developers.
  jest.spyOn(console, 'warn').mockImplementation(() => {})
  Object.assign(View.prototype, { componentDidUpdate: noteEndOfClipping })

  await storage.setMany({
    first_install_showIntruduce: 'false',
    first_use_agree_disclaimer: 'true',
  })
  const register = jest.spyOn(AppRegistry, 'registerComponent')
  require('../../index')
  // Expo has registered a stand-in before.
  const [, rootOf] = register.mock.calls.findLast(([name]) => name === 'main')!
  const Root = rootOf()
  render(<Root />)
}

export function stopApp() {
  disconnect()
  cleanup()
  jest.clearAllTimers()
}

/** Compiles these screens now: the simulator turns a link away whose greeting is held up by it. */
export function loadScreens(...names: string[]) {
  require('@/start/branches/main')
  const { screens } = require('@/start/branches/screens') as typeof Screens
  for (const { name, getComponent } of screens) if (names.includes(name)) getComponent()
}

/** Waits until `read` no longer throws. Whatever the app or React call an error meanwhile ends the test. */
export async function eventually<T>(read: () => T | Promise<T>): Promise<T> {
  for (let waited = 0; ; waited += STEP) {
    await new Promise((resolve) => setTimeout(resolve, STEP))
    if (faults.length) throw new Error(faults.join('\n'))
    try {
      return await read()
    } catch (error) {
      if (waited < PATIENCE) continue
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

/** Presses it once it is there and takes presses. */
export async function press(find: () => Element) {
  const element = await eventually(() => {
    const found = find()
    expect(found).toBeEnabled()
    expect(takesTouches(found)).toBe(true)
    return found
  })
  fireEvent.press(element)
}
