import { useNavigation } from '@react-navigation/native'
import { useLayoutEffect, useMemo, useRef, useState, type ReactNode } from 'react'
import { StyleSheet, type GestureResponderEvent, type View } from 'react-native'
import { shallowEqual } from 'react-redux'

import {
  isLoaded,
  store,
  useAppSelector,
  useHouseSnapshot,
  type SevMap,
  type SvcRecord,
} from '@/app/store'
import { getlayout } from '@/app/utils/layout'
import { lan_str } from '@/i18n'
import { Colors, LongList, SearchBar, Space, Text, Type } from '@/ui'

import { ZMSvcPickerView, type FilterScope, type SvcPickerControl } from '../filter'
import { roomOf } from '../rooms/roomLabel'

import { DeviceLine, LINE_HEIGHT } from './deviceLine'
import { FilterTitle } from './filterTitle'
import { NameTip, type NameTipControl } from './nameTip'
import { sortForPurpose, keyOf, filterByName, type Purpose } from './services'

export interface DeviceListProps {
  /** What the devices are selected for, such as the trigger of a routine. */
  type: Purpose
  /** Whether a device can be selected; `zoneId` is the room that was just selected in the filter. */
  isSelectable(record: SvcRecord, zoneId?: string): boolean
  /** Limits the filter, such as to one room or some categories. */
  scope?: Partial<FilterScope>
  onRoom?(zoneId: string): void
  /** Keys of the selected devices; undefined if a press opens another page instead of selecting. */
  chosen?: string[]
  /** Keys of devices that were already selected earlier. */
  alreadySelected?: string[]
  disabledKeys?: string[]
  onPress(record: SvcRecord): void
  /** Text above the list that explains the selection. */
  hint?: string
  /** Text for an empty list, if the house has no suitable device. */
  noneText?: string
  /** Element below the list; receives the devices that the list shows. */
  foot?(shown: SvcRecord[]): ReactNode
}

const hasSameNames = (one: SevMap, other: SevMap) =>
  Object.keys(one).length === Object.keys(other).length &&
  Object.entries(one).every(([key, { svcName }]) => svcName === other[key]?.svcName)

/**
 * List of the house's devices, with a search, and a filter by room and category that opens from the
 * page's title.
 */
export function DeviceList(props: DeviceListProps) {
  const {
    type,
    isSelectable,
    scope,
    onRoom,
    chosen,
    alreadySelected,
    disabledKeys,
    onPress,
    hint,
    noneText,
    foot,
  } = props

  const { roomlist, floorlist } = useHouseSnapshot()
  // Re-renders only when devices or their names change, so that the filter and the search include
  // new devices, whose names arrive a moment later. State reports don't matter here.
  const sevmap = useAppSelector(({ devStore }) => devStore.sevmap, hasSameNames)
  // The list for security modes updates with the store, and so does any list that was opened while
  // the devices were still loading. Other lists keep their devices until the user searches or
  // filters.
  const [isLive] = useState(() => type === 'guard' || !isLoaded(store.getState(), 'devices'))
  const liveServices = useAppSelector(
    ({ devStore }) =>
      isLive ? Object.values(devStore.sevmap).filter((one) => isSelectable(one)) : undefined,
    shallowEqual,
  )
  const selectable = useMemo(
    () =>
      sortForPurpose(
        liveServices ?? Object.values(sevmap).filter((one) => isSelectable(one)),
        type,
      ),
    [isSelectable, liveServices, sevmap, type],
  )
  /**
   * Selectable devices by device key, for the filter. Not used if the filter is limited to one
   * room: it then gets all devices, and `isSelectable` checks them for the sub-room that the user
   * selects.
   */
  const selectableByKey = useMemo(
    () => Object.fromEntries(selectable.map((record) => [keyOf(record), record])),
    [selectable],
  )
  const [{ matches, applyFilter }, setFiltered] = useState({
    matches: selectable,
    applyFilter: (records: SvcRecord[]) => records,
  })
  const visible = liveServices
    ? sortForPurpose(applyFilter(selectable), type)
    : matches.map((record) => sevmap[keyOf(record)] ?? record)
  const [text, setText] = useState('')
  const filter = useRef<SvcPickerControl>(null)
  const [title, setTitle] = useState(lan_str('switch_chose_device'))
  const [isFilterOpen, setFilterOpen] = useState(false)
  const tip = useRef<NameTipControl>(null)

  const navigation = useNavigation()
  useLayoutEffect(() => {
    async function open({ currentTarget }: GestureResponderEvent) {
      const { width, height, pageX: px, pageY: py } = await getlayout(currentTarget)
      filter.current?.open({ width, height, px, py })
      setFilterOpen(true)
    }
    navigation.setOptions({
      headerTitle: () => (
        <FilterTitle title={title} isOpen={isFilterOpen} onPress={(event) => void open(event)} />
      ),
    })
  }, [isFilterOpen, navigation, title])

  function search(name: string) {
    setText(name)
    setFiltered({
      matches: filterByName(selectable, name),
      applyFilter: (records) => filterByName(records, name),
    })
  }
  async function explain(record: SvcRecord, line: View | null) {
    const { pageY } = await getlayout(line)
    const room = roomOf(record, store.getState().devStore)
    tip.current?.open(`[${room}] ${record.svcName}`, pageY)
  }

  return (
    <>
      <SearchBar
        prompt={lan_str('device_search_name')}
        value={text}
        onChange={search}
        onSearch={() => search(text)}
        onCancel={() => search('')}
      />
      {!!hint && <Text style={styles.hint}>{hint}</Text>}
      <LongList
        data={visible}
        keyExtractor={keyOf}
        rowHeight={LINE_HEIGHT}
        keyboardShouldPersistTaps="handled"
        renderItem={({ item }) => (
          <DeviceLine
            record={item}
            purpose={type}
            isChosen={chosen?.includes(keyOf(item))}
            isAlreadySelected={alreadySelected?.includes(keyOf(item))}
            isDisabled={disabledKeys?.includes(keyOf(item))}
            onPress={onPress}
            onLongPress={(record, line) => void explain(record, line)}
          />
        )}
        ListEmptyComponent={
          <Text style={styles.empty}>
            {text ? lan_str('device_icon_search_no') : (noneText ?? lan_str('device_no_device'))}
          </Text>
        }
      />
      {foot?.(visible)}
      <ZMSvcPickerView
        ref={filter}
        // The filter has no list of service types for security modes, so allow all types: the
        // devices are already limited to the selectable ones.
        type={type === 'guard' ? 'any' : type}
        {...scope}
        roomList={roomlist}
        floorList={floorlist}
        svcmap={scope?.roomId ? sevmap : selectableByKey}
        getSelectData={(services, zoneId, applyFilter) => {
          onRoom?.(zoneId)
          const inRoom = services.filter((one) => isSelectable(one, zoneId))
          setFiltered({ matches: sortForPurpose(inRoom, type), applyFilter })
        }}
        getRoomCategoryName={setTitle}
        modalClosed={() => setFilterOpen(false)}
      />
      <NameTip ref={tip} />
    </>
  )
}

const styles = StyleSheet.create({
  hint: {
    ...Type.hint,
    paddingHorizontal: Space.l,
    paddingBottom: Space.m,
    color: Colors.threeFsColor,
  },
  empty: { ...Type.body, padding: Space.xxl, color: Colors.threeFsColor, textAlign: 'center' },
})
