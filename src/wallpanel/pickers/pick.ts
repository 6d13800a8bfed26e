import { handBack } from '@/app/navigation'
import { type SvcId } from '@/app/store/svcType'

import { type PanelItem } from '../records'

/** Something of the home to be put on a panel. */
export type Picked = PanelItem & { svcId?: SvcId }

/** The editors that take something of the home. */
export type Editor = 'ZuzezI_Setting' | 'ZuzezI_SettingNew' | 'VudavO_ControlEdit'

/** What every picker is told: the editor to which it returns. */
export interface PickerParams {
  editor: Editor
  /** One is enough, and is handed back at once; else any number. */
  isSingle?: boolean
  /** No more than so many, and what is told to who wants another one. */
  most?: { count: number; text: string }
}

/** What an editor gets from its pickers, by `useResult(route, 'picked', …)`. */
export interface TakesPicked {
  picked?: Picked[]
}

/** Closes the picker and gives the editor what was chosen. */
export const returnPicked = (editor: Editor, picked: Picked[]) => handBack(editor, { picked })

export const tileKey = ({ zoneId, tileId }: { zoneId: string; tileId: number }) =>
  `${zoneId}_${tileId}`
