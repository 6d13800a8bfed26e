import { useEffect, useState } from 'react'

import { type CurrentSong } from './players'

const SECOND = 1000

/**
 * How far the song is. Players tell it rarely or never, so the seconds are counted here; a new song
 * or a position that the player tells begins anew, a pause goes on where it was.
 */
export function useElapsed(song: CurrentSong, isPlaying: boolean) {
  const reportKey = `${song.key} ${song.name} ${song.position}`
  const [elapsed, setElapsed] = useState(song.position)
  const [lastReportKey, setHeard] = useState(reportKey)
  if (lastReportKey !== reportKey) {
    setHeard(reportKey)
    setElapsed(song.position)
  }

  useEffect(() => {
    if (!isPlaying) return
    // By the clock: a phone that sleeps suspends its timers, not the music.
    let counted = Date.now()
    const tick = setInterval(() => {
      const passed = Math.round((Date.now() - counted) / SECOND)
      counted += passed * SECOND
      setElapsed((seconds) => seconds + passed)
    }, SECOND)
    return () => clearInterval(tick)
  }, [isPlaying, lastReportKey])

  return [Math.min(elapsed, song.length), setElapsed] as const
}
