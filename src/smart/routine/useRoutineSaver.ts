import { devActions } from '@/app/actions'
import { leaveWithoutPrompt, NavigationService, useWhenOnTop } from '@/app/navigation'
import { store, type LinkageTask } from '@/app/store'
import { type TaskContent } from '@/app/tasks/taskRequests'
import { type StoredTask } from '@/app/tasks/types'

import { isDeepEqual } from '@/ui/isDeepEqual'

import { repairTimeWindows } from './groups'
import { orderAndState, useTaskSaver } from '../useTaskSaver'

/** Stored routine, with fields of its list entry. */
export interface RoutineInfo extends StoredTask {
  num?: string | number
  state: string
}

interface Opened {
  taskInfo?: RoutineInfo
  name: string
  content: TaskContent
  variant?: 'programme'
}

/** Saves a routine if anything was edited, and returns to the page from which it was opened. */
export function useRoutineSaver({ taskInfo, name, content, variant }: Opened, backName?: string) {
  const stored = taskInfo?.triggersInfo ?? []
  /**
   * Whether the stored time window had to be repaired. The repaired one is saved even if the user
   * has edited nothing.
   */
  const wasRepaired = !isDeepEqual(repairTimeWindows(stored), stored)
  const { save, isSaving } = useTaskSaver('routine', {
    task: taskInfo,
    content: wasRepaired ? { ...content, triggers: stored } : content,
    entryFields: { name },
    variant,
  })
  const whenOnTop = useWhenOnTop()

  const leave = () =>
    whenOnTop(() =>
      leaveWithoutPrompt(() =>
        backName === 'SecuritySet'
          ? NavigationService.navigate('Security_Set')
          : NavigationService.navigate('Smart_Main', { createReturn: 'LinkageTask' }),
      ),
    )
  async function finish(isEdited: boolean, entryFields: { name: string }, edited: TaskContent) {
    if (taskInfo && !isEdited && !wasRepaired) return leave()
    const saved = await save(edited, entryFields, orderAndState(taskInfo))
    if (!saved) return
    store.dispatch(devActions.linkage_task_update_suc(saved.content as LinkageTask))
    leave()
  }

  return { finish, isSaving }
}
