import { useRef } from 'react'
import { View } from 'react-native'

import { lan_str } from '@/i18n'

import { PLAY_SONG, repeatOf, repeats, songKeyOf, songsOf, songWith } from '../commands/music'

import { ChoiceLine } from './choiceLine'
import { type PanelProps } from './panelProps'
import { SongSheet, type SongSheetControl } from './songSheet'

/** Song to play, and its repeat mode. */
export function SongPanel({ record, command, onChange }: PanelProps) {
  const sheet = useRef<SongSheetControl>(null)
  const selectedKey = songKeyOf(command)
  const play = (key: unknown, repeat: string) =>
    onChange({ cmdId: PLAY_SONG, cmdValue: `${key},${repeat}` })

  function choose(repeat: string) {
    // A repeat mode can only be saved together with a song. If no song is selected yet, the mode is
    // saved when the user selects one.
    if (selectedKey) play(selectedKey, repeat)
    sheet.current?.open({ songs: songsOf(4)(record), onPick: ({ key }) => play(key, repeat) })
  }

  return (
    <View role="radiogroup">
      {repeats.map(({ code, label }) => {
        const isChosen = repeatOf(command) === code
        return (
          <ChoiceLine
            key={code}
            label={lan_str(label)}
            detail={isChosen ? songWith(selectedKey, record)?.name : undefined}
            isChosen={isChosen}
            onPress={() => choose(code)}
          />
        )
      })}
      <SongSheet ref={sheet} />
    </View>
  )
}
