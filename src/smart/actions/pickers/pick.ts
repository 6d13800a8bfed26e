import { handBack } from '@/app/navigation'

import { type NewAction } from '../rows'

export type Editor = 'Smart_SceneEdit' | 'Timer_TaskEdit' | 'Linkage_Task' | 'Linkage_Programmer'

/** Parameters of all pickers: the editor to which they return. */
export interface PickerParams {
  editor: Editor
}

/** Closes the pickers and returns the selected actions to the editor. */
export const pick = (editor: Editor, pickedActions: NewAction[]) =>
  handBack(editor, { pickedActions })
