/**
 * Browsers need no root view for gestures. A plain view keeps the gesture library out of the start
 * bundle.
 */
export { View as GestureRoot } from 'react-native'
