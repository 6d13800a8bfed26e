/*
 * Describes the floor heating panel as data: the dial sets the target temperature through command
 * 2, and the only row pairs the power tile with a timer that switches the heating on.
 */
import { SvcType } from '@/app/store/svcType'
import { boundsOf } from '@/app/store/values'

import { indoors, type ClimateKind } from './kind'

export const floorHeating: ClimateKind = {
  svcId: SvcType.svcFloorHeatingController,
  dial: {
    label: 'device_temperature',
    attribute: 2,
    cmdId: '2',
    bounds: ({ attrId2Range }) => boundsOf(attrId2Range, [10, 32]),
  },
  // An empty or absent reading is passed on as 'N/A'.
  dialContent: ({ attrId3 }, degrees) => ({ main: degrees, reading: indoors(attrId3 || 'N/A') }),
  rows: [
    [
      'power',
      {
        title: 'device_floorheat_reservation_time',
        attribute: 16,
        cmdId: '13',
        switches: 'on',
      },
    ],
  ],
}
