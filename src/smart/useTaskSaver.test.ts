/*
 * Checks that a saver belongs to the house in which its editor was opened: a save is held back
 * while another house is current, and goes out again after the return.
 */
import { act, renderHook } from '@testing-library/react-native'

import { gwActions } from '@/app/actions'
import { store } from '@/app/store'
import { TovikSDKManager } from '@/platform/bridge'

import { useTaskSaver } from './useTaskSaver'

test('edits made in one house are never saved in another', async () => {
  const enter = (mainGwId: string) =>
    act(() => store.dispatch(gwActions.REQUEST_HOUSE_CHANGE({ mainGwId })))
  const create = jest
    .spyOn(TovikSDKManager, 'gw_createTask')
    .mockResolvedValue({ status: -1, taskId: '' })
  const content = { triggers: [], actuators: [] }
  const entryFields = { name: 'Evening' }

  enter('town')
  const { result } = renderHook(() => useTaskSaver('timer', { content, entryFields }))
  const save = () => act(() => result.current.save(content, entryFields, () => ({})))
  enter('cottage')
  await save()
  expect(create).not.toHaveBeenCalled()
  // Same hook and same arguments as before, so the house alone explains the different outcome.
  enter('town')
  await save()
  expect(create).toHaveBeenCalledTimes(1)
})
