import { type Route } from '@/app/navigation'

import { routes as gateways } from './gateways/routes'
import { routes as hub } from './devices/routes'
import { routes as wifi } from './wifi/routes'

/**
 * Pages to add gateways and create houses, to add devices through a gateway, and to add Wi-Fi
 * devices.
 */
export const routes: Route[] = [...gateways, ...hub, ...wifi]
