/*
 * Describes one floor of a simulated home as plain data: five rooms with their devices, and a
 * dressing room nested in the bedroom. Each device entry is also its own first endpoint, and
 * `more` holds the others: "Curtains open", "Curtains close" and "Dimming knob" are one device
 * with three endpoints.
 */
import { type FloorPlan } from './plan'

/**
 * `svcId` is the type of a service, not the id of a device, so "1" occurs in two rooms. The
 * compiler accepts any text there, even a mistyped id. The keys of `values` are attribute ids:
 * "Bedroom climate" starts with 20.1 for attribute 1 and 51 for attribute 2.
 */
export const upperFloor: FloorPlan = {
  name: 'Upper floor',
  rooms: [
    {
      name: 'Bedroom',
      icon: '3',
      favourite: true,
      devices: [
        { svcId: '85', name: 'Bedroom light' },
        { svcId: '86', name: 'Bedside lamps' },
        { svcId: '22', name: 'Bedroom curtains' },
        { svcId: '76', name: 'Heating and cooling' },
        { svcId: '72', name: 'Presence' },
        { svcId: '10', name: 'Bedroom climate', values: { 1: '20.1', 2: '51' } },
        {
          svcId: '38',
          name: 'Curtains open',
          more: [
            { svcId: '39', name: 'Curtains close' },
            { svcId: '64', name: 'Dimming knob' },
          ],
        },
      ],
      subRooms: [
        {
          name: 'Dressing room',
          icon: '13',
          devices: [{ svcId: '71', name: 'New wardrobe' }],
        },
      ],
    },
    {
      name: "Emma's room",
      icon: '7',
      devices: [
        { svcId: '1', name: "Emma's light" },
        { svcId: '7', name: "Emma's window" },
        { svcId: '36', name: 'Ceiling fan' },
        { svcId: '43', name: 'Air purifier', values: { 1: '1' } },
      ],
    },
    {
      name: 'Study',
      icon: '8',
      devices: [
        { svcId: '75', name: 'Thermostat' },
        { svcId: '70', name: 'Fresh paint' },
        {
          svcId: '63',
          name: 'Blind knob',
          more: [
            { svcId: '65', name: 'Warmth knob' },
            { svcId: '78', name: 'Direct button' },
          ],
        },
      ],
    },
    {
      name: 'Bathroom',
      icon: '10',
      devices: [
        { svcId: '1', name: 'Bathroom light' },
        { svcId: '5', name: 'Floor heating', values: { 1: '1' } },
        { svcId: '35', name: 'Extractor' },
        { svcId: '4', name: 'Fresh air' },
        { svcId: '23', name: 'Emergency button' },
        { svcId: '80', name: 'Cat litter' },
        { svcId: '81', name: 'Drains' },
      ],
    },
    {
      name: 'Guest room',
      icon: '5',
      devices: [
        { svcId: '2', name: 'Guest door', values: { 18: '0', 21: '2' } },
        { svcId: '32', name: 'Chime' },
      ],
    },
  ],
}
