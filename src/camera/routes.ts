/*
 * Registers the camera screens with the app's navigation: the first half declares the parameters
 * of each route name, the second maps the names to their pages. A new route needs an entry in
 * both. Pages are required inside functions, so a module is loaded only when its page is asked
 * for, and the imports at the top bring in nothing but types. Several names share one page, which
 * can tell them apart by `route.name`.
 */
import { type Route } from '@/app/navigation'
import { type DevMessageRouteParams } from '@/message'
import { type MessageRecord } from '@/platform/bridge'

import { type EquesMessageItem } from './alarms/doorbellRecords'
import { type TimeZoneListParams } from './settings/timeZoneListPage'
import { type TimeZoneParams } from './settings/timeZonePage'
import { type Recording, type RecordingsParams } from './recordings/recording'

/**
 * `Uri` differs by kind of alarm: picture routes accept one picture or a list, clip routes a
 * single string.
 */
interface AlarmParams<Uri> {
  uri: Uri
  /** Page title. */
  deviceName?: string
}

/**
 * `epNum` is a number here, while the record of a ring may hold it as a string, which the ringing
 * page parses before passing it on.
 */
interface CameraParams {
  devId: string
  epNum: number
}

interface DoorbellRecordParams {
  messInfo: EquesMessageItem
  /** Page title. */
  deviceName?: string
}

/**
 * TypeScript merges this interface with the declarations of other modules. A route name that is
 * declared twice must have the same type in both places.
 */
declare module '@/app/navigation/routeNames' {
  interface RouteParams {
    /**
     * Only this ringing route passes `svcId`. The page checks whether it is present and otherwise
     * falls back to a fixed service type.
     */
    Device_CameraDoorBellView: { data: MessageRecord; svcId: string }
    Eques_DoorBell: { data: MessageRecord }
    Device_CameraPlayView: { devId: string }
    LCMessageDetail: DevMessageRouteParams
    XMai_Message_Detail: DevMessageRouteParams
    Eques_Message_Detail: DevMessageRouteParams
    Eques_Picture: DoorbellRecordParams
    Eques_Video: DoorbellRecordParams
    Device_CameraDetectionView: { devId: string }
    /**
     * Undefined means that the route is opened without parameters.
     */
    Mine_ZMEquesCameraView: undefined
    /** `uri` is one picture (a URL or a data URI) or a list of picture URLs. */
    Device_CameraAlarmPicView: AlarmParams<string | string[]>
    Home_CameraAlarmPicView: AlarmParams<string | string[]>
    Device_CameraAlarmVideoView: AlarmParams<string>
    Home_CameraAlarmVideoView: AlarmParams<string>
    LC_NightSet: CameraParams
    LC_Night_Details: CameraParams
    LC_Night_FillLight: CameraParams
    LC_WhiteLightMode: CameraParams
    LC_ErrorVoiceSet: CameraParams
    LC_CameraSafeProtect: CameraParams
    LC_WideDynamicAdjust: CameraParams
    LC_NoiseReduction: CameraParams
    LC_TimeZone: TimeZoneParams
    LC_TimeZone_Set: TimeZoneListParams
    LC_CameraStorageFormat: { deviceId: string; deviceType: string }
    Eques_CameraStorageFormat: { devId: string }
    Eques_DisplaySetting: { devId: string }
    Eques_DoorbellSetting: { devId: string }
    Eques_Detection: { devId: string }
    LC_HistoryRecord: RecordingsParams
    XMai_History_Record: RecordingsParams
    /**
     * The fields of the recording lie beside those of the camera, not in an object of their own,
     * because the list page spreads the recording into the parameters.
     */
    LC_HistoryPlay: RecordingsParams & Recording
    XMai_History_Play: RecordingsParams & Recording
  }
}

/**
 * Shared by both ringing routes. The swipe back is disabled, so a stray gesture can't dismiss a
 * ring.
 */
const ringing = {
  getComponent: () => require('./ringing/ringingPage').RingingPage,
  options: { headerShown: false, gestureEnabled: false },
  // Gives each device a page of its own, so rings at two doors lie above each other. Another ring
  // from the same device returns to its open page with new `data`, which restarts the timeout
  // there.
  getId: ({ params }: { params: object }) =>
    (params as { data: MessageRecord }).data.deviceId ?? '',
}
/**
 * Returns the whole module, from which each route below picks its page. `require` caches modules,
 * so repeated calls don't load it again.
 */
