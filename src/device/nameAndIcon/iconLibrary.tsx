/*
 * Shows the loaded icons as a paged grid and hands a pressed one to `look.pick`. The draft in
 * `look` owns the icons and the current choice, while the search text is kept here and the open
 * state of its field in `IconSearch`. Until the icons are there a spinner is shown, and an empty
 * result gives way to a placeholder.
 */
import { useState } from 'react'
import { ActivityIndicator, StyleSheet, View } from 'react-native'

import { lan_str } from '@/i18n'
import {
  Colors,
  EmptyState,
  ImageRegistry,
  PagedGridView,
  Picture,
  Pressable,
  Text,
  TextInput,
  useFrame,
} from '@/ui'

import { pictureOf } from '../pictureOf'

import { type NameAndIcon } from './useNameAndIcon'

/**
 * Used for the card's margin and again for the grid's width, so both must change together: a frame
 * 390 wide leaves 358 for the grid.
 */
const MARGIN = 16
const ROW_HEIGHT = 98
/** Height of the page dots below the icons. */
const DOTS = 16
/** With more icons than this, a search field is shown. */
const PAGE = 12

interface IconSearchProps {
  text: string
  maxLength: number
  onChange(text: string): void
}

function IconSearch({ text, maxLength, onChange }: IconSearchProps) {
  // Starts as a button and becomes a text field when pressed. On blur the field stays if it holds
  // text, so that an active filter remains visible; an empty one turns back into the button.
  const [isOpen, setOpen] = useState(false)
  if (isOpen) {
    return (
      <TextInput
        autoFocus
        aria-label={lan_str('device_icon_search')}
        value={text}
        maxLength={maxLength}
        onChangeText={onChange}
        returnKeyType="done"
        style={[styles.search, styles.searchText]}
        onBlur={() => setOpen(!!text)}
      />
    )
  }
  return (
    <Pressable role="button" style={styles.search} onPress={() => setOpen(true)}>
      <Picture source={ImageRegistry.customize.icon_search} style={styles.searchIcon} />
      <Text style={styles.searchLabel}>{lan_str('device_icon_search')}</Text>
    </Pressable>
  )
}

/** Grid of the icons that are available for a device, to select one. */
export function IconLibrary({ look }: { look: NameAndIcon }) {
  const { width } = useFrame()
  const [search, setSearch] = useState('')
  const { icons } = look
  // Undefined means not loaded yet. A failed first load yields an empty list instead, which ends
  // the spinner and shows the placeholder.
  if (!icons) return <ActivityIndicator color={Colors.green} style={styles.loading} />

  // The match is case-sensitive and may be anywhere in the name; an empty search keeps all icons.
  // The search field depends on the unfiltered count, so it stays in place when nothing matches.
  const found = icons.filter(({ value }) => value.includes(search))
  // Two rows of four hold 8 icons, so a ninth brings the third row. Pages then take 12 icons, and
  // the grid is 3 * 98 + 16 = 310 high instead of 212. The grid's `key` is the search text, so
  // each new search mounts a fresh grid.
  const rows = found.length > 8 ? 3 : 2

  return (
    <View style={styles.card}>
      {icons.length > PAGE && (
        <IconSearch text={search} maxLength={look.maxLength} onChange={setSearch} />
      )}
      {found.length ? (
        <PagedGridView
          key={search}
          data={found}
          pageItemCount={rows * 4}
          pageRows={rows}
          itemsPerRow={4}
          indicatorColor={Colors.green}
          style={{ ...styles.grid, width: width - 2 * MARGIN, height: rows * ROW_HEIGHT + DOTS }}
          onClickItem={look.pick}
          isChosen={({ key }) => key === look.icon}
          renderItem={({ key, value }) => (
            <View style={[styles.cell, key === look.icon && styles.picked]}>
              <Picture source={pictureOf(key)} style={styles.icon} resizeMode="contain" />
              <Text style={styles.name} numberOfLines={3}>
                {value}
              </Text>
            </View>
          )}
        />
      ) : (
        <EmptyState
          picture={ImageRegistry.deviceIcon.icon_notDevice}
          text={lan_str('device_camera_no_found_wifi')}
        />
      )}
    </View>
  )
}

/**
 * Cells carry a clear border of the same width as the green one of the chosen icon, so choosing an
 * icon doesn't shift the layout.
 */
const styles = StyleSheet.create({
  loading: { marginTop: 60 },
  card: {
    marginHorizontal: MARGIN,
    paddingVertical: 8,
    borderRadius: 12,
    backgroundColor: Colors.white,
  },
  search: {
    height: 40,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    margin: 8,
    borderWidth: 1,
    borderColor: Colors.clear,
    borderRadius: 20,
    backgroundColor: Colors.grayBgColor,
  },
  searchText: { color: Colors.twoFsColor, fontSize: 16, textAlign: 'center' },
  searchIcon: { width: 16, height: 16 },
  searchLabel: { color: Colors.threeFsColor, fontSize: 14 },
  grid: { backgroundColor: Colors.white },
  cell: {
    flex: 1,
    alignItems: 'center',
    gap: 4,
    margin: 4,
    paddingTop: 8,
    borderWidth: 1,
    borderColor: Colors.clear,
    borderRadius: 8,
  },
  picked: { borderColor: Colors.green },
  icon: { width: 36, height: 36 },
  name: { color: Colors.threeFsColor, fontSize: 11, lineHeight: 14, textAlign: 'center' },
})
