/**
 * Uses the browser's back button as the back button of a phone. If no listener handles a press, the
 * browser leaves the app.
 *
 * "Back" skips history entries that were added in advance, or on which the user hasn't pressed
 * anything. So the app adds one entry for each press on the page. Its number is in `history.state`:
 * 0 for the entry with which the app began.
 */

/** Maximum number of entries, so that the app doesn't fill the tab's history. */
const MAX_ENTRIES = 10

let listeners: (() => boolean)[] = []
/** Number of the current history entry. */
let current = 0

const readNumber = () => (typeof history.state === 'number' ? history.state : 0)

function addEntry() {
  if (current < MAX_ENTRIES) history.pushState(++current, '')
}

/**
 * Listens to the release of the pointer, as a long press by finger causes no click. "Back" buttons
 * of a mouse don't count.
 */
const releasePointer = ({ button }: PointerEvent) => {
  if (button === 0) addEntry()
}

/** Clicks by keyboard. Key presses don't count, as Alt+Left is "back" itself. */
const click = ({ detail }: MouseEvent) => {
  if (detail === 0) addEntry()
}

function navigate() {
  const before = current
  current = readNumber()
  const isForward = current >= before
  if (isForward || listeners.findLast((listener) => listener())) return
  // Leaves the app by its first entry: browsers ignore a step past the beginning of the history.
  history.go(-current || -1)
}

function watch() {
  current = readNumber()
  window.addEventListener('popstate', navigate)
  window.addEventListener('pointerup', releasePointer, { capture: true })
  window.addEventListener('click', click, { capture: true })
}

function unwatch() {
  window.removeEventListener('popstate', navigate)
  window.removeEventListener('pointerup', releasePointer, { capture: true })
  window.removeEventListener('click', click, { capture: true })
}

export function onBackKey(listener: () => boolean): () => void {
  if (!listeners.length) watch()
  listeners = [...listeners, listener]
  return () => {
    listeners = listeners.filter((other) => other !== listener)
    if (!listeners.length) unwatch()
  }
}
