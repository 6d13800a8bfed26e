export { gatewayModel, type GatewayModel } from './gateways'
export { enterHouse, switchHouse, toggleGateway } from './switchHouse'
