import { createContext, memo, use, type ReactNode } from 'react'
import {
  Platform,
  StyleSheet,
  type AccessibilityActionEvent,
  type PressableProps,
} from 'react-native'
import {
  Gesture,
  GestureDetector,
  PointerType,
  type PanGesture,
} from 'react-native-gesture-handler'
import Animated, {
  runOnJS,
  useAnimatedReaction,
  useAnimatedStyle,
  useDerivedValue,
  useSharedValue,
  withTiming,
  type SharedValue,
} from 'react-native-reanimated'

import { lan_str } from '@/i18n'

import { Picture } from '../picture'
import { ImageRegistry } from '../pictures'
import { Duration, Height } from '../sizes'

import { alongList, type Point } from './places'
import { type DragPage } from './useDragScroll'

/** Long press time (ms) after which an entry can be dragged. */
const PICK_UP = 200
/**
 * Distance (points) after which a mouse drags an entry; longer than the 10 points after which a
 * `SwipeRow` in the entry is swiped.
 */
const MOUSE_DISTANCE = 12
/** Points by which the longer side of an entry grows while it is dragged. */
const LIFT = 9
const MOVE = { duration: Duration.change }

export interface Drag extends Point {
  /** Id of the dragged entry; empty if none is dragged. */
  id: string
  /**
   * Scroll offset of the page when the drag began. `x` and `y` are the entry's position at that
   * time.
   */
  scrolled: number
}

export const noDrag: Drag = { id: '', x: 0, y: 0, scrolled: 0 }

export type EntryPressProps = Pick<
  PressableProps,
  'delayLongPress' | 'onLongPress' | 'accessibilityActions' | 'onAccessibilityAction'
>

interface EntryProps {
  id: string
  isHeader: boolean
  /**
   * For a sticky header: id of the next header, which pushes it out of view when the list is
   * scrolled.
   */
  nextHeader?: string
  width: number
  height: number
  columns: number
  /** Direction of the next column: 1 to the right, -1 to the left. */
  toSide: 1 | -1
  drag: SharedValue<Drag>
  /** Distance that the finger has moved since the drag began. */
  dragOffset: SharedValue<Point>
  /** Relative to the list. Follows the finger, but not past the ends of the list. */
  dragPosition: SharedValue<Point>
  order: SharedValue<string[]>
  /** Entry id → position of the entry, updated during a drag as well. */
  currentPositions: SharedValue<Record<string, Point>>
  page: DragPage
  /** Offset of the list from the top of the page's content. */
  top: SharedValue<number>
  onPickUp?(): void
  onDrop(order: string[]): void
  /**
   * Called when the user moves the entry by keyboard or accessibility action; `by` is the
   * difference between its new and its old index.
   */
  onShift(id: string, by: number): void
  renderItem(id: string, pressProps: EntryPressProps): ReactNode
}

const CreateDragContext = createContext<(() => PanGesture) | undefined>(undefined)

/**
 * Entry of a `SortableList`. It is shown at its place in the list or, while it is dragged, under
 * the finger.
 */
