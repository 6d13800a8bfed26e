import { useEffect } from 'react'

import { dataOrUndefined, HttpClient } from '@/app/cloud'
import { store } from '@/app/store'
import { lan_str } from '@/i18n'
import { UI, useIsMounted } from '@/ui'

interface AppNotice {
  content: string
  /** Start and end of the notice are Unix times in ms. `endTime` is exclusive. */
  startTime: number
  endTime: number
}

async function requestNotice(): Promise<AppNotice | undefined> {
  const lang = store.getState().appState.curLanguage.toUpperCase()
  const data = await dataOrUndefined(
    HttpClient.get<{ notices?: AppNotice[] }>('/iot/v7/app/notice', { lang }),
  )
  const notice = data?.notices?.[0]
  const now = Date.now()
  return notice && Number(notice.startTime) <= now && now < Number(notice.endTime)
    ? notice
    : undefined
}

/** Announcement to all users of the app, loaded and shown once when the home screen opens. */
export function useNotice() {
  const isOpen = useIsMounted()
  useEffect(() => {
    void requestNotice().then((notice) => {
      if (!notice || !isOpen()) return
      void UI.alert(lan_str('house_hint'), notice.content, {
        confirmLabelText: lan_str('house_i_konw'),
      })
    })
  }, [isOpen])
}
