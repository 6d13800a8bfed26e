/*
 * Shows today's counts and, below them, a row for each device and one for automation messages.
 * Day, alarm flag and applied filter form the query for `useMessages`; its pages are grouped into
 * rows by `useRows`, and the actions on a row go back to `useMessages` with the ids grouped in it.
 * Ticks in the filter panel are held separately and reach the query only when they are applied.
 * Deleting messages and the automatic refresh also fetch the counts again.
 */
import { useFocusEffect, useIsFocused } from '@react-navigation/native'
import { useCallback, useEffect, useRef, useState } from 'react'
import { Image, StyleSheet, View } from 'react-native'

import { NavigationService, type ScreenProps } from '@/app/navigation'
import { store } from '@/app/store'
import { lan_str } from '@/i18n'
import { TovikSDKManager } from '@/platform/bridge'
import {
  Colors,
  HeaderButton,
  Height,
  ImageRegistry,
  LoadingView,
  Page,
  PagedList,
  PictureButton,
  Pressable,
  Space,
  Text,
  Type,
  UI,
  useBusy,
  type ModalControl,
} from '@/ui'

import { dayRange } from '../days/dayRange'
import { MessageFoot } from '../list/messageFoot'
import { MessagePane, NoMessages } from '../list/messagePane'
import { type AlarmFlag } from '../list/messages'
import { emitUnreadChanged, useMessages } from '../list/useMessages'
import { useAutoRefresh } from '../useAutoRefresh'

import { CenterRow, openRow } from './centerRow'
import {
  filterFields,
  filterLabel,
  filterOfRoom,
  isNarrow,
  noFilter,
  servicesIn,
  type MessageFilter,
} from './filter'
import { FilterPanel } from './filterPanel'
import { unreadIn, type MessageRow } from './rows'
import { Today, useStatistics } from './today'
import { useRows } from './useRows'

const { common, customize, message } = ImageRegistry

/**
 * Reads the store once, without subscribing. If the room isn't loaded yet, the filter has its id
 * but no names.
 */
const filterAtFirst = (zoneId?: string) =>
  zoneId ? filterOfRoom(zoneId, store.getState().devStore) : noFilter

/**
 * The applied filter, and the options that are ticked in the filter panel. If the message centre
 * was opened for one room, the filter is reset to that room whenever the screen gets focus, until
 * the user clears the filter.
 */
function useFilter(zoneId: string | undefined) {
  // A ref, so the focus callback sees the current value without being created again when it
  // changes.
  const given = useRef(zoneId)
  const [filter, setFilter] = useState(() => filterAtFirst(zoneId))
  // Starts with the same options as the filter, so the given room is already ticked. Ticks that
  // weren't confirmed stay when the panel is closed, as nothing resets them then.
  const [choice, setChoice] = useState(filter)

  // Sets both states, so the ticks match the applied filter. It must keep its identity: otherwise
  // the focus effect would run after each render, set a new filter object and cause the next
  // render without end.
  const apply = useCallback((wanted: MessageFilter) => {
    setChoice(wanted)
    setFilter(wanted)
  }, [])
  useFocusEffect(
    useCallback(() => {
      // Looks the room up again, so names that were missing at first are filled in once the house
      // has loaded.
      if (given.current) apply(filterAtFirst(given.current))
    }, [apply]),
  )

  return {
    filter,
    choice,
    setChoice,
    apply,
    drop() {
      // Forgets the room, otherwise the next focus would bring its filter back.
      given.current = undefined
      apply(noFilter)
    },
  }
}

