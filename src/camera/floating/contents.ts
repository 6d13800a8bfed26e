import { type ComponentType } from 'react'

import { type SvcRecord } from '@/app/store'

import { PictureArea } from './pictureArea'

export interface FloatContentProps {
  uid: string
  svcData: SvcRecord
  /** The LC cloud in use when the window was opened. */
  lcCameraServer: string
  closeAction(): void
}

/** What the window shows, by the camera's service type; it stays empty for any other. */
export const contents: Partial<Record<string, ComponentType<FloatContentProps>>> = {
  '45': PictureArea,
  '55': PictureArea,
  '84': PictureArea,
  '88': PictureArea,
}
