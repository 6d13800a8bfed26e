import { type Route } from '@/app/navigation'

import { routes as gateways } from './gateways/routes'
import { routes as hub } from './devices/routes'
import { routes as wifi } from './wifi/routes'

/** Gateways and the houses they found; everything else that joins a house; what comes by way of its Wi-Fi. */
export const routes: Route[] = [...gateways, ...hub, ...wifi]
