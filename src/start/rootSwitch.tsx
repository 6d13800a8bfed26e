import {
  createNavigatorFactory,
  StackRouter,
  useNavigationBuilder,
  type DefaultNavigatorOptions,
  type EventMapBase,
  type ParamListBase,
  type StackNavigationState,
} from '@react-navigation/native'

type Props = DefaultNavigatorOptions<
  ParamListBase,
  string | undefined,
  StackNavigationState<ParamListBase>,
  object,
  EventMapBase,
  unknown
>

/** Shows the present branch of the app and nothing of the others; cards and moves are theirs. */
function Switch(props: Props) {
  const { state, descriptors, NavigationContent } = useNavigationBuilder(StackRouter, props)
  const { key } = state.routes[state.index]!
  return <NavigationContent>{descriptors[key]!.render()}</NavigationContent>
}

export const createSwitch = createNavigatorFactory(Switch)
