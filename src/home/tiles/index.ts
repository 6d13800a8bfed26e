export { tilePicture } from './homeTile'
export { RoomTiles } from './roomTiles'
export { swallowRelease } from './swallowRelease'
export { isCombined, isHidden, isKindTile, kindOf, tileName, tilesOf } from './tileSet'
