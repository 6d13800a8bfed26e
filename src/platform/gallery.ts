import { Asset as Packed } from 'expo-asset'
import { File, Paths } from 'expo-file-system'
import { Album, Asset, getPermissionsAsync, requestPermissionsAsync } from 'expo-media-library'
import { Platform, type ImageSourcePropType, type ImageURISource } from 'react-native'

/** The folder on Android; an iPhone would want to let the app see all pictures for one. */
const FOLDER = 'VeriReri'

async function unpack(picture: number, copy: File) {
  const { name, type, hash, uri } = Packed.fromModule(picture)
  // An Android release takes the bare name of a resource for a file; asked anew, it makes a real one.
  const { localUri } = await new Packed({ name, type, hash, uri }).downloadAsync()
  if (!localUri) throw new Error('the picture is not in the app')
  new File(localUri).copySync(copy)
}

/** What a data address holds. */
function bytesOf(uri = ''): Uint8Array {
  const [, text] = /^data:image\/\S+?;base64,(.+)$/s.exec(uri) ?? []
  if (!text) throw new Error('the address holds no picture')
  return Uint8Array.from(atob(text), (letter) => letter.charCodeAt(0))
}

/** The album of the phone. The app adds to it and never looks into it. */
export const gallery = {
  maySave: async () => (await getPermissionsAsync(true, ['photo'])).granted,

  askToSave: async () => (await requestPermissionsAsync(true, ['photo'])).granted,

  /** Asks the user first where he has not been asked; false when he refuses. */
  async save(picture: ImageSourcePropType, name: string): Promise<boolean> {
    if (!(await gallery.askToSave())) return false
    const copy = new File(Paths.cache, name)
    if (typeof picture === 'number') await unpack(picture, copy)
    else copy.write(bytesOf((picture as ImageURISource).uri))
    try {
      if (Platform.OS === 'android') await Album.create(FOLDER, [copy.uri])
      else await Asset.create(copy.uri)
    } finally {
      copy.delete()
    }
    return true
  },
}
