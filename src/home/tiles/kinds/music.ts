/*
 * Builds the tiles for two kinds of music device from the on/off behaviour of `power`, which
 * supplies tap and wait. The two differ only in the attributes and query commands passed to
 * `music`.
 */
import { type SvcRecord } from '@/app/store'
import { attribute } from '@/app/store/record'
import { parseJson } from '@/app/store/values'

import { commandTo, type TileBehaviour } from '../behaviour'

import { power } from './power'

interface MusicKind {
  song: number
  volume: number
  /** Commands that query the song list, the current song and the volume. */
  queryIds: [list: string, song: string, volume: string]
}

/**
 * A value without a readable name gives an empty text.
 */
const songName = (service: SvcRecord | undefined, attrId: number) =>
  String(parseJson<{ name?: unknown }>(service?.[`attrId${attrId}`])?.name ?? '')

const isPlaying = (service: SvcRecord) => attribute(service, 1) === '1'

function music({ song, volume, queryIds }: MusicKind): TileBehaviour {
  const player = power({
    on: ([first]) => songName(first, song),
    off: 'smart_music_paused',
    // Some device is playing here, as anything but "1" counts as off. With the first paused and
    // the second playing B, the tile shows "B(1/2)".
    partly: (services) => songName(services.find(isPlaying), song),
    switchTo: (service, plays) => [commandTo(service, '1', plays ? '1' : '0')],
  })
  return {
    ...player,
    face: (services) => ({ ...player.face(services), isName: true }),
    // The list is queried each time, song and volume only while the record lacks them.
    queries: (service) => [
      queryIds[0],
      ...(service[`attrId${song}`] === undefined ? [queryIds[1]] : []),
      ...(service[`attrId${volume}`] === undefined ? [queryIds[2]] : []),
    ],
  }
}

export const musicHost = music({ song: 2, volume: 5, queryIds: ['5', '7', '9'] })
export const panelMusic = music({ song: 6, volume: 4, queryIds: ['3', '6', '8'] })
