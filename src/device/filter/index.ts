export { ZMSvcPickerView, type SvcPickerControl } from './svcPickerView'
export { admitted, CategorySvcTable } from './tables'
