import { File } from 'expo-file-system'

/** A local file for `FormData`, which sends its bytes rather than its path. */
export async function formFile(uri: string, name: string, type: string) {
  const bytes = () => new File(uri).bytes()
  return { name, type, bytes } as unknown as Blob
}
