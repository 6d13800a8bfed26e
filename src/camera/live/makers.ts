/*
 * Tells for a service type which view shows its cameras and which function opens the feed for that
 * view. Two service types share one entry, and a type without an entry gives `undefined`, which
 * callers have to handle.
 */
import { SvcType } from '@/app/store/svcType'

import { openCloudFeed } from './cloudFeed'
import { openDoorbellFeed } from './doorbellFeed'
import { type Maker } from './feed'
import { openLockFeed } from './lockFeed'
import { openNetworkFeed } from './networkFeed'

/**
 * Entered for two service types below, so a change here reaches both.
 */
const cloud: Maker<'LCCameraView'> = {
  view: 'LCCameraView',
  open: openCloudFeed,
  tellsByRecord: true,
}

const network: Maker<'XMaiCameraView'> = {
  view: 'XMaiCameraView',
  open: openNetworkFeed,
  tellsByRecord: false,
}

const doorbell: Maker<'EquesCameraView'> = {
  view: 'EquesCameraView',
  open: openDoorbellFeed,
  tellsByRecord: false,
}

const lock: Maker<'ZMCameraView'> = {
  view: 'ZMCameraView',
  open: openLockFeed,
  tellsByRecord: false,
}

/** Who made the cameras of a service type, and how they are watched. */
export const makers: Partial<Record<string, Maker>> = {
  [SvcType.svcLeCameraDevice]: cloud,
  [SvcType.svcDoorPhone]: cloud,
  [SvcType.svcXiongmaiCamera]: network,
  [SvcType.svcYiKangCamera]: doorbell,
  [SvcType.svcLockCamera]: lock,
}
