/*
 * Lets a press on the name row open a list below it, from which the service takes over a planned
 * name and icon. The press is measured first, and openAt stores the position before it opens the
 * list. Choosing a row hands it to setUpAs, whose result decides whether the list closes. The last
 * row closes the list and opens the icon sheet instead, where a save ends in countAsSetUp.
 */
import { useRef, useState } from 'react'

import { useAppSelector, type HouseModeRow, type SvcRecord } from '@/app/store'
import { lan_str } from '@/i18n'
import { Row, RowArrow, RowIcon, RowText, UI, type ModalControl } from '@/ui'

import { IconSheet } from '../nameAndIcon/iconSheet'
import { pictureOf } from '../pictureOf'
import { measureRowBottom } from '../measureRowBottom'

import { DropDown } from './dropDown'
import { plannedFor } from './planned'
import { countAsSetUp, setUpAs } from './setUp'

/**
 * React key of a row, for example "3,Hall switch,1,Lamp"; rows that agree in all four fields would
 * share it.
 */
const keyOf = ({ houseFeatureId, devName, endpoint, svcName }: HouseModeRow) =>
  [houseFeatureId, devName, endpoint, svcName].join()

/**
 * Name row while a house is set up from its template: select a name planned for the room, or enter
 * a custom one.
 */
export function PlannedName({ record }: { record: SvcRecord }) {
  const { devId, ep, svcName, svcIcon, zone } = record
  const list = useRef<ModalControl>(null)
  const ownLook = useRef<ModalControl>(null)
  const [top, setTop] = useState(0)
  const planned = useAppSelector(({ gwStore }) => gwStore.houseModeMapList)
  const rooms = useAppSelector(({ devStore }) => devStore.roomlist)
  const close = () => list.current?.close()

  function openAt(y: number) {
    // plannedFor finds rows by the name of the room, so without a zone the press ends in a toast
    // and the list stays closed.
    if (!zone) return UI.Toast(lan_str('device_details_not_set_house'), 1000, false, 'center')
    setTop(y)
    list.current?.open()
  }
  const choose = async (row: HouseModeRow) => {
    // After a timeout the list stays open so that a row can be pressed again. A rejected name
    // still closes it, as setUpAs returns true then.
    if (await setUpAs(row, record)) close()
  }

  const look = (
    <>
      <RowIcon source={pictureOf(svcIcon)} />
      <RowText>{svcName}</RowText>
    </>
  )
  return (
    <>
      <Row onPress={(event) => measureRowBottom(event, openAt)}>
        {look}
        <RowArrow />
      </Row>
      <DropDown ref={list} offSetY={top} header={<Row onPress={close}>{look}</Row>}>
        {plannedFor(record, planned, rooms).map((row) => (
          <Row key={keyOf(row)} onPress={() => void choose(row)}>
            <RowIcon source={pictureOf(row.svcIcon)} />
            <RowText>{row.svcName}</RowText>
          </Row>
        ))}
        <Row onPress={() => list.current?.close(() => ownLook.current?.open())}>
          <RowText>{lan_str('smart_customize')}</RowText>
        </Row>
      </DropDown>
      <IconSheet
        ref={ownLook}
        devId={devId}
        epNum={Number(ep)}
        title="smart_customize"
        onSaved={() => countAsSetUp(record)}
      />
    </>
  )
}
