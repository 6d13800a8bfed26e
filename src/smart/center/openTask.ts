import { type RouteName } from '@/app/navigation'
import { type LinkageTask, type SceneInfo, type TimeTask } from '@/app/store'
import { isGone } from '@/app/tasks/saveTask'
import { queryTask } from '@/app/tasks/taskRequests'
import { type StoredTask, type TaskTrigger } from '@/app/tasks/types'
import { lan_str, type TextKey } from '@/i18n'
import { UI } from '@/ui'

/** Opens an editor, unless the user has left the page meanwhile. */
export type Open = (route: RouteName, params: object) => void

const deleted = {
  scene: 'smart_scenes_delete',
  timer: 'smart_task_switch_time',
  routine: 'smart_task_switch_linkage',
} satisfies Record<string, TextKey>

/** Loads a task for its editor. If that fails, shows a toast and returns undefined. */
async function loadTask(
  kind: keyof typeof deleted,
  taskId: string,
): Promise<StoredTask | undefined> {
  const task = await queryTask(taskId)
  if (task?.actuatorsInfo.length) return task
  // For a deleted task, the gateway may return one without any content.
  const isDeleted = await isGone(kind, taskId)
  if (task && !isDeleted) return task
  UI.Toast(lan_str(isDeleted ? deleted[kind] : 'smart_data_error'), 3000, true)
  return undefined
}

export async function editScene({ state: _, name, icon, ...scene }: SceneInfo, open: Open) {
  const task = await loadTask('scene', scene.sceneId)
  if (!task) return
  const { taskType, actuatorsInfo: tasks } = task
  const sceneInfo = { ...scene, sceneName: name, sceneIcon: icon, taskType, tasks }
  const isProposed = parseInt(scene.recommId ?? '', 10) > 2
  const route = isProposed ? 'Smart_SceneRecommTaskEdit' : 'Smart_SceneEdit'
  open(route, { viewType: 'edit', sceneInfo })
}

export async function editTimer({ iftttId, name, num, state }: TimeTask, open: Open) {
  const task = await loadTask('timer', iftttId)
  if (!task) return
  const { actuatorsInfo: tasks, triggersInfo, taskId, taskType } = task
  open('Timer_TaskEdit', {
    viewType: 'edit',
    taskId: iftttId,
    taskName: name,
    taskInfo: { tasks, triggersInfo, taskId, taskType, num, state },
  })
}

/**
 * Whether a stored routine needs the grouped editor. The simple editor opens only routines with two
 * or more conditions that must all hold (AND), of which at most one is a time window.
 */
export function needsGroupedEditor(triggers: TaskTrigger[]): boolean {
  if (triggers.filter(({ type }) => type === 1).length > 1) return true
  const sizes = new Map<number, number>()
  for (const { groupId } of triggers) sizes.set(groupId, (sizes.get(groupId) ?? 0) + 1)
  return sizes.size < 2 || [...sizes.values()].some((size) => size > 1)
}

export async function editRoutine({ programId, name, num, state }: LinkageTask, open: Open) {
  const task = await loadTask('routine', programId)
  if (!task) return
  const route = needsGroupedEditor(task.triggersInfo) ? 'Linkage_Programmer' : 'Linkage_Task'
  open(route, {
    viewType: 'edit',
    taskId: programId,
    taskName: name,
    taskInfo: { ...task, num, state },
  })
}
