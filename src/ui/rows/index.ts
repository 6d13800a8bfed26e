export { Checkbox } from './checkbox'
export { EmptyState } from './emptyState'
export { Row, RowArrow, RowCheck, RowIcon, RowText, RowValue, Section } from './row'
export { Switch } from './switch'
