/*
 * Shows the messages of scenes, timers and routines as a list, newest first, which can be narrowed
 * by day and alarm flag. The screen holds both choices, and `useMessages` turns them into pages.
 * These are sorted for display, while counting and refreshing use the original pages. Pressing a
 * row marks its message as read and opens the detail screen.
 */
import { useMemo, useState } from 'react'

import { NavigationService, type ScreenProps } from '@/app/navigation'
import { useAppSelector } from '@/app/store'
import { lan_str } from '@/i18n'
import { findPicture, ImageRegistry, memoRow, Page, PagedList, today, useClock } from '@/ui'

import { dayRange } from './days/dayRange'
import { MessageFoot } from './list/messageFoot'
import { MessageLine } from './list/messageLine'
import { MessagePane, NoMessages } from './list/messagePane'
import {
  automationText,
  isAlarm,
  nameOf,
  timeOf,
  unreadOf,
  whenText,
  type HouseMessage,
} from './list/messages'
import { useMessages } from './list/useMessages'
import { useAutoRefresh } from './useAutoRefresh'

const { message: pictures } = ImageRegistry

/**
 * Types 4 and 5 have a fixed icon; other messages show the icon of their scene, or a general one
 * if the scene or its picture isn't found. The store is read before the type is checked, because a
 * hook must run on each render. Ids are compared as strings, since one side may be a number.
 */
function useIcon({ messageType, smartId }: HouseMessage) {
  const scene = useAppSelector(({ devStore }) =>
    devStore.scenelist.find(({ sceneId }) => String(sceneId) === String(smartId)),
  )
  if (Number(messageType) === 4) return pictures.icon_mess_time
  if (Number(messageType) === 5) return pictures.icon_mess_linkage
  return (scene && findPicture('sceneIcon', scene.icon)) ?? pictures.icon_mess_scene
}

interface AutomationRowProps {
  message: HouseMessage
  onPress(): void
  onDelete(): void
}

const AutomationRow = memoRow(function AutomationRow({ message, ...row }: AutomationRowProps) {
  // Renders again at midnight, when a time such as "14:05" becomes "Yesterday".
  useClock(today)
  return (
    <MessageLine
      {...row}
      icon={useIcon(message)}
      name={nameOf(message)}
      when={whenText(message)}
      text={automationText(message)}
      unread={unreadOf(message)}
      hasAlarm={isAlarm(message)}
    />
  )
})

/** Messages of scenes, timers and routines. */
export function AutomationMessagesView({ route: { params } }: ScreenProps<'MessageSmart'>) {
  // The flag from the previous screen is just the initial value; after that, the pane changes it.
  const [alarmFlag, setAlarmFlag] = useState(params.alarmFlag)
  const [day, setDay] = useState('')
  const messages = useMessages({ dataType: 2, alarmFlag, ...dayRange(day) })
  const { pages } = messages
  // Sorts a copy, as `sort` would otherwise reorder the array that `pages` holds. The other fields
  // of `pages` are passed on, so the list can still load and refresh.
  const sorted = useMemo(
    () => ({ ...pages, items: [...pages.items].sort((a, b) => timeOf(b) - timeOf(a)) }),
    [pages],
  )
  useAutoRefresh(pages.refreshInBackground)

  // Doesn't wait for the message to be marked as read, so a slow connection can't delay the detail
  // screen. The day isn't handed over, but the alarm flag is.
  function open(message: HouseMessage) {
    const { messageId, deviceId: devId, messageType, epNum, smartId } = message
    void messages.read([String(messageId)])
    NavigationService.navigate('MessageDevDetail', {
      titleName: nameOf(message),
      devId,
      messageType,
      epNum,
      smartId,
      alarmFlag,
      routeName: 'Message',
      itemMessageId: String(messageId),
    })
  }

  return (
    <Page noScrollView title={lan_str('message_smart_automation')}>
      <MessagePane
        day={day}
        alarmFlag={alarmFlag}
        onDay={setDay}
        onFlag={setAlarmFlag}
        foot={
          <MessageFoot
            day={day}
            onChoose={setDay}
            count={pages.items.reduce((sum, message) => sum + unreadOf(message), 0)}
            onReadAll={messages.readAll}
          />
        }
      >
        <PagedList
          pages={sorted}
          keyExtractor={({ messageId }) => String(messageId)}
          renderItem={({ item }) => (
            <AutomationRow
              message={item}
              onPress={() => open(item)}
              onDelete={() => void messages.removeOne(item)}
            />
          )}
          empty={<NoMessages />}
          endText={lan_str('smart_no_more')}
        />
      </MessagePane>
    </Page>
  )
}
