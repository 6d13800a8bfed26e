/*
 * Turns a drawing that depends on time into a video. The frames go as numbered PNG files into a
 * temporary folder, and ffmpeg joins them into an MP4. A second ffmpeg run splits that MP4 into
 * HLS segments without encoding it again, so it has to come last.
 */
import { spawnSync } from 'node:child_process'
import { mkdtemp, rm, writeFile } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { type Picture } from './picture'
import { render } from './render'

const [seconds, perSecond] = [5, 12]

/** Renders an animation (progress 0 to 1) as MP4, and as HLS segments with their playlist. */
export async function writeClip(file: string, picture: (moment: number) => Picture) {
  const folder = await mkdtemp(join(tmpdir(), 'clip-'))
  const frames = seconds * perSecond
  for (let frame = 0; frame < frames; frame++) {
    // Of the 60 frames, the first gets 0 and the last 59 / 59 = 1, so the end of the movement is
    // shown.
    const image = await render(picture(frame / (frames - 1)), 1)
    await writeFile(join(folder, `${String(frame).padStart(3, '0')}.png`), image)
  }
  const from = ['-framerate', String(perSecond), '-i', join(folder, '%03d.png')]
  const film = ['-pix_fmt', 'yuv420p', '-crf', '26', '-movflags', '+faststart', `${file}.mp4`]
  const pieces = ['-hls_segment_type', 'fmp4', '-hls_flags', 'single_file', '-hls_time', '2']
  const list = ['-i', `${file}.mp4`, '-c', 'copy', ...pieces, '-hls_list_size', '0', `${file}.m3u8`]
  // `every` stops at the first failure, so no playlist is made after a failed MP4.
  const isDone = [[...from, ...film], list].every((order) => {
    const { error, status } = spawnSync('ffmpeg', ['-y', '-loglevel', 'error', ...order])
    return !error && !status
  })
  await rm(folder, { recursive: true })
  if (!isDone) console.warn('The clip stays as it is: it needs ffmpeg (Debian: ffmpeg).')
}
