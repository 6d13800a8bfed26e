import { useImperativeHandle, useRef, type Ref } from 'react'
import { Pressable, ScrollView, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { isRTL, lan_str } from '@/i18n'
import {
  Button,
  Colors,
  DirectionSlideModal,
  Height,
  Radius,
  Space,
  Text,
  Type,
  useFrame,
  type ModalControl,
} from '@/ui'

import { type DeviceListItem } from './devices'
import {
  availableRooms,
  isFiltering,
  noFilter,
  toggled,
  type DeviceFilterSelection,
  type FilterGroup,
} from './filter'

interface FilterPanelProps {
  ref: Ref<ModalControl>
  groups: FilterGroup[]
  items: DeviceListItem[]
  selection: DeviceFilterSelection
  onChange(selection: DeviceFilterSelection): void
  /** How many devices came lately. */
  newCount: number
  onNew(): void
}

/** Slides in over the list, which follows every choice at once. */
export function FilterPanel(props: FilterPanelProps) {
  const { ref, groups, items, selection, onChange, newCount, onNew } = props
  const panel = useRef<ModalControl>(null)
  useImperativeHandle(ref, () => ({
    open: () => panel.current?.open(),
    close: (callback) => panel.current?.close(callback),
  }))
  const { width, left, height } = useFrame()
  const { top, bottom } = useSafeAreaInsets()
  const rooms = availableRooms(items, selection.category)
  const own = Math.round(width * 0.8)

  return (
    <DirectionSlideModal
      ref={panel}
      direction={isRTL ? 'left' : 'right'}
      offsetX={left + (isRTL ? 0 : width - own)}
      cancelable
      backdropColor={Colors.black50}
    >
      <View
        role="dialog"
        aria-label={lan_str('device_filter')}
        style={[styles.panel, { width: own, height, paddingTop: top, paddingBottom: bottom }]}
      >
        <ScrollView contentContainerStyle={styles.content}>
          {newCount > 0 && (
            <View style={styles.news}>
              <Text style={styles.newsText}>
                {lan_str('device_add_new_1')}
                <Text style={styles.count}>{newCount}</Text>
                {` ${lan_str('device_add_new_2')}`}
              </Text>
              <Pressable
                role="button"
                style={styles.look}
                onPress={() => {
                  panel.current?.close()
                  onNew()
                }}
              >
                <Text style={styles.lookText}>{lan_str('device_look')}</Text>
              </Pressable>
            </View>
          )}
          {groups.map(({ kind, title, chips }, index) => (
            <View key={index}>
              {kind === 'room' && groups[index - 1]?.kind !== 'room' && (
                <Text role="heading" style={styles.title}>
                  {lan_str('device_space')}
                </Text>
              )}
              {!!title && (
                <Text role="heading" style={kind === 'room' ? styles.floor : styles.title}>
                  {title}
                </Text>
              )}
              <View style={[styles.chips, !title && kind !== 'room' && styles.apart]}>
                {chips.map(({ code, label, hint }) => {
                  const isChosen = selection[kind].includes(code)
                  const isOff = kind === 'room' && !!rooms && !rooms.has(code)
                  return (
                    <Pressable
                      key={code}
                      role="checkbox"
                      aria-checked={isChosen}
                      disabled={isOff}
                      style={[styles.chip, isChosen && styles.chosen, isOff && styles.off]}
                      onPress={() => onChange(toggled(selection, kind, code, items))}
                    >
                      <Text
                        numberOfLines={2}
                        style={[
                          styles.label,
                          label.length > 5 && styles.long,
                          isChosen && styles.chosenText,
                        ]}
                      >
                        {label}
                      </Text>
                      {!!hint && (
                        <Text style={styles.hint} numberOfLines={1}>
                          {hint}
                        </Text>
                      )}
                    </Pressable>
                  )
                })}
              </View>
            </View>
          ))}
        </ScrollView>
        <View style={styles.foot}>
          <Button
            outlined
            label={lan_str('device_reset')}
            disabled={!isFiltering(selection)}
            style={styles.button}
            onPress={() => onChange(noFilter)}
          />
          <Button
            label={lan_str('app_determine')}
            style={styles.button}
            onPress={() => panel.current?.close()}
          />
        </View>
      </View>
    </DirectionSlideModal>
  )
}

const styles = StyleSheet.create({
  panel: { backgroundColor: Colors.white },
  content: { padding: Space.m, paddingBottom: Space.xl },
  news: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.s,
    marginBottom: Space.s,
    borderRadius: Radius.tile,
    padding: Space.m,
    backgroundColor: Colors.grayBgColor,
  },
  newsText: { ...Type.hint, flex: 1 },
  count: { color: Colors.orange, fontWeight: '600' },
  look: { minHeight: Height.touch, justifyContent: 'center', paddingHorizontal: Space.s },
  lookText: { ...Type.body, color: Colors.greenText },
  title: { ...Type.section, marginTop: Space.m, marginBottom: Space.s },
  floor: { ...Type.hint, marginTop: Space.s, marginBottom: Space.s, color: Colors.threeFsColor },
  apart: { marginTop: Space.l },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: Space.s },
  chip: {
    flexBasis: '30%',
    flexGrow: 1,
    maxWidth: '32%',
    minHeight: Height.touch,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: Radius.dialog,
    paddingHorizontal: Space.xs,
    paddingVertical: Space.xs,
    backgroundColor: Colors.grayBgColor,
  },
  chosen: { backgroundColor: '#DDF6EC' },
  off: { opacity: 0.4 },
  label: { ...Type.body, textAlign: 'center' },
  long: Type.small,
  chosenText: { color: Colors.greenText, fontWeight: '600' },
  hint: { ...Type.tiny, color: Colors.threeFsColor },
  foot: { flexDirection: 'row', gap: Space.m, padding: Space.m },
  button: { flex: 1 },
})
