/*
 * Shows the floors as sortable rows and passes each new order of ids to `sortFloors`, which
 * reloads the floors once the gateway has accepted it.
 */
import { StyleSheet } from 'react-native'

import { useAppSelector } from '@/app/store'
import { byNumber } from '@/app/utils/listSort'
import { lan_str } from '@/i18n'
import { Page, SortableScrollView, Space, useOptimisticValue } from '@/ui'

import { sortFloors } from './floors'
import { sortedByIds, SortedRows } from './roomRows'

/** Sorts the floors. Each new order is sent to the gateway at once. */
export function FloorSortView() {
  const floors = useAppSelector(({ devStore }) => devStore.floorlist)
  // The starting order follows the floors' numbers, not their position in the store.
  const reported = byNumber(floors)
  const [order, sort] = useOptimisticValue(
    reported.map(({ floorId }) => floorId),
    sortFloors,
  )
  // Rows follow `order`, so a moved floor shows its new place while names still come from the
  // store.
  const shown = sortedByIds(order, floors, ({ floorId }) => floorId)

  return (
    <Page noScrollView title={lan_str('floor_manage_sort')}>
      <SortableScrollView contentContainerStyle={styles.list}>
        <SortedRows rows={shown.map(({ floorId: id, name }) => ({ id, name }))} onOrder={sort} />
      </SortableScrollView>
    </Page>
  )
}

const styles = StyleSheet.create({ list: { paddingTop: Space.m } })
