import { type View } from 'react-native'

import { turnedWidth } from '@/ui/overlays/layer'
import { rectInFrame } from '@/ui/turned'

export interface Layout {
  x: number
  y: number
  width: number
  height: number
  /** Position in the window, or in the landscape overlay if one is open. */
  pageX: number
  pageY: number
}

export const getlayout = (view: Pick<View, 'measure' | 'measureInWindow'> | null) =>
  new Promise<Layout>((resolve, reject) => {
    if (!view) return reject(new Error('handle ref is null'))
    view.measure((x, y, width, height, pageX, pageY) => {
      const turnedIn = turnedWidth()
      if (!turnedIn) return resolve({ x, y, width, height, pageX, pageY })
      // Uses `measureInWindow`, because `measure` ignores rotations in browsers.
      view.measureInWindow((...rect) => {
        const { x: pageX, y: pageY, ...size } = rectInFrame(rect, turnedIn)
        resolve({ x, y, ...size, pageX, pageY })
      })
    })
  })
