import { createContext, useContext, type RefObject } from 'react'
import { Gesture, type GestureType } from 'react-native-gesture-handler'

/** The drag of whatever a panel lies on. */
export const SheetDragContext = createContext<RefObject<GestureType | undefined> | undefined>(
  undefined,
)

/**
 * A drag for controls that are turned in all directions. It has the finger from the first touch on
 * and hands it to nobody: the sheet under the panel stands still. Babel doesn't see a gesture's
 * chain begin here, so each callback has to say 'worklet' itself.
 */
export function useExclusiveDrag() {
  const surrounding = useContext(SheetDragContext)
  const drag = Gesture.Pan().minDistance(0)
  return surrounding ? drag.blocksExternalGesture(surrounding) : drag
}
