import { NavigationService } from './navigationService'

export interface Adding {
  /** The id of the gateway that new devices are to join, when that isn't the main one. */
  gateway?: string
  onlyGateways?: boolean
  /** Devices that speak Zigbee 3.0 alone may join too. */
  isZigbee3?: boolean
}

/** Shows what can be added to the house in use, and lets devices join it. */
export const openAdding = ({ gateway, onlyGateways, isZigbee3 }: Adding = {}) =>
  // All of them are named: the page may be open already, with others.
  NavigationService.navigate('Device_Add', { gateway, onlyGateways, isZigbee3 })
