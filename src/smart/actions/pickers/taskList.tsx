import { type ScreenProps } from '@/app/navigation'
import { useHouseSnapshot, type DevStore } from '@/app/store'
import { lan_str } from '@/i18n'
import { EmptyState, ImageRegistry, Page, Row, RowText, Section } from '@/ui'

import { pick } from './pick'

const TIMERS = 1

function offered(isTimer: boolean, { timeTaskList, linkageTaskList }: DevStore) {
  return isTimer
    ? timeTaskList.map(({ iftttId, name }) => ({ smartId: iftttId, name }))
    : linkageTaskList.map(({ programId, name }) => ({ smartId: programId, name }))
}

/**
 * Picker for a timer or routine that the task switches on or off. Leaves out the one that is being
 * edited.
 */
export function TaskListView({ route: { params } }: ScreenProps<'Smart_Task_List'>) {
  const { editor, taskId, selectType } = params
  const isTimer = Number(selectType) === TIMERS
  const tasks = offered(isTimer, useHouseSnapshot()).filter(
    ({ smartId }) => String(smartId) !== String(taskId),
  )
  const ptype = isTimer ? '1' : '2'

  return (
    <Page
      title={lan_str(isTimer ? 'smart_add_advanced_time' : 'smart_add_advanced_linkage')}
      noScrollView={!tasks.length}
    >
      {tasks.length ? (
        <Section>
          {tasks.map(({ smartId, name }) => (
            <Row
              key={smartId}
              onPress={() => pick(editor, [{ cellGroup: 'smart', smartId, ptype, taskState: '1' }])}
            >
              <RowText>{name}</RowText>
            </Row>
          ))}
        </Section>
      ) : (
        <EmptyState
          picture={ImageRegistry.deviceIcon.icon_notDevice}
          text={lan_str(isTimer ? 'smart_no_timed_task' : 'smart_no_linkage_task')}
        />
      )}
    </Page>
  )
}
