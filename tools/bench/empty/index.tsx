import { registerRootComponent } from 'expo'
import { Text } from 'react-native'

/**
 * The smallest app that is possible with this stack. Its start time is the baseline for the real
 * app.
 */
registerRootComponent(() => <Text testID="first">Empty</Text>)
