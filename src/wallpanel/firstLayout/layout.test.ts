import { type SceneInfo, type SevMap, type TileSet } from '@/app/store'

import { largePanelComponents } from './largePanel'
import { smallPanelPages } from './smallPanel'

/**
 * Devices in the kitchen, one for each given service type. Their ids consist of type and number:
 * the first device of type "3" is "3.1", the second "3.2".
 */
function kitchen(...kinds: string[]): SevMap {
  const records = kinds.map((svcId, index) => {
    const number = kinds.slice(0, index + 1).filter((kind) => kind === svcId).length
    return { devId: `${svcId}.${number}`, ep: 1, svcId, zone: 'kitchen', state: '1', devType: '' }
  })
  return Object.fromEntries(records.map((one) => [`${one.devId}_1`, one])) as SevMap
}

const scenes = (count: number) =>
  Array.from({ length: count }, (_, index) => ({
    sceneId: `scene ${index + 1}`,
    zoneId: 'kitchen',
  })) as SceneInfo[]

test.each([
  [kitchen(), 0, []],
  [
    kitchen('3', '12', '12', '1', '1', '1', '1'),
    0,
    ['s_5 3.1 1.1 1.2 12.1 1.3', '1_1 1.4', '1_1 12.2'],
  ],
  [kitchen('3', '12', '12'), 0, ['1_1 3.1', '2_1 12.1 12.2']],
  [kitchen('3', '1', '1'), 1, ['1_3 1.1 1.2 scene 1', '1_1 3.1']],
  [kitchen('3', '1', '1', '1', '1'), 2, ['s_6 3.1 1.1 1.2 1.3 1.4 scene 1', '1_1 scene 2']],
  [
    kitchen('12', '12', '12', ...Array(7).fill('1')),
    0,
    ['2_1 12.1 12.2', '1_1 12.3', '1_3 1.1 1.2 1.3', '1_3 1.4 1.5 1.6', '1_1 1.7'],
  ],
  [{}, 3, []],
])(
  'first layout of a small panel: its own switches and the devices of its room',
  (sevmap, count, expected) => {
    const pages = smallPanelPages('panel', 'kitchen', { sevmap, scenelist: scenes(count) })
    const drawn = pages.map(({ type, devs }) =>
      [
        type,
        ...Object.values(devs).map((cell) =>
          'devId' in cell ? cell.devId : 'sceneId' in cell && cell.sceneId,
        ),
      ].join(' '),
    )
    expect(drawn).toEqual(['1_2 panel panel', '1_1 panel', ...expected])
    expect(pages.map(({ page }) => page)).toEqual(pages.map((_, index) => index + 1))
  },
)

const tile = (number: number, devId: string, num = '') => ({
  tile: number,
  num,
  svcs: [{ devId, ep: 1 }],
})

test('first layout of a large panel: paired switches, a column for each light, and nothing beyond the maximum', () => {
  const sevmap = kitchen('1', '1', '1', '52', ...Array(8).fill('3'))
  const tiles = [tile(1001, '1.1'), tile(1002, '1.2'), tile(26003, '52.1'), tile(1004, '1.3')]
  const home = {
    sevmap,
    roomlist: [],
    tileInfo: { kitchen: { zoneId: 'kitchen', tiles } as TileSet },
  }
  const components = largePanelComponents('panel', 'kitchen', home)
  const pagesOf = (name: string) => components.find(({ component }) => component === name)?.pages
  const entry = (type: string, devId: string) => ({ type, devId, ep: 1 })
  expect(pagesOf('switch')).toEqual([
    {
      page: 0,
      column: 3,
      data: [
        entry('switch', '1.1'),
        entry('switch', '1.2'),
        entry('switch', '1.3'),
        { type: 'null1' },
        entry('light', '52.1'),
      ],
    },
  ])
  expect(pagesOf('ac')).toHaveLength(6)

  const bare = largePanelComponents('panel', undefined, home)
  expect(bare).toHaveLength(12)
  expect(bare[2]?.pages).toEqual([
    { page: 0, column: 1, data: [{ type: 'switch', devId: 'panel', ep: 3 }] },
  ])
})
