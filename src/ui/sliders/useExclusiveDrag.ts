import { createContext, useContext, type RefObject } from 'react'
import { Gesture, type GestureType } from 'react-native-gesture-handler'

/**
 * Gesture that drags the surrounding sheet. A control that is dragged itself has to block this
 * gesture.
 */
export const SheetDragContext = createContext<RefObject<GestureType | undefined> | undefined>(
  undefined,
)

/**
 * Pan gesture for controls that are dragged in all directions. It starts with the first touch and
 * blocks the gesture of the surrounding sheet, which stays still. Begin each callback of this
 * gesture with 'worklet': Babel adds it only to gestures that are created in place, not to one that
 * a function returns.
 */
export function useExclusiveDrag() {
  const surrounding = useContext(SheetDragContext)
  const drag = Gesture.Pan().minDistance(0)
  return surrounding ? drag.blocksExternalGesture(surrounding) : drag
}
