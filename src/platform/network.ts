import NetInfo, { type NetInfoState } from '@react-native-community/netinfo'

// The phone's own word on its network is enough; by default an outside server is asked as well.
NetInfo.configure({ shouldFetchWiFiSSID: true, reachabilityShouldRun: () => false })

export interface NetworkState {
  /** "none", "wifi", "cellular" and what else the phone tells apart. */
  type: string
  ssid?: string
  /** The address of the access point that the phone is connected to. */
  bssid?: string
}

const read = (state: NetInfoState): NetworkState => ({
  type: state.type,
  ssid: state.type === 'wifi' ? (state.details.ssid ?? undefined) : undefined,
  bssid: state.type === 'wifi' ? (state.details.bssid ?? undefined) : undefined,
})

export const network = {
  state: async () => read(await NetInfo.fetch()),
  /** For the name: no event tells that the location was allowed, nor on iPhones of another Wi-Fi. */
  freshState: async () => read(await NetInfo.refresh()),
  onChange: (listener: (state: NetworkState) => void) =>
    NetInfo.addEventListener((state) => listener(read(state))),
}
