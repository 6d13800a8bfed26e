import { useCallback, useDeferredValue, useRef, useState } from 'react'
import { FlatList, StyleSheet, View } from 'react-native'

import { NavigationService } from '@/app/navigation'
import { LoginProcessUtil } from '@/app/sign-in/loginProcess'
import { cachedSelector, isLoaded, useAppSelector, useIsLoaded, useHouse } from '@/app/store'
import { floorTabsOf } from '@/app/utils/floors'
import { isInSetup } from '@/device'
import { lan_str } from '@/i18n'
import {
  Button,
  Colors,
  EmptyState,
  ImageRegistry,
  Radius,
  Screen,
  useFrame,
  LoadingView,
} from '@/ui'

import { Ticker } from './alerts/ticker'
import { useNotice } from './alerts/useNotice'
import { HouseTemplateProcessView } from './houseTemplate/templateCard'
import { FloorBar } from './floorBar'
import { HomeHeader } from './homeHeader'
import { NoHouse } from './noHouse'
import { RoomCard } from './room/roomCard'
import { RecommendedScenes } from './scenes/recommendedScenes'
import { useStartUp } from './startUp'
import { Warning } from './warning'
import { HomeWeatherCard } from './weather/weatherCard'

const MARGIN = 10
/**
 * List item for the floor tabs, which are the first row of the list. This row sticks to the top
 * while the rooms scroll below it.
 */
const FLOORS = 'floors'

/**
 * Returns no floor tabs until the rooms are loaded. Favourite rooms get a tab of their own in front
 * of the floor tabs: if the floor tabs were shown earlier, they would jump to the side.
 */
const selectTabs = cachedSelector((state) => {
  const { roomlist, floorlist } = state.devStore
  const hasRooms = roomlist.length > 0 || isLoaded(state, 'rooms')
  return floorTabsOf({ roomlist, floorlist: hasRooms ? floorlist : [] })
})

const manageRooms = () => NavigationService.navigate('House_Main', { backRouter: '' })

function NoRooms({ hasOthers }: { hasOthers: boolean }) {
  const hasArrived = useIsLoaded(hasOthers, 'rooms')
  if (!hasArrived) return <View style={styles.waiting} />
  return (
    <View style={styles.noRooms}>
      <EmptyState
        picture={ImageRegistry.customize.no_house_illustration}
        text={lan_str('floor_manage_no_room')}
        action={{ label: lan_str('verireri_room_management'), onPress: manageRooms }}
      />
    </View>
  )
}

const top = (
  <>
    <HomeWeatherCard />
    <Ticker />
    <RecommendedScenes />
  </>
)

function House() {
  const isPlanned = useAppSelector(isInSetup)
  const tabs = useAppSelector(selectTabs)
  const [selected, setSelected] = useState(0)
  const index = selected < tabs.length ? selected : 0
  // Deferred: the selected tab is highlighted at once, the rooms are rendered after that.
  const rooms = tabs[useDeferredValue(index)]?.rooms ?? []
  const width = useFrame().width - 2 * MARGIN

  const list = useRef<FlatList<string>>(null)
  const scrolled = useRef(0)
  const topHeight = useRef(0)
  const select = useCallback((next: number) => {
    setSelected(next)
    // Scrolls back to the first room, now that another floor is selected.
    if (scrolled.current > topHeight.current) {
      list.current?.scrollToOffset({ offset: topHeight.current, animated: false })
    }
  }, [])

  return (
    <FlatList
      ref={list}
      data={[FLOORS, ...rooms]}
      keyExtractor={(zoneId) => zoneId}
      renderItem={({ item }) =>
        item === FLOORS ? (
          <FloorBar tabs={tabs} selected={index} onSelect={select} />
        ) : (
          <View style={styles.room}>
            <RoomCard zoneId={item} width={width} />
          </View>
        )
      }
      stickyHeaderIndices={tabs.length > 1 ? [1] : undefined}
      // Turns clipping off from the start. On Android, React Native turns it off as soon as there
      // is a sticky row, and rows that weren't measured by then would stay blank.
      removeClippedSubviews={false}
      ListHeaderComponent={
        <View
          onLayout={({ nativeEvent }) => {
            topHeight.current = nativeEvent.layout.height
          }}
        >
          {isPlanned ? <HouseTemplateProcessView /> : top}
        </View>
      }
      ListFooterComponent={
        rooms.length ? (
          <Button outlined label={lan_str('device_edit_1')} onPress={manageRooms} />
        ) : (
          <NoRooms hasOthers={tabs.some((tab) => tab.rooms.length > 0)} />
        )
      }
      initialNumToRender={4}
      maxToRenderPerBatch={1}
      updateCellsBatchingPeriod={16}
      windowSize={5}
      onScroll={({ nativeEvent }) => {
        scrolled.current = nativeEvent.contentOffset.y
      }}
      scrollEventThrottle={32}
      contentContainerStyle={styles.page}
    />
  )
}

/** Shown until the cloud has reported which house is the current one. */
const UnknownHouse = () => (
  <LoadingView>
    <Button outlined label={lan_str('house_retry')} onPress={LoginProcessUtil.askNow} />
  </LoadingView>
)

/** Home screen: the current house with its weather, alarms, scenes and rooms. */
export function HomeView() {
  const { mainGwId, houseId } = useHouse()
  useStartUp()
  useNotice()

  return (
    <Screen style={styles.screen}>
      <HomeHeader />
      <Warning />
      {mainGwId ? <House /> : houseId === undefined ? <UnknownHouse /> : <NoHouse />}
    </Screen>
  )
}

const styles = StyleSheet.create({
  screen: { backgroundColor: Colors.grayBgColor },
  page: { paddingHorizontal: MARGIN, paddingBottom: 24 },
  room: { paddingBottom: 12 },
  waiting: { height: 220, borderRadius: Radius.room, backgroundColor: 'rgba(255,255,255,0.6)' },
  noRooms: { paddingVertical: 16, borderRadius: Radius.room, backgroundColor: Colors.white },
})
