/*
 * Shows the devices of the current house, grouped in sections, and leads to the search, the
 * filter, the monitor and adding a device. Devices come from the store; the filter groups are
 * built from them, the chosen selection is checked against those groups, and the sections follow
 * from the result. The selection is used twice: at once by the tag and the filter panel, and
 * deferred by the list. Whether the list, a spinner or an empty page appears depends on the
 * devices having a category, on the loading check and on the gateway's state.
 */
import { useDeferredValue, useEffect, useLayoutEffect, useMemo, useRef, useState } from 'react'
import { SectionList, StyleSheet, View } from 'react-native'

import { openAdding } from '@/app/navigation/openAdding'
import { NavigationService, type ScreenProps } from '@/app/navigation'
import { useAppSelector, useHouse } from '@/app/store'
import { AppRunTime } from '@/app/utils/appRunTime'
import { lan_str } from '@/i18n'
import {
  Colors,
  renderLimits,
  EmptyState,
  ImageRegistry,
  PictureButton,
  Screen,
  Deferred,
  Space,
  Text,
  Type,
  LoadingView,
  type ModalControl,
} from '@/ui'

import { DeviceRow } from './deviceRow'
import { gatewaysOf, newDevices } from './devices'
import { filtered, filterGroups, filterTag, isFiltering, noFilter, withoutRemoved } from './filter'
import { FilterPanel } from './filterPanel'
import { MonitorControlModal } from '../monitorSheet'
import { openDevice } from './openDevice'
import { SearchField } from './searchField'
import { useDevices } from './useDevices'

const TICK = 1000
/**
 * The check gives up on the tick after these, so about 16 seconds after it starts.
 */
const MAX_TICKS = 15

/** True while the devices of a gateway may still be loading; ends after a timeout. */
function useLoading(gwId = '') {
  // Starting from the id that is already loaded avoids a spinner when the page is opened again for
  // the same gateway.
  const [loaded, setLoaded] = useState(AppRunTime.loadedGwId || undefined)
  // This hook notices a change of `loadedGwId` only by polling. A new gateway id stops the old
  // timer and starts again with the full number of ticks.
  useEffect(() => {
    let left = MAX_TICKS
    const timer = setInterval(() => {
      // The count only goes down while the ids differ; a match ends the wait on the next tick.
      if (AppRunTime.loadedGwId !== gwId && left-- > 0) return
      // Also reached on timeout, so from here on "loaded" can mean that the wait is over, not that
      // devices arrived.
      setLoaded(gwId)
      clearInterval(timer)
    }, TICK)
    return () => clearInterval(timer)
  }, [gwId])
  // After a change of house, `loaded` still holds the previous id, so this is true in the very
  // first render, before the effect runs. Without a gateway there is nothing to wait for.
  return !!gwId && loaded !== gwId
}

