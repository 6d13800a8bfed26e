import { memo, useLayoutEffect, useState, type ComponentType } from 'react'

import { isDeepEqual } from '../isDeepEqual'

type Props = Record<string, unknown>
type Handler = (...values: unknown[]) => unknown

const arePropsEqual = (before: Props, after: Props) =>
  Object.keys({ ...before, ...after }).every((name) => isDeepEqual(before[name], after[name]))

/**
 * Makes a row of a long list that stays as it is until the plain values that it is given change. Its handlers
 * are all props that begin with "on": lists make them anew whenever they are drawn, which doesn't count here,
 * and the latest of them are called.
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
