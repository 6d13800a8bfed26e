import { houseCmd, sendToGatewayWithRetry } from '@/app/gateway/requests'
import { mergeEdits } from '@/app/saving/mergeEdits'
import { useAppSelector } from '@/app/store'
import { showFailure } from '@/device'
import { useQuery } from '@/ui'

/** Bedroom, wake-up time and bedtime of the user; times look like "07:00:00". */
export interface SceneRecommInfo {
  recommRoom: string
  recommWakeup: string
  recommSleep: string
}

const unknown: SceneRecommInfo = { recommRoom: '', recommWakeup: '', recommSleep: '' }

async function readHabits(cmdId: string): Promise<SceneRecommInfo | undefined> {
  const [{ status, content }] = await sendToGatewayWithRetry(houseCmd(cmdId))
  if (status !== 0) return undefined
  // Only the known fields, as all of them are sent back.
  const { recommRoom, recommWakeup, recommSleep } = { ...unknown, ...(content as object) }
  return { recommRoom, recommWakeup, recommSleep }
}

/**
 * Bedroom, wake-up time and bedtime of the user, stored on the gateway. `save` shows an error and
 * returns false if they couldn't be saved.
 */
export function useHabits() {
  const rooms = useAppSelector(({ devStore }) => devStore.roomlist)
  const { data, hasFailed, setData } = useQuery('44', readHabits)
  const habits = data ?? unknown

  async function save(edited: SceneRecommInfo) {
    const present = (await readHabits('44')) ?? habits
    const { fields } = mergeEdits({ opened: habits, edited, present })
    const [{ status }] = await sendToGatewayWithRetry(houseCmd('43', fields))
    if (status === 0) setData(fields)
    else showFailure(status)
    return status === 0
  }

  const bedroom = rooms.find(({ zoneId }) => zoneId === habits.recommRoom)
  const isComplete = !!bedroom && !!habits.recommWakeup && !!habits.recommSleep
  return {
    habits,
    isLoaded: !!data,
    isFetched: !!data || hasFailed,
    isComplete,
    bedroom,
    save,
  }
}
