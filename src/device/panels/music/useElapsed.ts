import { useEffect, useState } from 'react'

import { type CurrentSong } from './players'

const SECOND = 1000

/**
 * Elapsed seconds of the song. Players report the position rarely or never, so the seconds are
 * counted here. Counting restarts with a new song or a reported position, and continues after a
 * pause.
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
