import { NavigationService } from './navigationService'

export interface Adding {
  /** Id of the gateway that new devices shall join, if it isn't the main one. */
  gateway?: string
  onlyGateways?: boolean
  /** Also lets devices join that support nothing but Zigbee 3.0. */
  isZigbee3?: boolean
}

/** Opens the page on which devices are added to the current house. */
export const openAdding = ({ gateway, onlyGateways, isZigbee3 }: Adding = {}) =>
  // Passes all parameters, also undefined ones: a page that is open already would keep its old
  // values.
  NavigationService.navigate('Device_Add', { gateway, onlyGateways, isZigbee3 })
