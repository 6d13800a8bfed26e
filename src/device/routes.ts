import { type Route } from '@/app/navigation'
import { type TileRecord } from '@/app/store'

import { type ThermostatParams } from './thermostat/useThermostat'

/** A home tile opens the sheet on its devices, everybody else on one service. */
type DevCtlRouteParams =
  | {
      viewType: 'home'
      zoneId?: string
      /** The tile's kind. */
      tileId?: number
      tileName?: string
      tileData?: TileRecord
    }
  | { viewType: 'device'; devId: string; epNum: number }

declare module '@/app/navigation/routeNames' {
  interface RouteParams {
    DevCtlModal: DevCtlRouteParams
    Thermostat_Setting: ThermostatParams
    Thermostat_Scale_Set: ThermostatParams
    Thermostat_Backlash: ThermostatParams
    Thermostat_Auto_Mode: ThermostatParams
  }
}

export const routes: Route[] = [
  { name: 'DevCtlModal', getComponent: () => require('./control/devCtlModal').DevCtlModal },
  {
    name: 'Thermostat_Setting',
    getComponent: () => require('./thermostat/installationPage').ThermostatInstallationPage,
  },
  {
    name: 'Thermostat_Scale_Set',
    getComponent: () => require('./thermostat/scalePage').ThermostatScalePage,
  },
  {
    name: 'Thermostat_Backlash',
    getComponent: () => require('./thermostat/differentialPage').ThermostatDifferentialPage,
  },
  {
    name: 'Thermostat_Auto_Mode',
    getComponent: () => require('./thermostat/autoRangePage').ThermostatAutoRangePage,
  },
]
