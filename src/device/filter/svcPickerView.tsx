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
const HEIGHT = 342

export interface SvcPickerControl {
  /**
   * Opens the filter below a button. `frame` is the button's position and size, see `getlayout`.
   * Without `frame`, the filter opens at its previous position.
   */
  open(frame?: { width: number; height: number; px: number; py: number }): void
}

interface ZMSvcPickerViewProps<Service extends FilterService> extends FilterScope {
  ref?: Ref<SvcPickerControl>
  roomList: FilterRoom[]
  svcmap: Record<string, Service>
  floorList?: { floorId: string; name: string }[]
  offSetX?: number
  /**
   * Called with the services that match the new selection. `applyFilter` applies the same filter to
   * any other services.
   */
  getSelectData(
    services: Service[],
    zoneId: string,
    applyFilter: (all: Service[]) => Service[],
  ): void
  /** Called with the new title of the screen: room and category. */
  getRoomCategoryName(name: string): void
  modalClosed(): void
}

/** Selected room and category, which stay selected while the filter is closed. */
interface Choice {
  room?: RoomEntry
  category?: string
}

interface ChoicesProps<Service> extends FilterScope {
  roomList: FilterRoom[]
  services: Service[]
  floorList: { floorId: string; name: string }[]
  choice: Choice
  onChoose(choice: Choice): void
  onPick(room: RoomEntry, row: CategoryRow): void
}

function Choices<Service extends FilterService>(props: ChoicesProps<Service>) {
  const { roomList, services, floorList, choice, onChoose, onPick, ...scope } = props
  const rooms = roomEntries(roomList, services, scope)
  const { room = rooms[0], category } = choice

  const floorOf = ({ floorId }: RoomEntry) =>
    floorList.find((floor) => floorId && floor.floorId === floorId)?.name ?? ''

  return (
    <>
      <ScrollView style={styles.rooms}>
        {rooms.map((entry) => {
          const isMarked = entry.zoneId === room?.zoneId
          return (
            <Pressable
              key={entry.zoneId}
              role="menuitem"
              style={[styles.row, styles.room, isMarked && styles.markedRoom]}
              onPress={() => onChoose({ room: entry })}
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
                onPress={() => onPick(room, row)}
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
    </>
  )
}

/** Filter that drops down from a screen's title and narrows its services by room and category. */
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
  const { width, height, left } = useFrame()
  const [top, setTop] = useState(50)
  const [choice, choose] = useState<Choice>({})

  useImperativeHandle(ref, () => ({
    open(frame) {
      if (frame?.py) setTop(frame.py + frame.height + GAP)
      modal.current?.open()
    },
  }))

  function pick(room: RoomEntry, { category, name }: CategoryRow) {
    const zoneId = choice.room?.zoneId ?? scope.roomId ?? ''
    choose({ ...choice, category: name })
    const applyFilter = (all: Service[]) => pickedServices(room, category, all, scope)
    getSelectData(applyFilter(Object.values(svcmap)), zoneId, applyFilter)
    getRoomCategoryName(`${room.name}/${name}`)
    modal.current?.close()
  }

  return (
    <DirectionSlideModal
      ref={modal}
      cancelable
      offsetX={left + offSetX}
      offsetY={top}
      backdropColor={Colors.black30}
      onClosed={modalClosed}
    >
      <View
        style={[
          styles.panel,
          { width: width - offSetX, height: Math.min(HEIGHT, height - top - GAP) },
        ]}
      >
        <Choices
          {...scope}
          roomList={roomList}
          floorList={floorList}
          choice={choice}
          services={Object.values(svcmap)}
          onChoose={choose}
          onPick={pick}
        />
      </View>
    </DirectionSlideModal>
  )
}

const styles = StyleSheet.create({
  panel: { flexDirection: 'row' },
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
