import { Dimensions, Platform } from 'react-native'

const ISLAND_HEIGHTS = [852, 932, 874, 956]

const isIOS = Platform.OS === 'ios'

export const data = {
  isIOS,
  isAndroid: Platform.OS === 'android',
  /**
   * Phones with a camera cut-out that needs headers and tab bars further from the edge; recognised
   * by their screen height.
   */
  isIOSIsland: isIOS && ISLAND_HEIGHTS.includes(Dimensions.get('window').height),
}
