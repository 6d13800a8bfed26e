import { type ReactNode } from 'react'
import { Image, Pressable, StyleSheet } from 'react-native'

import { ImageRegistry, Directed } from '@/ui'

const { deviceStateImg } = ImageRegistry

const kinds = {
  reduce: {
    sign: '−',
    on: () => deviceStateImg.icon_reduce_pre,
    off: () => deviceStateImg.icon_reduce_not,
  },
  add: {
    sign: '+',
    on: () => deviceStateImg.icon_add_pre,
    off: () => deviceStateImg.icon_add_not,
  },
}

interface StepButtonProps {
  kind: keyof typeof kinds
  /** Name of the value that the button changes, for screen readers. */
  label: string
  disabled: boolean
  onPress(): void
}

/** Minus or plus button below a dial. */
export const StepButton = ({ kind, label, disabled, onPress }: StepButtonProps) => (
  <Pressable
    role="button"
    aria-label={`${label} ${kinds[kind].sign}`}
    disabled={disabled}
    onPress={onPress}
    style={({ pressed }) => pressed && styles.pressed}
  >
    <Image source={disabled ? kinds[kind].off() : kinds[kind].on()} style={styles.icon} />
  </Pressable>
)

/**
 * Row of buttons below a dial, moved up into the gap at the bottom of the dial's ring. Like the
 * ring, the row isn't mirrored in right-to-left languages.
 */
export const StepRow = ({ children }: { children: ReactNode }) => (
  <Directed to="ltr" style={styles.row}>
    {children}
  </Directed>
)

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    justifyContent: 'center',
    gap: 36,
    marginTop: -34,
  },
  icon: { width: 61, height: 61 },
  pressed: { transform: [{ scale: 0.92 }] },
})
