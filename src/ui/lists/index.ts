export { ListPage } from './listPage'
export { NoAnswer } from './noAnswer'
export { PagedList } from './pagedList'
export { usePages, type Pages } from './usePages'
