export { appActions } from './appActions'
export { devActions } from './devActions'
export { gwActions } from './gwActions'
export { userActions } from './userActions'
