/**
 * Uses the browser's back button as the back button of a phone. If no listener handles a press, the
 * browser leaves the app.
 */
let listeners: (() => boolean)[] = []

const stay = () => history.pushState('stay', '')

function press() {
  const isTaken = listeners.findLast((listener) => listener())
  if (isTaken) stay()
  else history.back()
}

export function onBackKey(listener: () => boolean): () => void {
  if (!listeners.length) {
    if (history.state !== 'stay') {
      // Adds two history entries, as a quick second press of "back" may come before the first is
      // handled. With a single entry, the second press would leave the app.
      stay()
      stay()
    }
    window.addEventListener('popstate', press)
  }
  listeners = [...listeners, listener]
  return () => {
    listeners = listeners.filter((other) => other !== listener)
    if (!listeners.length) window.removeEventListener('popstate', press)
  }
}
