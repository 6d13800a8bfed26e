import { File } from 'expo-file-system'

/** Wraps a local file for `FormData`, which then sends the file's content and not its path. */
export async function formFile(uri: string, name: string, type: string) {
  const bytes = () => new File(uri).bytes()
  return { name, type, bytes } as unknown as Blob
}
