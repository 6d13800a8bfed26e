import { TovikSDKManager } from '../bridge'

export interface Recording {
  recordId?: string
  beginTime: string
}

/**
 * Maximum step (s) from one frame to the next. After a stall, playback resumes near the frame that
 * was shown before, instead of skipping ahead.
 */
const MAX_STEP = 1

/** Plays a simulated recording in real time. */
export function createPlayback(cameraId: string, recording: Recording) {
  let position = 0
  let length = 0
  let isPaused = false
  let shownAt = Date.now()

  return {
    async next() {
      const step = isPaused ? 0 : Math.min(MAX_STEP, (Date.now() - shownAt) / 1000)
      shownAt = Date.now()
      position = Math.min(position + step, length || Infinity)
      const frame = await TovikSDKManager.player_film(cameraId, recording, position)
      // A failed request returns no `length`: keeps the length that is already known.
      length = frame.length ?? length
      return { ...frame, percent: length ? Math.round((position / length) * 100) : 0 }
    },
    pause(isToRest: boolean) {
      isPaused = isToRest
    },
    seek(percent: number) {
      position = (percent / 100) * length
      shownAt = Date.now()
    },
  }
}

export type Playback = ReturnType<typeof createPlayback>

/** Seconds between the frames of an exported recording. */
const FRAME_INTERVAL = 3

/**
 * Exports the recording as one animated SVG. Stops and returns undefined if `isWanted` returns
 * false in the meantime.
 */
export async function exportRecording(
  cameraId: string,
  recording: Recording,
  isWanted: () => boolean,
): Promise<string | undefined> {
  const frames: string[] = []
  let length = Infinity
  for (let second = 0; second < length; second += FRAME_INTERVAL) {
    const frame = await TovikSDKManager.player_film(cameraId, recording, second)
    if (!isWanted()) return undefined
    if (!frame.picture || !frame.length) throw new Error('the recording is not there')
    length = frame.length
    frames.push(frame.picture)
  }
  const shown = frames.map(
    (frame, place) => `<g visibility="hidden">${frame}<set attributeName="visibility" to="visible"
      begin="${place * FRAME_INTERVAL}s" ${place < frames.length - 1 ? `dur="${FRAME_INTERVAL}s"` : ''}/></g>`,
  )
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 320 180">${shown.join('')}</svg>`
}
