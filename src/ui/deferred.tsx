import { useDeferredValue, type ReactNode } from 'react'

/** False at first and true soon after, for what is drawn as in `Soon`. */
export const useDeferredRender = () => useDeferredValue(true, false)

/**
 * Doesn't hold up the page that it is on: what it holds is drawn a moment later and in small steps, between
 * which the app answers. For long lists, and whatever is out of sight at first.
 */
export const Deferred = ({ children }: { children: ReactNode }) =>
  useDeferredRender() ? children : null
