import { type View } from 'react-native'

export interface Layout {
  x: number
  y: number
  width: number
  height: number
  /** Where the view stands in the window, as touches count it. */
  pageX: number
  pageY: number
}

export const getlayout = (view: Pick<View, 'measure'> | null) =>
  new Promise<Layout>((resolve, reject) => {
    if (!view) return reject(new Error('handle ref is null'))
    view.measure((x, y, width, height, pageX, pageY) =>
      resolve({ x, y, width, height, pageX, pageY }),
    )
  })
