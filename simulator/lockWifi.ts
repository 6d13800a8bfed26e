import { letsIn } from './networks'

/**
 * Encodes Wi-Fi credentials for a door lock, which passes them on to its camera. The result doesn't
 * include the length, which the app puts in front.
 */
export const encodeNetwork = (ssid: string, password: string) =>
  Buffer.from(JSON.stringify([ssid, password])).toString('base64')

/**
 * Removes the length in front of the credentials. For some locks, the app writes the length as a
 * decimal number; for others, as the single character that has this character code.
 */
function unframed(value: string): string {
  const [, length = '', encoded = ''] = /^(\d+|.)(.*)$/s.exec(value) ?? []
  return [Number(length), length.charCodeAt(0)].includes(encoded.length) ? encoded : ''
}

/** Whether the camera can join the Wi-Fi with these credentials. */
export function joins(value: string): boolean {
  try {
    const [ssid, password] = JSON.parse(Buffer.from(unframed(value), 'base64').toString())
    return letsIn(String(ssid), String(password))
  } catch {
    return false
  }
}
