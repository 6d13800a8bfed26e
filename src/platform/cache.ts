import { Paths } from 'expo-file-system'

/** Deletes the app's cached files, which can be loaded again. */
export function cleanCache() {
  for (const file of Paths.cache.list()) file.delete()
}
