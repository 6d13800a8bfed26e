import { type NetworkState } from './network'
import { wifi } from './wifi.web'

/** Browsers only report whether they are online, which counts as Wi-Fi here. */
const read = (): NetworkState =>
  navigator.onLine ? { type: 'wifi', ssid: wifi.name() } : { type: 'none' }

export const network = {
  state: async () => read(),
  freshState: async () => read(),
  onChange(listener: (state: NetworkState) => void) {
    const report = () => listener(read())
    window.addEventListener('online', report)
    window.addEventListener('offline', report)
    const forget = wifi.onChange(report)
    return () => {
      forget()
      window.removeEventListener('online', report)
      window.removeEventListener('offline', report)
    }
  },
}
