import { useCallback, useEffect, useRef, useState } from 'react'

import { NavigationService, useClosing, useWhenOnTop, type ParamsOf } from '@/app/navigation'
import { sevKey, store, useService, type SvcRecord } from '@/app/store'
import { lan_str } from '@/i18n'
import { shieldLastPress, UI } from '@/ui'

import { type SheetView } from './drag'
import { filterSvcMap } from './list/tileServices'
import { type ViewMode } from '../panelProps'
import { ControlViewTable, hasControlView } from './panelTable'
import { neighbour } from './serviceOrder'
import { useSheetDrag } from './useSheetDrag'
import { useSheetMotion } from './useSheetMotion'

export type SheetParams = ParamsOf<'DevCtlModal'>

/** Service that the control sheet shows. */
export interface Shown {
  devId: string
  epNum: number
  /**
   * True if the service was opened from a home tile: if it has a panel, the sheet shows the panel
   * first. When opened from elsewhere, some services show their settings first although they have a
   * panel.
   */
  fromTile?: boolean
}

const recordOf = ({ devId, epNum }: Shown) => store.getState().devStore.sevmap[sevKey(devId, epNum)]

const canControl = (record: SvcRecord | undefined, { fromTile }: Shown) =>
  !!record?.svcId && (fromTile ? !!ControlViewTable[record.svcId] : hasControlView(record.svcId))

const ofTile = ({ devId, ep }: SvcRecord): Shown => ({ devId, epNum: ep, fromTile: true })

/** True for tiles of a single device, which have numbers in this range. */
const isOfOneDevice = (tile = 0) => tile > 999 && tile < 999_999

/**
 * First view of the sheet. For a tile this is the list of its devices. If the tile has only one
 * device, and the user has marked it with a star, the sheet opens on this device instead.
 */
function opening(params: SheetParams): { mode: ViewMode; shown?: Shown } {
  if (params.viewType === 'device') {
    return { mode: 'full', shown: { devId: params.devId, epNum: Number(params.epNum) } }
  }
  const [only, ...others] = filterSvcMap(store.getState().devStore.sevmap, params)
  if (!only || others.length || Number(only.shortcut) !== 1) return { mode: 'model_list' }
  return { mode: 'model', shown: ofTile(only) }
}

const hasDevices = (params: Parameters<typeof filterSvcMap>[1]) =>
  filterSvcMap(store.getState().devStore.sevmap, params).length > 0

const showToast = (key: 'smart_data_error' | 'smart_no_more') =>
  UI.Toast(lan_str(key), 3000, false, 'center')

/**
 * Closes the sheet when its device is removed from the house. If a page of the same device is open
 * above the sheet, both are closed. Any other page, such as a call or an editor, stays open, and
 * the sheet is closed once it is on top again.
 */
function useClosingOnDeletion(record: SvcRecord | undefined, key: string) {
  const seen = useRef('')
  const whenOnTop = useWhenOnTop()
  useEffect(() => {
    if (record?.devId) seen.current = key
    else if (key && seen.current === key) {
      const top = NavigationService.cards().at(-1)?.params as Partial<Record<string, unknown>>
      const isOwnPage = key.startsWith(`${top?.devId ?? top?.deviceId}_`)
      if (isOwnPage) NavigationService.popToTop()
      else
        whenOnTop(() => {
          // Keep the sheet open if a reload has brought the device back in the meantime.
          if (!store.getState().devStore.sevmap[key]) NavigationService.popToTop()
        })
    }
  }, [record, key, whenOnTop])
}

/** State of the control sheet, and the navigation between its views. */
export function useSheet(params: SheetParams) {
  const [first] = useState(() => opening(params))
  const [mode, setMode] = useState(first.mode)
  const [shown, setShown] = useState(first.shown)
  /**
   * Service that the card showed before the full screen was opened. The card returns to it when the
   * full screen is closed.
   */
  const [onCard, setOnCard] = useState<Shown>()
  const [wanted, setWanted] = useState<SheetView>('ctrl')
  const [skipsPlaced, setSkipsPlaced] = useState(false)

  const record = useService(shown?.devId ?? '', shown?.epNum ?? 0)
  const hasPanel = !!shown && canControl(record, shown)
  const view = hasPanel || !shown ? wanted : 'setting'

  const close = useClosing()
  const motion = useSheetMotion(first.mode, view)
  const { moves } = motion
  const drag = useSheetDrag(
    { mode, view, hasPanel, onView: setWanted, onClosed: close },
    motion.values,
  )
  useClosingOnDeletion(
    record,
    mode === 'model_list' || !shown ? '' : sevKey(shown.devId, shown.epNum),
  )

  function select(next: Shown) {
    setShown(next)
    // When another service is selected, the sheet keeps its current view. If the settings are
    // shown, they stay open, even if they were only shown because the previous service has no
    // panel.
    setWanted(canControl(recordOf(next), next) ? view : 'setting')
  }

  const openFromList = useCallback(
    (service: SvcRecord) => {
      shieldLastPress()
      const next = ofTile(service)
      setShown(next)
      setWanted(canControl(service, next) ? 'ctrl' : 'setting')
      setMode('model')
      moves.toService()
    },
    [moves],
  )

  // If a tile is opened before its devices are loaded, shows its only device once that is there.
  useEffect(() => {
    if (params.viewType === 'device' || hasDevices(params)) return
    const stop = store.subscribe(() => {
      if (!hasDevices(params)) return
      stop()
      const only = opening(params).shown
      const service = only && recordOf(only)
      if (service) openFromList(service)
    })
    return stop
  }, [params, openFromList])

  const slideAway = useCallback(() => moves.close(close), [moves, close])

  function backToList() {
    shieldLastPress()
    moves.toList(() => {
      setMode('model_list')
      setWanted('ctrl')
    })
  }

  function toFull() {
    shieldLastPress()
    setOnCard(shown)
    setMode('full')
    moves.toFull()
  }

  const backToCard = () => {
    shieldLastPress()
    if (onCard && recordOf(onCard)) select(onCard)
    moves.toCard(() => setMode('model'))
  }

  function step(by: 1 | -1) {
    if (!shown) return
    const next = neighbour(store.getState().devStore.sevmap, shown, by, skipsPlaced)
    if (next === 'lost') showToast('smart_data_error')
    else if (next === 'end') showToast('smart_no_more')
    else select({ devId: next.devId, epNum: next.ep })
  }

  const isFromTile = params.viewType === 'home'
  const hasList = isFromTile && !(first.mode === 'model' && isOfOneDevice(params.tileData?.tile))

  function stepBack() {
    if (!isFromTile) close()
    else if (mode === 'full') backToCard()
    else if (mode === 'model' && hasList) backToList()
    else slideAway()
  }

  function headerBack() {
    if (isFromTile) backToCard()
    // The sheet was opened to answer the door: close it, which shows the page that was open before.
    else if (params.isCall) close()
    else NavigationService.navigate('Device_Main')
  }

  return {
    mode,
    shown,
    record,
    hasPanel,
    view,
    motion,
    drag,
    skipsPlaced,
    setSkipsPlaced,
    select,
    openFromList,
    step,
    toFull,
    close: slideAway,
    /**
     * Returns from a service to the list of the tile's devices; undefined if the sheet has no such
     * list.
     */
    backToList: hasList ? backToList : undefined,
    isFromTile,
    headerBack,
    stepBack,
  }
}

export type Sheet = ReturnType<typeof useSheet>
