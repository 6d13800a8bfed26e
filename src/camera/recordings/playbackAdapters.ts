/*
 * Puts the players of two kinds of cameras behind one interface, so that a page picks an adapter
 * by its route's name and then works without knowing the kind. `loadersFor` lists a day's
 * recordings, and `open` ties one recording to a player and returns a feed. The feed's methods
 * mostly become `player.send` commands. The cloud adapter plays through a stream that hands it
 * tokens; the other one needs just the device id and the times.
 */
import { Platform } from 'react-native'

import { cachedAccess } from '../access'
import { createCloudStream } from '../live/cloudStream'
import { liveStateOf, type Feed, type FeedOptions } from '../live/feed'
import { isMainland } from '../live/settings'

import { type PlayerView } from '@/platform/players'

import { cameraLoaders, cloudLoaders, type PageLoader } from './pageLoaders'
import { type DayQuery, type Recording } from './recording'

export interface RecordingFeed extends Feed {
  pause(): void
  resume(): void
  seek?(percent: number): void
  /** Saves the whole recording in the phone's album. */
  download?(): void
}

interface PlaybackAdapter<View extends PlayerView = PlayerView> {
  playRoute: 'LC_HistoryPlay' | 'XMai_History_Play'
  /**
   * Returns functions, so nothing is requested until one is called: twelve for the cloud, one per
   * two hours, and a single one for a whole day from the camera.
   */
  loadersFor(query: DayQuery): PageLoader[]
  view: View
  /**
   * The options have to come from a player of the adapter's own `view`, as the record below widens
   * the type to `PlayerView`.
   */
  open(recording: Recording, options: FeedOptions<View>): RecordingFeed
  canSeek: boolean
  canDownload: boolean
}

const cloud: PlaybackAdapter<'LCCameraView'> = {
  playRoute: 'LC_HistoryPlay',
  loadersFor: cloudLoaders,
  view: 'LCCameraView',
  canSeek: true,
  canDownload: true,
  open(recording, { record, player, show }) {
    const { devId } = record
    const { recordId = '', channelId = '0', beginTime, endTime } = recording
    const stream = createCloudStream({
      devId,
      isChina: isMainland(record),
      isRecording: true,
      show,
      // The command is sent from this callback rather than from `play`, as it needs both tokens.
      begin: ({ token, playToken }) =>
        player.send(
          'playRtspBack',
          token,
          devId,
          channelId,
          recordId,
          playToken,
          beginTime,
          endTime,
        ),
    })
    return {
      play: stream.play,
      onPlayerState: stream.onPlayerState,
      stop() {
        stream.close()
        player.send('stopRtspBack')
      },
      snap: () => player.send('screenshot'),
      pause: () => player.send('playPause'),
      resume: () => player.send('playResume'),
      seek: (percent) => player.send('playSeek', percent),
      download() {
        // Read when the download starts. Arguments go by position, so a missing token is sent as
        // an empty string.
        const { token = '', playToken = '' } = cachedAccess(devId)
        player.send('downloadVideo', token, devId, channelId, recordId, playToken)
      },
    }
  },
}

const xmai: PlaybackAdapter<'XMaiCameraView'> = {
  playRoute: 'XMai_History_Play',
  loadersFor: cameraLoaders,
  view: 'XMaiCameraView',
  canSeek: false,
  canDownload: false,
  // Without `seek` and `download`, in line with the two flags above.
  open: ({ beginTime, endTime }, { record, player, show }) => ({
    play: () => player.send('playRtspBack', record.devId, beginTime, endTime),
    onPlayerState: (code) => show(liveStateOf(code)),
    stop: () => player.send('stopRtspBack'),
    snap: () => player.send(Platform.OS === 'android' ? 'screenReplayShot' : 'screenshot'),
    pause: () => player.send('playPause'),
    resume: () => player.send('playResume'),
  }),
}

/** How recordings are listed and played, by route. The cameras of each maker have their own routes. */
export const playbackAdapters: Record<
  'LC_HistoryRecord' | 'XMai_History_Record' | 'LC_HistoryPlay' | 'XMai_History_Play',
  PlaybackAdapter
> = {
  LC_HistoryRecord: cloud,
  LC_HistoryPlay: cloud,
  XMai_History_Record: xmai,
  XMai_History_Play: xmai,
}
