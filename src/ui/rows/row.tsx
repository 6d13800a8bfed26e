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

/** Group of rows on a white card, with thin lines between them. */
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
  /**
   * Whether the row is selected. If it is set, the row can be selected; a `RowCheck` inside shows
   * the selection.
   */
  isChosen?: boolean
  /** Single choice: a radio button instead of a checkbox. */
  isRadio?: boolean
  style?: StyleProp<ViewStyle>
}

/**
 * Adds the props of a surrounding `SwipeRow` to the row's own, which take precedence: in a
 * `SortableList`, a long press has to pick the row up, not open its swipe actions.
 */
function withSwipeProps(press: PressableProps, swipe: SwipeProps): PressableProps {
  if (!swipe.accessibilityActions) return press
  return {
    ...swipe,
    ...press,
    accessibilityActions: [...(press.accessibilityActions ?? []), ...swipe.accessibilityActions],
    onAccessibilityAction(event) {
      press.onAccessibilityAction?.(event)
      swipe.onAccessibilityAction?.(event)
    },
  }
}

const Choice = createContext({ isChosen: false, isOneOf: false })

/**
 * Row of a list. Its content is made of the parts below, such as `RowIcon` and `RowText`. It can be
 * pressed if it has a press handler.
 */
export function Row({ children, label, isChosen, isRadio = false, style, ...press }: RowProps) {
  const swipe = use(SwipePropsContext)
  if (!press.onPress && !press.onLongPress && !swipe.onLongPress) {
    return <View style={[styles.row, style]}>{children}</View>
  }

  const isChoice = isChosen !== undefined
  const role = isRadio ? 'radio' : isChoice ? 'checkbox' : 'button'
  return (
    <Pressable
      role={press.onPress || press.onLongPress ? role : undefined}
      // A row that only has swipe actions is no tab stop: the keyboard reaches the actions
      // themselves.
      tabIndex={press.onPress || press.onLongPress ? 0 : -1}
      aria-checked={isChosen}
      aria-label={label}
      {...withSwipeProps(press, swipe)}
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

/** The row's selection mark: a checkbox, or with `isRadio` a tick on the selected row only. */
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
  /** Second line, in smaller grey text. */
  hint?: string
  /** Maximum number of lines; a longer text is cut off. */
  lines?: number
}

/** Main text of a row; fills the width that the other parts leave. */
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
  /** Lets the user select the text, to copy it. */
  selectable?: boolean
}

/** Current value of a row's setting; `isUrgent` if the user has to do something about it. */
export const RowValue = ({ children, isUrgent, selectable }: RowValueProps) => (
  <Text style={[styles.value, isUrgent && styles.urgent]} numberOfLines={3} selectable={selectable}>
    {children}
  </Text>
)

/** Arrow at the end of a row that opens another page. */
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
