import { useState, type ReactNode } from 'react'

import { useService } from '@/app/store'
import { lan_str } from '@/i18n'
import { EmptyState, ImageRegistry, Page } from '@/ui'

import { type Panel } from './panelDocument'

interface KnownPanelProps extends Panel {
  title: string
  /** Its editor, which may begin with what the panel shows. */
  children: ReactNode
}

/** Opens an editor once the house knows the panel. It stays open when the panel goes: edits aren't lost. */
export function PanelLoader({ devId, epNum, title, children }: KnownPanelProps) {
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
