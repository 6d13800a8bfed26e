export { createTile } from './control/addTile/createTile'
export { ServiceCard } from './control/list/serviceCard'
export { getStateDes } from './control/list/serviceState'
export { sendCommands, showFailure, showRequestFailed, type PanelCommand } from './commands'
export { useDeviceCommand } from './useDeviceCommand'
export { keyCommands, keysOf, type RemoteKey } from './ir/remoteKeys'
export * from './lightState'
export { lightTypeOf } from './panels/light/lightTypes'
export { modeName, modesOf } from './panels/light/modes'
export { useHouseDay } from './houseClock'
export type { Lock } from './lock/askLock'
export { startPasscodeCleanup } from './lock/passcodeCleanup'
export { checkManager, openByPasscode, openRemotely, supportsRemoteOpening } from './lock/openLock'
export { askProvenPasscode } from './lock/sheets'
export { isInSetup } from './planned/planned'
export { openPanelPages } from './openPanelPages'
export { pictureOf, serviceIcon } from './pictureOf'
export { ServiceLabel } from './serviceLabel'
export { roomName, withFloor } from './rooms'
export { sounds } from './panels/doorbellGateway/sounds'
export {
  avScenes,
  climateMode,
  airConditionerMode,
  airConditionerSpeed,
  fanSpeed,
  hasTargetTemperature,
} from './words'
