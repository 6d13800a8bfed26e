import { Fragment, useEffect, useRef, useSyncExternalStore, type ReactNode } from 'react'
import { Dimensions, Keyboard, Platform, StyleSheet, useWindowDimensions, View } from 'react-native'

import { onBackKey } from '@/platform/backKey'
import { log } from '@/platform/log'

import { shieldLastPress } from '../doubleTapShield'
import { ErrorBoundary } from '../errorBoundary'
import { inertProps } from '../inertProps'

import { focused, moveFocusInto, type Focused } from './focus'
import { OverlayRoom, useLandscape } from './landscape'
import { useTurnedScroll } from './turnedScroll'

export interface OverlayOptions {
  /** Nothing below it can be used: keyboard, screen reader and back key stay inside. */
  isModal?: boolean
  /** A spinner: what lies below it is the same when it has gone. */
  isLoading?: boolean
  /** Modals that open later lie below it, such as a dialog that opens by itself while somebody rings. */
  staysOnTop?: boolean
  /** It is on its way out and takes no further press. */
  isLeaving?: boolean
  /** Fills the window, rotated in an upright one, and so do the overlays above it. */
  isLandscape?: boolean
  /** What the Escape key does while nothing modal lies above it. */
  onEscape?(): void
  /** What the phone's back key does meanwhile; nothing without it. */
  onBack?(): void
  /** Ends it in its owner's way; without one it is simply taken away. */
  close?(): void
}

interface Overlay extends OverlayOptions {
  id: number
  content: ReactNode
  /** Where the keyboard was, and where it was before that. */
  openers: Focused[]
}

let shown: Overlay[] = []
let lastId = 0
const listeners = new Set<() => void>()

const countPressable = (overlays: Overlay[]) =>
  overlays.filter(({ isModal, isLoading }) => isModal && !isLoading).length

function show(overlays: Overlay[]) {
  if (countPressable(overlays) !== countPressable(shown)) shieldLastPress()
  shown = overlays
  listeners.forEach((listener) => listener())
}

const subscribe = (listener: () => void) => {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

const topmostModal = (overlays: Overlay[]) => overlays.findLast(({ isModal }) => isModal)

/** Landscape overlays hold whole screens, which nothing has darkened. */
export const countModals = () =>
  shown.filter(({ isModal, isLandscape }) => isModal && !isLandscape).length

/** The index for a new overlay: above all others, except that modals stay below one that `staysOnTop`. */
function indexFor({ isModal, staysOnTop }: OverlayOptions) {
  const index = isModal && !staysOnTop ? shown.findIndex((overlay) => overlay.staysOnTop) : -1
  return index < 0 ? shown.length : index
}

/** One that isn't modal holds a screen that another one covers. */
const isSeenLandscape = ({ isLandscape, isModal }: Overlay) => !!isLandscape && !!isModal

/** Width of the window while an overlay lies on its side in it; `getlayout` needs it. */
export function turnedWidth() {
  const { width, height } = Dimensions.get('window')
  return height > width && shown.some(isSeenLandscape) ? width : undefined
}

/** Puts content above every screen; what is added later lies above what was there. */
export function addOverlay(content: ReactNode, options: OverlayOptions = {}) {
  const id = ++lastId
  // Before the content is there, whose own field may want it. A browser moves the focus instead.
  if (options.isModal && Platform.OS !== 'web') Keyboard.dismiss()
  const openers = [focused(), ...(topmostModal(shown)?.openers ?? [])]
  const index = indexFor(options)
  show([...shown.slice(0, index), { ...options, id, content, openers }, ...shown.slice(index)])
  return {
    replace: (next: ReactNode, options?: OverlayOptions) =>
      show(
        shown.map((overlay) =>
          overlay.id === id ? { ...options, id, content: next, openers } : overlay,
        ),
      ),
    remove: () => remove(id),
  }
}

const remove = (id: number) => show(shown.filter((overlay) => overlay.id !== id))

export type OverlayHandle = ReturnType<typeof addOverlay>

/** Ends everything that lies over the screens, as with the session that it belonged to. */
export function closeAll(overlays = shown) {
  for (const { id, close } of overlays) {
    if (close) close()
    else remove(id)
  }
}

/** Closes sheets, menus and dialogs, but no notices that leave the screen usable. */
export const closeModals = () => closeAll(shown.filter(({ isModal }) => isModal))

/** Escape reaches the topmost modal only, and the back key none of the screens below it. */
function useKeys(modal: Overlay | undefined) {
  const isOpen = !!modal && !modal.isLeaving
  const id = modal?.id
  useEffect(() => {
    if (!isOpen) return
    return onBackKey(() => {
      topmostModal(shown)?.onBack?.()
      return true
    })
  }, [isOpen, id])

  const hasModal = !!modal
  useEffect(() => {
    if (!hasModal || Platform.OS !== 'web') return
    const press = (event: KeyboardEvent) => {
      if (event.key !== 'Escape') return
      event.stopPropagation()
      const top = topmostModal(shown)
      if (!event.repeat && !top?.isLeaving) top?.onEscape?.()
    }
    const capture = { capture: true }
    window.addEventListener('keydown', press, capture)
    return () => window.removeEventListener('keydown', press, capture)
  }, [hasModal])
}

interface LayerProps {
  overlay: Overlay
  isCovered: boolean
  isAboveLandscape: boolean
}

function Layer({ overlay, isCovered, isAboveLandscape }: LayerProps) {
  const { content, isModal, isLeaving, isLandscape = false, openers } = overlay
  const { style, ...room } = useLandscape(isLandscape || isAboveLandscape)
  const view = useRef<View>(null)
  const before = useRef(openers)
  useEffect(() => (isModal ? moveFocusInto(view.current, before.current) : undefined), [isModal])
  return (
    <View
      ref={view}
      collapsable={false}
      style={[styles.layer, style, isLeaving && (isModal ? styles.blocking : styles.gone)]}
      {...((isCovered || isLeaving) && inertProps)}
    >
      <OverlayRoom {...room}>{content}</OverlayRoom>
    </View>
  )
}

function giveUp(id: number, error: unknown) {
  log.error(`an overlay could not be drawn: ${error}`)
  remove(id)
}

/** Draws the overlays above the app. */
export function OverlayHost({ children }: { children: ReactNode }) {
  const overlays = useSyncExternalStore(
    subscribe,
    () => shown,
    () => shown,
  )
  const modal = topmostModal(overlays)
  const top = modal ? overlays.indexOf(modal) : -1
  const landscape = overlays.findIndex(isSeenLandscape)
  useKeys(modal)
  const { width, height } = useWindowDimensions()
  useTurnedScroll(landscape >= 0 && height > width)
  return (
    <Fragment>
      {/* Phones would leave this view out until it is hidden, and move all the app into it then. */}
      <View collapsable={false} style={styles.app} {...(modal && inertProps)}>
        {children}
      </View>
      {overlays.map((overlay, index) => (
        <ErrorBoundary key={overlay.id} onError={(error) => giveUp(overlay.id, error)}>
          <Layer
            overlay={overlay}
            isCovered={index < top}
            isAboveLandscape={landscape >= 0 && index > landscape}
          />
        </ErrorBoundary>
      ))}
    </Fragment>
  )
}

const styles = StyleSheet.create({
  // Screens slide in from beside the column that wide windows have; an overlay may fill the window.
  app: { flex: 1, overflow: 'hidden' },
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
  // What leaves takes no second press, and a modal keeps that press from the screen below as well.
  blocking: { pointerEvents: 'box-only' },
  gone: { pointerEvents: 'none' },
})
