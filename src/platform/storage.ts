import AsyncStorage from '@react-native-async-storage/async-storage'
import { Platform } from 'react-native'

/**
 * Maximum length of a stored value, in characters. Longer values are split, as Android can write
 * values of more than 2 MB but can't read them again.
 */
const PART = Platform.OS === 'android' ? 400_000 : Infinity

const nameOf = (key: string, part: number) => (part ? `${key}/${part}` : key)

/**
 * Index at which the part that begins at `start` ends. Never splits a surrogate pair, as half a
 * character can't be restored.
 */
const endOfPart = (value: string, start: number) =>
  /[\uD800-\uDBFF]/.test(value[start + PART - 1] ?? '') ? start + PART + 1 : start + PART

async function getMany(keys: string[]): Promise<(string | null)[]> {
  const firsts = await AsyncStorage.multiGet(keys)
  return Promise.all(
    firsts.map(async ([key, first]) => {
      let value = first
      for (let number = 1, part = first; value !== null && part && part.length >= PART; number++) {
        part = await AsyncStorage.getItem(nameOf(key, number))
        value += part ?? ''
      }
      return value
    }),
  )
}

const get = async (key: string) => (await getMany([key]))[0] ?? null

/** Writes several values; on phones either all of them or none. */
function setMany(values: Record<string, string>) {
  const parts: [string, string][] = []
  for (const [key, value] of Object.entries(values)) {
    for (let start = 0, number = 0, end; start <= value.length; start = end, number++) {
      end = endOfPart(value, start)
      parts.push([nameOf(key, number), value.slice(start, end)])
    }
  }
  // `multiSet` throws on phones if the list is empty.
  return parts.length ? AsyncStorage.multiSet(parts) : Promise.resolve()
}

const set = (key: string, value: string) => setMany({ [key]: value })

/** The phone's key-value store. Not for secrets: see `secrets`. */
export const storage = {
  get,
  getMany,
  set,
  setMany,
  remove: (key: string) => AsyncStorage.removeItem(key),
}
