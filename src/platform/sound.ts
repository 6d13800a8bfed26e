import { createAudioPlayer } from 'expo-audio'

/** Plays a sound, in a loop if `repeats`. Returns the function that stops it. */
export function playSound(uri: string, { repeats = false } = {}): () => void {
  const player = createAudioPlayer({ uri })
  player.loop = repeats
  player.play()
  return () => {
    player.pause()
    // `remove` only stops the player from resuming with the app; `release` frees its memory.
    player.remove()
    player.release()
  }
}
