export { type FilterScope } from './filter'
export { ZMSvcPickerView, type SvcPickerControl } from './svcPickerView'
export { admitted, CategorySvcTable, categoryName } from './tables'
