import { File } from 'expo-file-system'

/** A file of the phone as a form can carry it: by what it holds, not by its address. */
export async function formFile(uri: string, name: string, type: string) {
  const bytes = () => new File(uri).bytes()
  return { name, type, bytes } as unknown as Blob
}
