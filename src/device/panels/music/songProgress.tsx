/*
 * Shows how far the song has played and lets the user seek. `useElapsed` supplies the seconds and
 * counts on while music plays; a seek overwrites that count, and counting continues from the new
 * value.
 */
import { StyleSheet, View } from 'react-native'

import { lan_str } from '@/i18n'
import { Colors, Directed, Space, Text, Type } from '@/ui'
import { Slider } from '@/ui/sliders'

import { songTime, type CurrentSong } from './players'
import { useElapsed } from './useElapsed'

interface SongProgressProps {
  song: CurrentSong
  isPlaying: boolean
  isEnabled: boolean
  /** Returns false if the player rejects the new position. */
  onSeek(seconds: number): Promise<boolean>
}

/** Progress bar of the song, which can be dragged to seek. */
export function SongProgress({ song, isPlaying, isEnabled, onSeek }: SongProgressProps) {
  const [elapsed, setElapsed] = useElapsed(song, isPlaying)

  // Moves the bar before the player answers, so that it doesn't jump back while waiting. If the
  // player refuses, `elapsed` still holds the value of the render in which the seek began: a
  // refused seek from 40 to 90 returns to 40.
  async function seek(seconds: number) {
    setElapsed(seconds)
    if (!(await onSeek(seconds))) setElapsed(elapsed)
  }

  return (
    <Directed to="ltr" style={styles.progress}>
      <Slider
        label={song.name || lan_str('device_music_mode_1')}
        value={elapsed}
        max={song.length}
        formatValue={songTime}
        showsValue={false}
        isMirrored={false}
        isEnabled={isEnabled}
        onChange={(seconds) => void seek(seconds)}
      />
      <View style={styles.times}>
        <Text style={styles.time}>{songTime(elapsed)}</Text>
        <Text style={styles.time}>{songTime(song.length)}</Text>
      </View>
    </Directed>
  )
}

const styles = StyleSheet.create({
  progress: { alignSelf: 'stretch' },
  times: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    marginTop: -Space.m,
    paddingHorizontal: Space.l,
  },
  time: { ...Type.small, color: Colors.threeFsColor },
})
