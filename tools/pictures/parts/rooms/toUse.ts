/*
 * Lists the plans that follow the first nine, so the first entry here is room 10 and the order
 * must hold. Plans marked `outside` get the sky from `room` itself, which is why their `things`
 * take no light and draw no window. Tiles, railings and walls come first in a plan, then the
 * furniture, then small lights. Each `lamps` entry must be kept in step with the things it lights.
 */
import { down } from '../../paint'
import { at, circle, line, rect } from '../../shapes'
import * as x from '../fixtures'
import * as f from '../furniture'
import { frame, pane, pendant, tableLamp, floorLine as floor, type RoomPlan } from '../room'

/**
 * The line on which most pieces stand; small offsets from it put things nearer or farther away.
 */
const front = floor + 14

/**
 * All joints form one path: seven rows 22 apart and thirteen columns 24 apart, ending just above
 * the floor line at 150.
 */
const tiles =
  Array.from({ length: 7 }, (_, i) => `M0 ${i * 22}H300`).join('') +
  Array.from({ length: 13 }, (_, i) => `M${i * 24} 0V148`).join('')

const tiling = (d: string) => line(d, '#FFFFFF', 1.2, 'opacity="0.7"')

/**
 * `foot` is the bottom edge, so the caller passes the height of the surface or ground it stands
 * on.
 */
const lantern = (left: number, foot: number) =>
  rect(left - 5, foot - 14, 10, 14, '#5B6A66', 2) + rect(left - 3, foot - 11, 6, 8, '#FFE9B0', 1)

