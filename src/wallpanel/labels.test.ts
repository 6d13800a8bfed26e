import { type DevStore } from '@/app/store'

import { labelOf } from './labels'
import { type PanelItem } from './records'

const home = {
  sevmap: {
    lamp_1: { devId: 'lamp', ep: 1, svcId: '1', svcName: 'Lamp', zone: 'den' },
    // Incomplete record, created by a report that arrived after the device was deleted.
    gone_1: { attrId1: '1' },
  },
  scenelist: [{ sceneId: 7, name: 'Good night' }],
  tileInfo: {
    den: { cbTiles: [{ tile: 1_000_001, name: 'Corner', svcs: [] }] },
    attic: { tiles: [{ tile: 1, svcs: [] }] },
  },
  roomlist: [
    { zoneId: 'den', name: 'Den', isSub: 1, masterZone: 'hall' },
    { zoneId: 'hall', name: 'Hall' },
  ],
  floorlist: [],
} as unknown as DevStore

test.each<[PanelItem, string, string]>([
  [{ devId: 'lamp', ep: 1 }, 'Lamp', 'Hall/Den'],
  [{ devId: 'gone', ep: 1 }, 'Device has been deleted', ''],
  [{ sceneId: '7' }, 'Good night', ''],
  [{ sceneId: '8' }, 'Scene deleted', ''],
  [{ zoneId: 'den', tileId: 1_000_001 }, 'Corner', 'Hall/Den'],
  [{ zoneId: 'cellar', tileId: 1 }, 'Deleted', ''],
  [{ zoneId: 'attic', tileId: 1 }, 'Deleted', ''],
])('items on a panel have a label, also deleted ones: %j', (shown, name, room) => {
  expect(labelOf(shown, home)).toMatchObject({ name, room })
})
