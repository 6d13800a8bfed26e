import { NavigationService, type RouteName } from '@/app/navigation'

import { type NewAction } from '../rows'

/** What the pickers are told: the editor to which they return. */
export interface PickerParams {
  editor: RouteName
}

/** Closes the pickers and gives the editor what was chosen. */
export const pick = (editor: RouteName, pickedActions: NewAction[]) =>
  NavigationService.navigate(editor, { pickedActions } as never)
