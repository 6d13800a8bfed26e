import { useCallback, useEffect, useRef, useState, type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import {
  runOnJS,
  useAnimatedReaction,
  useDerivedValue,
  useSharedValue,
} from 'react-native-reanimated'

import { isRTL } from '@/i18n'

import { useFrame } from '../frame'
import { Text } from '../text'
import { useDeferredRender } from '../deferred'

import { Entry, noDrag, type EntryPressProps } from './entry'
import { moved, nearestIndex, positionsOf, type Grid, type Point } from './places'
import { useDragPage } from './sortableScrollView'
import { useVisibleWindow } from './useVisibleWindow'

interface SortableListProps {
  ids: string[]
  /** Height of an entry; in a grid all are equally high. */
  height: number | ((id: string) => number)
  columns?: number
  /**
   * Width of the whole list; default: the width of the screen. In a horizontal
   * `SortableScrollView`, the width of one entry.
   */
  width?: number | ((id: string) => number)
  gap?: number
  /** Puts the first column at the left, also in RTL. */
  isFromLeft?: boolean
  /**
   * Whether an entry is a header. Headers can't be dragged, and stick to the top while their
   * entries are in view. If the first entry is a header, nothing can be moved above it.
   */
  isHeader?(id: string): boolean
  /**
   * Renders an entry. Spread `pressProps` on everything that can be pressed in it, so that a drag
   * doesn't count as a press. For a long list, pass a stable function, so that a drop doesn't
   * re-render the entries.
   */
  renderItem(id: string, pressProps: EntryPressProps): ReactNode
  onOrder(ids: string[]): void
  onPickUp?(): void
}

const movable = () => false

const sizeOf = (size: number | ((id: string) => number) = 0, id: string) =>
  typeof size === 'number' ? size : size(id)

/**
 * List or grid whose entries the user sorts by drag and drop: after a long press, or at once with a
 * `SortHandle`. On a keyboard, Alt and an arrow key move an entry; screen readers offer
 * accessibility actions for it.
 */
export function SortableList({
  ids,
  height,
  columns = 1,
  width,
  gap = 0,
  isFromLeft,
  isHeader = movable,
  renderItem,
  onOrder,
  onPickUp,
}: SortableListProps) {
  const page = useDragPage()
  const frame = useFrame()
  const names = ids.join('\n')
  const first = ids[0] !== undefined && isHeader(ids[0]) ? 1 : 0
  const { isSideways } = page
  const [along, across = frame.width] = isSideways ? [width, height] : [height, width]
  const heights = Object.fromEntries(ids.map((id) => [id, sizeOf(along, id)]))
  const grid: Grid = {
    columns,
    width: (sizeOf(across, '') - (columns - 1) * gap) / columns,
    heights,
    gap,
    toSide: isRTL && !isFromLeft && !isSideways ? -1 : 1,
  }

  const positions = positionsOf(ids, grid)
  const last = ids.length - 1
  const total = last < 0 ? 0 : positions[last]!.y + heights[ids[last]!]!

  const order = useSharedValue(ids)
  const drag = useSharedValue(noDrag)
  const dragOffset = useSharedValue<Point>({ x: 0, y: 0 })
  const currentPositions = useDerivedValue(() => {
    const all = positionsOf(order.value, grid)
    return Object.fromEntries(order.value.map((id, index) => [id, all[index]!]))
  })
  // Keeps the dragged entry under the finger while the page auto-scrolls, but within the list:
  // beyond its end the entry would make the page longer, which would then scroll for ever.
  const dragPosition = useDerivedValue(() => {
    const y = drag.value.y + dragOffset.value.y + page.offset.value - drag.value.scrolled
    const end = total - (heights[drag.value.id] ?? 0)
    return { x: drag.value.x + dragOffset.value.x, y: Math.max(0, Math.min(y, end)) }
  })

  // Number of drops so far. Each drop resets the order to `ids`, as the parent component may have
  // rejected the new order.
  const [drops, setDrops] = useState(0)
  useEffect(() => {
    order.set(names ? names.split('\n') : [])
    return () => {
      if (!drag.get().id) return
      drag.set(noDrag)
      page.finger.set(-1)
    }
  }, [drag, drops, names, order, page])

  useAnimatedReaction(
    () =>
      drag.value.id
        ? nearestIndex(dragPosition.value, drag.value.id, order.value, grid, first)
        : -1,
    (index) => {
      const { id } = drag.value
      if (id && order.value[index] !== id) order.set(moved(order.value, id, index))
    },
  )

  const owner = useRef({ ids, first, onOrder })
  useEffect(() => {
    owner.current = { ids, first, onOrder }
  })
  const arrange = useCallback((sorted: string[]) => {
    setDrops((count) => count + 1)
    const { ids, onOrder } = owner.current
    if (sorted.some((id, index) => id !== ids[index])) onOrder(sorted)
  }, [])
  const [announcement, setAnnouncement] = useState('')
  const shift = useCallback(
    (id: string, by: number) => {
      const { ids, first } = owner.current
      const index = ids.indexOf(id) + by
      if (index < first || index >= ids.length) return
      arrange(moved(ids, id, index))
      setAnnouncement(`${index + 1 - first}/${ids.length - first}`)
    },
    [arrange],
  )

  const { watch, isNear, top } = useVisibleWindow(page)
  const isDrawn = useDeferredRender()
  const [draggedId, setDraggedId] = useState('')
  useAnimatedReaction(
    () => drag.value.id,
    (id, before) => {
      if (id !== (before ?? '')) runOnJS(setDraggedId)(id)
    },
  )

  const near = ids.map((id, index) => id === draggedId || isNear(positions[index]!.y, heights[id]!))
  const header = ids.findLast((id, index) => isHeader(id) && index <= near.indexOf(true))
  const drawn = ids.filter((id, index) => near[index] || id === header)
  const headers = ids.filter(isHeader)

  return (
    <View {...watch} style={isSideways ? { width: total, height: grid.width } : { height: total }}>
      {(isDrawn ? drawn : []).map((id) => (
        <Entry
          key={id}
          id={id}
          columns={columns}
          top={top}
          order={order}
          drag={drag}
          dragOffset={dragOffset}
          dragPosition={dragPosition}
          currentPositions={currentPositions}
          page={page}
          renderItem={renderItem}
          onPickUp={onPickUp}
          width={isSideways ? heights[id]! : grid.width}
          toSide={grid.toSide}
          height={isSideways ? grid.width : heights[id]!}
          isHeader={isHeader(id)}
          nextHeader={isHeader(id) ? headers[headers.indexOf(id) + 1] : undefined}
          onDrop={arrange}
          onShift={shift}
        />
      ))}
      <Text role="status" aria-live="polite" style={styles.announcement}>
        {announcement}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  /** Visually hidden live region, from which screen readers read the new position of an entry. */
  announcement: { position: 'absolute', width: 1, height: 1, opacity: 0, pointerEvents: 'none' },
})
