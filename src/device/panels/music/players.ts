import { type ImageSourcePropType } from 'react-native'

import { type SvcRecord } from '@/app/store'
import { attribute } from '@/app/store/record'
import { SvcType } from '@/app/store/svcType'
import { isFilled, parseList, parseJson, wholeNumber } from '@/app/store/values'
import { type TextKey } from '@/i18n'
import { clockText, ImageRegistry } from '@/ui'

import { type PanelCommand } from '../../commands'

const { deviceIcon } = ImageRegistry

export interface ListedSong {
  key?: string | number
  name: string
  artist?: string
}

export interface CurrentSong {
  key: string
  name: string
  artist: string
  /** Length of the song in seconds. */
  length: number
  /** Position in the song at the player's last report, in seconds. */
  position: number
}

/** Fields of a song as players report it; the two types of players use different names. */
interface SongRecord {
  key?: string | number
  name?: string
  artist?: string
  singerName?: string
  time?: number | string
  length?: string | number
  seek?: number | string
}

/** Differences between the two types of players. */
interface Player {
  attributes: { song: number; playMode: number; list: number; volume: number }
  commands: Record<'next' | 'previous' | 'playMode' | 'list' | 'seek' | 'state' | 'volume', string>
  /** Codes of the three play modes: play the list in order, repeat one song, shuffle. */
  playModes: [string, string, string]
  lengthOf(song: SongRecord): number
  choose(song: ListedSong, index: number): PanelCommand
  /** Returns the command, and the volume level that the player will report after it. */
  setVolume(percent: number, record: SvcRecord): [command: PanelCommand, level: number]
  /** True if the player has a web page on which the user adds songs. */
  hasOwnPage?: true
}

const HIGHEST_VOLUME = 15

/**
 * Converts the length of a song, such as "00:03:25", to seconds. Returns 60 for "00:00:00" and 1 if
 * the length is missing.
 */
function secondsOf(clock: string | number | undefined): number {
  if (!clock) return 1
  return (
    String(clock)
      .split(':')
      .reduce((sum, part) => 60 * sum + wholeNumber(part), 0) || 60
  )
}

const host: Player = {
  attributes: { song: 2, playMode: 3, list: 4, volume: 5 },
  commands: {
    next: '2',
    previous: '3',
    playMode: '4',
    list: '5',
    seek: '6',
    state: '7',
    volume: '9',
  },
  playModes: ['0', '1', '2'],
  lengthOf: ({ time }) => wholeNumber(time) || 1,
  choose: ({ key }) => ({ cmdId: '8', cmdValue: `${key},_` }),
  setVolume: (percent) => [
    { cmdId: '10', cmdValue: String(percent) },
    Math.round((percent * HIGHEST_VOLUME) / 100),
  ],
  hasOwnPage: true,
}

const panel: Player = {
  attributes: { song: 6, playMode: 2, list: 3, volume: 4 },
  commands: {
    next: '10',
    previous: '11',
    playMode: '2',
    list: '3',
    seek: '12',
    state: '6',
    volume: '8',
  },
  playModes: ['1', '2', '3'],
  lengthOf: ({ length }) => secondsOf(length),
  choose: (_, index) => ({ cmdId: '7', cmdValue: String(index) }),
  setVolume(percent, { attrId5 }) {
    const volumeSize = Math.ceil(percent / 7)
    const controlType = attrId5 === '1' ? '1' : '0'
    return [{ cmdId: '4', cmdValue: { volumeSize, controlType } }, volumeSize]
  },
}

export const playerOf = (record: SvcRecord | undefined) =>
  record?.svcId === SvcType.svcBackgroundMusicB8 ? panel : host

export function songOf(record: SvcRecord | undefined): CurrentSong {
  const { attributes, lengthOf } = playerOf(record)
  const song = parseJson<SongRecord>(record?.[`attrId${attributes.song}`]) ?? {}
  return {
    key: String(song.key ?? ''),
    name: song.name ?? '',
    artist: song.artist ?? song.singerName ?? '',
    length: lengthOf(song),
    position: Math.max(0, wholeNumber(song.seek)),
  }
}

export const songsOf = (record: SvcRecord | undefined) =>
  parseList<ListedSong>(record?.[`attrId${playerOf(record).attributes.list}`])

/** Volume in %; undefined until the player has reported it. */
export function volumeOf(record: SvcRecord | undefined) {
  const level = record?.[`attrId${playerOf(record).attributes.volume}`]
  return isFilled(level) ? Math.floor((100 * wholeNumber(level)) / HIGHEST_VOLUME) : undefined
}

/** Names and icons of the play modes, in the same order as the codes in `Player.playModes`. */
const playModes: { name: TextKey; icon(): ImageSourcePropType }[] = [
  { name: 'device_music_mode_1', icon: () => deviceIcon.icon_musicListPlay },
  { name: 'device_music_mode_3', icon: () => deviceIcon.icon_musicOne },
  { name: 'device_music_mode_2', icon: () => deviceIcon.icon_musicRandom },
]

export function playModeOf(record: SvcRecord | undefined) {
  const { attributes, playModes: codes } = playerOf(record)
  const index = codes.indexOf(attribute(record, attributes.playMode))
  return { ...playModes[Math.max(0, index)]!, next: codes[(index + 1) % codes.length]! }
}

/**
 * Ids of the commands to send when the panel opens. They request the player's state, and also its
 * song list and volume if the player hasn't reported them yet.
 */
export function openingRequests(record: SvcRecord): string[] {
  const { attributes, commands } = playerOf(record)
  const isReported = (attribute: number) => isFilled(record[`attrId${attribute}`])
  return [
    ...(isReported(attributes.list) ? [] : [commands.list]),
    commands.state,
    ...(isReported(attributes.volume) ? [] : [commands.volume]),
  ]
}

/** Formats seconds as minutes and seconds: 65 becomes "01:05". */
export const songTime = (seconds: number) =>
  clockText([Math.floor(seconds / 60), Math.floor(seconds % 60)])
