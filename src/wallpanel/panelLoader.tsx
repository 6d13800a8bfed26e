import { useState, type ReactNode } from 'react'

import { useService } from '@/app/store'
import { lan_str } from '@/i18n'
import { EmptyState, ImageRegistry, Page } from '@/ui'

import { type Panel } from './panelDocument'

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
  const isThere = !!useService(devId, epNum)?.svcId
  const [wasThere, setWasThere] = useState(isThere)
  if (isThere && !wasThere) setWasThere(true)
  if (wasThere) return children
  return (
    <Page noScrollView title={title}>
      <EmptyState
        picture={ImageRegistry.deviceIcon.icon_notDevice}
        text={lan_str('device_delete_1')}
      />
    </Page>
  )
}
