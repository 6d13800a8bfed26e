import { useEffect, useState } from 'react'

import { useAppSelector, type LinkageTask } from '@/app/store'
import { queryTask } from '@/app/tasks/taskRequests'

/** The routines that an alarm sets off, by the mode in which it sounds. */
export function useAlarmRoutines() {
  const routines = useAppSelector(({ devStore }) => devStore.linkageTaskList)
  const [byMode, setByMode] = useState<Record<string, LinkageTask[]>>({})

  useEffect(() => {
    let isOld = false
    async function read() {
      const tasks = await Promise.all(routines.map(({ programId }) => queryTask(programId)))
      if (isOld) return
      const of = (mode: string) =>
        routines.filter((_, index) =>
          tasks[index]?.triggersInfo.some(
            (one) => one.type === 5 && String(one.trigger.attrValue) === mode,
          ),
        )
      setByMode({ 2: of('2'), 3: of('3') })
    }
    void read()
    return () => void (isOld = true)
  }, [routines])

  return byMode
}
