import { NavigationService } from './navigationService'

export interface Adding {
  /** Id of the gateway to which new devices are added, if it isn't the main gateway. */
  gateway?: string
  onlyGateways?: boolean
  /** Also allows devices that support only Zigbee 3.0 to join. */
  isZigbee3?: boolean
}

/** Opens the page on which devices are added to the current house. */
export const openAdding = ({ gateway, onlyGateways, isZigbee3 }: Adding = {}) =>
  // Passes undefined parameters too: if the page is open already, it would otherwise keep the old
  // values.
  NavigationService.navigate('Device_Add', { gateway, onlyGateways, isZigbee3 })
