export { gatewayModel, type GatewayModel } from './gateways'
export { loadHouses, PAGE as HOUSES_A_PAGE } from './list/requests'
export { enterHouse, switchHouse, toggleGateway } from './switchHouse'
