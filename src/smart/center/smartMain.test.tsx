import { act } from '@testing-library/react-native'

import { renderPage } from '../../../jest/renderPage'
import { NavigationService } from '@/app/navigation'
import { type SceneInfo } from '@/app/store'
import { TovikSDKManager } from '@/platform/bridge'

import { SmartMainView } from './smartMain'

let mockEdit: (scene: SceneInfo) => void
jest.mock('./sceneTab', () => ({
  SceneTab: ({ onEdit }: { onEdit: typeof mockEdit }) => void (mockEdit = onEdit),
}))

test('a scene that is tapped again while it loads opens with the first reply, and only once', async () => {
  jest.useFakeTimers()
  const task = { taskId: '1', taskType: 1, triggersInfo: [], actuatorsInfo: [{ type: 3 }] }
  const replies: (() => void)[] = []
  jest
    .spyOn(TovikSDKManager, 'gw_queryTask')
    .mockImplementation(() => new Promise((resolve) => replies.push(() => resolve(task as never))))
  const open = jest.spyOn(NavigationService, 'navigate').mockImplementation(() => undefined)
  renderPage('Smart_Main', SmartMainView)
  const scene = { sceneId: '1', name: 'Evening' } as SceneInfo
  for (let tap = 0; tap < 2; tap++) {
    act(() => mockEdit(scene))
    await act(() => jest.advanceTimersByTimeAsync(5000))
  }
  for (const reply of replies) {
    await act(async () => reply())
    expect(open).toHaveBeenCalledTimes(1)
  }
  expect(replies).toHaveLength(2)
  jest.useRealTimers()
})