export const Entry = memo(function Entry({
  id,
  isHeader,
  nextHeader,
  width,
  height,
  columns,
  toSide,
  renderItem,
  onShift,
  ...shared
}: EntryProps) {
  const { drag, dragOffset, dragPosition, order, currentPositions, page, top, onPickUp, onDrop } =
    shared

  const { isSideways, turnedIn } = page
  // CSS `touch-action` refers to the directions of the window, even in a rotated view.
  const scrolls = !isSideways === (turnedIn === undefined) ? 'pan-y' : 'pan-x'
  const movement = { isSideways, turnedIn: turnedIn && 0 }

  const createDrag = () =>
    Gesture.Pan()
      .enabled(!isHeader)
      .onStart(({ absoluteX, absoluteY }) => {
        const position = currentPositions.value[id]
        if (drag.value.id || !position) return
        dragOffset.set({ x: 0, y: 0 })
        drag.set({ id, ...position, scrolled: page.offset.value })
        page.finger.set(alongList({ x: absoluteX, y: absoluteY }, page).y)
        if (onPickUp) runOnJS(onPickUp)()
      })
      .onUpdate(({ translationX, translationY, absoluteX, absoluteY }) => {
        if (drag.value.id !== id) return
        const { x, y } = alongList({ x: translationX, y: translationY }, movement)
        dragOffset.set({ x: columns > 1 ? x : 0, y })
        page.finger.set(alongList({ x: absoluteX, y: absoluteY }, page).y)
      })
      .onEnd(() => {
        if (drag.value.id !== id) return
        drag.set(noDrag)
        page.finger.set(-1)
        runOnJS(onDrop)(order.value)
      })

  const dragAfterLongPress = () => createDrag().activateAfterLongPress(PICK_UP)
  /** In browsers: a mouse drags at once, as it scrolls with its wheel; fingers after a long press. */
  const dragByPointer = () =>
    Gesture.Race(
      createDrag()
        .minDistance(MOUSE_DISTANCE)
        .onTouchesDown((event, gesture) => {
          'worklet'
          const isByHandle = !!drag.value.id
          if (event.pointerType !== PointerType.MOUSE || isByHandle) gesture.fail()
        }),
      dragAfterLongPress().onTouchesDown((event, gesture) => {
        'worklet'
        if (event.pointerType === PointerType.MOUSE) gesture.fail()
      }),
    )

  const x = useSharedValue(0)
  const y = useSharedValue(0)
  const lift = useSharedValue(0)

  // Animates only when this entry's own position changes, so that a drag stays smooth in a long
  // list.
  useAnimatedReaction(
    () => ({
      position: drag.value.id === id ? dragPosition.value : currentPositions.value[id],
      isHeld: drag.value.id === id,
    }),
    ({ position, isHeld }, before) => {
      if (!position) return
      if (isHeld !== !!before?.isHeld) lift.set(withTiming(isHeld ? 1 : 0, MOVE))
      const isMoved = position.x !== before?.position?.x || position.y !== before?.position?.y
      if (!isMoved) return
      const isAtOnce = isHeld || !before?.position
      x.set(isAtOnce ? position.x : withTiming(position.x, MOVE))
      y.set(isAtOnce ? position.y : withTiming(position.y, MOVE))
    },
  )
  /** Offset that keeps a sticky header in view. */
  const stickyOffset = useDerivedValue(() => {
    if (!isHeader) return 0
    const next = nextHeader === undefined ? undefined : currentPositions.value[nextHeader]
    const longest = next ? next.y - height - y.value : Infinity
    return Math.max(0, Math.min(page.offset.value - top.value - y.value, longest))
  })
  const style = useAnimatedStyle(() => ({
    zIndex: lift.value > 0 ? 2 : isHeader ? 1 : 0,
    transform: [
      { translateX: isSideways ? y.value + stickyOffset.value : x.value },
      { translateY: isSideways ? x.value : y.value + stickyOffset.value },
      { scale: 1 + (lift.value * LIFT) / Math.max(width, height) },
    ],
  }))

  const pressProps: EntryPressProps = isHeader
    ? {}
    : {
        delayLongPress: PICK_UP,
        onLongPress: () => undefined,
        accessibilityActions: [
          { name: 'up', label: lan_str(isSideways ? 'infrared_tv_left' : 'drying_rack_up') },
          { name: 'down', label: lan_str(isSideways ? 'infrared_tv_right' : 'drying_rack_down') },
        ],
        onAccessibilityAction({ nativeEvent: { actionName } }: AccessibilityActionEvent) {
          if (actionName === 'up') onShift(id, -1)
          if (actionName === 'down') onShift(id, 1)
        },
      }

  const steps: Partial<Record<string, number>> = {
    ArrowUp: -columns,
    ArrowDown: columns,
    ...((columns > 1 || isSideways) && { ArrowLeft: -toSide, ArrowRight: toSide }),
  }
  function press(event: KeyboardEvent) {
    const step = steps[event.key]
    if (!event.altKey || !step || isHeader) return
    event.preventDefault()
    onShift(id, step)
    // The entry loses the keyboard focus when it is moved in the DOM: focus it again.
    requestAnimationFrame(() => (event.target as HTMLElement).focus())
  }

  return (
    <GestureDetector
      gesture={Platform.OS === 'web' ? dragByPointer() : dragAfterLongPress()}
      touchAction={scrolls}
    >
      <Animated.View
        style={[styles.entry, { width, height }, style]}
        {...(Platform.OS === 'web' && {
          onKeyDown: press,
          dataSet: isHeader ? undefined : { order: lan_str('app_change_order') },
        })}
      >
        <CreateDragContext value={createDrag}>{renderItem(id, pressProps)}</CreateDragContext>
      </Animated.View>
    </GestureDetector>
  )
})

/** Drag handle of six dots: drags its entry at once, without a long press. */
export function SortHandle() {
  const createDrag = use(CreateDragContext)
  if (!createDrag) return null
  return (
    <GestureDetector gesture={createDrag().minDistance(0)} touchAction="none">
      <Animated.View style={styles.handle}>
        <Picture
          source={ImageRegistry.common.scene_task_drag_icon}
          style={styles.dots}
          resizeMode="contain"
        />
      </Animated.View>
    </GestureDetector>
  )
}

const styles = StyleSheet.create({
  entry: { position: 'absolute', top: 0, start: 0 },
  handle: {
    width: Height.touch,
    height: Height.touch,
    alignItems: 'center',
    justifyContent: 'center',
  },
  dots: { width: 18, height: 18 },
})
