export { FloatCameraView } from './floatCameraView'
export type { FloatContentProps } from './contentProps'
