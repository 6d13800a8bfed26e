import { useMemo, type ReactElement } from 'react'
import { StyleSheet, View } from 'react-native'

import { dayText } from '@/i18n'
import { Colors, dayOf, PagedList, Space, Text, Type, type Pages } from '@/ui'

/** Whether an entry is the first or the last one of its day. */
export interface DayPosition {
  isFirst: boolean
  isLast: boolean
}

type Entry<Item> = { day: string } | ({ day?: undefined; item: Item } & DayPosition)

/** Puts a heading before the first item of each day. The items must already be sorted by time. */
export function byDay<Item>(items: Item[], timeOf: (item: Item) => number): Entry<Item>[] {
  const days = items.map((item) => dayOf(new Date(timeOf(item))))
  return items.flatMap((item, index): Entry<Item>[] => {
    const day = days[index]!
    const isFirst = day !== days[index - 1]
    const entry = { item, isFirst, isLast: day !== days[index + 1] }
    return isFirst ? [{ day }, entry] : [entry]
  })
}

interface DayListProps<Item> {
  pages: Pages<Item>
  timeOf(item: Item): number
  idOf(item: Item): string
  draw(item: Item, place: DayPosition): ReactElement
  empty: ReactElement
  endText?: string
}

/**
 * History list with a sticky heading for each day. Pass the same `timeOf` function on each render,
 * otherwise the memoised entries are calculated again.
 */
export function DayList<Item>({ pages, timeOf, idOf, draw, ...list }: DayListProps<Item>) {
  const entries = useMemo(() => byDay(pages.items, timeOf), [pages.items, timeOf])
  const headings = useMemo(
    () => entries.flatMap(({ day }, index) => (day === undefined ? [] : [index])),
    [entries],
  )
  return (
    <PagedList
      {...list}
      pages={{ ...pages, items: entries }}
      keyExtractor={(entry) => (entry.day === undefined ? idOf(entry.item) : entry.day)}
      stickyHeaderIndices={headings}
      renderItem={({ item: entry }) =>
        entry.day === undefined ? (
          draw(entry.item, entry)
        ) : (
          <View style={styles.heading}>
            <Text role="heading" style={styles.day}>
              {dayText(entry.day)}
            </Text>
          </View>
        )
      }
    />
  )
}

const styles = StyleSheet.create({
  heading: {
    paddingHorizontal: Space.l,
    paddingVertical: Space.s,
    backgroundColor: Colors.grayBgColor,
  },
  day: { ...Type.hint, color: Colors.threeFsColor },
})
