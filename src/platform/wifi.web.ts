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

/** Looks as the settings of a phone do: a page that isn't the app's own. */
function openSettings() {
  const page = document.createElement('dialog')
  page.setAttribute('aria-label', 'Wi-Fi')
  page.style.cssText =
    'width: 280px; padding: 16px; border: 0; border-radius: 14px; font: 16px system-ui'
  const title = document.createElement('b')
  title.textContent = 'Wi-Fi'
  page.append(title)
  for (const name of [...networks, ...hotspots]) {
    const row = document.createElement('button')
    row.textContent = name === wifi.name() ? `${name} ✓` : name
    row.style.cssText =
      'display: block; width: 100%; height: 44px; border: 0; border-top: 1px solid #ddd; background: none; font: inherit; text-align: start; cursor: pointer'
    row.onclick = () => {
      join(name)
      page.close()
    }
    page.append(row)
  }
  page.onclick = ({ target }) => target === page && page.close()
  page.onclose = () => page.remove()
  document.body.append(page)
  page.showModal()
}

/** A browser neither tells the name of its Wi-Fi nor changes it; this plays both. */
export const wifi = {
  /** Nothing until the user has chosen one. */
  name: () => hotspot ?? localStorage.getItem(KEY) ?? undefined,
  onChange(listener: () => void) {
    listeners.add(listener)
    return () => void listeners.delete(listener)
  },
  openSettings,
  join,
  /** The hotspot of a device ends once that is in the Wi-Fi. */
  goHome() {
    hotspot = undefined
    listeners.forEach((listener) => listener())
  },
}
