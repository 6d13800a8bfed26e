import { Dimensions, Platform } from 'react-native'

const ISLAND_HEIGHTS = [852, 932, 874, 956]

const isIOS = Platform.OS === 'ios'

export const data = {
  isIOS,
  isAndroid: Platform.OS === 'android',
  /**
   * True on phones whose camera cut-out requires headers and tab bars to be further from the edge.
   * These phones are recognised by their screen height.
   */
  isIOSIsland: isIOS && ISLAND_HEIGHTS.includes(Dimensions.get('window').height),
}
