import { useState } from 'react'

import { tryRequest, withErrorToast } from '@/app/cloud'
import { useWhenOnTop, type ScreenProps } from '@/app/navigation'
import { store, sevKey } from '@/app/store'
import { SvcType } from '@/app/store/svcType'
import { lan_str } from '@/i18n'
import { HeaderButton, Page, useBusy } from '@/ui'

import { DayList } from '../days/dayList'
import { dayRange } from '../days/dayRange'
import { MessagePane, NoMessages } from '../list/messagePane'
import { timeOf, type AlarmFlag } from '../list/messages'
import { confirmClearHistory } from '../list/confirmations'
import { deleteMessages } from '../list/requests'
import { emitUnreadChanged } from '../list/useMessages'
import { useAutoRefresh } from '../useAutoRefresh'

import { HistoryRow } from './historyRow'
import { clearHistory, idOf, useHistory } from './useHistory'

const serviceOf = (devId = '', epNum: string | number = '') =>
  store.getState().devStore.sevmap[sevKey(devId, epNum)]?.svcId

type HistoryProps = ScreenProps<'MessageDevDetail'>

/** Message history of one device, scene, timer or routine, grouped by day. */
export const HistoryView = (props: HistoryProps) => (
  // A notification may change the params while this screen is open. The changed `key` then remounts
  // the screen, which resets the selected day and tab.
  <History key={JSON.stringify(props.route.params)} {...props} />
)

function History({ route: { params }, navigation }: HistoryProps) {
  const { titleName, devId, epNum, itemMessageId } = params
  const [svcId] = useState(() => serviceOf(devId, epNum))
  // For cameras, this screen shows only reminders, as camera alarms have a screen of their own.
  const isCamera = svcId === SvcType.svcLeCameraDevice
  const [alarmFlag, setAlarmFlag] = useState<AlarmFlag>(isCamera ? '2' : (params.alarmFlag ?? '0'))
  const [day, setDay] = useState('')
  const pages = useHistory(params, { alarmFlag, ...dayRange(day) })
  useAutoRefresh(pages.refreshInBackground)
  const [isClearing, run] = useBusy()
  const whenOnTop = useWhenOnTop()

  async function clear() {
    if (!(await confirmClearHistory())) return
    const isDone = !!(await withErrorToast(clearHistory(params, alarmFlag)))
    // After a timeout, the history may have been cleared nevertheless, so reload the list.
    if (!isDone) return pages.refresh()
    // Also deletes the messages of the message-centre row from which this screen was opened. That
    // row only contains messages of one tab (`params.alarmFlag`), so it is kept if only the
    // messages of another tab were cleared.
    if (itemMessageId && ['0', params.alarmFlag].includes(alarmFlag))
      void tryRequest(deleteMessages(itemMessageId.split(',')))
    emitUnreadChanged()
    whenOnTop(navigation.goBack)
  }

  return (
    <Page
      noScrollView
      title={titleName}
      headerEnd={
        <HeaderButton
          label={lan_str('message_clear_record')}
          disabled={isClearing}
          onPress={() => void run(clear)}
        />
      }
    >
      <MessagePane
        day={day}
        alarmFlag={alarmFlag}
        onDay={setDay}
        onFlag={setAlarmFlag}
        flags={isCamera ? ['2'] : undefined}
      >
        <DayList
          pages={pages}
          timeOf={timeOf}
          idOf={idOf}
          draw={(message, place) => (
            <HistoryRow
              message={message}
              place={place}
              viewer={svcId === SvcType.svcLockCamera ? params : undefined}
            />
          )}
          empty={<NoMessages />}
          endText={lan_str('smart_no_more')}
        />
      </MessagePane>
    </Page>
  )
}
