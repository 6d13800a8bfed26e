import { type ImageSourcePropType } from 'react-native'

import { NavigationService } from '@/app/navigation'
import { openCameraHistory } from '@/app/notices/cameraHistories'
import { type SvcRecord } from '@/app/store'
import { supportsCommands } from '@/app/store/record'
import { SvcType } from '@/app/store/svcType'
import { type PanelCommand } from '@/device/commands'
import { type TextKey } from '@/i18n'
import { ImageRegistry } from '@/ui'

import { channelOf, isSetOn } from '../live/settings'

/** State and actions of the camera panel that are passed to its controls. */
export interface CameraPanelState {
  record: SvcRecord
  isPlaying: boolean
  isSoundOn: boolean
  isTalking: boolean
  toggleSound(): void
  toggleTalk(): void
  holdTalk(isHeld: boolean): void
  snap(): void
  /** True while the command that opens the door has been sent and its response is pending. */
  isOpening: boolean
  openDoor(): void
  /** Sends the command and shows the new value at once (optimistic update). */
  set(attrId: '13' | '28', command: PanelCommand): void
}

export interface CameraControl {
  caption: TextKey
  value(panel: CameraPanelState): TextKey
  isFor(record: SvcRecord): boolean
  picture(panel: CameraPanelState): ImageSourcePropType
  press?(panel: CameraPanelState): void
  hold?(panel: CameraPanelState, isHeld: boolean): void
  /**
   * Set for controls that are needed while a visitor waits. They stay visible when there is no
   * space for the others.
   */
  staysVisible?: boolean
}

const { deviceStateImg } = ImageRegistry

/**
 * Picture of a control: the green version while the camera plays, otherwise the grey one. `name` is
 * the name of the picture without its colour.
 */
const pictureNamed =
  <Name extends string>(name: Name) =>
  ({ isPlaying }: CameraPanelState) =>
    deviceStateImg[`${name}_${isPlaying ? 'green' : 'gray'}` as keyof typeof deviceStateImg]

const openOr = (isOn: boolean): TextKey => (isOn ? 'smart_opend_2' : 'smart_closed_2')

const isDoorPhone = ({ svcId }: SvcRecord) => svcId === SvcType.svcDoorPhone
const isDoorbell = ({ svcId }: SvcRecord) => svcId === SvcType.svcYiKangCamera

/** Value and action of an on/off control, such as the spotlight. */
function onOffControl(attrId: '13' | '28', cmdId: string) {
  const isOn = ({ record }: CameraPanelState) => isSetOn(record[`attrId${attrId}`])
  return {
    isOn,
    value: (panel: CameraPanelState) => openOr(isOn(panel)),
    press(panel: CameraPanelState) {
      const { record } = panel
      const cmdValue = {
        type: record.devType,
        channelId: channelOf(record),
        state: isOn(panel) ? '0' : '1',
      }
      panel.set(attrId, { cmdId, cmdValue })
    },
  }
}

/** Route of the page with a camera's recordings, by service type. */
const recordingsOf: Partial<Record<string, 'LC_HistoryRecord' | 'XMai_History_Record'>> = {
  [SvcType.svcLeCameraDevice]: 'LC_HistoryRecord',
  [SvcType.svcXiongmaiCamera]: 'XMai_History_Record',
}

function openRecordings(record: SvcRecord) {
  const { devId: deviceId, svcId, svcName } = record
  const route = recordingsOf[svcId]
  if (route) NavigationService.navigate(route, { deviceId, channelId: channelOf(record), svcName })
}

function openAlarms({ svcId, svcName: titleName, devId, ep: epNum }: SvcRecord) {
  if (openCameraHistory(svcId, { titleName, devId, routeName: 'Device' })) return
  NavigationService.navigate('MessageDevDetail', {
    titleName,
    devId,
    messageType: '1',
    epNum,
    smartId: '',
    routeName: 'Message',
    alarmFlag: '1',
    itemMessageId: '',
  })
}