/** Rooms 10 to 23: bathrooms, passages, outdoors, hobbies. */
export const roomsToUse: readonly RoomPlan[] = [
  // bathroom
  {
    wall: '#CDEBF0',
    floor: '#B7D5DA',
    // The tiling has to come first, or its lines would run across the window and the fittings.
    things: (light) =>
      tiling(tiles) +
      pane(34, 30, 48, 42, light) +
      at(92, front + 6, 1.1, x.bathtub()) +
      at(200, front, 1.02, x.basin()) +
      at(264, front, 0.9, f.plant()),
    lamps: [[200, 74, 70]],
  },
  // second bathroom
  {
    wall: '#D5F0E4',
    floor: '#B9DACB',
    // The light shares its x of 86 with the basin, so the two move together.
    things: (light) =>
      tiling(tiles) +
      pane(204, 32, 44, 44, light) +
      at(86, front, 1.05, x.basin()) +
      at(162, front + 2, 1.08, x.toilet()) +
      at(232, front + 4, 1.05, x.washer()),
    lamps: [[86, 72, 74]],
  },
  // kitchen
  {
    wall: '#FDF0DA',
    floor: '#D9C3A5',
    things: (light) =>
      pane(104, 46, 52, 42, light) +
      at(130, front, 1.1, x.kitchen()) +
      at(258, front + 2, 1.08, x.fridge()),
    lamps: [[130, 76, 80]],
  },
  // closet
  {
    wall: '#F4E9E1',
    floor: '#DCC2A4',
    // Without a window nothing here depends on the light; night comes from the shade and the lamp
    // in `room`.
    things: () =>
      at(74, front - 2, 1.15, f.wardrobe()) +
      at(182, front, 1.15, f.clothesRail()) +
      at(254, front + 2, 0.95, f.cabinet(40, 40, 1)) +
      pendant(150, 34, '#EFC9B5'),
    lamps: [[150, 36, 90]],
  },
  // aisle
  {
    wall: '#E2EEF4',
    floor: '#DABD99',
    // The door stands right on the floor line and at a reduced scale, so it looks far off. The
    // pale path widens from 76 at the door to 164 at the lower edge to give depth.
    things: () =>
      rect(96, 30, 108, 120, down('#EFF7FA', '#CFE0E8')) +
      at(150, floor, 0.85, x.frontDoor('#7FA9B8')) +
      frame(36, 52, 34, 44) +
      frame(232, 52, 34, 44, '#F3B95F') +
      `<path d="M112 150H188L232 200H68Z" fill="#FFFFFF66"/>` +
      pendant(150, 30, '#8FC0CF') +
      at(52, front + 4, 0.9, f.plant()) +
      at(250, front + 4, 0.85, f.cabinet(46, 34, 2)),
    lamps: [[150, 32, 90]],
  },
  // entrance
  {
    wall: '#E4F3EA',
    floor: '#D6B48B',
    // The cabinet's top is 34 × 1.1 = 37.4 above its foot at `front + 2`, so the lamp and the
    // small plant both stand at `front - 35`.
    things: () =>
      at(102, floor + 2, 1.08, x.frontDoor()) +
      frame(172, 46, 38, 46) +
      at(208, front + 2, 1.1, f.cabinet(86, 34, 3)) +
      tableLamp(236, front - 35) +
      at(182, front - 35, 0.42, f.plant()) +
      `<ellipse cx="102" cy="170" rx="42" ry="7" fill="#5DBF95" opacity="0.7"/>` +
      at(36, front, 0.95, f.plant()),
    lamps: [[236, 108, 78]],
  },
  // balcony
  {
    wall: '#CDEBF7',
    floor: '#D8B48A',
    outside: true,
    // The railing comes first, behind the furniture. Its posts start just under the top edge of
    // the rail and end at 152, as the view does. The table is 42 × 0.6 = 25.2 high, which puts the
    // lantern's foot near `front - 17`.
    things: () =>
      rect(0, 84, 300, 5, '#FFFFFF', 2) +
      Array.from({ length: 20 }, (_, i) => rect(6 + i * 15, 88, 3, 64, '#FFFFFFD0')).join('') +
      at(104, front + 8, 0.98, f.armchair('#8ED7B6', '#5DBF95')) +
      at(158, front + 10, 0.6, f.table(56, 42)) +
      at(214, front + 6, 1.05, f.plant()) +
      at(254, front + 8, 0.85, f.plant('#62C795', '#EC8B7D')) +
      at(46, front + 8, 0.9, f.plant('#4FB584')) +
      lantern(158, front - 17),
    lamps: [[158, 140, 66]],
  },
  // garden
  {
    wall: '#CDEBF7',
    floor: '#86CF9F',
    outside: true,
    // Ordered by depth: the fence stands highest in the picture and comes first, while the bushes
    // and lantern lie lower and cover what is behind them.
    things: () =>
      at(150, floor + 6, 1, x.fence()) +
      at(58, floor + 10, 1.25, x.tree()) +
      at(246, floor + 8, 1.05, x.tree('#7AD0A0', '#4FB584')) +
      at(190, front + 12, 1, x.bush()) +
      at(110, front + 18, 0.9, x.bush('#EC9AA9')) +
      lantern(150, front + 18),
    lamps: [[150, 170, 74]],
  },
  // stairs
  {
    wall: '#EFE9DF',
    floor: '#D3AE86',
    // The light is 2 below the pendant's length, at the same x of 116.
    things: (light) =>
      pane(40, 36, 46, 50, light) +
      at(186, front - 6, 1.05, x.stairs()) +
      at(62, front + 4, 0.95, f.plant()) +
      pendant(116, 40),
    lamps: [[116, 42, 86]],
  },
  // terrace
  {
    wall: '#CDEBF7',
    floor: '#DDBE97',
    outside: true,
    // The low wall hides the bottom of the view and ends at 152, where the view ends too, so no
    // strip of it shows above the floor.
    things: () =>
      rect(0, 118, 300, 34, down('#FFFFFF', '#DCE9E4')) +
      at(148, front + 8, 1.15, x.parasol()) +
      at(92, front + 12, 1.05, x.lounger()) +
      at(214, front + 12, 1.05, x.lounger('#F7C77A')) +
      at(276, front, 0.9, f.plant()) +
      lantern(150, front + 14),
    lamps: [[150, 160, 76]],
  },
  // sunlight room
  {
    wall: '#FFF6DC',
    floor: '#E8D2B0',
    // The window takes up nearly the whole wall, and four bars split it into five panes of 54.4.
    // The lantern stands on the table, whose top is at 172 - 34 × 0.7 = 148.2.
    things: (light) =>
      pane(14, 24, 272, 112, light, 4) +
      at(136, front + 8, 1.05, f.armchair('#FFFFFF', '#E4E9E7')) +
      at(196, front + 8, 0.7, f.table(58, 34)) +
      at(50, front + 6, 1.25, f.plant()) +
      at(252, front + 6, 1.35, f.plant('#4FB584')) +
      at(92, front + 8, 0.8, f.plant('#62C795', '#EC8B7D')) +
      lantern(196, front - 16),
    lamps: [[196, 140, 76]],
  },
  // storage
  {
    wall: '#E7ECEE',
    floor: '#C9CFD0',
    // The second rack follows the boxes, so it would cover them wherever they overlap.
    things: () =>
      at(70, front - 2, 1.15, f.rack()) +
      at(168, front + 4, 1.15, f.boxes()) +
      at(252, front, 1, f.rack()) +
      pendant(156, 32, '#9FB4BB'),
    lamps: [[156, 34, 92]],
  },
  // video room
  {
    wall: '#D9D5EF',
    floor: '#8E86B5',
    // The screen hangs with its lower edge at 106, above the cabinet, whose top is near 131. The
    // sofa is last and lowest, as the piece nearest the viewer. The two lights are centred over
    // the side columns, at x 47 and 253.
    things: () =>
      at(150, 106, 1.75, f.television(82)) +
      at(150, front - 4, 1.3, f.cabinet(120, 22, 4, '#F1EEFA')) +
      rect(38, 74, 18, 66, '#3B3F57', 4) +
      circle(47, 92, 6, '#6F759B') +
      circle(47, 114, 7.5, '#6F759B') +
      rect(244, 74, 18, 66, '#3B3F57', 4) +
      circle(253, 92, 6, '#6F759B') +
      circle(253, 114, 7.5, '#6F759B') +
      at(150, front + 30, 1.15, f.sofa('#8579C9', '#6A5EB0')),
    lamps: [
      [47, 66, 64],
      [253, 66, 64],
    ],
  },
  // fitness room
  {
    wall: '#D8F2E6',
    floor: '#B9C9C4',
    // The window and the pale panel come before the equipment, which stands in front of them. The
    // reach of 96 is the widest in these plans, from a single lamp at the middle.
    things: (light) =>
      pane(34, 34, 92, 60, light, 2) +
      rect(176, 40, 86, 84, down('#EAF7FA', '#C5E3EA'), 4) +
      at(98, front + 8, 1.2, x.treadmill()) +
      at(202, front + 4, 1.05, x.weights()) +
      at(262, front + 8, 1, x.ball()) +
      pendant(150, 28, '#62C795'),
    lamps: [[150, 30, 96]],
  },
]
