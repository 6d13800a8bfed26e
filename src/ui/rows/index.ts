export { EmptyState } from './emptyState'
export { Row, RowArrow, RowIcon, RowText, RowValue, Section } from './row'
export { Switch } from './switch'
