/*
 * Simulates two music services that play the same fixed list of songs. `musicCommands` builds the
 * playback commands for both, and a `Player` tells it which attributes and order values each
 * service uses. The hidden attributes `index` and `seek` hold the real position, and every move
 * goes through `go`, which also updates the song text that phones see. While attribute 1 is "1", a
 * periodic step advances the position and changes songs at the end.
 */
import { SvcType } from '../../src/app/store/svcType'
import { asRecord, asText } from '../values'
import { type Command, type LiveService, type ServiceType } from './serviceType'

interface Song {
  key: string
  name: string
  artist: string
  time: number
}

/**
 * The tuple type promises at least one song, so `songs[0]` can be used for the initial values
 * without a check.
 */
const songs: [Song, ...Song[]] = [
  { key: '1', name: 'Morning Walk', artist: 'The Lindens', time: 214 },
  { key: '2', name: 'Paper Boats', artist: 'Ida Holm', time: 187 },
  { key: '3', name: 'Long Way Home', artist: 'Northern Light', time: 251 },
  { key: '4', name: 'Rain on Glass', artist: 'Ida Holm', time: 305 },
]
/**
 * Both services must keep this as attribute 1, because `musicCommands` uses that id directly.
 */
const playing = { name: 'plays', start: '0', range: '0|1' }

/**
 * Formats seconds as hours, minutes and seconds, each rounded down: 214 gives 0, 3 and 34, so
 * "00:03:34".
 */
function clock(seconds: number): string {
  const parts = [seconds / 3600, (seconds / 60) % 60, seconds % 60].map(Math.floor)
  return parts.map((part) => String(part).padStart(2, '0')).join(':')
}

/**
 * Internal position of a player: index in its playlist, and seconds into the song. Phones see only
 * a part of it, in other attributes.
 */
const place = {
  index: { name: 'place in the list', start: 0, hidden: true },
  seek: { name: 'seconds into the song', start: 0, hidden: true },
}

interface Player {
  /** Ids of the attributes with the current song (as JSON text) and with the play order. */
  song: string
  order: string
  /**
   * `again` and `random` are values of the order attribute: repeat the same song, and pick another
   * at random.
   */
  again: string
  random: string
  shows: (song: Song, seek: number) => object
}

function musicCommands({ song, order, again, random, shows }: Player) {
  // Moves to a song and a second in it; an index outside the list changes nothing. The song text
  // is written only if it differs. On the panel it lacks the position, so it stays the same within
  // a song, while on the host it changes with each step.
  const go = (service: LiveService, index: number, seek = 0) => {
    const playing = songs[index]
    if (!playing) return
    const shown = JSON.stringify(shows(playing, seek))
    service.set({ index, seek, ...(shown !== service.get(song) && { [song]: shown }) })
  }
  const beside = (service: LiveService, step: number) => {
    // With four songs, a random step of 1 to 3 reaches every other song but never the current one.
    // The 3 has to follow the length of the list. In random order the direction of `step` is
    // ignored.
    const steps = service.get(order) === random ? 1 + Math.floor(Math.random() * 3) : step
    // Adding the length keeps the remainder from being negative: from index 0, step -1 gives (0 -
    // 1 + 4) % 4 = 3, the last song.
    return (Number(service.get('index')) + steps + songs.length) % songs.length
  }
  const skip = (step: number): Command => ({
    assigns: { 1: '1' },
    run: (_, service) => go(service, beside(service, step)),
  })
  const seek: Command = {
    accepts: (value) => /^\d+$/.test(String(value)),
    run: (value, service) => go(service, Number(service.get('index')), Number(value)),
  }
  const choose = (indexOf: (value: unknown) => number): Command => ({
    // An `indexOf` result of -1 or NaN finds no song, so unknown choices are rejected.
    accepts: (value) => songs[indexOf(value)] !== undefined,
    assigns: { 1: '1' },
    run: (value, service) => go(service, indexOf(value)),
  })
  const playOn = (service: LiveService) => {
    if (service.get('1') !== '1') return
    const index = Number(service.get('index'))
    // The 10 seconds must match `every` in `life`, or songs would run too fast or too slow.
    const seconds = Number(service.get('seek')) + 10
    // In the first song of 214 seconds, 210 becomes 220, which is past the end, so the next song
    // starts at 0. The surplus isn't carried over.
    if (seconds < (songs[index]?.time ?? 0)) go(service, index, seconds)
    else go(service, service.get(order) === again ? index : beside(service, 1))
  }
  return { next: skip(1), previous: skip(-1), seek, choose, life: { every: 10, step: playOn } }
}

