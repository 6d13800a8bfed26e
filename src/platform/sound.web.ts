import { log } from './log'

/** Browsers are silent on pages that nobody has touched yet, and where a sound ends before it began. */
export function playSound(uri: string, { repeats = false } = {}): () => void {
  const player = new Audio(uri)
  player.loop = repeats
  player.play().catch((error) => log.info(`no sound: ${error}`))
  return () => player.pause()
}
