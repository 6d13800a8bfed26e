import { useImperativeHandle, useRef, useState, type Ref } from 'react'
import { Image, StyleSheet } from 'react-native'

import { lan_str } from '@/i18n'
import { ImageRegistry, Row, RowText, TitledModalBox, type ModalControl } from '@/ui'

import { titleOf, type Song } from '../commands/music'

interface OpenOptions {
  songs: Song[]
  onPick(song: Song, index: number): void
}

export interface SongSheetControl {
  open(options: OpenOptions): void
}

/** Sheet with the songs of a player; a tap selects one. */
export function SongSheet({ ref }: { ref: Ref<SongSheetControl> }) {
  const sheet = useRef<ModalControl>(null)
  const [{ songs, onPick }, setOptions] = useState<OpenOptions>({
    songs: [],
    onPick: () => undefined,
  })
  useImperativeHandle(ref, () => ({
    open(options) {
      setOptions(options)
      sheet.current?.open()
    },
  }))

  return (
    <TitledModalBox ref={sheet} needTitle titleStr={lan_str('vudavo_music_song_list')} needScroll>
      {songs.map((song, index) => (
        <Row
          key={index}
          onPress={() => {
            onPick(song, index)
            sheet.current?.close()
          }}
        >
          <RowText>{titleOf(song)}</RowText>
          <Image source={ImageRegistry.deviceIcon.icon_musicRight} style={styles.play} />
        </Row>
      ))}
    </TitledModalBox>
  )
}

const styles = StyleSheet.create({ play: { width: 20, height: 20 } })
