import { Dimensions, Platform } from 'react-native'

const ISLAND_HEIGHTS = [852, 932, 874, 956]

const isIOS = Platform.OS === 'ios'

export const data = {
  isIOS,
  isAndroid: Platform.OS === 'android',
  /** Phones whose camera island needs headers and tab bars further from the edge. */
  isIOSIsland: isIOS && ISLAND_HEIGHTS.includes(Dimensions.get('window').height),
}
