import { useEffect } from 'react'

import { HttpClient } from '@/app/cloud'
import { store } from '@/app/store'
import { lan_str } from '@/i18n'
import { log } from '@/platform/log'
import { UI } from '@/ui'

interface AppNotice {
  content: string
  /** In milliseconds, as the end, which no longer counts itself. */
  startTime: number
  endTime: number
}

async function requestNotice(): Promise<AppNotice | undefined> {
  const lang = store.getState().appState.curLanguage.toUpperCase()
  const { resultCode, data } = await HttpClient.get<{ notices?: AppNotice[] }>(
    '/iot/v7/app/notice',
    { lang },
  )
  const notice = resultCode === 0 ? data?.notices?.[0] : undefined
  const now = Date.now()
  return notice && Number(notice.startTime) <= now && now < Number(notice.endTime)
    ? notice
    : undefined
}

/** What the maker has to say to everybody, shown once when the home opens. */
export function useNotice() {
  useEffect(() => {
    let isGone = false
    requestNotice().then(
      (notice) => {
        if (!notice || isGone) return
        new UI.Dialog({
          title: lan_str('house_hint'),
          bodyText: notice.content,
          cancelLabelText: '',
          confirmLabelText: lan_str('house_i_konw'),
        }).open()
      },
      (error) => log.info(`notice: ${error}`),
    )
    return () => {
      isGone = true
    }
  }, [])
}
