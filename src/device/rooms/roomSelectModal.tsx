import { useImperativeHandle, useRef, useState, type Ref } from 'react'
import { Image, StyleSheet, View } from 'react-native'

import { NavigationService } from '@/app/navigation'
import { type FloorInfo, type RoomInfo } from '@/app/store'
import { lan_str } from '@/i18n'
import {
  Colors,
  DirectionSlideModal,
  ImageRegistry,
  Pressable,
  Text,
  useFrame,
  useFlushedConfirm,
  ZMScrollPickView,
  type ModalControl,
} from '@/ui'

import { roomName } from './roomNames'

const MARGIN = 16
/** Height of the picker: header, five rows of the wheels, and the link. */
const HEIGHT = 290

export interface RoomSelectControl {
  pickOpen(): void
}

interface RoomSelectModalProps {
  ref?: Ref<RoomSelectControl>
  /** Top edge of the picker in window coordinates. */
  offSetY: number
  /** Current room, which is selected when the picker opens. */
  zoneId?: string
  floorList?: FloorInfo[]
  roomList?: RoomInfo[]
  /** Called with the selected ids; an id is empty if there are no floors or no rooms. */
  configRoom(floorId: string, zoneId: string): void
}

/** Rooms of one floor, or all rooms if the house has no floors. */
const roomsOn = (floor: FloorInfo | undefined, rooms: RoomInfo[]) =>
  floor ? rooms.filter(({ floorId }) => floorId === floor.floorId) : rooms

function startOf(zoneId: string | undefined, floors: FloorInfo[], rooms: RoomInfo[]) {
  const present = rooms.find((room) => room.zoneId === zoneId)
  const floor = floors.findIndex(({ floorId }) => floorId === present?.floorId)
  const room = present ? roomsOn(floors[floor], rooms).indexOf(present) : 0
  return { floor: Math.max(0, floor), room }
}

/** Room picker that drops down below a row, with wheels for floor and room. */
export function RoomSelectModal({
  ref,
  offSetY,
  zoneId,
  floorList = [],
  roomList = [],
  configRoom,
}: RoomSelectModalProps) {
  const modal = useRef<ModalControl>(null)
  const frame = useFrame()
  const [chosen, setChosen] = useState(() => startOf(zoneId, floorList, roomList))
  const [isTurned, setTurned] = useState(false)

  // Reset the selection if the floors or rooms have changed, but not if a reload returned the same
  // data.
  const house = JSON.stringify([floorList, roomList])
  const [known, setKnown] = useState(house)
  if (house !== known) {
    setKnown(house)
    startAnew()
  }
  function startAnew() {
    setChosen(startOf(zoneId, floorList, roomList))
    setTurned(false)
  }
  useImperativeHandle(ref, () => ({
    pickOpen() {
      startAnew()
      modal.current?.open()
    },
  }))

  const floor = floorList[chosen.floor]
  const rooms = roomsOn(floor, roomList)
  const roomNames = rooms.map((room, index) =>
    roomName(room, isTurned ? rooms.slice(0, index) : roomList),
  )
  const hasFloors = floorList.length > 1

  function select({ col, row }: { col: number; row: number }) {
    if (!hasFloors || col === 1) {
      // Both wheels may move at once. If the floor has changed in the meantime, ignore this row, as
      // it refers to the rooms of the previous floor.
      return setChosen((now) => (now.floor === chosen.floor ? { ...now, room: row } : now))
    }
    setChosen({ floor: row, room: 0 })
    setTurned(true)
  }

  const confirm = useFlushedConfirm(() => {
    configRoom(floor?.floorId ?? '', rooms[chosen.room]?.zoneId ?? '')
    modal.current?.close()
  })

  function manageRooms() {
    modal.current?.close()
    NavigationService.navigate('House_Main', { backRouter: 'Device_Main' })
  }

  return (
    <DirectionSlideModal
      ref={modal}
      cancelable
      backdropColor={Colors.black30}
      offsetY={Math.max(0, Math.min(offSetY, frame.height - HEIGHT - MARGIN))}
      containerStyle={{ width: frame.width, paddingHorizontal: MARGIN, paddingBottom: MARGIN }}
    >
      <View style={styles.box}>
        <Pressable role="button" style={styles.header} onPress={confirm}>
          <Text style={styles.title}>{lan_str('room_manage_room')}</Text>
          <Image source={ImageRegistry.smart.smart_modal_select_icon} style={styles.tick} />
        </Pressable>
        {roomList.length ? (
          <ZMScrollPickView
            key={known}
            isInReadingOrder
            dataArray={hasFloors ? [floorList.map(({ name }) => name), roomNames] : [roomNames]}
            selectValue={hasFloors ? [chosen.floor, chosen.room] : [chosen.room]}
            labels={[
              ...(hasFloors ? [lan_str('floor_manage_floor_name')] : []),
              lan_str('room_manage_room'),
            ]}
            onChanged={select}
          />
        ) : (
          <Text style={styles.empty}>{lan_str('device_details_no_house_to_set')}</Text>
        )}
        <Pressable role="link" style={styles.manage} onPress={manageRooms}>
          <Text style={styles.link}>{lan_str('verireri_room_management')}</Text>
        </Pressable>
      </View>
    </DirectionSlideModal>
  )
}

const styles = StyleSheet.create({
  box: {
    borderRadius: 12,
    backgroundColor: Colors.white,
    boxShadow: '0 2px 14px rgba(0,0,0,0.2)',
  },
  header: { height: 52, flexDirection: 'row', alignItems: 'center', paddingHorizontal: 16 },
  title: { flex: 1, fontSize: 16, fontWeight: '600' },
  tick: { width: 20, height: 20 },
  empty: { padding: 40, color: Colors.threeFsColor, fontSize: 15, textAlign: 'center' },
  manage: {
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: Colors.borderColor,
  },
  link: { color: Colors.greenText, fontSize: 15 },
})
