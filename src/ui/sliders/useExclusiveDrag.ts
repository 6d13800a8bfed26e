import { createContext, useContext, type RefObject } from 'react'
import { Gesture, type GestureType } from 'react-native-gesture-handler'

/** Drag gesture of the surrounding sheet, which a control's own drag has to block. */
export const SheetDragContext = createContext<RefObject<GestureType | undefined> | undefined>(
  undefined,
)

/**
 * Pan gesture for controls that are dragged in all directions. It starts with the first touch and
 * blocks the gesture of the surrounding sheet, which stays still. Babel doesn't recognise callbacks
 * of a gesture that a function returns, so each needs its own 'worklet'.
 */
export function useExclusiveDrag() {
  const surrounding = useContext(SheetDragContext)
  const drag = Gesture.Pan().minDistance(0)
  return surrounding ? drag.blocksExternalGesture(surrounding) : drag
}
