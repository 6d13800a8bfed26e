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
/** Header, five rows of the wheels and the link. */
const HEIGHT = 290

export interface RoomSelectControl {
  pickOpen(): void
}

interface RoomSelectModalProps {
  ref?: Ref<RoomSelectControl>
  /** Where the picker drops down, as touches count it. */
  offSetY: number
  /** The present room, on which it opens. */
  zoneId?: string
  floorList?: FloorInfo[]
  roomList?: RoomInfo[]
  /** Either id is empty where there is nothing to choose from. */
  configRoom(floorId: string, zoneId: string): void
}

/** Rooms of one floor, or all of a house without floors. */
const roomsOn = (floor: FloorInfo | undefined, rooms: RoomInfo[]) =>
  floor ? rooms.filter(({ floorId }) => floorId === floor.floorId) : rooms

function startOf(zoneId: string | undefined, floors: FloorInfo[], rooms: RoomInfo[]) {
  const present = rooms.find((room) => room.zoneId === zoneId)
  const floor = floors.findIndex(({ floorId }) => floorId === present?.floorId)
  const room = present ? roomsOn(floors[floor], rooms).indexOf(present) : 0
  return { floor: Math.max(0, floor), room }
}

/** Drops down under a row and asks for a room of the house, floor by floor. */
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

  // A house that has changed is chosen from anew; one that was only loaded again is not.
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

  function turn({ col, row }: { col: number; row: number }) {
    if (!hasFloors || col === 1) {
      // Both wheels may have turned at once: these rooms are none of another floor's.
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
            onChanged={turn}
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
