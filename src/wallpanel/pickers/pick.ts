import { handBack } from '@/app/navigation'
import { type SvcId } from '@/app/store/svcType'

import { type PanelItem } from '../records'

/** Device, scene or tile that was selected for a panel. */
export type Picked = PanelItem & { svcId?: SvcId }

/** Routes of the editors that use the pickers. */
export type Editor = 'ZuzezI_Setting' | 'ZuzezI_SettingNew' | 'VudavO_ControlEdit'

/** Params of every picker, with the editor to which it returns. */
export interface PickerParams {
  editor: Editor
  isSingle?: boolean
  /** Maximum number of items, and the toast that is shown when the user tries to select more. */
  most?: { count: number; text: string }
}

/**
 * Route params in which an editor receives the items selected in a picker. Read them with
 * `useResult(route, 'picked', …)`.
 */
export interface TakesPicked {
  picked?: Picked[]
}

/** Closes the picker and returns the selection to the editor. */
export const returnPicked = (editor: Editor, picked: Picked[]) => handBack(editor, { picked })

export const tileKey = ({ zoneId, tileId }: { zoneId: string; tileId: number }) =>
  `${zoneId}_${tileId}`
