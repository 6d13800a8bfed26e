/*
 * Shows the songs of a player in a sheet, marks the current one and offers a button for the play
 * mode. Everything is derived from `record` on each render; the component keeps no state and
 * reports presses through its callbacks, so a new play mode or song appears only once the record
 * has changed.
 */
import { type Ref } from 'react'
import { Image, StyleSheet, View } from 'react-native'

import { type SvcRecord } from '@/app/store'
import { lan_str } from '@/i18n'
import {
  Colors,
  Height,
  ImageRegistry,
  PictureButton,
  Pressable,
  Row,
  RowText,
  Space,
  Text,
  TitledModalBox,
  Type,
  type ModalControl,
} from '@/ui'

import { playModeOf, songOf, songsOf, type ListedSong } from './players'

const { deviceIcon } = ImageRegistry

interface SongListProps {
  ref: Ref<ModalControl>
  record: SvcRecord | undefined
  /**
   * Receives the code of the mode to switch to, not of the one shown.
   */
  onPlayMode(code: string): void
  onChoose(song: ListedSong, index: number): void
  /**
   * Explains to the user how to add songs. Without this callback, the button for adding songs is
   * hidden.
   */
  onAdd?(): void
}

/** Sheet with the songs of a player and its play mode. */
export function SongList({ ref, record, onPlayMode, onChoose, onAdd }: SongListProps) {
  const songs = songsOf(record)
  const current = songOf(record)
  const playMode = playModeOf(record)
  return (
    <TitledModalBox
      ref={ref}
      needTitle
      titleStr={`${lan_str('vudavo_music_song_list')} (${songs.length})`}
      needScroll
    >
      <View style={styles.bar}>
        <Pressable role="button" style={styles.playMode} onPress={() => onPlayMode(playMode.next)}>
          <Image source={playMode.icon()} style={styles.icon} />
          <Text style={styles.orderName}>{lan_str(playMode.name)}</Text>
        </Pressable>
        {!!onAdd && (
          <PictureButton
            label={lan_str('vudavo_music_add')}
            picture={deviceIcon.icon_musicAdd}
            onPress={onAdd}
          />
        )}
      </View>
      {songs.map((song, index) => {
        // Keys may be numbers in the list, while `songOf` returns a string, hence the conversion.
        // The check for an empty key prevents songs with an empty key from being marked when the
        // current song has none either.
        const isPlaying = !!current.key && String(song.key) === current.key
        // The index serves as the React key because a song's own key is optional. It is also
        // passed on, since one type of player selects songs by their place in the list.
        return (
          <Row key={index} aria-selected={isPlaying} onPress={() => onChoose(song, index)}>
            <RowText hint={song.artist}>{song.name}</RowText>
            {isPlaying && <Image source={deviceIcon.icon_musicNow} style={styles.icon} />}
          </Row>
        )
      })}
    </TitledModalBox>
  )
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', justifyContent: 'space-between', paddingHorizontal: Space.l },
  playMode: { minHeight: Height.touch, flexDirection: 'row', alignItems: 'center', gap: Space.s },
  orderName: { ...Type.body, color: Colors.threeFsColor },
  icon: { width: 20, height: 20 },
})
