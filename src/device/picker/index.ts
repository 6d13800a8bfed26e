export { DeviceList } from './deviceList'
export { DevicePicker } from './devicePicker'
export { useRoomLabel } from './roomLabel'
export { keyOf } from './services'
