import { useImperativeHandle, useRef, useState, type Ref } from 'react'
import { Image, ScrollView, StyleSheet, View } from 'react-native'

import {
  Colors,
  DirectionSlideModal,
  ImageRegistry,
  Pressable,
  Text,
  useFrame,
  type ModalControl,
} from '@/ui'

import {
  categoryRows,
  pickedServices,
  roomEntries,
  type CategoryRow,
  type FilterRoom,
  type FilterScope,
  type FilterService,
  type RoomEntry,
} from './filter'

const GAP = 8

export interface SvcPickerControl {
  /** Below the control that opens it, as `getlayout` measures that, or where it was last. */
  open(frame?: { width: number; height: number; px: number; py: number }): void
}

interface ZMSvcPickerViewProps<Service extends FilterService> extends FilterScope {
  ref?: Ref<SvcPickerControl>
  roomList: FilterRoom[]
  svcmap: Record<string, Service>
  floorList?: { floorId: string; name: string }[]
  offSetX?: number
  getSelectData(services: Service[], zoneId: string): void
  /** The new title of the screen: room and category. */
  getRoomCategoryName(name: string): void
  modalClosed(): void
}

/** Drops down from a screen's title and narrows its services by room and category. */
export function ZMSvcPickerView<Service extends FilterService>({
  ref,
  roomList,
  svcmap,
  floorList = [],
  offSetX = 0,
  getSelectData,
  getRoomCategoryName,
  modalClosed,
  ...scope
}: ZMSvcPickerViewProps<Service>) {
  const modal = useRef<ModalControl>(null)
  const { width, left } = useFrame()
  const services = Object.values(svcmap)
  const [top, setTop] = useState(50)
  const [rooms] = useState(() => roomEntries(roomList, services, scope))
  const [room, setRoom] = useState<RoomEntry | undefined>(rooms[0])
  const [zoneId, setZoneId] = useState(scope.roomId ?? '')
  const [category, setCategory] = useState<string>()

  useImperativeHandle(ref, () => ({
    open(frame) {
      if (frame?.py) setTop(frame.py + frame.height + GAP)
      modal.current?.open()
    },
  }))

  function selectRoom(entry: RoomEntry) {
    setZoneId(entry.zoneId)
    setRoom(entry)
    setCategory(undefined)
  }

  function selectCategory(entry: RoomEntry, row: CategoryRow) {
    setCategory(row.name)
    getSelectData(pickedServices(entry, row.category, services, scope), zoneId)
    getRoomCategoryName(`${entry.name}/${row.name}`)
    modal.current?.close()
  }

  const floorOf = ({ floorId }: RoomEntry) =>
    floorList.find((floor) => floorId && floor.floorId === floorId)?.name ?? ''

  return (
    <DirectionSlideModal
      ref={modal}
      cancelable
      offsetX={left + offSetX}
      offsetY={top}
      backdropColor={Colors.black30}
      onClosed={modalClosed}
    >
      <View style={[styles.panel, { width: width - offSetX }]}>
        <ScrollView style={styles.rooms}>
          {rooms.map((entry) => {
            const isMarked = entry.zoneId === room?.zoneId
            return (
              <Pressable
                key={entry.zoneId}
                role="menuitem"
                style={[styles.row, styles.room, isMarked && styles.markedRoom]}
                onPress={() => selectRoom(entry)}
              >
                <Text style={isMarked ? styles.marked : styles.text} numberOfLines={2}>
                  {`${floorOf(entry)} ${entry.name} (${entry.svcSize})`.trim()}
                </Text>
              </Pressable>
            )
          })}
        </ScrollView>
        <ScrollView style={styles.categories}>
          {room &&
            categoryRows(room, services, scope).map((row) => {
              const isMarked = row.name === category
              return (
                <Pressable
                  key={row.category}
                  role="menuitem"
                  style={styles.row}
                  onPress={() => selectCategory(room, row)}
                >
                  <View style={styles.check}>
                    {isMarked && (
                      <Image
                        source={ImageRegistry.common.common_icon_select_green}
                        style={styles.checkIcon}
                        resizeMode="contain"
                      />
                    )}
                  </View>
                  <Text style={isMarked ? styles.marked : styles.text}>
                    {`${row.name} (${row.svcSize})`}
                  </Text>
                </Pressable>
              )
            })}
        </ScrollView>
      </View>
    </DirectionSlideModal>
  )
}

const styles = StyleSheet.create({
  panel: { height: 342, flexDirection: 'row' },
  rooms: { flex: 1, backgroundColor: '#F2F2F2' },
  categories: { flex: 1, backgroundColor: Colors.white },
  row: { minHeight: 50, flexDirection: 'row', alignItems: 'center', paddingHorizontal: 12 },
  room: { borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: Colors.borderColor },
  markedRoom: { backgroundColor: Colors.white },
  text: { flexShrink: 1, color: '#333333', fontSize: 14 },
  marked: { flexShrink: 1, color: Colors.greenText, fontSize: 14 },
  check: { width: 24 },
  checkIcon: { width: 14, height: 14 },
})