const siren = onOffControl('28', '28')
const light = onOffControl('13', '13')
const hasBoth = supportsCommands('13', '28')

/** All controls of the camera panel, in the order in which they are shown. */
export const cameraControls: CameraControl[] = [
  {
    caption: 'message_alarm_2',
    value: () => 'house_look',
    isFor: (record) => !isDoorPhone(record) && !isDoorbell(record),
    picture: pictureNamed('aiCamera_alarm'),
    press: ({ record }) => openAlarms(record),
  },
  {
    caption: 'device_lock_message',
    value: () => 'house_look',
    isFor: isDoorbell,
    picture: pictureNamed('aiCamera_alarm'),
    press: ({ record }) => openAlarms(record),
  },
  {
    caption: 'device_lock_voice',
    value: ({ isSoundOn }) => openOr(isSoundOn),
    isFor: () => true,
    picture: (panel) =>
      pictureNamed(panel.isSoundOn ? 'aiCamera_sound_open' : 'aiCamera_sound_close')(panel),
    press: (panel) => panel.toggleSound(),
  },
  {
    caption: 'ai_camera_replay',
    value: () => 'house_look',
    isFor: ({ svcId }) => recordingsOf[svcId] !== undefined,
    picture: pictureNamed('aiCamera_replay'),
    press: ({ record }) => openRecordings(record),
  },
  {
    ...siren,
    caption: 'camera_kx64_siren',
    isFor: hasBoth,
    picture: (panel) =>
      siren.isOn(panel) && panel.isPlaying
        ? deviceStateImg.aiCamera_alarmWhistle_yellow
        : pictureNamed('aiCamera_alarmWhistle')(panel),
  },
  {
    ...light,
    caption: 'camera_kx64_spotlight',
    isFor: hasBoth,
    picture: (panel) =>
      light.isOn(panel) && panel.isPlaying
        ? deviceStateImg.aiCamera_whiteLight_yellow
        : pictureNamed('aiCamera_whiteLight')(panel),
  },
  {
    ...light,
    caption: 'kx63_flash',
    isFor: (record) => record.devType === 'KX63' && supportsCommands('13')(record),
    picture: pictureNamed('aiCamera_alarm_light'),
  },
  {
    caption: 'device_lock_photograph',
    value: () => 'ai_camera_click_to_snap',
    isFor: () => true,
    picture: pictureNamed('aiCamera_capture'),
    press: (panel) => panel.snap(),
  },
  {
    caption: 'ai_camera_intercom',
    value: ({ isTalking }) => (isTalking ? 'device_Ai_hangUp' : 'device_Ai_call'),
    isFor: (record) => isDoorPhone(record) || (!isDoorbell(record) && record.devType !== 'KX63'),
    picture: pictureNamed('aiCamera_talk'),
    press: (panel) => panel.toggleTalk(),
    staysVisible: true,
  },
  {
    caption: 'ai_camera_intercom',
    value: () => 'device_camera_keep_talking',
    isFor: isDoorbell,
    picture: pictureNamed('aiCamera_talk'),
    hold: (panel, isHeld) => panel.holdTalk(isHeld),
  },
  {
    caption: 'ai_camera_click_to_openDoor',
    value: ({ isOpening }) => (isOpening ? 'home_open_ing' : 'ai_camera_click_to_openDoor'),
    isFor: isDoorPhone,
    picture: pictureNamed('svc_88_open'),
    press: (panel) => panel.openDoor(),
    staysVisible: true,
  },
]

export function canPanAndTilt(record: SvcRecord): boolean {
  if (isDoorbell(record)) return false
  if (record.svcId === SvcType.svcXiongmaiCamera) return record.devType === 'XM01'
  return !record.cmds?.length || supportsCommands('7')(record)
}

/** Whether the user can switch between HD and SD. */
export const hasHD = (record: SvcRecord) => !isDoorbell(record)
