export { PhotoSheet, type PhotoSource } from './photoSheet'
export { photoFrom } from './photoSource'