const host: Player = {
  song: '2',
  order: '3',
  again: '1',
  random: '2',
  shows: (song, seek) => ({ ...song, seek }),
}
const onHost = musicCommands(host)

export const musicPlayer: ServiceType = {
  svcId: SvcType.svcBackgroundMusic,
  name: 'Background music',
  category: 10,
  devType: 'Ka',
  attributes: {
    1: playing,
    2: { name: 'song', start: JSON.stringify({ ...songs[0], seek: 0 }) },
    3: { name: 'order', start: '0', range: '0|1|2' },
    4: { name: 'songs', start: JSON.stringify(songs) },
    5: { name: 'volume', start: '6', range: '0~15' },
    ...place,
  },
  commands: {
    1: { valueTo: '1' },
    2: onHost.next,
    3: onHost.previous,
    4: { valueTo: '3' },
    5: { reports: ['4'] },
    6: onHost.seek,
    7: { reports: ['1', '2'] },
    8: onHost.choose((value) => songs.findIndex(({ key }) => key === String(value).split(',')[0])),
    9: { reports: ['5'] },
    10: {
      accepts: (value) => /^\d{1,3}$/.test(String(value)) && Number(value) <= 100,
      // Converts a percentage to the 0 to 15 scale of attribute 5: 50 gives 7.5, rounded to 8.
      run: (value, service) => service.set({ 5: String(Math.round((Number(value) / 100) * 15)) }),
    },
  },
  ticks: onHost.life,
}

/**
 * The order values differ from the host's: "2" repeats here but is random there. The song text has
 * a formatted length and no position.
 */
const panel: Player = {
  song: '6',
  order: '2',
  again: '2',
  random: '3',
  shows: ({ key, name, artist, time }) => ({ key, name, singerName: artist, length: clock(time) }),
}
const onPanel = musicCommands(panel)

/**
 * Command 7 takes the index in the list, counted from 0, whereas command 8 of the other service
 * looks up the song's key.
 */
export const panelMusic: ServiceType = {
  svcId: SvcType.svcBackgroundMusicB8,
  name: 'Music host',
  category: 10,
  devType: 'HSB8',
  attributes: {
    1: playing,
    2: { name: 'order', start: '1', range: '1|2|3' },
    3: {
      name: 'songs',
      start: JSON.stringify(songs.map(({ key, name, artist }) => ({ key, name, artist }))),
    },
    4: { name: 'volume', start: '7', range: '0~15' },
    5: { name: 'controlled by', start: '1', range: '0|1|2' },
    6: { name: 'song', start: JSON.stringify(panel.shows(songs[0], 0)) },
    ...place,
  },
  commands: {
    1: { valueTo: '1' },
    2: { valueTo: '2' },
    3: { reports: ['3'] },
    4: {
      // A `volumeSize` that isn't a number becomes NaN, which fails both comparisons, so the
      // command is rejected.
      accepts: (value) =>
        Number(asRecord(value).volumeSize) >= 0 && Number(asRecord(value).volumeSize) <= 15,
      run: (value, service) => service.set({ 4: asText(asRecord(value).volumeSize) }),
    },
    5: { valueTo: '5' },
    6: { reports: ['1', '2', '6'] },
    7: onPanel.choose(Number),
    8: { reports: ['4'] },
    /** Restarts the player. The music doesn't continue afterwards. */
    9: { assigns: { 1: '0' } },
    10: onPanel.next,
    11: onPanel.previous,
    12: onPanel.seek,
  },
  ticks: onPanel.life,
}
