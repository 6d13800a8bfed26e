import { useState } from 'react'
import { StyleSheet } from 'react-native'

import { store } from '@/app/store'
import { lan_str } from '@/i18n'
import { Page, SortArea, Space } from '@/ui'

import { sortFloors } from './floors'
import { SortedRows } from './roomRows'

/** The floors, to be put in order. The gateway gets each new order at once. */
export function FloorSortView() {
  const [floors, setFloors] = useState(() =>
    [...store.getState().devStore.floorlist]
      .sort((a, b) => Number(a.num) - Number(b.num))
      .map(({ floorId, name }) => ({ id: floorId, name })),
  )
  async function sort(ids: string[]) {
    const former = floors
    setFloors(ids.flatMap((id) => floors.find((floor) => floor.id === id) ?? []))
    if (!(await sortFloors(ids))) setFloors(former)
  }
  return (
    <Page isFixed title={lan_str('floor_manage_sort')}>
      <SortArea contentContainerStyle={styles.list}>
        <SortedRows rows={floors} onOrder={(ids) => void sort(ids)} />
      </SortArea>
    </Page>
  )
}

const styles = StyleSheet.create({ list: { paddingTop: Space.m } })
