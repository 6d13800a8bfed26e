import { useMemo } from 'react'

import { useService } from '@/app/store'
import { useBusy } from '@/ui'

import { changeDocument, entriesOf, type Change, type Panel } from '../panelDocument'
import { type ScreenPage } from '../records'

import { sortedPages, isPage } from './pages'

const none: ScreenPage[] = []

/** The pages that a small panel shows, and a way to change them. */
export function usePanelPages(panel: Panel) {
  const { devId, epNum } = panel
  const text = useService(devId, epNum)?.attrId1
  const pages = useMemo(() => sortedPages(entriesOf(text, isPage) ?? none), [text])
  const [isSaving, run] = useBusy()

  /** `change` gets the pages that the panel has by now. */
  const save = (change: Change<ScreenPage>) =>
    run(() => changeDocument(panel, isPage, (present) => change(sortedPages(present))))
  return { pages, save, isSaving }
}
