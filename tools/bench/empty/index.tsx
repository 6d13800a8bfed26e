import { registerRootComponent } from 'expo'
import { Text } from 'react-native'

/** The smallest app of this stack: the baseline for the app's start. */
registerRootComponent(() => <Text testID="first">Empty</Text>)
