import { Platform } from 'react-native'

/**
 * What a build is made for. The start command sets these for the simulator; a release sets them for
 * the maker's cloud. In a browser the cloud is where the page came from, unless it is told.
 */
const origin = Platform.OS === 'web' ? location.origin : 'http://localhost:4170'
const cloudHost = process.env.EXPO_PUBLIC_CLOUD_HOST || origin

export const settings = {
  cloudHost,
  /** Ends with a slash. */
  imageHost: process.env.EXPO_PUBLIC_IMG_HOST || `${cloudHost}/pictures/`,
  signingSecret: process.env.EXPO_PUBLIC_CLOUD_SECRET ?? '',
  partnerId: process.env.EXPO_PUBLIC_PARTNER_ID || 'tovik_app',
}
