import { useEffect, useRef, useState } from 'react'
import {
  FlatList,
  Platform,
  Pressable,
  StyleSheet,
  View,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
} from 'react-native'

import { Colors } from '../colors'
import { Text } from '../text'

const VISIBLE_ROWS = 5
/** No scrolling for this long: the wheel has come to rest. */
const AT_REST = 110

/** Browsers snap by style, phones by interval. */
const snapList = Platform.OS === 'web' ? { scrollSnapType: 'y mandatory' } : undefined
const snapRow = Platform.OS === 'web' ? { scrollSnapAlign: 'center' } : undefined

const steps: Record<string, number> = { ArrowUp: -1, ArrowDown: 1, PageUp: -5, PageDown: 5 }

interface WheelProps {
  rows: (string | number)[]
  selected: number
  rowHeight: number
  label?: string
  /** The user has settled on another row. */
  onChange(row: number): void
}

/** One wheel: it is turned by finger, mouse wheel, tap or arrow keys and comes to rest on a row. */
export function Wheel({ rows, selected, rowHeight, label, onChange }: WheelProps) {
  const list = useRef<FlatList>(null)
  const resting = useRef<ReturnType<typeof setTimeout>>(undefined)
  const settled = useRef(selected)
  const [marked, setMarked] = useState(selected)
  const last = rows.length - 1

  const turnTo = (row: number, animated = true) =>
    list.current?.scrollToOffset({ offset: row * rowHeight, animated })

  useEffect(() => {
    if (selected === settled.current) return
    settled.current = selected
    setMarked(selected)
    list.current?.scrollToOffset({ offset: selected * rowHeight, animated: false })
  }, [selected, rowHeight])

  useEffect(() => () => clearTimeout(resting.current), [])

  function follow({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
    const row = Math.min(last, Math.max(0, Math.round(nativeEvent.contentOffset.y / rowHeight)))
    setMarked(row)
    clearTimeout(resting.current)
    resting.current = setTimeout(() => {
      if (row === settled.current) return
      settled.current = row
      onChange(row)
    }, AT_REST)
  }

  const press = ({ key, preventDefault }: { key: string; preventDefault(): void }) => {
    const step = steps[key]
    if (!step) return
    preventDefault()
    turnTo(Math.min(last, Math.max(0, marked + step)))
  }

  return (
    <View
      role="spinbutton"
      aria-label={label}
      aria-valuenow={marked}
      aria-valuetext={String(rows[marked] ?? '')}
      aria-valuemin={0}
      aria-valuemax={last}
      tabIndex={0}
      style={{ flex: 1, height: rowHeight * VISIBLE_ROWS }}
      {...{
        onKeyDown: (event: KeyboardEvent) =>
          press({ key: event.key, preventDefault: () => event.preventDefault() }),
      }}
    >
      <FlatList
        ref={list}
        data={rows}
        extraData={marked}
        keyExtractor={(_, row) => String(row)}
        getItemLayout={(_, row) => ({ length: rowHeight, offset: row * rowHeight, index: row })}
        initialScrollIndex={selected}
        initialNumToRender={VISIBLE_ROWS * 2}
        windowSize={7}
        snapToInterval={rowHeight}
        decelerationRate="fast"
        showsVerticalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={follow}
        style={snapList as object}
        contentContainerStyle={{ paddingVertical: rowHeight * Math.floor(VISIBLE_ROWS / 2) }}
        renderItem={({ item, index }) => (
          <Pressable
            tabIndex={-1}
            style={[styles.row, { height: rowHeight }, snapRow as object]}
            onPress={() => turnTo(index)}
          >
            <Text numberOfLines={1} style={[styles.text, index === marked && styles.marked]}>
              {item}
            </Text>
          </Pressable>
        )}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  row: { alignItems: 'center', justifyContent: 'center' },
  text: { color: Colors.fourFsColor, fontSize: 17 },
  marked: { color: Colors.oneFsColor, fontSize: 21, fontWeight: '500' },
})
