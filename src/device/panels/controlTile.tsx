/*
 * Lays out the tiles of a device panel: a row shares its width equally among its tiles, and each
 * tile stacks an icon, a title and the current value. The tiles hold no state; the caller supplies
 * the texts and the icon and handles the tap.
 */
import { type ReactNode } from 'react'
import { Image, StyleSheet, View, type ImageSourcePropType } from 'react-native'

import { listText } from '@/i18n'
import { Colors, FittingText, Pressable } from '@/ui'

interface ControlTileProps {
  title: string
  /** Current value of the setting. */
  detail: string
  icon: ImageSourcePropType
  /**
   * Blocks taps and fades the value, but leaves the icon alone: the caller has to pass one that
   * suits the state.
   */
  disabled?: boolean
  onPress(): void
}

/** Tile for one setting of a device, with its current value. */
export const ControlTile = ({ title, detail, icon, disabled, onPress }: ControlTileProps) => (
  <Pressable
    role="button"
    aria-label={listText([title, detail])}
    disabled={disabled}
    onPress={onPress}
    style={styles.tile}
  >
    <Image source={icon} style={styles.icon} />
    <FittingText style={styles.title} numberOfLines={2}>
      {title}
    </FittingText>
    <FittingText style={[styles.detail, disabled && styles.disabled]} numberOfLines={2}>
      {detail}
    </FittingText>
  </Pressable>
)

export const TileRow = ({ children }: { children: ReactNode }) => (
  <View style={styles.row}>{children}</View>
)

/**
 * `flex: 1` gives the tiles of a row equal widths. The title's `flexGrow` takes up the spare
 * height, so the values line up at the bottom even if one title needs two lines and its neighbour
 * one.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 10, paddingHorizontal: 16 },
  tile: {
    flex: 1,
    minHeight: 82,
    gap: 1,
    paddingVertical: 6,
    paddingHorizontal: 8,
    borderRadius: 18,
    backgroundColor: Colors.grayBgColor,
  },
  icon: { width: 20, height: 20 },
  title: { flexGrow: 1, color: Colors.threeFsColor, fontSize: 11 },
  detail: { alignSelf: 'flex-start', fontSize: 15, fontWeight: '600' },
  disabled: { color: Colors.faintText },
})
