const KEY = 'wifi'

/** The networks of the simulated home, then those that new cameras and gateways open themselves. */
const networks = ['Linden', 'Linden garden', 'Neighbours', 'Café']
const hotspots = ['DAP-KX6300001', 'TF1D-LED-0001', 'Mini_A1B2C3']

let hotspot: string | undefined
const listeners = new Set<() => void>()

function join(name: string) {
  const isHome = networks.includes(name)
  if (isHome) localStorage.setItem(KEY, name)
  hotspot = isHome ? undefined : name
  listeners.forEach((listener) => listener())
}

/** A browser neither tells the name of its Wi-Fi nor changes it; this plays both. */
export const wifi = {
  /** Nothing until the user has chosen one. */
  name: () => hotspot ?? localStorage.getItem(KEY) ?? undefined,
  onChange(listener: () => void) {
    listeners.add(listener)
    return () => void listeners.delete(listener)
  },
  openSettings: () =>
    void import('./wifiSettings').then(({ showNetworks }) =>
      showNetworks([...networks, ...hotspots], wifi.name(), join),
    ),
  join,
  /** The hotspot of a device ends once that is in the Wi-Fi. */
  goHome() {
    hotspot = undefined
    listeners.forEach((listener) => listener())
  },
}
