/*
 * Describes the rooms and devices of the demo home's ground floor as plain data, which `build`
 * walks from top to bottom. The device names also serve as keys: demoTasks, demoHistory and
 * demoCameraEvents find devices by them, including names given to `gatewayPlan` or nested in
 * `more` and `under`. Renaming a device that a task uses makes the setup throw, while a name
 * missing from the history or camera events only makes those entries vanish silently. The test of
 * the demo home also needs unique names, at most 100 services, and a device of every type but two.
 */
import { gatewayPlan, type FloorPlan } from './plan'

/**
 * The order of entries counts, because `build` numbers them as it goes. The Living room becomes
 * zone 1, its sub-room Winter garden zone 2 and the Kitchen zone 3, so a new room shifts the zones
 * of all rooms after it, also upstairs. In the same way, the gateway is device 0, the Living room
 * panel device 1 with signal -52, and the Floor lamp device 2 with signal -59. Entries in `more`
 * and `under` don't advance that counter. A new device is therefore least disruptive at the end of
 * the plan.
 */
export const groundFloor: FloorPlan = {
  name: 'Ground floor',
  rooms: [
    {
      name: 'Living room',
      icon: '1',
      favourite: true,
      devices: [
        gatewayPlan('gwq48', 'Living room panel', [
          'Panel screen',
          'Ceiling light',
          'Wall light',
          'Balcony light',
        ]),
        { svcId: '26', name: 'Floor lamp', values: { 1: '1', 2: '45' } },
        {
          svcId: '74',
          name: 'Light bridge',
          under: [{ svcId: '52', name: 'Shelf light', values: { 1: '1' } }],
        },
        { svcId: '12', name: 'Curtains', values: { 1: '1', 2: '100' } },
        { svcId: '3', name: 'Air conditioner' },
        { svcId: '40', name: 'Television', values: { 1: '1', 2: '94' } },
        { svcId: '68', name: 'Music' },
        { svcId: '50', name: 'Home cinema' },
        { svcId: '49', name: 'Robot vacuum' },
        { svcId: '10', name: 'Living room climate', values: { 1: '22.4', 2: '47' } },
        { svcId: '11', name: 'Air quality' },
        { svcId: '69', name: 'Carbon dioxide' },
        {
          svcId: '89',
          name: 'Television remote',
          devType: 'YK01',
          more: [
            { svcId: '51', name: 'Amplifier remote' },
            { svcId: '44', name: 'Infrared blaster', ep: 100, favourite: false },
          ],
        },
      ],
      subRooms: [
        {
          name: 'Winter garden',
          icon: '20',
          devices: [
            { svcId: '7', name: 'Terrace door' },
            { svcId: '79', name: 'Sun blind', values: { 1: '1', 2: '60' } },
            { svcId: '19', name: 'Daylight' },
          ],
        },
      ],
    },
    {
      name: 'Kitchen',
      icon: '12',
      favourite: true,
      devices: [
        { svcId: '1', name: 'Kitchen light' },
        { svcId: '53', name: 'Dining table light' },
        { svcId: '9', name: 'Coffee machine', values: { 2: '0' } },
        { svcId: '42', name: 'Kettle' },
        { svcId: '60', name: 'Range hood' },
        { svcId: '83', name: 'Kitchen music' },
        { svcId: '8', name: 'Under the sink' },
        { svcId: '15', name: 'Gas alarm' },
        { svcId: '16', name: 'Smoke alarm' },
        { svcId: '47', name: 'Gas valve', values: { 1: '1' } },
      ],
    },
    {
      name: 'Hallway',
      icon: '15',
      devices: [
        {
          svcId: '2',
          name: 'Front door',
          devType: 'Bn',
          more: [{ svcId: '33', name: 'Front door camera', ep: 3, favourite: false }],
        },
        { svcId: '1', name: 'Hallway light' },
        { svcId: '6', name: 'Hallway motion' },
        { svcId: '7', name: 'Front door contact' },
        { svcId: '31', name: 'Siren' },
        { svcId: '55', name: 'Video doorbell' },
        { svcId: '25', name: 'Doorbell button' },
        gatewayPlan('gwq47', 'Mini gateway', ['Gong', 'Alarm clock']),
        {
          svcId: '24',
          name: 'Leaving home',
          more: [
            { svcId: '77', name: 'All lights' },
            { svcId: '27', name: 'Upstairs light' },
          ],
        },
      ],
    },
    {
      name: 'Utility room',
      icon: '11',
      devices: [
        { svcId: '46', name: 'Main breaker', values: { 1: '1', 2: '1460' } },
        { svcId: '41', name: 'Water heater', values: { 1: '1', 2: '1880' } },
        { svcId: '37', name: 'Circulation pump' },
        { svcId: '82', name: 'Drying rack' },
        { svcId: '34', name: 'Cellar ventilation', state: '0' },
      ],
    },
    {
      name: 'Garden',
      icon: '17',
      devices: [
        { svcId: '45', name: 'Driveway camera', devType: 'KX64' },
        { svcId: '84', name: 'Garden camera' },
        { svcId: '88', name: 'Gate intercom' },
        { svcId: '30', name: 'Path lights', devType: 'Op' },
        {
          svcId: '54',
          name: 'Garage',
          more: [
            { svcId: '56', name: 'Projector' },
            { svcId: '58', name: 'Serial port', ep: 100, favourite: false },
          ],
        },
      ],
    },
  ],
}
