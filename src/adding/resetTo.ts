import { CommonActions, type NavigationState, type PartialState } from '@react-navigation/native'

import { type RouteName, type ScreenProps } from '@/app/navigation'

/**
 * Opens the last page of a flow and removes the earlier ones from the stack, so that the user can't
 * go back to finished steps.
 */
export function resetTo(
  navigation: ScreenProps<RouteName>['navigation'],
  name: RouteName,
  params: object,
) {
  // Keep the tab navigator below the new page, with its state.
  const close = ({ routes: [tabs] }: NavigationState) => {
    const state = { index: 1, routes: [tabs!, { name, params }] } as PartialState<NavigationState>
    return CommonActions.reset(state)
  }
  ;(navigation as unknown as { dispatch(action: typeof close): void }).dispatch(close)
}
