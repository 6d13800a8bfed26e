import { useDeferredValue, type ReactNode } from 'react'

/**
 * False in the first render, and true in a second one soon after: lets a component render its slow
 * content later, as `Deferred` does.
 */
export const useDeferredRender = () => useDeferredValue(true, false)

/**
 * Renders its children in a second, interruptible pass, so that the page appears at once and the
 * app stays responsive. For long lists, and content that is out of view at first.
 */
export const Deferred = ({ children }: { children: ReactNode }) =>
  useDeferredRender() ? children : null
