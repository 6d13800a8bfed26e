import { createAudioPlayer } from 'expo-audio'

/** Plays a sound, over and over if it `repeats`; gives the way to end it. */
export function playSound(uri: string, { repeats = false } = {}): () => void {
  const player = createAudioPlayer({ uri })
  player.loop = repeats
  player.play()
  return () => {
    player.pause()
    // This only takes it from the list of those that go on when the app comes back.
    player.remove()
    player.release()
  }
}
