import { type ComponentType } from 'react'

import { SvcType } from '@/app/store/svcType'

import { type FloatContentProps } from './contentProps'

const picture = () => require('./pictureArea').PictureArea

/** What the window shows, by the camera's service type; loaded when it first opens, empty for any other. */
export const contents: Partial<Record<string, () => ComponentType<FloatContentProps>>> = {
  [SvcType.svcLeCameraDevice]: picture,
  [SvcType.svcXiongmaiCamera]: picture,
  [SvcType.svcYiKangCamera]: picture,
  [SvcType.svcDoorPhone]: picture,
}
