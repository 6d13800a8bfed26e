/*
 * Builds the pictures of rooms by day and by night, plus a plain gradient background of the same
 * size.
 */
import { down } from '../paint'
import { family, range, scene, type PictureTable } from '../picture'
import { circle, rect } from '../shapes'
import { roomHeight, roomWidth, softEdges, type Light } from '../parts/room'
import { drawRoom, roomCount } from '../parts/rooms'

/**
 * The light goes into both the key and the drawing, so the two sets don't overwrite each other
 * when merged.
 */
const rooms = (light: Light): PictureTable =>
  family(`icon_room_${light}_`, range(1, roomCount), (i) =>
    scene(roomWidth, roomHeight, softEdges(roomWidth, roomHeight, drawRoom(i + 1, light))),
  )

export const houseImg: PictureTable = {
  icon_room_bg: scene(
    roomWidth,
    roomHeight,
    rect(0, 0, roomWidth, roomHeight, down('#56C9D6', '#38D185')),
    circle(252, 30, 78, '#FFFFFF', 'opacity="0.12"'),
    circle(40, 196, 60, '#FFFFFF', 'opacity="0.1"'),
  ),
  ...rooms('day'),
  ...rooms('night'),
}
