import { gwActions } from '@/app/actions'
import { HttpClient } from '@/app/cloud'
import { store } from '@/app/store'
import { TovikSDKManager } from '@/platform/bridge'
import { UI } from '@/ui'

import { migrateData } from './migration'

// The app keeps retrying to load the new gateway's data. With fake timers, these retries don't go
// on after the test.
jest.useFakeTimers()

test('a retry resumes a failed move in the new house, with the data of the old one', async () => {
  store.dispatch(gwActions.REQUEST_HOUSE_CHANGE({ houseId: '1', mainGwId: 'OLD' }))
  const reached = [1, 1, 0]
  jest
    .spyOn(TovikSDKManager, 'gw_toggleHouse')
    .mockImplementation((_, done) => done(null, reached.shift() ?? 0))
  jest.spyOn(UI, 'confirm').mockResolvedValue(false)
  jest.spyOn(HttpClient, 'get').mockResolvedValue({ resultCode: 0 })
  let refusals = 1
  const posted: [string, object?][] = []
  jest.spyOn(HttpClient, 'post').mockImplementation(async (path, body) => {
    posted.push([path.split('/').at(-1)!, body])
    const resultCode = path.endsWith('recover') && refusals-- > 0 ? 10601 : 0
    return { resultCode, data: { houseId: '2' } } as never
  })
  const move = () => migrateData({ source: 'OLD', deviceId: 'NEW', backup: { bid: 'b', time: 1 } })
  // First call: the gateway can't be reached, not even by the app's own retry. Second call: the
  // cloud rejects the restore.
  expect([await move(), await move(), await move()]).toEqual([false, false, true])
  expect(posted.map(([path]) => path)).toEqual(['house', 'switch', 'recover', 'recover'])
  const wanted = { houseId: '2', deviceId: 'NEW', recoverGwId: 'OLD', bid: 'b' }
  expect(posted.slice(2).map(([, body]) => body)).toEqual([wanted, wanted])
})
