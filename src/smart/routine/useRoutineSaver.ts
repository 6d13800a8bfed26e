import { devActions } from '@/app/actions'
import { leaveFreely, NavigationService } from '@/app/navigation'
import { store, type LinkageTask } from '@/app/store'
import { type TaskContent } from '@/app/tasks/taskRequests'
import { type StoredTask } from '@/app/tasks/types'

import { useTaskSaver } from '../useTaskSaver'

/** A stored routine with what its list says of it. */
export interface RoutineInfo extends StoredTask {
  num?: string | number
  state: string
}

/** Saves a routine and goes back to where it was asked for. */
export function useRoutineSaver(taskInfo?: RoutineInfo, backName?: string) {
  const { save, isSaving } = useTaskSaver('routine', taskInfo)

  async function finish(name: string, content: TaskContent) {
    // It may have been switched off meanwhile.
    const { linkageTaskList } = store.getState().devStore
    const present = linkageTaskList.find(({ programId }) => programId === taskInfo?.taskId)
    const { num = '', state = '1' } = present ?? taskInfo ?? {}
    const saved = await save(content, { name, icon: '', num, state, personal: '0' })
    if (!saved) return
    store.dispatch(devActions.linkage_task_update_suc(saved.content as LinkageTask))
    leaveFreely(() =>
      backName === 'SecuritySet'
        ? NavigationService.navigate('Security_Set')
        : NavigationService.navigate('Smart_Main', { createReturn: 'LinkageTask' }),
    )
  }

  return { finish, isSaving }
}
