import { devActions } from '@/app/actions'
import { leaveFreely, NavigationService, useWhenOnTop } from '@/app/navigation'
import { store, type LinkageTask } from '@/app/store'
import { type TaskContent } from '@/app/tasks/taskRequests'
import { type StoredTask } from '@/app/tasks/types'

import { isSame } from '@/ui/isSame'

import { lasting } from './groups'
import { orderAndState, useTaskSaver } from '../useTaskSaver'

/** A stored routine with what its list says of it. */
export interface RoutineInfo extends StoredTask {
  num?: string | number
  state: string
}

interface Opened {
  taskInfo?: RoutineInfo
  name: string
  content: TaskContent
}

/** Saves a routine, if anything was edited, and goes back to where it was asked for. */
export function useRoutineSaver({ taskInfo, name, content }: Opened, backName?: string) {
  const stored = taskInfo?.triggersInfo ?? []
  /** What the editor reads otherwise than the home is an edit, too. */
  const isHealed = !isSame(lasting(stored), stored)
  const { save, isSaving } = useTaskSaver('routine', {
    task: taskInfo,
    content: isHealed ? { ...content, triggers: stored } : content,
    look: { name },
  })
  const whenOnTop = useWhenOnTop()

  const leave = () =>
    whenOnTop(() =>
      leaveFreely(() =>
        backName === 'SecuritySet'
          ? NavigationService.navigate('Security_Set')
          : NavigationService.navigate('Smart_Main', { createReturn: 'LinkageTask' }),
      ),
    )
  async function finish(isEdited: boolean, look: { name: string }, edited: TaskContent) {
    if (taskInfo && !isEdited && !isHealed) return leave()
    const saved = await save(edited, look, orderAndState(taskInfo))
    if (!saved) return
    store.dispatch(devActions.linkage_task_update_suc(saved.content as LinkageTask))
    leave()
  }

  return { finish, isSaving }
}
