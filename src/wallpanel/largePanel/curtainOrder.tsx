import { useState } from 'react'

import { type ScreenProps } from '@/app/navigation'
import { lan_str } from '@/i18n'
import { HeaderButton, Page, Space } from '@/ui'

import { CurtainCard } from './curtainCard'
import { handBackPage } from './curtainSettings'

/** Swaps the two curtains of a page: the cloth (opaque) and the gauze (sheer). */
export function CurtainOrderView({ route: { params } }: ScreenProps<'ZuzezI_Curtain_SortSet'>) {
  const [page, change] = useState(params.data.data)
  return (
    <Page
      title={lan_str('panel_swap')}
      contentStyle={{ padding: Space.l }}
      headerEnd={
        <HeaderButton label={lan_str('house_fulfill')} onPress={() => handBackPage(params, page)} />
      }
    >
      <CurtainCard page={page} onChange={change} />
    </Page>
  )
}
