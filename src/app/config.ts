import { Platform } from 'react-native'

/**
 * What a build is made for. The start command sets these for the simulator; a release sets them for
 * the maker's cloud. In a browser the cloud is where the page came from, unless it is told.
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
  /** Behind curtains on wall panels that have no picture of their own. */
  curtainDefaultBackground: curtainBackground,
  /** The same for curtains that a panel takes from its room by itself. */
  curtainSmartBackground: process.env.EXPO_PUBLIC_CURTAIN_SMART_BACKGROUND || curtainBackground,
  signingSecret: process.env.EXPO_PUBLIC_CLOUD_SECRET ?? '',
  partnerId: process.env.EXPO_PUBLIC_PARTNER_ID || 'tovik_app',
  /** The company's name, where devices tell who made them. */
  maker: process.env.EXPO_PUBLIC_MAKER || 'Zemora',
  /** The gateway of the home that everybody may look around in, but not take apart. */
  experienceGwId: process.env.EXPO_PUBLIC_EXPERIENCE_GW_ID ?? '',
  /** Further addresses of the cloud that partners' codes may lead to, with commas between them. */
  partnerHosts: (process.env.EXPO_PUBLIC_PARTNER_HOSTS ?? '').split(',').filter(Boolean),
  /** The app's name at the platform of household appliances. */
  appliancesId: process.env.EXPO_PUBLIC_APPLIANCES_ID || 'appliances',
  /** Lets the library of the cameras in before a camera has a token of its own. */
  cameraToken: process.env.EXPO_PUBLIC_CAMERA_TOKEN ?? '',
  /** The pages that a mini gateway shows in its own Wi-Fi, and its login as it left the factory. */
  miniGateway: {
    host: process.env.EXPO_PUBLIC_MINI_GW_HOST || `${cloudHost}/mini`,
    user: process.env.EXPO_PUBLIC_MINI_GW_USER ?? '',
    password: process.env.EXPO_PUBLIC_MINI_GW_PASSWORD ?? '',
  },
  /** Stands in for the address of a new gateway that no search has found. */
  childGatewayHost: process.env.EXPO_PUBLIC_CHILD_GW_HOST || '0.0.0.0',
  pocketSite: process.env.EXPO_PUBLIC_POCKET_SITE_URL ?? '',
  personalInfoList:
    process.env.EXPO_PUBLIC_PERSONAL_INFO_LIST_URL || `${cloudHost}/pages/data.html`,
  sdkList: process.env.EXPO_PUBLIC_SDK_LIST_URL || `${cloudHost}/pages/libraries.html`,
  /** Gets the log files that users send. */
  logMailbox: process.env.EXPO_PUBLIC_LOG_MAILBOX ?? '',
  /** How the maker is reached; a release names him. */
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
