export { DimmerStateForm } from './dimmerStateForm'
export { dimmerWords, readDimmerState, writeDimmerState, type DimmerState } from './dimmerState'
export { LightStateForm } from './lightStateForm'
export {
  draftFault,
  lightWords,
  readLightState,
  writeLightState,
  type LightDraft,
  type LightState,
} from './lightState'
