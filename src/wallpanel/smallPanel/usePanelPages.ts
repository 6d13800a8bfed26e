import { useMemo } from 'react'

import { useService } from '@/app/store'
import { useBusy } from '@/ui'

import { changeDocument, entriesOf, type Change, type Panel } from '../panelDocument'
import { type ScreenPage } from '../records'

import { sortedPages, isPage } from './pages'

const none: ScreenPage[] = []

/** Pages of a small panel, with a function to change them. */
export function usePanelPages(panel: Panel) {
  const { devId, epNum } = panel
  const text = useService(devId, epNum)?.attrId1
  const pages = useMemo(() => sortedPages(entriesOf(text, isPage) ?? none), [text])
  const [isSaving, run] = useBusy()

  /**
   * Saves the pages that `change` returns. `change` receives the panel's current pages, which are
   * read just before saving.
   */
  const save = (change: Change<ScreenPage>) =>
    run(() =>
      changeDocument(panel, isPage, (present, isRetry) => change(sortedPages(present), isRetry)),
    )
  return { pages, save, isSaving }
}
