/*
 * Gives pages one way to list and play recordings, whichever of two players is behind it. A page
 * finds its recorder by route name, gets the day's list through `readingsOf`, and passes a
 * recording to `open`, which returns a feed that sends commands to the player. One recorder starts
 * playback through a line that delivers tokens, the other sends its command directly.
 */
import { Platform } from 'react-native'

import { keptAccess } from '../access'
import { createCloudLine } from '../live/cloudLine'
import { type Feed, type FeedOptions, type LiveState } from '../live/feed'
import { isMainland } from '../live/settings'

import { type PlayerView } from '@/platform/players'

import { readCamera, readCloud, type Reading } from './readings'
import { type DayQuestion, type Recording } from './recording'

export interface RecordingFeed extends Feed {
  /**
   * Reaches the player as `playPause`; `goOn` is the counterpart and sends `playResume`.
   */
  rest(): void
  goOn(): void
  /** To a place in per cent. */
  seek?(percent: number): void
  /** Puts the whole recording into the phone's album. */
  download?(): void
}

interface Recorder<View extends PlayerView = PlayerView> {
  /**
   * The list route and the play route of a kind share one recorder, so this can be read from
   * either.
   */
  playRoute: 'LC_HistoryPlay' | 'XMai_History_Play'
  readingsOf(question: DayQuestion): Reading[]
  view: View
  open(recording: Recording, options: FeedOptions<View>): RecordingFeed
  /**
   * Has to match what `open` returns: callers can only seek if the feed has `seek`. The same goes
   * for `canDownload` and `download`.
   */
  canSeek: boolean
  canDownload: boolean
}

const cloud: Recorder<'LCCameraView'> = {
  playRoute: 'LC_HistoryPlay',
  readingsOf: readCloud,
  view: 'LCCameraView',
  canSeek: true,
  canDownload: true,
  open(recording, { record, player, show }) {
    const { devId } = record
    // The player takes its arguments by position, so optional fields get a default instead of
    // being left out.
    const { recordId = '', channelId = '0', beginTime, endTime } = recording
    const line = createCloudLine({
      devId,
      isChina: isMainland(record),
      isRecording: true,
      show,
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
      play: line.play,
      hear: line.hear,
      // Two things have to end here: the line created above and the playback in the player.
      stop() {
        line.close()
        player.send('stopRtspBack')
      },
      snap: () => player.send('screenshot'),
      rest: () => player.send('playPause'),
      goOn: () => player.send('playResume'),
      seek: (percent) => player.send('playSeek', percent),
      download() {
        const { token = '', playToken = '' } = keptAccess(devId)
        player.send('downloadVideo', token, devId, channelId, recordId, playToken)
      },
    }
  },
}

const network: Recorder<'XMaiCameraView'> = {
  playRoute: 'XMai_History_Play',
  readingsOf: readCamera,
  view: 'XMaiCameraView',
  canSeek: false,
  canDownload: false,
  open: ({ beginTime, endTime }, { record, player, show }) => ({
    play: () => player.send('playRtspBack', record.devId, beginTime, endTime),
    // The cast converts nothing, so the player's codes have to be values of `LiveState`.
    hear: (code) => show(code as LiveState),
    stop: () => player.send('stopRtspBack'),
    // Android has its own command for a snapshot during playback.
    snap: () => player.send(Platform.OS === 'android' ? 'screenReplayShot' : 'screenshot'),
    rest: () => player.send('playPause'),
    goOn: () => player.send('playResume'),
  }),
}

/** What differs between the makers of cameras, by the pages of each. */
export const recorders: Record<
  'LC_HistoryRecord' | 'XMai_History_Record' | 'LC_HistoryPlay' | 'XMai_History_Play',
  Recorder
> = {
  LC_HistoryRecord: cloud,
  LC_HistoryPlay: cloud,
  XMai_History_Record: network,
  XMai_History_Play: network,
}
