import { useAppSelector, type LinkageTask } from '@/app/store'
import { queryTask } from '@/app/tasks/taskRequests'
import { useQuery } from '@/ui'

/** Routines that an alarm triggers, grouped by the security mode in which the alarm occurs. */
export function useAlarmRoutines(): Record<string, LinkageTask[]> {
  const routines = useAppSelector(({ devStore }) => devStore.linkageTaskList)
  const { data } = useQuery(routines, async (all) => {
    const tasks = await Promise.all(all.map(({ programId }) => queryTask(programId)))
    const of = (mode: string) =>
      all.filter((_, index) =>
        tasks[index]?.triggersInfo.some(
          (one) => one.type === 5 && String(one.trigger.attrValue) === mode,
        ),
      )
    return { 2: of('2'), 3: of('3') }
  })
  return data ?? {}
}
