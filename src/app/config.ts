import { Platform } from 'react-native'

/**
 * Build configuration, read from environment variables. The start command sets them for the
 * simulator, release builds for the vendor's cloud. In browsers the default cloud host is the one
 * that serves the page.
 */
const origin = Platform.OS === 'web' ? location.origin : 'http://localhost:4170'
const cloudHost = process.env.EXPO_PUBLIC_CLOUD_HOST || origin
const imageHost = process.env.EXPO_PUBLIC_IMG_HOST || `${cloudHost}/pictures/`
const curtainBackground =
  process.env.EXPO_PUBLIC_CURTAIN_BACKGROUND || `${imageHost}background/1.png`

export const config = {
  cloudHost,
  /** Ends with a slash. */
  imageHost,
  /** Default background of curtains on wall panels. */
  curtainDefaultBackground: curtainBackground,
  /** Default background of curtains that a wall panel adds from its room by itself. */
  curtainSmartBackground: process.env.EXPO_PUBLIC_CURTAIN_SMART_BACKGROUND || curtainBackground,
  signingSecret: process.env.EXPO_PUBLIC_CLOUD_SECRET ?? '',
  partnerId: process.env.EXPO_PUBLIC_PARTNER_ID || 'tovik_app',
  /** The vendor's name, as shown in the information about a device. */
  maker: process.env.EXPO_PUBLIC_MAKER || 'Zemora',
  /** Gateway of the public demo house, which visitors may use but not change. */
  experienceGwId: process.env.EXPO_PUBLIC_EXPERIENCE_GW_ID ?? '',
  /** Further hosts of the cloud that partners' QR codes may lead to, separated by commas. */
  partnerHosts: (process.env.EXPO_PUBLIC_PARTNER_HOSTS ?? '').split(',').filter(Boolean),
  /** Id of this app on the platform for household appliances. */
  appliancesId: process.env.EXPO_PUBLIC_APPLIANCES_ID || 'appliances',
  /** Token for the camera SDK, used for cameras that have no token of their own yet. */
  cameraToken: process.env.EXPO_PUBLIC_CAMERA_TOKEN ?? '',
  /** Addresses of the setup pages that a mini gateway serves in its own Wi-Fi, and its factory login. */
  miniGateway: {
    host: process.env.EXPO_PUBLIC_MINI_GW_HOST || `${cloudHost}/mini`,
    user: process.env.EXPO_PUBLIC_MINI_GW_USER ?? '',
    password: process.env.EXPO_PUBLIC_MINI_GW_PASSWORD ?? '',
  },
  /** Placeholder for the IP address of a new gateway that wasn't found in the local network. */
  childGatewayHost: process.env.EXPO_PUBLIC_CHILD_GW_HOST || '0.0.0.0',
  pocketSite: process.env.EXPO_PUBLIC_POCKET_SITE_URL ?? '',
  personalInfoList:
    process.env.EXPO_PUBLIC_PERSONAL_INFO_LIST_URL || `${cloudHost}/pages/data.html`,
  sdkList: process.env.EXPO_PUBLIC_SDK_LIST_URL || `${cloudHost}/pages/libraries.html`,
  /** Mail address for the log files that users send. */
  logMailbox: process.env.EXPO_PUBLIC_LOG_MAILBOX ?? '',
  /**
   * Contact details of the vendor; empty unless the build sets these variables, as release builds
   * do.
   */
  about: {
    wechat: process.env.EXPO_PUBLIC_ABOUT_WECHAT ?? '',
    douyin: process.env.EXPO_PUBLIC_ABOUT_DOUYIN ?? '',
    website: process.env.EXPO_PUBLIC_ABOUT_WEBSITE ?? '',
    hotline: process.env.EXPO_PUBLIC_ABOUT_HOTLINE ?? '',
    email: process.env.EXPO_PUBLIC_ABOUT_EMAIL ?? '',
    filingNumber: process.env.EXPO_PUBLIC_ABOUT_FILING_NUMBER ?? '',
    filingUrl: process.env.EXPO_PUBLIC_ABOUT_FILING_URL ?? '',
  },
}
