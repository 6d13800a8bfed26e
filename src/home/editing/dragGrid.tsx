import { useEffect, type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { Gesture, GestureDetector } from 'react-native-gesture-handler'
import Animated, {
  runOnJS,
  useAnimatedReaction,
  useAnimatedStyle,
  useDerivedValue,
  useSharedValue,
  withDelay,
  withTiming,
  type SharedValue,
} from 'react-native-reanimated'

import { makeVibration } from '@/app/utils/vibration'
import { isRTL } from '@/i18n'

import { moved, placeAt, spot, type Grid } from './places'
import { type DragPage } from './useDragScroll'

/** A finger that rests so long on a cell picks it up. */
export const PICK_UP = 200
const MOVE = { duration: 200 }

interface Drag {
  /** Empty while every cell lies in its place. */
  id: string
  /** Where the cell was picked up, and how far the page was scrolled then. */
  x: number
  y: number
  scrolled: number
}

interface Point {
  x: number
  y: number
}

const noDrag: Drag = { id: '', x: 0, y: 0, scrolled: 0 }

interface CellProps {
  id: string
  grid: Grid
  order: SharedValue<string[]>
  drag: SharedValue<Drag>
  /** How far the finger has gone with the dragged cell. */
  pulled: SharedValue<Point>
  /** Where that cell is now. */
  at: SharedValue<Point>
  page: DragPage
  onDrop(order: string[]): void
  children: ReactNode
}

/** Lies at its place in the order, or under the finger that has picked it up. */
function Cell({ id, grid, order, drag, pulled, at, page, onDrop, children }: CellProps) {
  const pan = Gesture.Pan()
    .activateAfterLongPress(PICK_UP)
    .onStart(({ absoluteY }) => {
      if (drag.value.id) return
      pulled.set({ x: 0, y: 0 })
      drag.set({ id, ...spot(order.value.indexOf(id), grid), scrolled: page.offset.value })
      page.finger.set(absoluteY)
      runOnJS(makeVibration)()
    })
    .onUpdate(({ translationX, translationY, absoluteY }) => {
      if (drag.value.id !== id) return
      pulled.set({ x: translationX, y: translationY })
      page.finger.set(absoluteY)
    })
    .onFinalize(() => {
      if (drag.value.id !== id) return
      drag.set(noDrag)
      page.finger.set(-1)
      runOnJS(onDrop)(order.value)
    })

  const style = useAnimatedStyle(() => {
    if (drag.value.id === id) {
      const { x, y } = at.value
      return {
        zIndex: 2,
        transform: [{ translateX: x }, { translateY: y }, { scale: withTiming(1.08, MOVE) }],
      }
    }
    const { x, y } = spot(Math.max(order.value.indexOf(id), 0), grid)
    return {
      zIndex: withDelay(MOVE.duration, withTiming(0, { duration: 0 })),
      transform: [
        { translateX: withTiming(x, MOVE) },
        { translateY: withTiming(y, MOVE) },
        { scale: withTiming(1, MOVE) },
      ],
    }
  })

  return (
    <GestureDetector gesture={pan} touchAction="pan-y">
      <Animated.View style={[styles.cell, { width: grid.width, height: grid.height }, style]}>
        {children}
      </Animated.View>
    </GestureDetector>
  )
}

interface DragGridProps {
  ids: string[]
  /** Size of its cells. */
  width: number
  height: number
  gap: number
  page: DragPage
  renderCell(id: string): ReactNode
  onOrder(ids: string[]): void
}

/** Cells that the user drags into another order: hold one, and the others make way for it. */
export function DragGrid({ ids, width, height, gap, page, renderCell, onOrder }: DragGridProps) {
  const grid: Grid = { width, height, gap, toSide: isRTL ? -1 : 1 }
  const order = useSharedValue(ids)
  const drag = useSharedValue(noDrag)
  const pulled = useSharedValue<Point>({ x: 0, y: 0 })
  // A page that moves on under a resting finger takes its cells along, but not this one.
  const at = useDerivedValue(() => ({
    x: drag.value.x + pulled.value.x,
    y: drag.value.y + pulled.value.y + page.offset.value - drag.value.scrolled,
  }))
  useEffect(() => order.set(ids), [order, ids])

  useAnimatedReaction(
    () => drag.value.id && placeAt(at.value, order.value.length, grid),
    (place) => {
      const { id } = drag.value
      if (place === '' || order.value[place] === id) return
      order.set(moved(order.value, id, place))
    },
  )

  const drop = (sorted: string[]) => {
    if (sorted.some((id, index) => id !== ids[index])) onOrder(sorted)
  }

  const rows = spot(ids.length - 1, grid).y + height
  return (
    <View style={{ height: rows }}>
      {ids.map((id) => (
        <Cell key={id} {...{ id, grid, order, drag, pulled, at, page }} onDrop={drop}>
          {renderCell(id)}
        </Cell>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({ cell: { position: 'absolute', top: 0, start: 0 } })
