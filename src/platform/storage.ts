import AsyncStorage from '@react-native-async-storage/async-storage'
import { Platform } from 'react-native'

/** Android writes a value of more than 2 MB but can't read it back, so a long one lies in parts. */
const PART = Platform.OS === 'android' ? 400_000 : Infinity

const nameOf = (key: string, part: number) => (part ? `${key}/${part}` : key)

/** No character is cut in two: a half one would not come back. */
const endOfPart = (value: string, start: number) =>
  /[\uD800-\uDBFF]/.test(value[start + PART - 1] ?? '') ? start + PART + 1 : start + PART

async function get(key: string): Promise<string | null> {
  let value = ''
  for (let number = 0; ; number++) {
    const part = await AsyncStorage.getItem(nameOf(key, number))
    if (part === null) return number ? value : null
    value += part
    if (part.length < PART) return value
  }
}

function set(key: string, value: string) {
  const parts: [string, string][] = []
  for (let start = 0, end; start <= value.length; start = end) {
    end = endOfPart(value, start)
    parts.push([nameOf(key, parts.length), value.slice(start, end)])
  }
  return AsyncStorage.multiSet(parts)
}

/** The phone's key-value store. Nothing secret belongs here: see `secrets`. */
export const storage = { get, set, remove: (key: string) => AsyncStorage.removeItem(key) }