const doorbells = () => require('./settings/doorbell/doorbellPages')
const cards = () => require('./settings/card/cardPages')
/**
 * Spread into both picture routes, so they can't drift apart; only the name differs.
 */
const pictures = { getComponent: () => require('./alarms/picturePage').AlarmPicturePage }
const clip = { getComponent: () => require('./alarms/clipPage').AlarmClipPage }

/**
 * Must remain a function: a direct `require` here would load all settings pages together with the
 * route table.
 */
const settings = () => require('./settings/cameraPages')

const alarmList = { getComponent: () => require('./alarms/alarmList').AlarmListPage }

/**
 * The page uses its route name to look up the loaders and the playback route, so both names must
 * have an entry in `playbackAdapters`.
 */
const recordings = { getComponent: () => require('./recordings/recordingsPage').RecordingsPage }
const recording = { getComponent: () => require('./recordings/recordingPage').RecordingPage }

/**
 * Entries that share a definition spread it after their name, so a shared definition must not
 * contain a `name`, which would replace theirs.
 */
export const routes: Route[] = [
  { name: 'LCMessageDetail', ...alarmList },
  { name: 'XMai_Message_Detail', ...alarmList },
  { name: 'Eques_Message_Detail', ...alarmList },
  {
    name: 'Eques_Picture',
    getComponent: () => require('./alarms/doorbellPages').DoorbellPicturePage,
  },
  { name: 'Eques_Video', getComponent: () => require('./alarms/doorbellPages').DoorbellClipPage },
  { name: 'Device_CameraDoorBellView', ...ringing },
  { name: 'Eques_DoorBell', ...ringing },
  {
    name: 'Device_CameraPlayView',
    // Accepting a ring replaces the ringing page with this one if the device has no panel that can
    // take the call.
    getComponent: () => require('./lockCall/lockCallPage').LockCallPage,
    options: { headerShown: false },
  },
  {
    name: 'Device_CameraDetectionView',
    getComponent: () => require('./settings/lingering').LingeringPage,
  },
  {
    name: 'Mine_ZMEquesCameraView',
    getComponent: () => require('./panel/doorbellPage').DoorbellPage,
  },
  { name: 'Device_CameraAlarmPicView', ...pictures },
  { name: 'Home_CameraAlarmPicView', ...pictures },
  { name: 'Device_CameraAlarmVideoView', ...clip },
  { name: 'Home_CameraAlarmVideoView', ...clip },
  { name: 'LC_NightSet', getComponent: () => settings().NightPage },
  { name: 'LC_Night_Details', getComponent: () => settings().NightModePage },
  { name: 'LC_Night_FillLight', getComponent: () => settings().FillLightPage },
  { name: 'LC_WhiteLightMode', getComponent: () => settings().SpotlightPage },
  { name: 'LC_ErrorVoiceSet', getComponent: () => settings().SoundPage },
  { name: 'LC_CameraSafeProtect', getComponent: () => settings().MovementPage },
  { name: 'LC_WideDynamicAdjust', getComponent: () => settings().WideRangePage },
  { name: 'LC_NoiseReduction', getComponent: () => settings().NoisePage },
  {
    name: 'LC_TimeZone',
    getComponent: () => require('./settings/timeZonePage').TimeZonePage,
  },
  {
    name: 'LC_TimeZone_Set',
    getComponent: () => require('./settings/timeZoneListPage').TimeZoneListPage,
  },
  { name: 'LC_CameraStorageFormat', getComponent: () => cards().CameraCardPage },
  { name: 'Eques_CameraStorageFormat', getComponent: () => cards().DoorbellCardPage },
  { name: 'Eques_DisplaySetting', getComponent: () => doorbells().DisplayPage },
  { name: 'Eques_DoorbellSetting', getComponent: () => doorbells().RingPage },
  { name: 'Eques_Detection', getComponent: () => doorbells().DetectionPage },
  { name: 'LC_HistoryRecord', ...recordings },
  { name: 'XMai_History_Record', ...recordings },
  { name: 'LC_HistoryPlay', ...recording },
  { name: 'XMai_History_Play', ...recording },
]
