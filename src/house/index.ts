export { foundHouse } from './foundHouse'
export { gatewayModel, type GatewayModel } from './gateways'
export { loadAllHouses } from './list/requests'
export { enterHouse, switchHouse, toggleGateway } from './switchHouse'
