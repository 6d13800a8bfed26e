/*
 * Edits one page of a small panel as a draft and merges it into the panel's pages when the user
 * confirms. Pressing a free cell asks for the kind of content and opens a picker; the picker's
 * result comes back through `useResult` and is put into the cell remembered in `filling`. The
 * draft also keeps the pages as they were on opening, because the merge compares them with the
 * panel's current pages to find out what others have changed.
 */
import { useRef } from 'react'
import { StyleSheet, View } from 'react-native'

import {
  leaveWithoutPrompt,
  NavigationService,
  useWhenOnTop,
  useLeaveGuard,
  useResult,
  type ScreenProps,
} from '@/app/navigation'
import { confirmOverwrite } from '@/app/saving/confirmOverwrite'
import { lan_str } from '@/i18n'
import { HeaderButton, Page, Space, UI, useDraft, useFrame } from '@/ui'

import { PanelLoader } from '../panelLoader'
import { askWhatToAdd } from '../pickers/askWhatToAdd'
import { type Picked, type TakesPicked } from '../pickers/pick'
import { type ScreenCell, type ScreenPage } from '../records'

import { Cell, EmptyCell } from './cell'
import { pageError, layoutOf } from './layouts'
import { withCell, mergeEditedPage, withoutCell } from './pages'
import { PanelFace } from './panelFace'
import { Support } from './support'
import { usePanelPages } from './usePanelPages'

/**
 * Upper limit for the size of the drawn panel, so that it doesn't fill the whole width of a
 * tablet.
 */
const LARGEST = 380

export interface PageEditorParams extends TakesPicked {
  devId: string
  epNum: number | string
  viewType: 'add' | 'edit'
  /** Page number, from 1. */
  curPage: number
  /** Layout of the page. */
  type: string
}

/**
 * Tells the kinds of picked items apart by their fields and adds the `mode` that the panel's
 * format needs. An item with neither `sceneId` nor `tileId` is taken as a device.
 */
const cellOf = (picked: Picked): ScreenCell => {
  if ('sceneId' in picked) return { mode: 'scene', sceneId: picked.sceneId }
  if ('tileId' in picked) {
    return { mode: 'tile', tileId: picked.tileId, zoneId: picked.zoneId }
  }
  return { mode: 'dev', devId: picked.devId, ep: picked.ep }
}

/**
 * `PageEditor` is a component of its own so that its hooks, above all the draft's first look at
 * `pages`, run only once `PanelLoader` renders its children.
 */
export const PageEditorView = (props: ScreenProps<'VudavO_ControlEdit'>) => (
  <PanelLoader {...props.route.params} title={lan_str('device_vudavo_edit')}>
    <PageEditor {...props} />
  </PanelLoader>
)

/** Editor for one page of a small panel: fills and clears its cells. */
function PageEditor({ route }: ScreenProps<'VudavO_ControlEdit'>) {
  const { devId, epNum, viewType, curPage, type } = route.params
  const { pages, save, isSaving } = usePanelPages({ devId, epNum })
  const { width } = useFrame()

  // With three stored pages, a new page gets number 4. `before[3]` is then empty, which is how
  // `mergeEditedPage` recognises a new page. A page to edit that no longer exists also starts as a
  // new, empty one.
  const { draft, edit, opened, isEdited } = useDraft(() => {
    const fresh: ScreenPage = { type, page: pages.length + 1, devs: {} }
    const stored = viewType === 'edit' ? pages[curPage - 1] : undefined
    return { before: pages, page: stored ?? fresh }
  })
  const { page } = draft
  const layout = layoutOf(page.type)

  // Number of the cell for which a picker is open. A ref is enough because nothing on the screen
  // depends on it.
  const filling = useRef(0)
  useResult(route, 'picked', ([picked]) => {
    if (picked) edit({ page: withCell(page, filling.current, cellOf(picked)) })
  })
  useLeaveGuard(isEdited)
  const whenOnTop = useWhenOnTop()

  // Only a layout with a single cell, such as "1_1", offers tiles. Cell 1 of "s_5" is in
  // `deviceCells`, so `['device']` is passed for it as well. A page with an unknown layout can't
  // be filled.
  async function fill(cell: number) {
    if (!layout) return
    const { services, deviceCells, spots } = layout
    const kind = await askWhatToAdd(
      spots.length > 1 ? ['device', 'scene'] : ['device', 'scene', 'tile'],
      deviceCells?.includes(cell) ? ['device'] : undefined,
    )
    // Has to be set before the picker opens, because the result doesn't say which cell it is for.
    filling.current = cell
    const params = { editor: 'VudavO_ControlEdit', isSingle: true } as const
    const { any, own = [] } = services(cell)
    if (kind === 'scene') NavigationService.navigate('VudavO_AddScene', params)
    if (kind === 'tile') NavigationService.navigate('VudavO_AddTile', params)
    if (kind === 'device') {
      NavigationService.navigate('VudavO_AddDev', {
        ...params,
        type: 'lms',
        services: any,
        own: { devId, services: own },
      })
    }
  }

  async function finish() {
    const fault = pageError(page)
    if (fault) return UI.Toast(fault, 3000, true)
    // The merge runs on the pages that `save` hands over, not on those seen on opening. On a clash
    // the user is asked first, except on a retry; if they decline, `undefined` is returned instead
    // of pages.
    const isSaved = await save(async (present, isRetry) => {
      const { pages, isClash } = mergeEditedPage(present, opened.before, page)
      return !isClash || isRetry || (await confirmOverwrite()) ? pages : undefined
    })
    // Without a successful save the editor stays open and the draft is kept.
    if (!isSaved) return
    // Nothing resets the draft after saving, so the leave guard has to be bypassed here.
    whenOnTop(() =>
      leaveWithoutPrompt(() => NavigationService.navigate('VudavO_Setting', { devId, epNum })),
    )
  }

  return (
    <Page
      title={lan_str('device_vudavo_edit')}
      contentStyle={styles.content}
      headerEnd={
        <HeaderButton
          label={lan_str('app_determine')}
          disabled={isSaving}
          onPress={() => void finish()}
        />
      }
    >
      <View style={styles.panel}>
        <PanelFace
          size={Math.min(width - 2 * Space.l, LARGEST)}
          type={page.type}
          renderCell={(cell) => {
            const content = page.devs[cell]
            return content ? (
              <Cell content={content} onRemove={() => edit({ page: withoutCell(page, cell) })} />
            ) : (
              <EmptyCell cell={cell} onPress={() => void fill(cell)} />
            )
          }}
        />
      </View>
      <Support type={page.type} />
    </Page>
  )
}

const styles = StyleSheet.create({
  content: { gap: Space.l, padding: Space.l },
  panel: { alignItems: 'center' },
})
