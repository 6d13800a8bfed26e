import { type NetworkState } from './network'

/** A browser only tells whether it is online; it counts as on the home's Wi-Fi then. */
const read = (): NetworkState => ({ type: navigator.onLine ? 'wifi' : 'none' })

export const network = {
  state: async () => read(),
  onChange(listener: (state: NetworkState) => void) {
    const report = () => listener(read())
    window.addEventListener('online', report)
    window.addEventListener('offline', report)
    return () => {
      window.removeEventListener('online', report)
      window.removeEventListener('offline', report)
    }
  },
}
