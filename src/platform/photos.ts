import { ImageManipulator, SaveFormat } from 'expo-image-manipulator'
import * as ImagePicker from 'expo-image-picker'
import { Linking } from 'react-native'

/** A picture that the user has taken or chosen. */
export interface Photo {
  path: string
  mime: string
  /** Time (ms) at which the picture was taken or selected. */
  time: number
}

/** Size of the crop area, in pixels. */
export interface PhotoFrame {
  width: number
  height: number
}

const square: PhotoFrame = { width: 300, height: 300 }

/** A picture that is sent as text inside a request. */
export interface Attachment {
  path: string
  /** Content of the picture, in Base64. */
  image: string
}

const attached: ImagePicker.ImagePickerOptions = {
  mediaTypes: ['images'],
  quality: 0.4,
  base64: true,
  // On iPhones, returns pictures as JPEG instead of HEIC.
  preferredAssetRepresentationMode:
    ImagePicker.UIImagePickerPreferredAssetRepresentationMode.Compatible,
}

const attachmentsOf = ({ canceled, assets }: ImagePicker.ImagePickerResult): Attachment[] =>
  canceled ? [] : (assets ?? []).map(({ uri, base64 }) => ({ path: uri, image: base64 ?? '' }))

/** Options that let the user crop the picture to the aspect ratio of the frame. */
const framed = ({ width, height }: PhotoFrame): ImagePicker.ImagePickerOptions => ({
  mediaTypes: ['images'],
  allowsEditing: true,
  aspect: [width, height],
})

/** Scales the cropped picture down to its frame, as it still has the camera's resolution. */
async function photoOf(
  { canceled, assets }: ImagePicker.ImagePickerResult,
  { width }: PhotoFrame,
): Promise<Photo | undefined> {
  const picture = canceled ? undefined : assets?.[0]
  if (!picture) return undefined
  const scaled = await ImageManipulator.manipulate(picture.uri).resize({ width }).renderAsync()
  const { uri } = await scaled.saveAsync({ format: SaveFormat.JPEG, compress: 0.9 })
  return { path: uri, mime: 'image/jpeg', time: Date.now() }
}

/** Takes and selects pictures; the result is undefined or empty if the user cancels. */
export const photos = {
  mayUseCamera: async () => (await ImagePicker.getCameraPermissionsAsync()).granted,

  /**
   * Requests the camera permission. If the phone no longer shows its permission dialog, opens the
   * phone's settings instead.
   */
  async askForCamera() {
    const { granted, canAskAgain } = await ImagePicker.getCameraPermissionsAsync()
    if (granted || canAskAgain) return (await ImagePicker.requestCameraPermissionsAsync()).granted
    await Linking.openSettings()
    return false
  },

  async take(frame = square) {
    const { granted } = await ImagePicker.requestCameraPermissionsAsync()
    return granted ? photoOf(await ImagePicker.launchCameraAsync(framed(frame)), frame) : undefined
  },

  async takeAttachment() {
    const { granted } = await ImagePicker.requestCameraPermissionsAsync()
    return granted ? attachmentsOf(await ImagePicker.launchCameraAsync(attached)) : []
  },

  chooseAttachments: async (most: number) =>
    attachmentsOf(
      await ImagePicker.launchImageLibraryAsync({
        ...attached,
        allowsMultipleSelection: true,
        selectionLimit: most,
      }),
    ),

  choose: async (frame = square) =>
    photoOf(await ImagePicker.launchImageLibraryAsync(framed(frame)), frame),
}
