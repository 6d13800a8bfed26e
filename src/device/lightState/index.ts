export { DimmerStateForm } from './dimmerStateForm'
export {
  describeDimmerState,
  parseDimmerState,
  serializeDimmerState,
  type DimmerState,
} from './dimmerState'
export { LightStateForm } from './lightStateForm'
export {
  draftError,
  describeLightState,
  parseLightState,
  serializeLightState,
  type LightDraft,
  type LightState,
} from './lightState'
