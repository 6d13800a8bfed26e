import { Platform } from 'react-native'

/**
 * Build configuration, read from environment variables. The start command sets the variables for
 * the simulator; release builds set them for the vendor's cloud. In browsers, the default cloud
 * host is the server that the page was loaded from.
 */
const origin = Platform.OS === 'web' ? location.origin : 'http://localhost:4170'
const cloudHost = process.env.EXPO_PUBLIC_CLOUD_HOST || origin
const imageHost = process.env.EXPO_PUBLIC_IMG_HOST || `${cloudHost}/pictures/`
const curtainBackground =
  process.env.EXPO_PUBLIC_CURTAIN_BACKGROUND || `${imageHost}background/1.png`

export const config = {
  cloudHost,
  /** Base address of the cloud's pictures; ends with a slash. */
  imageHost,
  /** Address of the default background picture for curtains on wall panels. */
  curtainDefaultBackground: curtainBackground,
  /**
   * Address of the default background picture for curtains that are added automatically, when a
   * wall panel is filled with the devices of a room.
   */
  curtainSmartBackground: process.env.EXPO_PUBLIC_CURTAIN_SMART_BACKGROUND || curtainBackground,
  signingSecret: process.env.EXPO_PUBLIC_CLOUD_SECRET ?? '',
  partnerId: process.env.EXPO_PUBLIC_PARTNER_ID || 'tovik_app',
  /** The vendor's name, as shown in the information about a device. */
  maker: process.env.EXPO_PUBLIC_MAKER || 'Zemora',
  /** Id of the gateway in the public demo house. Visitors may use this house, but not change it. */
  experienceGwId: process.env.EXPO_PUBLIC_EXPERIENCE_GW_ID ?? '',
  /**
   * Hosts of the cloud, besides `cloudHost`, to which the QR codes of partners may link. The
   * environment variable separates them by commas.
   */
  partnerHosts: (process.env.EXPO_PUBLIC_PARTNER_HOSTS ?? '').split(',').filter(Boolean),
  /** `thirdId` under which the cloud stores the user's access token for the appliance platform. */
  appliancesId: process.env.EXPO_PUBLIC_APPLIANCES_ID || 'appliances',
  /** Token for the camera SDK, used for cameras that have no token of their own yet. */
  cameraToken: process.env.EXPO_PUBLIC_CAMERA_TOKEN ?? '',
  /**
   * Address of the setup pages that a mini gateway serves in its own Wi-Fi, and the factory login
   * for these pages.
   */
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
