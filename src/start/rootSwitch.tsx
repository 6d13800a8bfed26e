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

/**
 * Navigator that renders only the current root stack. It adds no header or transitions, as each
 * root stack has its own.
 */
function Switch(props: Props) {
  const { state, descriptors, NavigationContent } = useNavigationBuilder(StackRouter, props)
  const { key } = state.routes[state.index]!
  return <NavigationContent>{descriptors[key]!.render()}</NavigationContent>
}

export const createSwitch = createNavigatorFactory(Switch)
