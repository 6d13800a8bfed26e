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
  const [lastReportKey, setLastReportKey] = useState(reportKey)
  if (lastReportKey !== reportKey) {
    setLastReportKey(reportKey)
    setElapsed(song.position)
  }

  useEffect(() => {
    if (!isPlaying) return
    // Count by the clock, not by ticks: while the phone sleeps, timers are suspended but the music
    // plays on.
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
