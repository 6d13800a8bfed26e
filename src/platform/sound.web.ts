import { log } from './log'

/**
 * Plays a sound, in a loop if `repeats`. Errors of `play()` are only logged: `play()` rejects until
 * the user has touched the page (autoplay policy), and if the sound is stopped while it is loading.
 */
export function playSound(uri: string, { repeats = false } = {}): () => void {
  const player = new Audio(uri)
  player.loop = repeats
  player.play().catch((error) => log.info(`no sound: ${error}`))
  return () => player.pause()
}
