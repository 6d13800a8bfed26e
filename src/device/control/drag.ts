import { type ViewMode } from '../panelProps'

/** The two views of a service in the control sheet: its panel, and the settings below it. */
export type SheetView = 'ctrl' | 'setting'

/** State of a drag when the finger is lifted; down is positive. */
export interface Release {
  mode: ViewMode
  view: SheetView
  /** Distance in points. */
  moved: number
  /** In points per second. */
  speed: number
}

/** Minimum distance or speed of a drag down that switches from the settings back to the panel. */
const backToPanel = {
  full: { far: 180, fast: 800 },
  model: { far: 210, fast: 1000 },
}

/** True if the card was dragged down far or fast enough to close it. */
export function isClosing({ moved, speed }: Pick<Release, 'moved' | 'speed'>) {
  'worklet'
  return moved > 270 || (speed > 1000 && moved > 0)
}

/** View to show after a drag between the panel and the settings. */
export function viewAfterDrag({ mode, view, moved, speed }: Release): SheetView {
  'worklet'
  if (view === 'ctrl') return moved < -210 || (speed < -1000 && moved < 0) ? 'setting' : 'ctrl'
  const { far, fast } = backToPanel[mode === 'full' ? 'full' : 'model']
  return moved > far || (speed > fast && moved > 0) ? 'ctrl' : 'setting'
}

/** Duration (ms) of the closing animation: the faster the drag, the shorter, down to 0. */
export function closingTime({ moved, speed }: Pick<Release, 'moved' | 'speed'>) {
  'worklet'
  const rest = ((1000 - moved) / 1000) * 200
  return Math.max(0, speed > 1000 ? rest - ((speed - 1000) / 300) * 5 : rest)
}
