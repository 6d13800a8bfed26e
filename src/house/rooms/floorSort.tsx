import { StyleSheet } from 'react-native'

import { useAppSelector } from '@/app/store'
import { byNumber } from '@/app/utils/listSort'
import { lan_str } from '@/i18n'
import { Page, SortArea, Space, useWish } from '@/ui'

import { sortFloors } from './floors'
import { inOrder, SortedRows } from './roomRows'

/** The floors, to be put in order. The gateway gets each new order at once. */
export function FloorSortView() {
  const floors = useAppSelector(({ devStore }) => devStore.floorlist)
  const reported = byNumber(floors)
  const [order, sort] = useWish(
    reported.map(({ floorId }) => floorId),
    sortFloors,
  )
  const shown = inOrder(order, floors, ({ floorId }) => floorId)

  return (
    <Page isFixed title={lan_str('floor_manage_sort')}>
      <SortArea contentContainerStyle={styles.list}>
        <SortedRows rows={shown.map(({ floorId: id, name }) => ({ id, name }))} onOrder={sort} />
      </SortArea>
    </Page>
  )
}

const styles = StyleSheet.create({ list: { paddingTop: Space.m } })
