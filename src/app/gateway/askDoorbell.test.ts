/*
 * Starts three queries at once and emits the replies by hand under a fake clock, to check that the
 * queries run one by one and that a late reply isn't mistaken for another doorbell's.
 */
import { TovikSDKEmitter, TovikSDKManager } from '@/platform/bridge'

import { askDoorbell } from './askDoorbell'

const reply = (volume: number, bid?: string) =>
  TovikSDKEmitter.emit('equesMessageResponse', {
    result: { method: 'deviceinfo_r700_result', bid, value: { ring_vol: volume } },
  })

test('the reply of one doorbell never counts as that of another', async () => {
  jest.useFakeTimers()
  const asked: string[] = []
  jest.spyOn(TovikSDKManager, 'getEquesDeviceInfo').mockImplementation((id) => void asked.push(id))
  const [silent, gate, barn] = ['silent', 'gate', 'barn'].map((id) => askDoorbell(id))

  await jest.advanceTimersByTimeAsync(1)
  expect(asked).toEqual(['silent'])
  // The first query gives up after 6 s and the second starts, so at 10 s it has about 2 s left.
  await jest.advanceTimersByTimeAsync(10_000)
  expect(await silent).toBeUndefined()
  expect(asked).toEqual(['silent', 'gate'])
  reply(1, 'silent')
  reply(2, 'gate')
  expect(await gate).toEqual({ ring_vol: 2 })
  await jest.advanceTimersByTimeAsync(1)
  // Without a `bid`, the reply counts for the doorbell being asked.
  reply(3)
  expect(await barn).toEqual({ ring_vol: 3 })
})
