import { createContext, use, type ReactNode } from 'react'
import {
  Pressable,
  StyleSheet,
  View,
  type ImageSourcePropType,
  type PressableProps,
  type StyleProp,
  type ViewStyle,
} from 'react-native'

import { isRTL } from '@/i18n'

import { Colors } from '../colors'
import { Picture } from '../picture'
import { ImageRegistry } from '../pictures'
import { Height, Space, Type } from '../sizes'
import { Text } from '../text'

import { CheckMark } from './checkbox'
import { SwipePropsContext, type SwipeProps } from './swipeRow'

/** Rows that belong together, on one white card with thin lines between them. */
export const Section = ({ title, children }: { title?: string; children: ReactNode }) => (
  <View style={styles.section}>
    {!!title && (
      <Text role="heading" style={styles.sectionTitle}>
        {title}
      </Text>
    )}
    <View style={styles.card}>{children}</View>
  </View>
)

interface RowProps extends Omit<PressableProps, 'children' | 'style'> {
  children: ReactNode
  label?: string
  /** For rows that can be chosen; `RowCheck` shows it. */
  isChosen?: boolean
  /** Choosing this row gives up another one of its list. */
  isRadio?: boolean
  style?: StyleProp<ViewStyle>
}

/** What the row does by itself counts: in a `SortableList` a long press picks it up. */
function withSwipeProps(press: PressableProps, reach: SwipeProps): PressableProps {
  if (!reach.accessibilityActions) return press
  return {
    ...reach,
    ...press,
    accessibilityActions: [...(press.accessibilityActions ?? []), ...reach.accessibilityActions],
    onAccessibilityAction(event) {
      press.onAccessibilityAction?.(event)
      reach.onAccessibilityAction?.(event)
    },
  }
}

const Choice = createContext({ isChosen: false, isOneOf: false })

/** One line of a list, made of the parts below; it can be pressed when it does something. */
export function Row({ children, label, isChosen, isRadio = false, style, ...press }: RowProps) {
  const reach = use(SwipePropsContext)
  if (!press.onPress && !press.onLongPress && !reach.onLongPress) {
    return <View style={[styles.row, style]}>{children}</View>
  }

  const isChoice = isChosen !== undefined
  const role = isRadio ? 'radio' : isChoice ? 'checkbox' : 'button'
  return (
    <Pressable
      role={press.onPress || press.onLongPress ? role : undefined}
      // A row that only moves aside is no stop for the keyboard, which finds its actions.
      tabIndex={press.onPress || press.onLongPress ? 0 : -1}
      aria-checked={isChosen}
      aria-label={label}
      {...withSwipeProps(press, reach)}
      style={({ pressed }) => [
        styles.row,
        pressed && styles.pressed,
        press.disabled && styles.disabled,
        style,
      ]}
    >
      {isChoice ? <Choice value={{ isChosen, isOneOf: isRadio }}>{children}</Choice> : children}
    </Pressable>
  )
}

/** Whether its row is chosen: a box to tick, or a tick at the one that is. */
export function RowCheck() {
  const { isChosen, isOneOf } = use(Choice)
  const { icon_svc_room_selected } = ImageRegistry.common
  if (!isOneOf) return <CheckMark value={isChosen} />
  return <Picture source={isChosen ? icon_svc_room_selected : undefined} style={styles.tick} />
}

export const RowIcon = ({ source }: { source: ImageSourcePropType | undefined }) => (
  <Picture source={source} style={styles.icon} resizeMode="contain" />
)

interface RowTextProps {
  children: ReactNode
  /** A second, quieter line. */
  hint?: string
  /** What doesn't fit into so many lines is cut. */
  lines?: number
}

/** What the row is about; it takes the room that the other parts leave. */
export const RowText = ({ children, hint, lines }: RowTextProps) => (
  <View style={styles.texts}>
    <Text style={styles.text} numberOfLines={lines}>
      {children}
    </Text>
    {!!hint && <Text style={styles.hint}>{hint}</Text>}
  </View>
)

interface RowValueProps {
  children: ReactNode
  isUrgent?: boolean
  /** For what the user may want to copy. */
  selectable?: boolean
}

/** How it stands now; urgent where the user is to do something about it. */
export const RowValue = ({ children, isUrgent, selectable }: RowValueProps) => (
  <Text style={[styles.value, isUrgent && styles.urgent]} numberOfLines={3} selectable={selectable}>
    {children}
  </Text>
)

/** The row leads on. */
export const RowArrow = () => (
  <Picture
    source={ImageRegistry.common.common_list_arrow}
    style={[styles.arrow, isRTL && styles.mirrored]}
    resizeMode="contain"
  />
)

const styles = StyleSheet.create({
  section: { marginTop: Space.m },
  sectionTitle: {
    ...Type.hint,
    marginHorizontal: Space.l,
    marginBottom: Space.s,
    color: Colors.threeFsColor,
  },
  card: { backgroundColor: Colors.white },
  row: {
    minHeight: Height.row,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.m,
    paddingHorizontal: Space.l,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: Colors.borderColor,
  },
  pressed: { backgroundColor: Colors.grayBgColor },
  disabled: { opacity: 0.4 },
  icon: { width: 24, height: 24 },
  texts: { flex: 1, paddingVertical: Space.s },
  text: { ...Type.row, lineHeight: 21 },
  hint: { ...Type.small, marginTop: 3, color: Colors.threeFsColor, lineHeight: 16 },
  value: {
    ...Type.body,
    maxWidth: '60%',
    paddingVertical: Space.xs,
    color: Colors.threeFsColor,
    textAlign: isRTL ? 'left' : 'right',
  },
  urgent: { color: Colors.red },
  tick: { width: 24, height: 24 },
  arrow: { width: 9, height: 14 },
  mirrored: { transform: [{ scaleX: -1 }] },
})
