import { useState } from 'react'

import { answered, HttpClient, told } from '@/app/cloud'
import { NavigationService, type ScreenProps } from '@/app/navigation'
import { store, sevKey } from '@/app/store'
import { SvcType } from '@/app/store/svcType'
import { lan_str } from '@/i18n'
import { HeaderButton, Page } from '@/ui'

import { DayList } from '../days/dayList'
import { dayRange } from '../days/dayRange'
import { MessagePane, NoMessages } from '../list/messagePane'
import { timeOf, type AlarmFlag } from '../list/messages'
import { isSureToClearHistory } from '../list/questions'
import { useNews } from '../useNews'

import { HistoryRow } from './historyRow'
import { clearHistory, idOf, useHistory } from './useHistory'

const serviceOf = (devId = '', epNum: string | number = '') =>
  store.getState().devStore.sevmap[sevKey(devId, epNum)]?.svcId

type HistoryProps = ScreenProps<'MessageDevDetail'>

/** All that one device, scene, timer or routine has told of, day by day. */
export const HistoryView = (props: HistoryProps) => (
  // An alarm may turn the open page to another device: day and kind chosen for the last one go.
  <History key={JSON.stringify(props.route.params)} {...props} />
)

function History({ route: { params } }: HistoryProps) {
  const { titleName, devId, epNum, itemMessageId } = params
  const [svcId] = useState(() => serviceOf(devId, epNum))
  // Alarms of these cameras have a page of their own.
  const isCamera = svcId === SvcType.svcLeCameraDevice
  const [alarmFlag, setAlarmFlag] = useState<AlarmFlag>(isCamera ? '2' : (params.alarmFlag ?? '0'))
  const [day, setDay] = useState('')
  const [range, setRange] = useState(dayRange(''))
  const pages = useHistory(params, { alarmFlag, ...range })
  useNews(pages.renew)

  function chooseDay(chosen: string) {
    setDay(chosen)
    setRange(dayRange(chosen))
  }
  /** Another kind of messages is shown from the chosen day on. */
  function chooseFlag(flag: AlarmFlag) {
    setAlarmFlag(flag)
    setRange({ ...range, endTime: '' })
  }

  async function clear() {
    if (!(await isSureToClearHistory())) return
    if (!(await told(clearHistory(params, alarmFlag)))) return
    if (itemMessageId) {
      const path = '/iot/v7/user/device/messages'
      void answered(HttpClient.delete(path, { messageId: itemMessageId }))
    }
    NavigationService.goBack()
  }

  return (
    <Page
      isFixed
      title={titleName}
      end={<HeaderButton label={lan_str('message_clear_record')} onPress={() => void clear()} />}
    >
      <MessagePane
        {...{ day, alarmFlag }}
        onDay={chooseDay}
        onFlag={chooseFlag}
        hasOnlyReminders={isCamera}
      >
        <DayList
          {...{ pages, timeOf, idOf }}
          draw={(message, place) => (
            <HistoryRow
              {...{ message, place }}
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
