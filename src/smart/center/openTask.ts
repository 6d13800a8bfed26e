import { currentGatewayId } from '@/app/gateway/requests'
import { type RouteName } from '@/app/navigation'
import { type LinkageTask, type SceneInfo, type TimeTask } from '@/app/store'
import { isGone } from '@/app/tasks/saveTask'
import { queryTask } from '@/app/tasks/taskRequests'
import { type StoredTask, type TaskTrigger } from '@/app/tasks/types'
import { type TextKey } from '@/i18n'

/** What follows once a task is loaded. Both do nothing if the user has gone on meanwhile. */
export interface Opening {
  open(route: RouteName, params: object): void
  showError(text: TextKey): void
}

const deleted = {
  scene: 'smart_scenes_delete',
  timer: 'smart_task_switch_time',
  routine: 'smart_task_switch_linkage',
} satisfies Record<string, TextKey>

/**
 * Loads a task for its editor. If that fails, shows an error and returns undefined. After a switch of
 * houses, only returns undefined: the editor would save the task in the other house.
 */
async function loadTask(
  kind: keyof typeof deleted,
  taskId: string,
  { showError }: Opening,
): Promise<StoredTask | undefined> {
  const gwId = currentGatewayId()
  const task = await queryTask(taskId)
  // For a deleted task, the gateway may return one without any content.
  const isDeleted = !task?.actuatorsInfo.length && (await isGone(kind, taskId))
  if (gwId !== currentGatewayId()) return undefined
  if (task && !isDeleted) return task
  showError(isDeleted ? deleted[kind] : 'smart_data_error')
  return undefined
}

export async function editScene({ state: _, name, icon, ...scene }: SceneInfo, opening: Opening) {
  const task = await loadTask('scene', scene.sceneId, opening)
  if (!task) return
  const { taskType, actuatorsInfo: tasks } = task
  const sceneInfo = { ...scene, sceneName: name, sceneIcon: icon, taskType, tasks }
  const isProposed = parseInt(scene.recommId ?? '', 10) > 2
  const route = isProposed ? 'Smart_SceneRecommTaskEdit' : 'Smart_SceneEdit'
  opening.open(route, { viewType: 'edit', sceneInfo })
}

export async function editTimer({ iftttId, name, num, state }: TimeTask, opening: Opening) {
  const task = await loadTask('timer', iftttId, opening)
  if (!task) return
  const { actuatorsInfo: tasks, triggersInfo, taskId, taskType } = task
  opening.open('Timer_TaskEdit', {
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

export async function editRoutine({ programId, name, num, state }: LinkageTask, opening: Opening) {
  const task = await loadTask('routine', programId, opening)
  if (!task) return
  const route = needsGroupedEditor(task.triggersInfo) ? 'Linkage_Programmer' : 'Linkage_Task'
  opening.open(route, {
    viewType: 'edit',
    taskId: programId,
    taskName: name,
    taskInfo: { ...task, num, state },
  })
}
