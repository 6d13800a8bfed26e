/*
 * Lays out a remote's keys in pages of three columns and leaves every action to its callbacks. The
 * cell that adds a key is treated as one more item after the last key, so it takes part in the
 * paging. The only state is the page the user asked for; the page shown is derived from it on each
 * render, since the number of keys can change in between.
 */
import { useState, type ReactNode } from 'react'
import { Image, StyleSheet, View } from 'react-native'

import { lan_str } from '@/i18n'
import {
  Colors,
  FittingText,
  ImageRegistry,
  PictureButton,
  Pressable,
  Radius,
  Space,
  Text,
  Type,
  useFrame,
} from '@/ui'

import { type RemoteKey } from './remoteKeys'

/**
 * Window height above which a page has four rows instead of three, so 12 cells instead of 9.
 */
const TALL = 737
const PER_ROW = 3

interface KeyGridProps {
  keys: RemoteKey[]
  onPress(key: RemoteKey): void
  /** Spinner or tick that shows the result of the key's last press. */
  indicatorFor(key: RemoteKey): ReactNode
  onHold(key: RemoteKey): void
  onAdd(): void
}

/** Grid of the keys that the user has created, in pages. The last cell adds a key. */
export function KeyGrid({ keys, onPress, indicatorFor, onHold, onAdd }: KeyGridProps) {
  const { height } = useFrame()
  const perPage = PER_ROW * (height > TALL ? 4 : 3)
  // The trailing undefined stands for the "add" cell. It also keeps the list from being empty, so
  // there is at least one page. With 9 cells per page, 9 keys make 10 cells and therefore 2 pages.
  const cells = [...keys, undefined]
  const pages = Math.ceil(cells.length / perPage)
  const [wanted, setPage] = useState(0)
  // Deleting keys can remove the page that was open. If the second page held only the "add" cell
  // and one of 9 keys is deleted, 9 cells are left, `pages` is 1 and page 0 is shown.
  const page = Math.min(wanted, pages - 1)

  return (
    <View style={styles.box}>
      {pages > 1 && <Text style={styles.count}>{`${page + 1}/${pages}`}</Text>}
      <View style={styles.grid}>
        {cells.slice(page * perPage, (page + 1) * perPage).map((key) => (
          <View key={key ? String(key.id) : 'add'} style={styles.place}>
            {key ? (
              <Pressable
                role="button"
                style={styles.key}
                onPress={() => onPress(key)}
                onLongPress={() => onHold(key)}
              >
                <FittingText style={styles.name} numberOfLines={2}>
                  {String(key.name ?? '')}
                </FittingText>
                {indicatorFor(key)}
              </Pressable>
            ) : (
              <Pressable
                role="button"
                aria-label={lan_str('infrared_add_key')}
                style={styles.key}
                onPress={onAdd}
              >
                <Image source={ImageRegistry.deviceIcon.icon_infrared_add} style={styles.add} />
              </Pressable>
            )}
          </View>
        ))}
      </View>
      {pages > 1 && (
        <PictureButton
          label={lan_str('device_yk_hite_next')}
          picture={ImageRegistry.deviceStateImg.aiCamera_switch_view}
          size={40}
          onPress={() => setPage((page + 1) % pages)}
        />
      )}
    </View>
  )
}

/**
 * The cell width follows from PER_ROW, and the spacing is padding inside the cell; a gap between
 * cells would push the third one onto the next row.
 */
const styles = StyleSheet.create({
  box: { flexGrow: 1, alignItems: 'center', gap: Space.m, padding: Space.m },
  count: { ...Type.body, color: Colors.threeFsColor },
  grid: { width: '100%', flexDirection: 'row', flexWrap: 'wrap' },
  place: { width: `${100 / PER_ROW}%`, padding: Space.xs },
  key: {
    height: 72,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: Space.s,
    borderRadius: Radius.tile,
    backgroundColor: Colors.grayBgColor,
  },
  name: { ...Type.row, textAlign: 'center' },
  add: { width: 28, height: 28 },
})
