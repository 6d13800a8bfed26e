export { DelayTimePicker, type ChosenDelay, type DelayTimePickerControl } from './delayTimePicker'
export type { TimeCondition } from './effectiveTime'
export { EffectiveTimePicker, type EffectiveTimePickerControl } from './effectiveTimePicker'
export { clockRows, clockText, numbers, removeByValue, withWheelRow, twoDigits } from './numbers'
export { PickerSheet } from './pickerSheet'
export { ZMScrollPickView } from './scrollPickView'
export { useFlushedConfirm } from './flushedConfirm'
export {
  TimeSelectModal,
  type TimeSelectControl,
  type TimeSelectModalProps,
} from './timeSelectModal'
export { WheelSheet, type WheelSheetControl } from './wheelSheet'
export { daysOf, repeatOn } from './effectiveTime'
export { WeekDays } from './weekDays'
