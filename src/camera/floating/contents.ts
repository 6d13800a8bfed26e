import { type ComponentType } from 'react'

import { SvcType } from '@/app/store/svcType'

import { type FloatContentProps } from './contentProps'
import { PictureArea } from './pictureArea'

/** What the window shows, by the camera's service type; it stays empty for any other. */
export const contents: Partial<Record<string, ComponentType<FloatContentProps>>> = {
  [SvcType.svcLeCameraDevice]: PictureArea,
  [SvcType.svcYiKangCamera]: PictureArea,
  [SvcType.svcXiongmaiCamera]: PictureArea,
  [SvcType.svcDoorPhone]: PictureArea,
}
