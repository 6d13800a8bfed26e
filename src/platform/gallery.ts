import { Asset as Packed } from 'expo-asset'
import { File, Paths } from 'expo-file-system'
import { Album, Asset, getPermissionsAsync, requestPermissionsAsync } from 'expo-media-library'
import { Platform, type ImageSourcePropType, type ImageURISource } from 'react-native'

/**
 * Album for saved pictures, on Android only: on iPhones, an album would require access to all
 * pictures.
 */
const FOLDER = 'VeriReri'

async function unpack(picture: number, copy: File) {
  const { name, type, hash, uri } = Packed.fromModule(picture)
  // Workaround for release builds on Android: there, `fromModule` mistakes the name of a packaged
  // resource for the path of a downloaded file. A new `Asset` without that path is copied to a real
  // file.
  const { localUri } = await new Packed({ name, type, hash, uri }).downloadAsync()
  if (!localUri) throw new Error('the picture is not in the app')
  new File(localUri).copySync(copy)
}

/** Decodes a Base64 `data:` URI. */
function bytesOf(uri = ''): Uint8Array {
  const [, text] = /^data:image\/\S+?;base64,(.+)$/s.exec(uri) ?? []
  if (!text) throw new Error('the address holds no picture')
  return Uint8Array.from(atob(text), (letter) => letter.charCodeAt(0))
}

/**
 * Saves pictures to the phone's photo library. Requires only the permission to add pictures, not to
 * read them.
 */
export const gallery = {
  maySave: async () => (await getPermissionsAsync(true, ['photo'])).granted,

  askToSave: async () => (await requestPermissionsAsync(true, ['photo'])).granted,

  /** Requests the permission to add pictures if necessary. Returns false if the user denies it. */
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
