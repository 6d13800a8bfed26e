/*
 * Lists the plans of the first nine rooms as data. Their order is their identity, since `drawRoom`
 * picks a plan by position, so a plan inserted in between renumbers those after it. Each `things`
 * function joins its pieces from back to front, and the `lamps` entries repeat by hand where the
 * drawn lamps shine.
 */
import { at, circle, line } from '../../shapes'
import * as x from '../fixtures'
import * as f from '../furniture'
import {
  drapes,
  floorLamp,
  frame,
  pane,
  pendant,
  tableLamp,
  floorLine as floor,
  type RoomPlan,
} from '../room'

/**
 * 14 below the foot of the wall, so that furniture stands out into the room. A larger y looks
 * nearer.
 */
const front = floor + 14

/** Rooms 1 to 9: living, eating, sleeping, working. */
export const roomsToLiveIn: readonly RoomPlan[] = [
  // living room
  {
    wall: '#D6F0E3',
    floor: '#E7CFAF',
    // The rug lies under the sofa because it comes first.
    things: (light) =>
      pane(62, 34, 92, 66, light, 2) +
      drapes(62, 28, 92, 96) +
      frame(186, 44, 30, 38) +
      floorLamp(246, floor + 6, 96) +
      at(150, front + 16, 1.15, f.rug()) +
      at(152, front + 4, 1.12, f.sofa()) +
      at(46, front, 0.95, f.plant()),
    lamps: [[246, 62, 70]],
  },
  // dining room
  {
    wall: '#FBEBD2',
    floor: '#DDBB93',
    // The table follows the chairs to stand in front of them. Its top is at 172 - 38 × 1.25 =
    // 124.5, and the white circle and small plant are placed just above that.
    things: (light) =>
      pane(36, 40, 62, 66, light) +
      frame(206, 46, 40, 32, '#F3B95F') +
      pendant(150, 58) +
      at(86, front, 1, f.chair()) +
      at(214, front, 1, f.chair()) +
      at(150, front + 8, 1.25, f.table()) +
      circle(150, 114, 9, '#FFFFFF') +
      at(150, 112, 0.45, f.plant('#EC8B7D')) +
      at(268, front, 0.9, f.plant()),
    lamps: [[150, 58, 86]],
  },
  // master bedroom
  {
    wall: '#DCE9F7',
    floor: '#E3CBB0',
    // The lamps stand on the cabinets: 32 × 0.9 is 28.8, hence `front - 29`. Changing a cabinet's
    // height or scale means moving its lamp and the matching light.
    things: (light) =>
      pane(206, 34, 60, 66, light) +
      drapes(206, 28, 60, 100, '#C9D9EE') +
      frame(82, 36, 46, 28) +
      at(44, front, 0.9, f.cabinet(38, 32, 1)) +
      tableLamp(44, front - 29) +
      at(108, front + 8, 1.05, f.bed('#7CA9D8')) +
      at(176, front, 0.9, f.cabinet(34, 32, 1)) +
      tableLamp(176, front - 29),
    lamps: [
      [44, 118, 54],
      [176, 118, 54],
    ],
  },
  // second bedroom
  {
    wall: '#E3F3E6',
    floor: '#E0C6A4',
    // The cabinet is 34 × 0.9 = 30.6 high, so this lamp stands at 31 above `front`.
    things: (light) =>
      pane(38, 36, 58, 62, light) +
      drapes(38, 30, 58, 96, '#CBE9D2') +
      frame(166, 40, 34, 34) +
      at(176, front + 6, 1, f.bed('#7CCBA8', '#D9AE82', 92)) +
      at(254, front, 0.9, f.cabinet(36, 34, 1)) +
      tableLamp(254, front - 31),
    lamps: [[254, 116, 66]],
  },
  // guest room
  {
    wall: '#F6E8F0',
    floor: '#E4CDB2',
    things: (light) =>
      pane(118, 34, 66, 56, light) +
      at(88, front + 6, 1, f.bed('#E9A6BF', '#D9AE82', 96)) +
      at(214, front, 1.02, f.armchair('#A8D8C4', '#7FC0A5')) +
      floorLamp(256, floor + 8, 88),
    lamps: [[256, 72, 72]],
  },
  // elders' room
  {
    wall: '#F5EBD9',
    floor: '#CFA981',
    // A taller cabinet at a smaller scale, 36 × 0.8, again gives about 29 for the lamp.
    things: (light) =>
      pane(172, 36, 76, 60, light) +
      drapes(172, 30, 76, 96, '#E9D3AE') +
      frame(66, 40, 44, 30, '#C99B6C') +
      at(92, front + 6, 1, f.bed('#C98F6B', '#B98B62', 100)) +
      at(212, front + 4, 1, f.armchair('#B9835F', '#9C6B4A')) +
      at(158, front, 0.8, f.cabinet(34, 36, 1)) +
      tableLamp(158, front - 29),
    lamps: [[158, 118, 72]],
  },
  // kids' room
  {
    wall: '#FFF1CE',
    floor: '#EBCFA6',
    // The pennants alternate between two heights and cycle through three colours. The lamp stands
    // on the bookcase, 80 × 0.62 or about 49 above `front`.
    things: (light) =>
      pane(170, 38, 56, 52, light) +
      line('M0 22Q75 44 150 22T300 22', '#EC8B7D', 1.5) +
      [30, 66, 104, 142, 180, 218, 256]
        .map(
          (left, i) =>
            `<path d="M${left} ${i % 2 ? 24 : 30}h14l-7 13z" fill="${['#6FA8DC', '#5DBF95', '#F3B95F'][i % 3]}"/>`,
        )
        .join('') +
      at(82, front + 2, 1.1, f.bunkBed()) +
      at(250, front, 0.62, f.bookcase(58, 80, 3)) +
      at(196, front + 12, 0.8, x.ball('#6FA8DC')) +
      tableLamp(250, front - 49),
    lamps: [[250, 96, 74]],
  },
  // study
  {
    wall: '#DDEDEC',
    floor: '#D3AE86',
    // The desk stands at `front + 6` and is 42 × 1.15 = 48.3 high, which puts its surface, and the
    // lamp on it, at about `front - 42`.
    things: (light) =>
      pane(116, 34, 70, 54, light) +
      at(52, front - 4, 1.12, f.bookcase()) +
      at(164, front + 6, 1.15, f.desk()) +
      tableLamp(202, front - 42) +
      at(262, front, 1.05, f.plant()),
    lamps: [[202, 102, 74]],
  },
  // nanny's room
  {
    wall: '#EDE7F7',
    floor: '#E3CDB3',
    // The light sits at y 42, just under the pendant's length of 40.
    things: (light) =>
      pane(38, 38, 54, 58, light) +
      at(122, front + 6, 0.95, f.bed('#A99BE0', '#D9AE82', 84)) +
      at(234, front - 2, 0.95, f.wardrobe(70, 98)) +
      pendant(150, 40, '#C9BEF2'),
    lamps: [[150, 42, 84]],
  },
]
