/*
 * Builds the pictures for a music player's controls as one table, keyed by picture name. Small
 * helpers fix the size, weight and colour for each family of icons, so most entries name only a
 * symbol. They run once, while the module loads, and so stand above the table.
 */
import * as c from '../palette'
import { disc, plain } from '../looks'
import { icon, type PictureTable } from '../picture'
import { text } from '../shapes'
import { centred } from '../symbols'

const key = (name: string) => plain(name, c.ink, 28, 'regular')

const repeat = (name: string) => icon(24, 24, centred(name, 12, 12, 22, { line: c.green }))

/** Icon for repeating a song a fixed number of times, such as "2×". */
const times = (count: number) =>
  icon(
    24,
    24,
    text(12, 17.2, `${count}×`, { size: 15, colour: c.green, weight: 700, spacing: -1.5 }),
  )

/**
 * Pair for a service button: both discs share symbol, size and weight, and only the colour tells
 * on from off.
 */
const bellKey = (name: string) => ({
  on: disc(name, c.green, 56, 'regular'),
  off: disc(name, '#C3CCC8', 56, 'regular'),
})
/**
 * The names must keep the order of the symbols. The cast tells TypeScript that there are exactly
 * three pairs, which map's plain array type doesn't.
 */
const [song, audition, volume] = ['music-notes', 'play', 'speaker-high'].map(bellKey) as [
  ReturnType<typeof bellKey>,
  ReturnType<typeof bellKey>,
  ReturnType<typeof bellKey>,
]

export const music: PictureTable = {
  icon_music: disc('music-notes', c.green, 48, 'regular'),
  icon_musicSuspend: disc('pause', c.green, 61, 'fill'),
  icon_musicPuase: disc('play', c.green, 61, 'fill'),
  icon_musicList: key('playlist'),
  icon_musicSound: key('speaker-high'),
  icon_musicNext: key('skip-forward'),
  icon_musicPre: key('skip-back'),
  icon_musicAdd: key('plus-circle'),
  icon_musicMode: key('equalizer'),
  icon_musicRight: plain('caret-right', '#B4BEBA', 16),
  icon_musicOne: key('repeat-once'),
  icon_musicRandom: key('shuffle'),
  icon_musicListPlay: key('repeat'),
  icon_musicNow: plain('waveform', c.green, 20),
  icon_musicSmartOne: times(1),
  icon_musicSmartTwo: times(2),
  icon_musicOneLoop: repeat('repeat-once'),
  icon_musicSmartLoop: repeat('repeat'),
  svc_32_btn_music: song.on,
  svc_32_btn_music_offline: song.off,
  svc_32_btn_play: audition.on,
  svc_32_btn_play_offline: audition.off,
  svc_32_btn_sound: volume.on,
  svc_32_btn_sound_offline: volume.off,
}
