import { SvcType } from '@/app/store/svcType'

import { openCloudFeed } from './cloudFeed'
import { type Maker } from './feed'
import { openNetworkFeed } from './networkFeed'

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

/** Who made the cameras of a service type, and how they are watched. */
export const makers: Partial<Record<string, Maker>> = {
  [SvcType.svcLeCameraDevice]: cloud,
  [SvcType.svcDoorPhone]: cloud,
  [SvcType.svcXiongmaiCamera]: network,
}
