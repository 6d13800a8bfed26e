export { SortHandle, type EntryPressProps } from './entry'
export { SortableList } from './sortableList'
export { SortableScrollView } from './sortableScrollView'
