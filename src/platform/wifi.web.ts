const KEY = 'wifi'

/**
 * Simulated Wi-Fi networks. `hotspots` are the networks that new cameras and gateways open for
 * their setup.
 */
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

/** Simulates the Wi-Fi, as browsers can neither read its name nor change it. */
export const wifi = {
  /** Undefined until the user has selected a network. */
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
  /**
   * Returns from the hotspot of a device to the home network: the hotspot ends once the device has
   * joined the Wi-Fi.
   */
  goHome() {
    hotspot = undefined
    listeners.forEach((listener) => listener())
  },
}
