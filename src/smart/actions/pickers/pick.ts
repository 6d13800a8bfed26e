import { handBack } from '@/app/navigation'

import { type NewAction } from '../rows'

export type Editor = 'Smart_SceneEdit' | 'Timer_TaskEdit' | 'Linkage_Task' | 'Linkage_Programmer'

/** What the pickers are told: the editor to which they return. */
export interface PickerParams {
  editor: Editor
}

/** Closes the pickers and gives the editor what was chosen. */
export const pick = (editor: Editor, pickedActions: NewAction[]) =>
  handBack(editor, { pickedActions })
