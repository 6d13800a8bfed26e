import { createAudioPlayer } from 'expo-audio'

/** Plays a sound, in a loop if `repeats`. Returns the function that stops it. */
export function playSound(uri: string, { repeats = false } = {}): () => void {
  const player = createAudioPlayer({ uri })
  player.loop = repeats
  player.play()
  return () => {
    player.pause()
    // `remove` only takes it from the list of players that resume with the app, so it is released
    // too.
    player.remove()
    player.release()
  }
}
