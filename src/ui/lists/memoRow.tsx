import { memo, useLayoutEffect, useState, type ComponentType } from 'react'

import { isDeepEqual } from '../isDeepEqual'

type Props = Record<string, unknown>
type Handler = (...values: unknown[]) => unknown

const arePropsEqual = (before: Props, after: Props) =>
  Object.keys({ ...before, ...after }).every((name) => isDeepEqual(before[name], after[name]))

/**
 * Memoises a row of a long list: it re-renders only when its props change (deep comparison).
 * Handlers, the props that begin with "on", may be new functions in each render: they cause no
 * re-render, and a press always calls the latest one.
 */
export function memoRow<RowProps extends object>(Row: ComponentType<RowProps>) {
  const Memoised = memo(Row as ComponentType<object>, arePropsEqual as () => boolean)

  return function MemoRow(props: RowProps) {
    const [handlerCache] = useState(() => ({
      latest: props as Props,
      handlers: {} as Record<string, Handler>,
    }))
    useLayoutEffect(() => {
      handlerCache.latest = props as Props
    })
    const shown = { ...props } as Props
    for (const name of Object.keys(shown)) {
      if (!name.startsWith('on') || !shown[name]) continue
      shown[name] = handlerCache.handlers[name] ??= (...values) =>
        (handlerCache.latest[name] as Handler)(...values)
    }
    return <Memoised {...shown} />
  }
}
