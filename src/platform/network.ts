import NetInfo, { type NetInfoState } from '@react-native-community/netinfo'

// Turns off the reachability check, which would send requests to an external server.
NetInfo.configure({ shouldFetchWiFiSSID: true, reachabilityShouldRun: () => false })

export interface NetworkState {
  /** "none", "wifi", "cellular" or another type of connection. */
  type: string
  ssid?: string
  /** MAC address of the Wi-Fi access point. */
  bssid?: string
}

const read = (state: NetInfoState): NetworkState => ({
  type: state.type,
  ssid: state.type === 'wifi' ? (state.details.ssid ?? undefined) : undefined,
  bssid: state.type === 'wifi' ? (state.details.bssid ?? undefined) : undefined,
})

export const network = {
  state: async () => read(await NetInfo.fetch()),
  /**
   * Reads the name of the Wi-Fi again. Needed because no event reports when the location permission
   * is granted or, on iPhones, when the Wi-Fi changes.
   */
  freshState: async () => read(await NetInfo.refresh()),
  onChange: (listener: (state: NetworkState) => void) =>
    NetInfo.addEventListener((state) => listener(read(state))),
}
