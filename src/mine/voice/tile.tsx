/*
 * Provides the tiles and their grid for the voice shortcuts and the scene sheet. `Tile` brings its
 * own place of half a row, so it belongs directly inside `Tiles`, which wraps the places into
 * rows.
 */
import { type ReactNode } from 'react'
import { Image, StyleSheet, View, type ImageSourcePropType } from 'react-native'

import { Colors, Pressable, Radius, Space } from '@/ui'

interface TileProps {
  icon: ImageSourcePropType | undefined
  /**
   * Name of the tile for screen readers. It isn't drawn, so callers also pass the visible text in
   * `children`.
   */
  label: string
  /** Grey background, for tiles on a white sheet. */
  isOnSheet?: boolean
  onPress(): void
  children: ReactNode
}

export const Tile = ({ icon, label, isOnSheet, onPress, children }: TileProps) => (
  <View style={styles.place}>
    <Pressable
      role="button"
      aria-label={label}
      style={[styles.tile, isOnSheet && styles.onSheet]}
      onPress={onPress}
    >
      <Image source={icon} style={styles.icon} resizeMode="contain" />
      {children}
    </Pressable>
  </View>
)

/** Grid with two tiles per row. */
export const Tiles = ({ children }: { children: ReactNode }) => (
  <View style={styles.tiles}>{children}</View>
)

/**
 * The space between tiles is padding within each 50% place. A margin would be added to the width,
 * and two tiles would no longer fit in a row.
 */
const styles = StyleSheet.create({
  tiles: { flexDirection: 'row', flexWrap: 'wrap' },
  place: { width: '50%', padding: Space.xs },
  tile: {
    height: 66,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.s,
    paddingHorizontal: Space.m,
    borderRadius: Radius.tile,
    backgroundColor: Colors.white,
  },
  onSheet: { backgroundColor: Colors.grayBgColor },
  icon: { width: 32, height: 32 },
})
