import { requestRecordingPermissionsAsync } from 'expo-audio'

/** Requests the microphone permission; true if granted. */
export const askForMicrophone = async () => (await requestRecordingPermissionsAsync()).granted
