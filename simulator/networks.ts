/** Wi-Fi networks nearby, with password and signal strength (%). */
const networks = [
  { name: 'Linden', password: 'Linden2025', linkQuality: 88 },
  { name: 'Linden garden', password: 'Linden2025', linkQuality: 52 },
  { name: 'Neighbours', password: 'not for us', linkQuality: 31 },
  { name: 'Café', password: '', linkQuality: 12 },
]

export const heardNetworks = networks.map(({ name, linkQuality }) => ({ name, linkQuality }))

/**
 * Whether a device can join the Wi-Fi with this password. A network that isn't in the list is a
 * real one, whose password is unknown here: any password of valid length is accepted.
 */
export function letsIn(ssid: string, password: string): boolean {
  const known = networks.find(({ name }) => name === ssid)
  if (known) return password === known.password
  return ssid !== '' && (password === '' || password.length >= 8)
}
