/** Not needed in browsers; keeps the gesture library out of the start bundle. */
export { View as GestureRoot } from 'react-native'
