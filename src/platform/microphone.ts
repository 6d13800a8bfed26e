import { requestRecordingPermissionsAsync } from 'expo-audio'

export const askForMicrophone = async () => (await requestRecordingPermissionsAsync()).granted
