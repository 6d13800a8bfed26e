export { openAdding } from './openAdding'
export { mayScan } from './scanner/mayScan'
