interface Camera {
  deviceId: string
  deviceType: string
}

/**
 * Hotspot of a new camera. `name` is the name that phones find, `shownName` the name as printed on
 * the camera.
 */
export function hotspotOf({ deviceId, deviceType }: Camera) {
  const end = deviceId.slice(-4)
  const [mark, name, shownName] =
    deviceType === 'KX62'
      ? ['TF1D', `TF1D-LED-${end}`, `TF1D-XXXX-${end}`]
      : ['DAP', `DAP-${deviceId}`, `DAP-${deviceId}`]
  return { name, shownName, isJoined: (wifi: string) => wifi.startsWith(mark) }
}

export interface NearbyNetwork {
  name: string
  /** Signal strength in per cent. */
  linkQuality: number | string
}

export const bySignal = (networks: NearbyNetwork[]) =>
  [...networks].sort((a, b) => Number(b.linkQuality) - Number(a.linkQuality))

/** Number of bars for the signal strength, from 1 to 4. */
export const barsOf = ({ linkQuality }: NearbyNetwork) =>
  1 + [25, 50, 75].filter((limit) => Number(linkQuality) > limit).length
