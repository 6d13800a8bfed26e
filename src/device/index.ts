export { sendCommands, useDeviceCommand, type PanelCommand } from './control/useDeviceCommand'
export * from './svcType'
