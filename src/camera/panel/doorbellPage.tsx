import { useAppSelector } from '@/app/store'
import { SvcType } from '@/app/store/svcType'
import { lan_str } from '@/i18n'
import { EmptyState, ImageRegistry, Page } from '@/ui'

import { CameraPanel } from './cameraPanel'

/** Panel of the first doorbell that is found in the house, for a route that has no device id. */
export function DoorbellPage() {
  const bell = useAppSelector(({ devStore }) =>
    Object.values(devStore.sevmap).find(({ svcId }) => svcId === SvcType.svcYiKangCamera),
  )
  return (
    <Page title={bell?.svcName ?? ''}>
      {bell ? (
        <CameraPanel
          devId={bell.devId}
          epNum={Number(bell.ep)}
          viewMode="model"
          mainContent="ctrl"
        />
      ) : (
        <EmptyState
          picture={ImageRegistry.deviceIcon.icon_notDevice}
          text={lan_str('device_no_device')}
        />
      )}
    </Page>
  )
}
