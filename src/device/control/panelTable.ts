import { type ComponentType } from 'react'

import { SvcType } from '@/app/store/svcType'

import { type ControlViewProps } from './panelProps'

interface PanelEntry {
  /** Loaded when the first such device is opened. */
  panel(): ComponentType<ControlViewProps>
  /** Without it the service opens on its settings, and its panel only from a tile's list. */
  hasControlView?: false
}

const switchPanel = () => require('../panels/onOff/onOffPanel').ZMLightControlModal
const socketPanel = () => require('../panels/onOff/onOffPanel').SocketControlModal
const curtain = () => require('../panels/curtain/curtainPanel').CurtainControlView
const dimmingLight = () => require('../panels/light/lightPanels').DimmingLightView
const tunableWhiteLight = () => require('../panels/light/lightPanels').ZMThermostatCtlNewView
const colourLight = () => require('../panels/light/lightPanels').ZMToningNewView
const airConditioner = () => require('../panels/airConditioner/airConditionerPanel').AirConditionCtl

/** Which panel controls which service type: the one place to touch when a panel is added. */
export const ControlViewTable: Partial<Record<string, PanelEntry>> = {
  [SvcType.svcSwitch]: { panel: switchPanel },
  [SvcType.svcFreshAir]: { panel: switchPanel, hasControlView: false },
  [SvcType.svcExhaust]: { panel: switchPanel, hasControlView: false },
  [SvcType.svcFan]: { panel: switchPanel, hasControlView: false },
  [SvcType.svcWaterPump]: { panel: switchPanel, hasControlView: false },
  [SvcType.svcCircuitBreaker]: { panel: switchPanel },
  [SvcType.svcMechanicalHand]: { panel: switchPanel },
  [SvcType.svcSocket]: { panel: socketPanel },
  [SvcType.svcTV]: { panel: socketPanel, hasControlView: false },
  [SvcType.svcWaterHeater]: { panel: socketPanel, hasControlView: false },
  [SvcType.svcElectricKettle]: { panel: socketPanel, hasControlView: false },
  [SvcType.svcCurtainMotor]: { panel: curtain },
  [SvcType.svcCurtainController]: { panel: curtain },
  [SvcType.svcCurtainMotorDevice]: { panel: curtain },
  [SvcType.svcDimmingBtn]: { panel: dimmingLight },
  [SvcType.svcColorLight]: { panel: dimmingLight },
  [SvcType.svcWarmLight]: { panel: dimmingLight },
  [SvcType.svcWarmLightController]: { panel: tunableWhiteLight },
  [SvcType.svcColorLightController]: { panel: colourLight },
  [SvcType.svcAirConditioner]: { panel: airConditioner },
}

export const hasControlView = (svcId: string) => {
  const entry = ControlViewTable[svcId]
  return !!entry && entry.hasControlView !== false
}
