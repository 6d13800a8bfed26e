import { type SvcRecord } from '@/app/store'
import { SvcType } from '@/app/store/svcType'

import { type PanelCommand } from '../../commands'

type Switching = (record: SvcRecord) => PanelCommand

const onOff: Switching = ({ attrId1 }) => ({ cmdId: attrId1 === '1' ? '2' : '1' })
const power: Switching = ({ attrId1 }) => ({ cmdId: '1', cmdValue: attrId1 === '1' ? '0' : '1' })
const arming: Switching = ({ attrId2 }) => ({ cmdId: '1', cmdValue: attrId2 === '1' ? '0' : '1' })

const table: Partial<Record<string, Switching>> = {
  [SvcType.svcSwitch]: onOff,
  [SvcType.svcSwitchRelated]: onOff,
  [SvcType.svcDimmingBtn]: onOff,
  [SvcType.svcSocket]: onOff,
  [SvcType.svcFreshAir]: onOff,
  [SvcType.svcExhaust]: onOff,
  [SvcType.svcFan]: onOff,
  [SvcType.svcWaterPump]: onOff,
  [SvcType.svcTV]: onOff,
  [SvcType.svcWaterHeater]: onOff,
  [SvcType.svcElectricKettle]: onOff,
  [SvcType.svcFreshAirController]: onOff,
  [SvcType.svcMechanicalHand]: onOff,
  [SvcType.svcColorLight]: onOff,
  [SvcType.svcWarmLight]: onOff,
  [SvcType.svcWarmLightController]: onOff,
  [SvcType.svcColorLightController]: onOff,
  [SvcType.svcAirConditioner]: power,
  [SvcType.svcFloorHeatingController]: power,
  [SvcType.svcAmericanThermostat]: power,
  [SvcType.svcFanHeatingThermostat]: power,
  [SvcType.svcInfraredDetector]: arming,
  [SvcType.svcDoorWindowDetector]: arming,
}

/** Command that a tap on a device's row sends; undefined for devices that only report. */
export const tapCommand = (record: SvcRecord) => table[record.svcId]?.(record)
