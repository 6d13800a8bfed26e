export { ListPage } from './listPage'
export { PagedList } from './pagedList'
export { usePages, type Pages } from './usePages'
