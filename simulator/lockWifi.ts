import { letsIn } from './networks'

/** How the camera of a door lock is told its network. The lock is given its length first. */
export const encodeNetwork = (ssid: string, password: string) =>
  Buffer.from(JSON.stringify([ssid, password])).toString('base64')

/** The length is one character for some locks, and in digits for others. */
function unframed(value: string): string {
  const [, length = '', encoded = ''] = /^(\d+|.)(.*)$/s.exec(value) ?? []
  return [Number(length), length.charCodeAt(0)].includes(encoded.length) ? encoded : ''
}

/** Whether the camera gets into the network that its lock was told of. */
export function joins(value: string): boolean {
  try {
    const [ssid, password] = JSON.parse(Buffer.from(unframed(value), 'base64').toString())
    return letsIn(String(ssid), String(password))
  } catch {
    return false
  }
}
