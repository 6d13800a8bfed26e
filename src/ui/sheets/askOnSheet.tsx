import { useEffect, useRef, type ReactNode } from 'react'

import { addOverlay } from '../overlays/layer'

import { type ModalControl } from './modal'
import { TitledModalBox, type TitledModalBoxProps } from './titledModalBox'

type Finish<Result> = (result: Result) => void

interface AskedProps<Result> extends Omit<TitledModalBoxProps, 'ref' | 'children' | 'onClosed'> {
  draw(finish: Finish<Result>): ReactNode
  onClosed(result?: Result): void
}

interface ContentProps<Result> extends Pick<AskedProps<Result>, 'draw'> {
  finish: Finish<Result>
}

const Content = <Result,>({ draw, finish }: ContentProps<Result>) => draw(finish)

function Asked<Result>({ draw, onClosed, ...box }: AskedProps<Result>) {
  const sheet = useRef<ModalControl>(null)
  const result = useRef<Result>(undefined)
  useEffect(() => sheet.current?.open(), [])

  function finish(given: Result) {
    result.current = given
    sheet.current?.close()
  }
  return (
    <TitledModalBox {...box} ref={sheet} onClosed={() => onClosed(result.current)}>
      <Content draw={draw} finish={finish} />
    </TitledModalBox>
  )
}

/**
 * Opens a sheet from any code: no screen has to render it. `draw` renders its content. Resolves
 * with the value that the content passes to `finish`, or with `undefined` if the user closes the
 * sheet.
 */
export const askOnSheet = <Result,>(
  draw: (finish: Finish<Result>) => ReactNode,
  box: Omit<AskedProps<Result>, 'draw' | 'onClosed'>,
) =>
  new Promise<Result | undefined>((resolve) => {
    const holder = addOverlay(
      <Asked
        {...box}
        draw={draw}
        onClosed={(result?: Result) => {
          holder.remove()
          resolve(result)
        }}
      />,
      // The empty `close` keeps `closeAll` from removing this overlay at once, as the promise would
      // then never resolve. The sheet inside has an overlay of its own, which `closeAll` closes;
      // `onClosed` then removes this one.
      { close() {} },
    )
  })
