export { FloorRoomPickerModal, type FloorRoomPickerControl } from './floorRoomPickerModal'
export { roomName, withFloor } from './roomNames'
export { RoomSelectModal, type RoomSelectControl } from './roomSelectModal'
