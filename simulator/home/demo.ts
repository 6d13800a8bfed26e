import { groundFloor } from './groundFloor'
import { gatewayPlan, type HomePlan } from './plan'
import { upperFloor } from './upperFloor'

/** The demo home. It has devices of nearly all types. */
export const demoHome: HomePlan = {
  name: 'Linden Street',
  gatewayType: 'gwq41',
  location: { countryCode: 'DE', cityId: '2950159' },
  floors: [groundFloor, upperFloor],
  elsewhere: [
    { svcId: '48', name: 'Repeater on the stairs' },
    { svcId: '59', name: 'Old alarm system' },
  ],
  newcomers: [
    { svcId: '1', name: 'New switch', more: [{ svcId: '1', name: 'New switch 2' }] },
    { svcId: '10', name: 'New climate sensor' },
    { svcId: '12', name: 'New curtain' },
  ],
}

/** The demo family's weekend house. */
export const lakeHouse: HomePlan = {
  name: 'Lake house',
  location: { countryCode: 'DE', cityId: '2950159' },
  floors: [
    {
      name: 'Ground floor',
      rooms: [
        {
          name: 'Living room',
          favourite: true,
          devices: [
            gatewayPlan('gwq49', 'Living room panel', [
              'Panel screen',
              'Reading light',
              'Hearth light',
            ]),
            { svcId: '5', name: 'Floor heating' },
            { svcId: '10', name: 'Living room climate', values: { 1: '16.8', 2: '58' } },
            { svcId: '12', name: 'Lakeside curtains' },
          ],
        },
        {
          name: 'Boathouse',
          icon: '17',
          devices: [
            { svcId: '1', name: 'Jetty light', devType: 'Op' },
            { svcId: '8', name: 'Water in the boathouse' },
          ],
        },
      ],
    },
  ],
}

/** A house that any user may join to try the app. */
export const showHome: HomePlan = {
  name: 'Show home',
  floors: [
    {
      name: 'Ground floor',
      rooms: [
        {
          name: 'Lounge',
          devices: [
            { svcId: '1', name: 'Ceiling light' },
            { svcId: '52', name: 'Mood light', values: { 1: '1' } },
            { svcId: '12', name: 'Curtains' },
            { svcId: '3', name: 'Air conditioner' },
            { svcId: '10', name: 'Climate' },
          ],
        },
      ],
    },
  ],
}
