import * as ImagePicker from 'expo-image-picker'

/** A picture that the user has taken or chosen. */
export interface Photo {
  path: string
  mime: string
  /** When it was taken or chosen. */
  time: number
}

const options: ImagePicker.ImagePickerOptions = {
  mediaTypes: ['images'],
  allowsEditing: true,
  aspect: [1, 1],
}

function photoOf({ canceled, assets }: ImagePicker.ImagePickerResult): Photo | undefined {
  const picture = canceled ? undefined : assets?.[0]
  return picture && { path: picture.uri, mime: picture.mimeType ?? 'image/jpeg', time: Date.now() }
}

/** Pictures of the phone; nothing when the user gives up. */
export const photos = {
  mayUseCamera: async () => (await ImagePicker.getCameraPermissionsAsync()).granted,

  async take() {
    const { granted } = await ImagePicker.requestCameraPermissionsAsync()
    return granted ? photoOf(await ImagePicker.launchCameraAsync(options)) : undefined
  },

  choose: async () => photoOf(await ImagePicker.launchImageLibraryAsync(options)),
}
