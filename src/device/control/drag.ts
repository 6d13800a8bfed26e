import { type ViewMode } from '../panelProps'

/** The panel, or the settings that lie under it. */
export type SheetView = 'ctrl' | 'setting'

/** A drag as it stands when the finger leaves: down and to the bottom are positive. */
export interface Release {
  mode: ViewMode
  face: SheetView
  /** In points. */
  moved: number
  /** In points a second. */
  speed: number
}

/** How far, or how fast, the settings must be pulled down to give the panel back. */
const backToPanel = {
  full: { far: 180, fast: 800 },
  model: { far: 210, fast: 1000 },
}

/** The card was pulled down for good. */
export function isClosing({ moved, speed }: Pick<Release, 'moved' | 'speed'>) {
  'worklet'
  return moved > 270 || (speed > 1000 && moved > 0)
}

/** The face that a drag between the two leaves in front. */
export function viewAfterDrag({ mode, face, moved, speed }: Release): SheetView {
  'worklet'
  if (face === 'ctrl') return moved < -210 || (speed < -1000 && moved < 0) ? 'setting' : 'ctrl'
  const { far, fast } = backToPanel[mode === 'full' ? 'full' : 'model']
  return moved > far || (speed > fast && moved > 0) ? 'ctrl' : 'setting'
}

/** A card that was flung closes the faster, one flung hard at once. In milliseconds. */
export function closingTime({ moved, speed }: Pick<Release, 'moved' | 'speed'>) {
  'worklet'
  const rest = ((1000 - moved) / 1000) * 200
  return Math.max(0, speed > 1000 ? rest - ((speed - 1000) / 300) * 5 : rest)
}
