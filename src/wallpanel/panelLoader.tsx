import { useState, type ReactNode } from 'react'

import { useService } from '@/app/store'
import { isFilled } from '@/app/store/values'
import { lan_str } from '@/i18n'
import { EmptyState, ImageRegistry, LoadingView, Page, useQuery } from '@/ui'

import { loadDocument, type Panel } from './panelDocument'

interface PanelLoaderProps extends Panel {
  title: string
  /**
   * The editor. It is mounted only once the panel's data is loaded, as its initial state is the
   * panel's content.
   */
  children: ReactNode
}

/**
 * Shows an editor once the panel's data is loaded. The editor stays open if the panel is removed,
 * so that edits aren't lost.
 */
export function PanelLoader({ devId, epNum, title, children }: PanelLoaderProps) {
  const record = useService(devId, epNum)
  const isThere = !!record?.svcId
  const isReported = isFilled(record?.attrId1)
  const { data: hasDocument } = useQuery(
    isThere && !isReported ? { devId, epNum } : undefined,
    loadDocument,
  )
  const isLoaded = isThere && (isReported || hasDocument === false)
  const [wasLoaded, setWasLoaded] = useState(isLoaded)
  if (isLoaded && !wasLoaded) setWasLoaded(true)
  if (wasLoaded) return children
  return (
    <Page noScrollView title={title}>
      {isThere ? (
        <LoadingView />
      ) : (
        <EmptyState
          picture={ImageRegistry.deviceIcon.icon_notDevice}
          text={lan_str('device_delete_1')}
        />
      )}
    </Page>
  )
}
