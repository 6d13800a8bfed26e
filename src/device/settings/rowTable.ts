import { SvcType, type SvcId } from '@/app/store/svcType'

import { type SettingRow } from './settingRow'

const climate = () => require('./rows/climate')
const outlets = () => require('./rows/outlets')
const sensors = () => require('./rows/sensors')

/** The settings of each service type, from top to bottom; their files load with the first such device. */
export const rowTable: Partial<Record<SvcId, () => SettingRow[]>> = {
  [SvcType.svcSwitch]: () => outlets().meteringSwitch,
  [SvcType.svcPresenceSensor]: () => sensors().presence,
  [SvcType.svcAmericanThermostat]: () => climate().thermostat,
  [SvcType.svcFanHeatingThermostat]: () => climate().fanHeating,
  [SvcType.svcClothesRack]: () => climate().dryingRack,
}
