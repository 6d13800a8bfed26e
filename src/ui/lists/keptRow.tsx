import { memo, useLayoutEffect, useState, type ComponentType } from 'react'

import { isSame } from '../isSame'

type Props = Record<string, unknown>
type Handler = (...values: unknown[]) => unknown

const showSame = (before: Props, after: Props) =>
  Object.keys({ ...before, ...after }).every((name) => isSame(before[name], after[name]))

/**
 * Makes a row of a long list that stays as it is until the plain values that it is given change. Its handlers
 * are all props that begin with "on": lists make them anew whenever they are drawn, which doesn't count here,
 * and the latest of them are called.
 */
export function keptRow<RowProps extends object>(Row: ComponentType<RowProps>) {
  const Kept = memo(Row as ComponentType<object>, showSame as () => boolean)

  return function KeptRow(props: RowProps) {
    const [own] = useState(() => ({
      latest: props as Props,
      handlers: {} as Record<string, Handler>,
    }))
    useLayoutEffect(() => {
      own.latest = props as Props
    })
    const shown = { ...props } as Props
    for (const name of Object.keys(shown)) {
      if (!name.startsWith('on') || !shown[name]) continue
      shown[name] = own.handlers[name] ??= (...values) => (own.latest[name] as Handler)(...values)
    }
    return <Kept {...shown} />
  }
}
