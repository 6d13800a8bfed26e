/*
 * Lets the user tick preset rooms and their parts for one floor and creates them in one go. The
 * ticks are the only local state; which rooms exist comes from the store. `missing` is derived
 * from both on every render and controls the leave guard, the button in the header and what
 * `create` sends. The last row opens the form for a room of the user's own and takes the ticks
 * along, so they aren't lost on the way.
 */
import { useState } from 'react'
import { Image, StyleSheet, View } from 'react-native'

import {
  leaveWithoutPrompt,
  NavigationService,
  useWhenOnTop,
  useLeaveGuard,
  type ScreenProps,
} from '@/app/navigation'
import { useAppSelector } from '@/app/store'
import { lan_str } from '@/i18n'
import {
  Colors,
  HeaderButton,
  ImageRegistry,
  Page,
  Row,
  RowArrow,
  RowText,
  RowValue,
  Section,
  Space,
  Text,
  Type,
  UI,
} from '@/ui'

import { createRooms } from './commands'
import {
  hasSubRoom,
  independentPresets,
  mainPresets,
  namedRoom,
  pictureName,
  roomsToMake,
  toggled,
  type RoomPreset,
  type Tick,
} from './presets'

interface ChoiceProps {
  name: string
  isAdded: boolean
  isTicked: boolean
  isPart?: boolean
  onPress(): void
}

function Choice({ name, isAdded, isTicked, isPart, onPress }: ChoiceProps) {
  const { common, homeView } = ImageRegistry
  // An unticked main room gets no picture, while a part shows a circle. The image keeps its 22 by
  // 22 size either way, so ticking doesn't shift the row.
  const circle = isPart ? homeView.subroom_unsl : undefined
  return (
    <Row
      label={name}
      isChosen={isTicked || isAdded}
      disabled={isAdded}
      style={isPart && styles.part}
      onPress={onPress}
    >
      <View style={styles.fill}>
        <Text style={isPart ? styles.partName : styles.name}>{name}</Text>
      </View>
      {isAdded ? (
        <RowValue>{lan_str('house_added')}</RowValue>
      ) : (
        <Image source={isTicked ? common.common_list_selected : circle} style={styles.tick} />
      )}
    </Row>
  )
}

/** Creates several preset rooms at once. */
export function ChooseRoomsView({ route, navigation }: ScreenProps<'House_ChooseRoomView'>) {
  const { floorId } = route.params
  const roomlist = useAppSelector(({ devStore }) => devStore.roomlist)
  // Limited to this floor: a room of the same kind on another floor must not count as added here.
  const rooms = roomlist.filter((room) => room.floorId === floorId)
  const whenOnTop = useWhenOnTop()
  const [ticks, setTicks] = useState<Tick[]>([])
  // Leaves out ticked rooms that somebody else has created in the meantime.
  const missing = roomsToMake(ticks, rooms, floorId)
  useLeaveGuard(missing.length > 0)

  async function create() {
    const isMade = await UI.Loading.during(() => createRooms(...missing))
    // The leave guard may still be active at this point, as `missing` shrinks only once the new
    // rooms are in the store; a plain `goBack` could then ask about unsaved ticks. If creation
    // fails, the page stays open with its ticks.
    if (isMade) whenOnTop(() => leaveWithoutPrompt(navigation.goBack))
  }
  const choice = (tick: Tick, icon: string, isAdded: boolean, isPart = false) => (
    <Choice
      key={tick}
      name={pictureName(icon)}
      isTicked={ticks.includes(tick)}
      isAdded={isAdded}
      isPart={isPart}
      onPress={() => setTicks((all) => toggled(all, tick))}
    />
  )
  // Yields a main room followed by its parts. The parts appear once the main room exists or is
  // ticked, so a part can't be picked first.
  const choices = ({ icon, subRooms }: RoomPreset) => {
    const isAdded = !!namedRoom(rooms, icon)
    const parts = isAdded || ticks.includes(icon) ? subRooms : []
    // A main room's tick is its icon, and a part's tick joins both with a dot: icon "a" with part
    // "b" gives "a.b". The prefix keeps equal parts of different rooms apart, both as ticks and as
    // React keys.
    return [
      choice(icon, icon, isAdded),
      ...parts.map((part) => choice(`${icon}.${part}`, part, hasSubRoom(rooms, icon, part), true)),
    ]
  }

  return (
    <Page
      title={lan_str('device_room_choose')}
      headerEnd={
        <HeaderButton
          label={lan_str('house_fulfill')}
          disabled={!missing.length}
          onPress={() => void create()}
        />
      }
    >
      <Section>{mainPresets.map(choices)}</Section>
      <Section title={lan_str('home_space_area')}>{independentPresets.map(choices)}</Section>
      <Section>
        <Row
          onPress={() =>
            NavigationService.navigate('House_EditRoomView', { viewType: 'Add', floorId, ticks })
          }
        >
          <RowText>
            <Text style={styles.own}>{lan_str('verireri_room_1000')}</Text>
          </RowText>
          <RowArrow />
        </Row>
      </Section>
    </Page>
  )
}

const styles = StyleSheet.create({
  part: { paddingStart: Space.xl + Space.l, minHeight: 44 },
  fill: { flex: 1, alignItems: 'flex-start' },
  name: Type.row,
  partName: { ...Type.body, color: Colors.threeFsColor },
  tick: { width: 22, height: 22 },
  own: { color: Colors.greenText },
})