/** Message centre: today's counts, and a row with the newest message of each device. */
export function HomeMessageCenterView({ route: { params } }: ScreenProps<'MessageView'>) {
  const [alarmFlag, setAlarmFlag] = useState<AlarmFlag>('1')
  const [day, setDay] = useState('')
  const panel = useRef<ModalControl>(null)
  const { filter, choice, setChoice, apply, drop: clearFilter } = useFilter(params?.filterRoomDatas)
  const { statistics, refetch } = useStatistics()
  // The filter takes part twice: as ids in the query, and as a function that finds the matching
  // services. The function reads the store when it is called, so it uses the devices known at that
  // time.
  const messages = useMessages(
    { dataType: 0, alarmFlag, ...dayRange(day), ...filterFields(filter) },
    () => servicesIn(filter, store.getState().devStore),
  )
  // Grouping is told whether the screen has focus, since it can load further pages by itself.
  const rows = useRows(messages.pages, useIsFocused())
  const label = filterLabel(filter)
  // True while `openRow` waits for a device that isn't loaded yet; the page is covered meanwhile.
  const [isOpening, runOpening] = useBusy()

  useAutoRefresh(() => {
    messages.pages.refreshInBackground()
    refetch()
  })
  // Signs in to the video doorbell service in advance, because the doorbell's screens need this
  // sign-in as soon as they open.
  useEffect(() => {
    TovikSDKManager.equesSdkLoginWithUserName(store.getState().gwStore.houseInfo.mainGwId ?? '')
  }, [])

  // The first notice is sent before the request, so other screens can react at once. The second
  // depends on the request's success.
  async function read({ ids }: MessageRow) {
    emitUnreadChanged()
    // Notifies the home screen again: on a slow connection, it may have refetched its unread count
    // before the cloud had marked the messages as read.
    if (await messages.read(ids)) emitUnreadChanged()
  }
  async function readAll() {
    // Tells `readAll` whether a category or room is chosen, as the filter then covers just a part
    // of the messages. The toast appears only on success.
    if (await messages.readAll(isNarrow(filter))) {
      UI.Toast(lan_str('message_center_read_message'), 1000, true, 'bottom')
    }
  }
  // An automation row stands for messages of many sources, so just its newest message is removed.
  // A device row removes the messages of its device. The counts are fetched after the removal has
  // finished, otherwise they could still include what was deleted.
  async function remove({ message, ids, isAutomation }: MessageRow) {
    await (isAutomation ? messages.removeOne(message) : messages.removeAllOf(message, ids))
    refetch()
  }
  // Switches the pin to the opposite state. A device row sends its ids as one string, such as
  // "8,5", with its device and endpoint. The automation row belongs to no single device, so it
  // sends both empty and is told apart by `dataType` 2.
  function pin({ message, ids, isAutomation, isPinned }: MessageRow) {
    const messageId = ids.join(',')
    const { deviceId = '', epNum = '' } = message
    const what = isAutomation ? { deviceId: '', ep: '' } : { deviceId, ep: epNum }
    void messages.pin({ messageId, dataType: isAutomation ? 2 : 1, ...what }, !isPinned)
  }

  return (
    <Page
      noScrollView
      title={lan_str('message_center')}
      headerEnd={
        <HeaderButton
          label={lan_str('message_set')}
          picture={message.icon_mess_set}
          onPress={() => NavigationService.navigate('MessageSet')}
        />
      }
    >
      <Today statistics={statistics} />
      <MessagePane
        day={day}
        alarmFlag={alarmFlag}
        onDay={setDay}
        onFlag={setAlarmFlag}
        aside={
          <Pressable role="button" style={styles.filter} onPress={() => panel.current?.open()}>
            <Text style={styles.filterText}>{lan_str('device_filter')}</Text>
            <Image source={customize.message_icon_filter} style={styles.icon} />
          </Pressable>
        }
        note={
          !!label && (
            <View style={styles.label}>
              <Text style={styles.labelText} numberOfLines={1}>
                {label}
              </Text>
              <PictureButton
                label={lan_str('device_reset')}
                picture={common.icon_camera_close}
                size={16}
                onPress={clearFilter}
              />
            </View>
          )
        }
        foot={
          <MessageFoot
            day={day}
            onChoose={setDay}
            count={unreadIn(messages.pages.items)}
            onReadAll={readAll}
          />
        }
      >
        <PagedList
          pages={rows}
          keyExtractor={({ key }) => key}
          renderItem={({ item }) => {
            // The row component takes neither `key` nor `ids`, so the fields are passed one by
            // one; the handlers keep the whole item.
            const { message, isAutomation, unread, hasAlarm, isPinned } = item
            return (
              <CenterRow
                message={message}
                isAutomation={isAutomation}
                unread={unread}
                hasAlarm={hasAlarm}
                isPinned={isPinned}
                onPress={() => {
                  // Automation messages are not marked here: the row opens their list, where each
                  // is marked when it is opened. For a device, the page opens without waiting for
                  // the request.
                  if (!isAutomation) void read(item)
                  openRow(item, alarmFlag, runOpening)
                }}
                onPin={() => pin(item)}
                onDelete={() => void remove(item)}
              />
            )
          }}
          empty={<NoMessages />}
          trouble={{ picture: common.net_no_wan, text: lan_str('home_gw_status_3') }}
          endText={lan_str('smart_no_more')}
          moreText={lan_str('message_load_earlier')}
        />
      </MessagePane>
      <FilterPanel ref={panel} choice={choice} onChoose={setChoice} onConfirm={apply} />
      {isOpening && <LoadingView style={styles.opening} />}
    </Page>
  )
}

/**
 * `opening` is opaque and fills the page, so the list can't be seen while a device is awaited.
 */
const styles = StyleSheet.create({
  opening: { ...StyleSheet.absoluteFill, backgroundColor: Colors.white },
  filter: {
    minHeight: Height.touch,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.s,
    paddingHorizontal: Space.l,
  },
  filterText: Type.body,
  icon: { width: 18, height: 18 },
  label: { flexDirection: 'row', alignItems: 'center', paddingStart: Space.l },
  labelText: { ...Type.hint, flex: 1, color: Colors.greenText },
})
