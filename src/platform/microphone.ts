import { requestRecordingPermissionsAsync } from 'expo-audio'

/** Whether the user lets the app hear him. */
export const askForMicrophone = async () => (await requestRecordingPermissionsAsync()).granted
