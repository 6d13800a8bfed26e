import { type Ref } from 'react'
import { type StyleProp, type ViewStyle } from 'react-native'

/** What each maker's player is told, by the name of its native view; the arguments stand in this order. */
export interface PlayerCommands {
  /** Cameras and door phones of the LC cloud. */
  LCCameraView: {
    setServerAddress: [isChina: boolean, accessToken: string]
    playRtspReal: [
      accessToken: string,
      cameraId: string,
      channelId: string,
      playToken: string,
      reserved: '0',
      devType: string,
      call: boolean,
    ]
    stopRtspReal: []
    /** "0" is the better one. */
    switchDefinition: [definition: '0' | '1']
    screenshot: []
    /** Recordings; the times are those that the list of them gives. */
    playRtspBack: [
      accessToken: string,
      devId: string,
      channelId: string,
      recordId: string,
      playToken: string,
      beginTime: string,
      endTime: string,
    ]
    stopRtspBack: []
    playPause: []
    playResume: []
    playSeek: [percent: number]
    downloadVideo: [
      accessToken: string,
      devId: string,
      channelId: string,
      recordId: string,
      playToken: string,
    ]
  }
  XMaiCameraView: {
    playRtspReal: [devId: string, password: string, devType: string]
    stopRtspReal: []
    switchDefinition: [definition: 0 | 1]
    screenshot: []
    /** Up, down, right and left are 0 to 3. */
    controlPTZDirection: [isStart: boolean, direction: number]
    playRtspBack: [devId: string, beginTime: string, endTime: string]
    stopRtspBack: []
    playPause: []
    playResume: []
    /** Android only: what a recording shows. */
    screenReplayShot: []
  }
  /** Video doorbells; what is asked here is answered by `equesMessageResponse`. */
  EquesCameraView: {
    openCall: [bid: string, role: string | number]
    closeCall: []
    screenshot: [width: number, height: number]
    getDeviceInfo: [bid: string, role: string | number]
    equesLogin: [userName: string]
    equesList: [noCoreIp: string, ip: string, userName: string, uid: string, bid: string]
    equesWake_Up: [bid: string]
  }
  /** Cameras of door locks, which are called like a phone. */
  ZMCameraView: {
    registerUserSip: [suid: string, password: string, domain: string]
    unRegisterUser: []
    makeCall: [cameraId: string, domain: string]
    hangUpCamera: []
    screenshot: []
  }
}

export type PlayerView = keyof PlayerCommands

/** Players that tell how the phone's microphone is; the others open it without a word. */
export const reportsMicrophone = (view: PlayerView) =>
  view === 'LCCameraView' || view === 'XMaiCameraView'

export interface PlayerControl<View extends PlayerView = PlayerView> {
  send<Name extends keyof PlayerCommands[View] & string>(
    command: Name,
    ...args: PlayerCommands[View][Name] & unknown[]
  ): void
}

export interface PlayerProps {
  ref?: Ref<PlayerControl>
  view: PlayerView
  /** The phone plays what the camera hears. */
  isSoundOn: boolean
  /** The camera plays what the phone hears. */
  isSpeakOn: boolean
  /** 0 connecting, 1 failed, 2 playing, -1 the tokens have run out; a call of a lock has codes of its own. */
  onConnectState(code: number): void
  /** 0: the picture is in the album. */
  onScreenshotResult?(code: number): void
  /** 0 the microphone is being opened, 1 it can't be, 2 it is open; see `tellsOfMicrophone`. */
  onInitSpeakerState?(code: number): void
  /** Per cent of a recording that have been played. */
  onReplayProgress?(percent: number): void
  /** 0 or 2000: the recording is in the album. */
  onDownloadVideoResult?(code: number): void
  /** The call can be made. */
  onSipRegistState?(): void
  style?: StyleProp<ViewStyle>
}
