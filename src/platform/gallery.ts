import { Asset as Packed } from 'expo-asset'
import { File, Paths } from 'expo-file-system'
import { Asset, getPermissionsAsync, requestPermissionsAsync } from 'expo-media-library'
import { type ImageSourcePropType } from 'react-native'

/** The album of the phone. The app adds to it and never looks into it. */
export const gallery = {
  maySave: async () => (await getPermissionsAsync(true, ['photo'])).granted,

  askToSave: async () => (await requestPermissionsAsync(true, ['photo'])).granted,

  /** Asks the user first where he has not been asked; false when he refuses. */
  async save(picture: ImageSourcePropType, name: string): Promise<boolean> {
    if (!(await gallery.askToSave())) return false
    const { localUri } = await Packed.fromModule(picture as number).downloadAsync()
    if (!localUri) throw new Error('the picture is not in the app')
    const copy = new File(Paths.cache, name)
    new File(localUri).copySync(copy)
    try {
      await Asset.create(copy.uri)
    } finally {
      copy.delete()
    }
    return true
  },
}
