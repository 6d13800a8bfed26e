import { CommonActions, type NavigationState, type PartialState } from '@react-navigation/native'

import { type RouteName, type ScreenProps } from '@/app/navigation'

/** Opens the last page of a flow: from there nobody goes back to what is done. */
export function resetTo(
  navigation: ScreenProps<RouteName>['navigation'],
  name: RouteName,
  params: object,
) {
  // The tabs stay as they are below it.
  const close = ({ routes: [tabs] }: NavigationState) => {
    const state = { index: 1, routes: [tabs!, { name, params }] } as PartialState<NavigationState>
    return CommonActions.reset(state)
  }
  ;(navigation as unknown as { dispatch(action: typeof close): void }).dispatch(close)
}
