export { mayScan } from './scanner/mayScan'