/** Page with all devices of the house by category, with a filter and a search. */
export function DeviceListView({ navigation }: ScreenProps<'Device_Main'>) {
  const { mainGwId, gwState } = useHouse()
  const items = useDevices()
  const roomlist = useAppSelector(({ devStore }) => devStore.roomlist)
  const floorlist = useAppSelector(({ devStore }) => devStore.floorlist)

  // The filter is stored together with the id of its house, and ignored in any other house, which
  // has other rooms and gateways.
  const [chosen, setChosen] = useState({ house: mainGwId, selection: noFilter })
  // Stores the house with each choice. Because another house only ignores the filter, it applies
  // again when the user returns, unless a new one was chosen meanwhile.
  const select = (next: typeof noFilter) => setChosen({ house: mainGwId, selection: next })

  const [isListening, setListening] = useState(false)
  const panel = useRef<ModalControl>(null)
  // Until its features arrive, a device only has attributes, and no category to be listed under.
  const hasFeatures = items.some(({ category }) => category)
  // The second condition has no timeout: it holds until the first device gets a category.
  const isLoading = useLoading(mainGwId) || (items.length > 0 && !hasFeatures)

  const groups = useMemo(
    () => filterGroups(items, { gateways: gatewaysOf(items), floorlist, roomlist }),
    [items, floorlist, roomlist],
  )
  // Computed while rendering rather than written back to the state, so no effect is needed when
  // rooms or gateways change, and no render uses an outdated selection.
  const selection = useMemo(
    () => (chosen.house === mainGwId ? withoutRemoved(chosen.selection, groups) : noFilter),
    [chosen, groups, mainGwId],
  )
  // Deferred: the filter responds at once, and the long list behind it re-renders afterwards.
  const listed = useDeferredValue(selection)
  const sections = useMemo(() => filtered(items, listed), [items, listed])
  // Used for both the number in the filter panel and the page it opens, so the two agree.
  const recent = useMemo(() => newDevices(items), [items])
  // Counts the rows of the filtered sections, so the total below the list matches what is shown:
  // sections of 2 and 3 devices give 5.
  const count = sections.reduce((sum, { data }) => sum + data.length, 0)

  // A layout effect sets the header before the screen is painted, so the default header doesn't
  // flash. The title goes in the left slot, and the middle one is emptied.
  useLayoutEffect(() => {
    navigation.setOptions({
      headerTitle: () => null,
      headerLeft: () => (
        <Text role="heading" style={styles.title}>
          {lan_str('device_smart_device')}
        </Text>
      ),
      headerRight: () => (
        <PictureButton
          label={lan_str('device_add')}
          picture={ImageRegistry.common.common_icon_add}
          style={styles.add}
          onPress={() => openAdding()}
        />
      ),
    })
  }, [navigation])

  const { customize } = ImageRegistry
  // Exactly one of the list, the spinner and the empty page is rendered. A gateway state of '0'
  // skips the spinner, even while loading. The filter panel stays mounted because it is opened
  // through its ref, whereas the monitor is mounted only while in use.
  return (
    <Screen style={styles.screen}>
      <View style={styles.bar}>
        <SearchField onPress={() => NavigationService.navigate('Device_Search')} />
        <PictureButton
          label={lan_str('device_details_monitor')}
          picture={customize.icon_listen}
          onPress={() => setListening(true)}
        />
        <PictureButton
          label={lan_str('device_filter')}
          picture={customize.message_icon_filter}
          onPress={() => panel.current?.open()}
        />
      </View>
      {isFiltering(selection) && (
        <View style={styles.tag}>
          <Text style={styles.tagText} numberOfLines={1}>
            {filterTag(selection, groups)}
          </Text>
          <PictureButton
            label={lan_str('device_reset')}
            picture={ImageRegistry.common.common_input_del}
            size={18}
            onPress={() => select(noFilter)}
          />
        </View>
      )}

      {hasFeatures && (
        <Deferred>
          <SectionList
            sections={sections}
            keyExtractor={({ subDevId }) => subDevId}
            {...renderLimits}
            stickySectionHeadersEnabled={false}
            renderSectionHeader={({ section }) => (
              <Text role="heading" style={styles.section}>
                {section.categoryName}
              </Text>
            )}
            renderItem={({ item }) => <DeviceRow item={item} onPress={openDevice} />}
            ListFooterComponent={
              <Text style={styles.total}>{lan_str('device_in_total', { name: count })}</Text>
            }
          />
        </Deferred>
      )}
      {!hasFeatures && isLoading && gwState !== '0' && <LoadingView />}
      {!hasFeatures && (!isLoading || gwState === '0') && (
        <EmptyState
          picture={ImageRegistry.deviceIcon.icon_notDevice}
          text={lan_str('device_no_one')}
          action={{ label: lan_str('device_add'), onPress: () => openAdding() }}
        />
      )}

      <FilterPanel
        ref={panel}
        groups={groups}
        items={items}
        selection={selection}
        onChange={select}
        newCount={recent.length}
        onNew={() =>
          NavigationService.navigate('Device_Classify', { deviceList: recent, newType: '3' })
        }
      />
      {isListening && (
        <MonitorControlModal
          refresh={setListening}
          onClose={() => setListening(false)}
          selectSvc={({ devId, ep }) =>
            NavigationService.navigate('DevCtlModal', {
              viewType: 'device',
              devId,
              epNum: Number(ep),
            })
          }
        />
      )}
    </Screen>
  )
}

/**
 * Uneven side paddings use start and end instead of left and right, so they swap sides in
 * right-to-left languages.
 */
const styles = StyleSheet.create({
  screen: { backgroundColor: Colors.grayBgColor },
  title: { ...Type.room, marginHorizontal: Space.l },
  add: { marginHorizontal: Space.s },
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingStart: Space.m,
    paddingEnd: Space.xs,
    paddingBottom: Space.s,
    backgroundColor: Colors.white,
  },
  tag: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingStart: Space.l,
    backgroundColor: Colors.white,
  },
  tagText: { ...Type.hint, flex: 1, color: Colors.greenText },
  section: {
    ...Type.hint,
    paddingHorizontal: Space.l,
    paddingTop: Space.m,
    paddingBottom: Space.s,
    color: Colors.threeFsColor,
  },
  total: { ...Type.hint, padding: Space.xl, color: Colors.threeFsColor, textAlign: 'center' },
})
