import { log } from './log'

/**
 * Autoplay policy: `play()` rejects until the user has touched the page, or if stopped while
 * loading.
 */
export function playSound(uri: string, { repeats = false } = {}): () => void {
  const player = new Audio(uri)
  player.loop = repeats
  player.play().catch((error) => log.info(`no sound: ${error}`))
  return () => player.pause()
}
