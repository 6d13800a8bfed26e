import { createAudioPlayer, requestRecordingPermissionsAsync, type AudioSource } from 'expo-audio'

/** Plays a sound, over and over if it `repeats`; gives the way to end it. */
export function playSound(source: AudioSource, { repeats = false } = {}): () => void {
  const player = createAudioPlayer(source)
  player.loop = repeats
  player.play()
  return () => player.remove()
}

/** Whether the user lets the app hear him. */
export const askForMicrophone = async () => (await requestRecordingPermissionsAsync()).granted
