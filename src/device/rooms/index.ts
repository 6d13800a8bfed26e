export { FloorRoomPickerModal, type FloorRoomPickerControl } from './floorRoomPickerModal'
export { RoomField } from './roomField'
export { roomName, withFloor } from './roomNames'
export { RoomSelectModal, type RoomSelectControl } from './roomSelectModal'
