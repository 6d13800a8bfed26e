/*
 * Filters zones by name and shows them as radio rows in a virtualized list. The search text is the
 * only state kept here. A press just calls `onChoose`; the parent does the saving and reports it
 * back through `current` and `saving`, which decide between the check mark and the spinner.
 */
import { useState } from 'react'
import { ActivityIndicator, FlatList, StyleSheet } from 'react-native'

import { lan_str } from '@/i18n'
import { Colors, EmptyState, Height, ImageRegistry, Row, RowCheck, RowText, SearchBar } from '@/ui'

interface Zone {
  id: string
  name: string
  /** Offset from UTC, as text. */
  offset?: string
}

interface ZoneListProps<Z extends Zone> {
  zones: Z[]
  current?: string
  /** Id of the time zone that is being saved; the list is disabled meanwhile. */
  saving?: string
  /**
   * Gets the whole zone, including any additional fields of `Z`.
   */
  onChoose(zone: Z): void
}

/** Number of rows above the current time zone when the list opens. */
const ABOVE = 3

/** List to select a time zone, with a search by name. */
export function TimeZoneList<Z extends Zone>({
  zones,
  current,
  saving,
  onChoose,
}: ZoneListProps<Z>) {
  // Also serves as the `key` of the list: a changed search mounts a new list, so that
  // `initialScrollIndex` applies to the new results. With the current zone at index 10 the list
  // opens at 7; at index 1, or at -1 because it was filtered out, it opens at 0.
  const [search, setSearch] = useState('')
  // The match is case-sensitive and ignores the offset; an empty search keeps every zone.
  const found = zones.filter(({ name }) => name.includes(search))
  // One height for all rows, because `getItemLayout` computes the position of row n as n times
  // this height without measuring. The first zone decides for the whole list, so either all zones
  // must have an offset or none; with an offset, a row has a second line of text and is a quarter
  // higher.
  const height = zones[0]?.offset ? Height.row + Height.row / 4 : Height.row

  return (
    <>
      <SearchBar
        prompt={lan_str('house_search')}
        value={search}
        onChange={(text) => setSearch(text.slice(0, 20))}
        onCancel={() => setSearch('')}
      />
      {found.length ? (
        <FlatList
          key={search}
          data={found}
          getItemLayout={(_, index) => ({ index, length: height, offset: height * index })}
          initialScrollIndex={Math.max(found.findIndex(({ id }) => id === current) - ABOVE, 0)}
          keyExtractor={({ id }) => id}
          keyboardShouldPersistTaps="handled"
          renderItem={({ item }) => (
            <Row
              isRadio
              isChosen={item.id === current}
              disabled={!!saving}
              style={[styles.row, { height }]}
              onPress={() => onChoose(item)}
            >
              {item.offset ? (
                <RowText hint={item.name}>{item.offset}</RowText>
              ) : (
                <RowText>{item.name}</RowText>
              )}
              {item.id === saving ? (
                <ActivityIndicator size="small" color={Colors.green} />
              ) : (
                <RowCheck />
              )}
            </Row>
          )}
        />
      ) : (
        <EmptyState
          picture={ImageRegistry.mine.mine_icon_no_zone}
          text={lan_str('mine_no_time_zone')}
        />
      )}
    </>
  )
}

const styles = StyleSheet.create({ row: { backgroundColor: Colors.white } })
