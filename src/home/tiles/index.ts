export { tilePicture } from './homeTile'
export { RoomTiles } from './roomTiles'
export { swallowRelease } from './swallowRelease'
export { isCombined, isHidden, isKindTile, tileName, tilesOf } from './tileSet'
