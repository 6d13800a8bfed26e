export { ServiceCard } from './control/list/serviceCard'
export { getStateDes } from './control/list/serviceState'
export { sendCommands, useDeviceCommand, type PanelCommand } from './control/useDeviceCommand'
export { coolerMode, coolerSpeed, fanSpeed, heatsOrCools } from './words'
