export { SortHandle, type Grip } from './entry'
export { SortableList } from './sortableList'
export { SortArea } from './sortArea'
