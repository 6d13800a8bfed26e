import { createAudioPlayer } from 'expo-audio'

/** Plays a sound, in a loop if `repeats`. Returns the function that stops it. */
export function playSound(uri: string, { repeats = false } = {}): () => void {
  const player = createAudioPlayer({ uri })
  player.loop = repeats
  player.play()
  return () => {
    player.pause()
    // `remove` only prevents the player from resuming when the app returns to the foreground;
    // `release` frees its memory.
    player.remove()
    player.release()
  }
}
