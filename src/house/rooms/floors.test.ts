/*
 * Runs `addFloor` against a small in-memory gateway that adds, renames and lists floors, to check
 * that a duplicate default name is resolved.
 */
import { gwActions } from '@/app/actions'
import { store } from '@/app/store'
import { TovikSDKManager } from '@/platform/bridge'

import { addFloor } from './floors'

test('race: if two users add a floor at the same time, the later floor is renamed', async () => {
  store.dispatch(gwActions.REQUEST_HOUSE_CHANGE({ mainGwId: 'gw' }))
  let floors = ['Ground floor', '2nd floor'].map((name, place) => ({
    ...{ floorId: `${place}`, name, num: `${place}` },
  }))
  // Id and number are both the current count, so the two floors added in the race get 2 and 3.
  const add = (name: string) => {
    const num = `${floors.length}`
    floors = [...floors, { floorId: num, name, num }]
  }
  jest.spyOn(TovikSDKManager, 'dev_svcCmdsRequest').mockImplementation(async (devId, [command]) => {
    const { cmdId, cmdValue } = command!
    const { floorId, name } = (cmdValue ?? {}) as { floorId: string; name: string }
    // Race: another phone adds a floor with the same name just before this phone does.
    if (cmdId === '51') [name, name].forEach(add)
    // Applies the rename to one floor by id; by name it would hit both twins.
    if (cmdId === '52')
      floors = floors.map((one) => (one.floorId === floorId ? { ...one, name } : one))
    return { devId, info: [{ status: 0, ...(cmdId === '50' && { content: floors }) }] } as never
  })
  expect(await addFloor()).toBe(true)
  // Both new floors begin as "3rd floor". The one with number 3 is the second of that name, and
  // with three other floors its default name is "4th floor".
  expect(floors.map(({ name }) => name)).toEqual([
    ...['Ground floor', '2nd floor', '3rd floor', '4th floor'],
  ])
})
