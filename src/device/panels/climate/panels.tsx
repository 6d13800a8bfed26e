/*
 * Binds the shared climate panel to one table per kind of device, giving each kind a component
 * that needs nothing but the usual panel props. Differences between these devices belong in their
 * tables, not here. The thermostat isn't among them, as it has a component of its own that may
 * show a setup page first.
 */
import { type ControlViewProps } from '../../panelProps'

import { airConditioner } from './airConditioner'
import { airPurifier } from './airPurifier'
import { ClimatePanel } from './climatePanel'
import { floorHeating } from './floorHeating'
import { freshAir } from './freshAir'
import { hvacController } from './hvacController'

export const AirConditionCtl = (props: ControlViewProps) => (
  <ClimatePanel kind={airConditioner} {...props} />
)
export const AirPurifierControlView = (props: ControlViewProps) => (
  <ClimatePanel kind={airPurifier} {...props} />
)
export const FreshAirControlView = (props: ControlViewProps) => (
  <ClimatePanel kind={freshAir} {...props} />
)
export const HvacControllerView = (props: ControlViewProps) => (
  <ClimatePanel kind={hvacController} {...props} />
)
export const ZMFloorHeatingViewNew = (props: ControlViewProps) => (
  <ClimatePanel kind={floorHeating} {...props} />
)
