/*
 * Holds two pages that show devices as rows of fixed height and open a device when its row is
 * pressed. The search page takes the devices from the store, prepares one searchable text per
 * device and filters these texts while the user types. The other page shows the list it was given
 * in its route parameters and leads to the search page through its search field. Both fall back to
 * the same empty state.
 */
import { useMemo, useState } from 'react'
import { KeyboardAvoidingView, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { NavigationService, type ScreenProps } from '@/app/navigation'
import { useHouseSnapshot } from '@/app/store'
import { lan_str } from '@/i18n'
import {
  Colors,
  EmptyState,
  ImageRegistry,
  LongList,
  Page,
  Screen,
  SearchBar,
  Space,
  Text,
  Type,
} from '@/ui'

import { DeviceRow, ROW_HEIGHT } from './deviceRow'
import { addedText, ageOf, selectDevices, type DeviceListItem } from './devices'
import { showDevice } from './openDevice'
import { searchText } from './search'
import { SearchField } from './searchField'

/**
 * Shared by both pages: for a search without a match and for an empty list in the route
 * parameters.
 */
const NothingFound = () => (
  <EmptyState
    picture={ImageRegistry.deviceIcon.icon_notDevice}
    text={lan_str('device_search_name_no')}
  />
)

/** Page to search for a device by its name, its services or their rooms. */
export function DeviceSearchView({ navigation }: ScreenProps<'Device_Search'>) {
  const { top } = useSafeAreaInsets()
  const { sevmap, roomlist } = useHouseSnapshot()
  // The search texts depend on the devices and rooms, not on the input, so they are built again
  // when one of those changes and not on each keystroke.
  const all = useMemo(
    () => selectDevices(sevmap).map((item) => ({ item, words: searchText(item, roomlist) })),
    [sevmap, roomlist],
  )
  // Keeps the text exactly as typed. Storing the trimmed text would remove a space as soon as it
  // is entered, so that "living room" could not be typed.
  const [text, setText] = useState('')
  // Trim, as keyboards add a space after each word.
  const wanted = text.trim().toLowerCase()
  // Every string includes '', so without this check a blank input would list all devices. It gives
  // an empty list instead, and NothingFound stays hidden because it also requires a non-empty
  // `wanted`. " Hall " becomes "hall" and matches anywhere in the text, which therefore has to be
  // in lowercase as well.
  const found = wanted ? all.filter(({ words }) => words.includes(wanted)) : []

  return (
    <Screen safe style={[styles.search, { paddingTop: top }]}>
      <SearchBar
        autoFocus
        leadsAway
        prompt={lan_str('device_search_name')}
        value={text}
        onChange={setText}
        onCancel={() => navigation.goBack()}
      />
      <KeyboardAvoidingView behavior="padding" style={styles.results}>
        {!!wanted && !found.length ? (
          <NothingFound />
        ) : (
          <LongList
            rowHeight={ROW_HEIGHT}
            data={found}
            keyExtractor={({ item }) => item.subDevId}
            keyboardShouldPersistTaps="handled"
            renderItem={({ item: { item } }) => <DeviceRow item={item} onPress={showDevice} />}
          />
        )}
      </KeyboardAvoidingView>
    </Screen>
  )
}

/**
 * The devices travel as finished items, so the page shows them as they were on navigation; later
 * changes in the store don't add, remove or rename rows.
 */
export interface DeviceClassifyParams {
  deviceList: DeviceListItem[]
  /** "3" for recently added devices, "2" for a filtered list. */
  newType: '2' | '3'
  /**
   * Both lists hold display names for the heading and are used with `newType` "2"; they don't
   * filter `deviceList`.
   */
  zoneList?: string[]
  classifyList?: string[]
}

/** Page with a given list of devices, such as the recently added ones. */
export function DeviceClassifyView({ route }: ScreenProps<'Device_Classify'>) {
  const { deviceList, newType, zoneList = [], classifyList = [] } = route.params
  // The set drops repeated names and keeps the first position: zones Hall and Attic with classes
  // Hall and Light give "Hall/Attic/Light".
  const names = [...new Set([...zoneList, ...classifyList])]
  return (
    <Page noScrollView title={lan_str('device_filter')}>
      <View style={styles.bar}>
        <SearchField onPress={() => NavigationService.navigate('Device_Search')} />
      </View>
      <Text role="heading" style={styles.title} numberOfLines={1}>
        {newType === '2' ? names.join('/') : lan_str('smart_new_add')}
      </Text>
      {deviceList.length ? (
        <LongList
          rowHeight={ROW_HEIGHT}
          data={deviceList}
          keyExtractor={({ subDevId }) => subDevId}
          renderItem={({ item }) => (
            <DeviceRow
              item={item}
              note={newType === '3' ? addedText(ageOf(item)) : undefined}
              onPress={showDevice}
            />
          )}
          ListFooterComponent={
            <Text style={styles.total}>
              {lan_str('device_in_total', { name: deviceList.length })}
            </Text>
          }
        />
      ) : (
        <NothingFound />
      )}
    </Page>
  )
}

/**
 * `results` takes the height left below the search bar, which gives the list a bounded area to
 * scroll in.
 */
const styles = StyleSheet.create({
  search: { backgroundColor: Colors.grayBgColor },
  results: { flex: 1 },
  bar: { flexDirection: 'row', padding: Space.m, backgroundColor: Colors.white },
  title: { ...Type.hint, padding: Space.l, color: Colors.threeFsColor },
  total: { ...Type.hint, padding: Space.xl, color: Colors.threeFsColor, textAlign: 'center' },
})
