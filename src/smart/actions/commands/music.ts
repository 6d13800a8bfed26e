/*
 * Defines the actions of two kinds of music device. `musicPlayer` stores a song by its key
 * together with a repeat mode in one command, while `musicHost` stores the song's position in the
 * list and the play order as separate settings. Both look the song up in the device's record when
 * the text is needed, so the text follows the current list.
 */
import { type ImageSourcePropType } from 'react-native'

import { type SvcRecord } from '@/app/store'
import { isFilled, parseList } from '@/app/store/values'
import { lan_str, type TextKey } from '@/i18n'
import { ImageRegistry } from '@/ui'

import { sentCommands, type ActionType, type Command } from './actionType'
import { bySettings } from './settings'

export interface Song {
  key?: string | number
  name: string
  artist?: string
}

export const titleOf = ({ name, artist }: Song) => (artist ? `${name} - ${artist}` : name)

const { deviceIcon } = ImageRegistry

/**
 * The position is the value of command 1: 0 stops and 1 plays.
 */
const orders = ['smart_music_stop', 'smart_music_play'] as const
const playing = (cmdValue: string) => lan_str(orders[cmdValue === '1' ? 1 : 0])

export const songsOf = (attribute: number) => (record: SvcRecord) =>
  parseList<Song>(record[`attrId${attribute}`])

/** Repeat modes of the player: how often a song is played, and what follows it. */
export const repeats = [
  { code: '9999', label: 'smart_music_play_1', sign: () => deviceIcon.icon_musicOneLoop },
  { code: '1', label: 'smart_music_play_2', sign: () => deviceIcon.icon_musicSmartOne },
  { code: '2', label: 'smart_music_play_3', sign: () => deviceIcon.icon_musicSmartTwo },
  { code: '0', label: 'smart_music_play_4', sign: () => deviceIcon.icon_musicSmartLoop },
] as const

/**
 * Command that plays a song from the list. Its value contains the song's `key` and the code of the
 * repeat mode, separated by a comma.
 */
export const PLAY_SONG = '8'

/**
 * With "3,9999" this gives the key "3", and `repeatOf` gives "9999". Both are undefined for other
 * commands.
 */
export const songKeyOf = ({ cmdId, cmdValue = '' }: Command) =>
  cmdId === PLAY_SONG ? cmdValue.split(',')[0] : undefined
export const repeatOf = ({ cmdId, cmdValue = '' }: Command) =>
  cmdId === PLAY_SONG ? cmdValue.split(',')[1] : undefined

/**
 * Keys may be numbers in the list, so they are compared as text. An undefined `key` matches
 * nothing, not even a song without a key.
 */
export const songWith = (key: string | undefined, record: SvcRecord) =>
  songsOf(4)(record).find((song) => String(song.key) === key)

export const musicPlayer: ActionType = {
  choices: [1, 0].map((flag) => ({
    label: orders[flag]!,
    command: { cmdId: '1', cmdValue: String(flag) },
  })),
  panel: 'song',
  // A song that is no longer in the list gives an empty text.
  describe: (command, record) =>
    command.cmdId === PLAY_SONG ? (songWith(songKeyOf(command), record)?.name ?? '') : undefined,
  icon: (command) => repeats.find(({ code }) => code === repeatOf(command))?.sign(),
}

/**
 * The numbers in the labels don't follow the codes: code 3 has `device_music_mode_2`, the text for
 * shuffle.
 */
const playOrders: Partial<Record<string, { label: TextKey; sign(): ImageSourcePropType }>> = {
  1: { label: 'device_music_mode_1', sign: () => deviceIcon.icon_musicListPlay },
  2: { label: 'device_music_mode_3', sign: () => deviceIcon.icon_musicSmartOne },
  3: { label: 'device_music_mode_2', sign: () => deviceIcon.icon_musicRandom },
}

const ORDER = '2'
const SONG = '7'
/**
 * Searches what is really sent, so the outer command is ignored if there is a list. If an id
 * occurs twice, the last one counts, as it would on the device.
 */
const itemOf = (command: Command, wanted: string) =>
  sentCommands(command).findLast(({ cmdId }) => cmdId === wanted)?.cmdValue
const orderName = (code: string) => lan_str(playOrders[code]?.label ?? 'device_details_not_set')

const hasOrders = ({ attrId2Range }: SvcRecord) => isFilled(attrId2Range)

export const musicHost: ActionType = {
  ...bySettings({
    // Puts play before stop. `map` has already made a new array, so `reverse` leaves `orders` as
    // it is.
    power: () =>
      orders
        .map((order) => lan_str(order))
        .reverse()
        .join('/'),
    settings: [
      {
        cmdId: ORDER,
        label: 'device_mode',
        title: 'device_chose_mode',
        // Splitting an empty text gives one empty entry, which the filter removes.
        values: ({ attrId2Range }) =>
          String(attrId2Range ?? '')
            .split('|')
            .filter(Boolean),
        text: orderName,
      },
      {
        cmdId: SONG,
        label: 'vudavo_music_song_list',
        title: 'vudavo_music_song_list',
        // The value is the index in the list, as text: two songs give "0" and "1". Devices that
        // report no play orders offer no songs either.
        values: (record) =>
          hasOrders(record) ? songsOf(3)(record).map((_, index) => String(index)) : [],
        text(index, record) {
          const song = songsOf(3)(record)[Number(index)]
          return song ? titleOf(song) : ''
        },
        isList: true,
        keptWhenOff: true,
        switchesOn: true,
      },
    ],
    order: [ORDER, SONG],
  }),
  // Follows the spread of `bySettings`, so this method takes precedence. A song wins over power,
  // and power over the play order: a list with play and song "0" reads just "Paper Boats".
  describe(command, record) {
    const [power, order] = [itemOf(command, '1'), itemOf(command, ORDER)]
    // Without a song command the index is NaN, which finds no song.
    const song = songsOf(3)(record)[Number(itemOf(command, SONG))]
    if (song) return song.name
    if (power !== undefined) return playing(power)
    return order ? orderName(order) : ''
  },
  // The play order still appears as an icon when the text names the song.
  icon: (command) => playOrders[itemOf(command, ORDER) ?? '']?.sign(),
}
