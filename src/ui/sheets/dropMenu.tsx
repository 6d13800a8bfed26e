import {
  createContext,
  use,
  useImperativeHandle,
  useRef,
  useState,
  type ReactNode,
  type Ref,
} from 'react'
import { Pressable, StyleSheet, View, type ImageSourcePropType } from 'react-native'

import { Picture } from '../picture'
import { Colors } from '../colors'
import { useFrame } from '../frame'
import { Height, Radius, Shadow, Space, Type } from '../sizes'
import { Text } from '../text'

import { DirectionSlideModal } from './directionSlideModal'
import { type ModalControl } from './modal'

export interface DropMenuControl {
  /**
   * Opens the menu below a button. `pageY` and `height` are those of the button, as measured by
   * `getlayout`.
   */
  open(button: { pageY: number; height: number }): void
  close(): void
}

interface DropMenuProps {
  ref: Ref<DropMenuControl>
  /** Aligns the menu with the end of the header, below a button there. */
  isAtEnd?: boolean
  /** Dims the page while the menu is open. */
  isDimmed?: boolean
  minWidth?: number
  children: ReactNode
}

const Close = createContext(() => {})

/** Dropdown menu below a button; its children are `MenuEntry`s. */
export function DropMenu({ ref, isAtEnd, isDimmed, minWidth = 220, children }: DropMenuProps) {
  const menu = useRef<ModalControl>(null)
  const [top, setTop] = useState(0)
  const [menuHeight, setMenuHeight] = useState(0)
  const lowest = useFrame().height - menuHeight - Space.s
  const close = () => menu.current?.close()
  useImperativeHandle(ref, () => ({
    close,
    open({ pageY, height }) {
      setTop(pageY + height)
      menu.current?.open()
    },
  }))
  return (
    <DirectionSlideModal
      ref={menu}
      // Moves up in a low window until the menu fits.
      offsetY={Math.max(0, Math.min(top, lowest))}
      backdropColor={isDimmed ? undefined : Colors.clear}
      cancelable
      containerStyle={[styles.place, isAtEnd && styles.end]}
    >
      <View
        style={[styles.box, { minWidth }]}
        onLayout={({ nativeEvent }) => setMenuHeight(nativeEvent.layout.height)}
      >
        <Close value={close}>{children}</Close>
      </View>
    </DirectionSlideModal>
  )
}

interface MenuEntryProps {
  label: string
  /** Second line, in smaller grey text. */
  hint?: string
  picture?: ImageSourcePropType
  isCurrent?: boolean
  disabled?: boolean
  /** Keeps the menu open after a press. The menu then has to be closed with its `ref`. */
  keepsOpen?: boolean
  onPress(): void
  /** Shown after the text. */
  children?: ReactNode
}

export function MenuEntry(props: MenuEntryProps) {
  const { label, hint, picture, isCurrent, disabled, keepsOpen, onPress, children } = props
  const close = use(Close)
  return (
    <Pressable
      role="menuitem"
      aria-label={label}
      aria-current={isCurrent || undefined}
      disabled={disabled}
      style={({ pressed }) => [styles.entry, pressed && styles.pressed]}
      onPress={() => {
        if (!keepsOpen) close()
        onPress()
      }}
    >
      {!!picture && (
        <Picture
          source={picture}
          style={hint ? styles.large : styles.picture}
          resizeMode="contain"
        />
      )}
      <View style={styles.texts}>
        <Text style={Type.row}>{label}</Text>
        {!!hint && <Text style={styles.hint}>{hint}</Text>}
      </View>
      {children}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  // As wide as the screen, so that the menu can be aligned with its start or end; the padding at
  // the bottom is room for the shadow.
  place: {
    width: '100%',
    alignItems: 'flex-start',
    paddingHorizontal: Space.l,
    paddingBottom: Space.xl,
    pointerEvents: 'box-none',
  },
  end: { alignItems: 'flex-end', paddingHorizontal: 10 },
  box: {
    maxWidth: 300,
    paddingVertical: 6,
    borderRadius: Radius.card,
    backgroundColor: Colors.white,
    ...Shadow.menu,
  },
  entry: {
    minHeight: Height.button,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.m,
    paddingHorizontal: Space.l,
    paddingVertical: Space.s,
  },
  pressed: { backgroundColor: Colors.grayBgColor },
  picture: { width: 28, height: 28 },
  large: { width: 40, height: 40 },
  texts: { flex: 1, alignItems: 'flex-start' },
  hint: { ...Type.small, marginTop: 2, color: Colors.threeFsColor },
})
