import { type Ref } from 'react'
import { type StyleProp, type ViewStyle } from 'react-native'

/** Native view of a vendor's player → commands of this player, each with its arguments in order. */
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
    /** Picture quality: "0" is the better one. */
    switchDefinition: [definition: '0' | '1']
    screenshot: []
    /** Plays a recording. Pass the times exactly as they are in the list of recordings. */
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
    /** Turns the camera. `direction`: 0 up, 1 down, 2 right, 3 left. */
    controlPTZDirection: [isStart: boolean, direction: number]
    playRtspBack: [devId: string, beginTime: string, endTime: string]
    stopRtspBack: []
    playPause: []
    playResume: []
    /** Android only: saves a screenshot of a recording. */
    screenReplayShot: []
  }
  /** Video doorbells. Queries are answered by the event `equesMessageResponse`. */
  EquesCameraView: {
    openCall: [bid: string, role: string | number]
    closeCall: []
    screenshot: [width: number, height: number]
    getDeviceInfo: [bid: string, role: string | number]
    equesLogin: [userName: string]
    equesList: [noCoreIp: string, ip: string, userName: string, uid: string, bid: string]
    equesWake_Up: [bid: string]
  }
  /** Cameras of door locks, which are called over SIP. */
  ZMCameraView: {
    registerUserSip: [suid: string, password: string, domain: string]
    unRegisterUser: []
    makeCall: [cameraId: string, domain: string]
    hangUpCamera: []
    screenshot: []
  }
}

export type PlayerView = keyof PlayerCommands

/**
 * Whether a player reports the state of the phone's microphone. The other players open the
 * microphone without a report.
 */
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
  /** Plays the camera's sound on the phone. */
  isSoundOn: boolean
  /** Plays the phone's microphone on the camera. */
  isSpeakOn: boolean
  /**
   * 0: connecting; 1: failed; 2: playing; -1: the tokens have expired. Cameras of door locks have
   * codes of their own.
   */
  onConnectState(code: number): void
  /** 0: the screenshot is saved in the album. */
  onScreenshotResult?(code: number): void
  /** State of the microphone: 0 opening, 1 failed, 2 open. Only some players report it. */
  onInitSpeakerState?(code: number): void
  /** Playback position of a recording, in percent. */
  onReplayProgress?(percent: number): void
  /** 0 or 2000: the recording is saved in the album. */
  onDownloadVideoResult?(code: number): void
  /** Called when the phone is registered for SIP, so that a call can be made. */
  onSipRegistState?(): void
  style?: StyleProp<ViewStyle>
}
