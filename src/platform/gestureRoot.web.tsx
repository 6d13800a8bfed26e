/** A browser needs no root for gestures, and the start not their library. */
export { View as GestureRoot } from 'react-native'
