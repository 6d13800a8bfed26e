import { type ComponentType } from 'react'

import { SvcType } from '@/app/store/svcType'

import { type FloatContentProps } from './contentProps'

const picture = () => require('./pictureArea').PictureArea

/**
 * Content of the floating window, by the camera's service type. Lazy: loaded when the window first
 * opens. The window stays empty for service types that aren't listed here.
 */
export const contents: Partial<Record<string, () => ComponentType<FloatContentProps>>> = {
  [SvcType.svcLeCameraDevice]: picture,
  [SvcType.svcXiongmaiCamera]: picture,
  [SvcType.svcYiKangCamera]: picture,
  [SvcType.svcDoorPhone]: picture,
}
