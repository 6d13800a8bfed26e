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
  /** Blocks everything below it: keyboard focus, screen reader and back key stay inside. */
  isModal?: boolean
  /**
   * The overlay is a loading spinner. It needs no protection against double taps, as the screen
   * below is still the same when the spinner closes.
   */
  isLoading?: boolean
  /**
   * Stays above modals that open later, so that a dialog that opens by itself can't cover a ringing
   * doorbell.
   */
  staysOnTop?: boolean
  /** The closing animation is running: the overlay ignores presses. */
  isLeaving?: boolean
  /**
   * Fills the window, and is rotated if the window is upright. The same applies to all overlays
   * above it.
   */
  isLandscape?: boolean
  /** Handles the Escape key while this is the topmost modal. */
  onEscape?(): void
  /** Handles Android's back key while this is the topmost modal; without it the key does nothing. */
  onBack?(): void
  /**
   * Called by `closeAll` to close the overlay with its own animation and callbacks; without it the
   * overlay is just removed.
   */
  close?(): void
}

interface Overlay extends OverlayOptions {
  id: number
  content: ReactNode
  /**
   * Elements that can get the keyboard focus back when this overlay closes, latest first: the
   * element that was focused when it opened, then the `openers` of the modal below.
   */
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

/**
 * Number of open modals that dim the screen below. Landscape overlays aren't counted: they contain
 * whole screens, and dim nothing.
 */
export const countModals = () =>
  shown.filter(({ isModal, isLandscape }) => isModal && !isLandscape).length

/**
 * Index at which a new overlay is inserted: above all others, except that a modal stays below an
 * overlay that `staysOnTop`.
 */
function indexFor({ isModal, staysOnTop }: OverlayOptions) {
  const index = isModal && !staysOnTop ? shown.findIndex((overlay) => overlay.staysOnTop) : -1
  return index < 0 ? shown.length : index
}

/**
 * True for a landscape overlay that is in view. While another screen covers the screen that it
 * belongs to, it is hidden and not modal.
 */
const isSeenLandscape = ({ isLandscape, isModal }: Overlay) => !!isLandscape && !!isModal

/**
 * Width of the window while a landscape overlay is shown in it rotated by 90°, otherwise
 * `undefined`. Needed to convert measured positions to those in the rotated view.
 */
export function turnedWidth() {
  const { width, height } = Dimensions.get('window')
  return height > width && shown.some(isSeenLandscape) ? width : undefined
}

/** Shows content above all screens and all earlier overlays. */
export function addOverlay(content: ReactNode, options: OverlayOptions = {}) {
  const id = ++lastId
  // Close the keyboard before the content is mounted, as a text field in the content may open it
  // again. In browsers the keyboard closes by itself when the focus moves.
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

/** Closes all overlays, for instance when the session ends. */
export function closeAll(overlays = shown) {
  for (const { id, close } of overlays) {
    if (close) close()
    else remove(id)
  }
}

/**
 * Closes sheets, menus and dialogs, but not toasts and other notices that leave the screen below
 * usable.
 */
export const closeModals = () => closeAll(shown.filter(({ isModal }) => isModal))

/**
 * While a modal is open, the Escape key and Android's back key go to the topmost modal only, never
 * to the screens below.
 */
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
      // While a word is being composed, Escape discards only that word. Safari reports this only by
      // the `keyCode` 229.
      if (event.key !== 'Escape' || event.isComposing || event.keyCode === 229) return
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

/** Renders the overlays above the app. */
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
      {/* Not collapsable: view flattening on phones would leave this view out until a modal
          opens, and then have to move the whole app into it. */}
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
  // Clips the app to its column: in a wide window, screens would otherwise be visible beside it
  // while they slide in. Overlays aren't clipped, as they may fill the window. Safari would scroll
  // a hidden overflow to a text field that gets the focus, and never back.
  app: { flex: 1, overflow: Platform.OS === 'web' ? ('clip' as 'hidden') : 'hidden' },
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
  // A closing overlay ignores presses. If it is modal, it also blocks them, so that they don't
  // reach the screen below.
  blocking: { pointerEvents: 'box-only' },
  gone: { pointerEvents: 'none' },
})
