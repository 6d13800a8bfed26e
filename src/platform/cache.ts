import { Paths } from 'expo-file-system'

/** Removes the files that the app keeps only to be faster. */
export function cleanCache() {
  for (const file of Paths.cache.list()) file.delete()
}
