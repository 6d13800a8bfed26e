/*
 * Checks the two helpers of host linking that need no connection: the filter that picks possible
 * hosts out of a list of houses, and the IPv4 format check.
 */
import { type CloudHouse } from '@/app/sign-in/loginProcess'

import { isAddress, possibleHosts } from './requests'

test('possible hosts are other gateways that are online, in houses where the user is an administrator', () => {
  const house = (houseId: string, houseRole: number, deviceState?: string) =>
    ({
      houseId,
      houseRole,
      devices: deviceState && [{ deviceId: `G${houseId}`, deviceState }],
    }) as unknown as CloudHouse
  // The first four houses fail one condition each: G1 is the current gateway, house 2 has role 1,
  // G3 is offline and house 4 has no device list.
  const houses = [house('1', 0, '1'), house('2', 1, '1'), house('3', 0, '0'), house('4', 0)]
  expect(possibleHosts([...houses, house('5', 0, '1')], 'G1').map(({ gwId }) => gwId)).toEqual([
    'G5',
  ])
})

test('an IP address has four numbers up to 255', () => {
  const addresses = ['192.168.1.20', '192.168.1', '192.168.1.256', '1.2.3.4.5', 'home']
  expect(addresses.map(isAddress)).toEqual([true, false, false, false, false])
})
