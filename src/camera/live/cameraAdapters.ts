/*
 * Chooses the player view and the feed by a camera's service type, so supporting another type
 * means adding an entry to the table. A type without an entry gives `undefined`, which callers
 * have to handle.
 */
import { SvcType } from '@/app/store/svcType'

import { openCloudFeed } from './cloudFeed'
import { openDoorbellFeed } from './doorbellFeed'
import { type CameraAdapter } from './feed'
import { openLockFeed } from './lockFeed'
import { openXmaiFeed } from './xmaiFeed'

/**
 * Shared by two service types, and the only adapter that sets `hasStateInRecord`.
 */
const cloud: CameraAdapter<'LCCameraView'> = {
  view: 'LCCameraView',
  open: openCloudFeed,
  hasStateInRecord: true,
}

const xmai: CameraAdapter<'XMaiCameraView'> = {
  view: 'XMaiCameraView',
  open: openXmaiFeed,
  hasStateInRecord: false,
}

const doorbell: CameraAdapter<'EquesCameraView'> = {
  view: 'EquesCameraView',
  open: openDoorbellFeed,
  hasStateInRecord: false,
}

const lock: CameraAdapter<'ZMCameraView'> = {
  view: 'ZMCameraView',
  open: openLockFeed,
  hasStateInRecord: false,
}

/** Player view and feed for the cameras of each service type. */
export const cameraAdapters: Partial<Record<string, CameraAdapter>> = {
  [SvcType.svcLeCameraDevice]: cloud,
  [SvcType.svcDoorPhone]: cloud,
  [SvcType.svcXiongmaiCamera]: xmai,
  [SvcType.svcYiKangCamera]: doorbell,
  [SvcType.svcLockCamera]: lock,
}
