import * as biometrics from '@/platform/biometrics'

import * as lockAnswers from './askLock'
import { savedPasscodes, type PasscodePurpose } from './savedPasscodes'
import { checkManager, openByPasscode } from './openLock'
import * as sheets from './sheets'

jest.mock('./sheets')
jest.mock('./askLock')
jest.mock('./savedPasscodes')
jest.mock('@/platform/biometrics')

const lock = { devId: 'front', ep: 1 }
const { askLock, provePasscode } = jest.mocked(lockAnswers)
const phone = jest.mocked(biometrics)
const asked = jest.mocked(sheets)
const kept = jest.mocked(savedPasscodes)

const ways: Record<PasscodePurpose, () => Promise<unknown>> = {
  unlock: () => openByPasscode(lock),
  checkManager: () => checkManager(lock),
}

beforeEach(() => {
  jest.resetAllMocks()
  phone.biometryType.mockResolvedValue('TouchID')
  phone.authenticate.mockResolvedValue(true)
  kept.get.mockResolvedValue({ isOn: true, passcode: '1234' })
  kept.set.mockResolvedValue()
  askLock.mockResolvedValue('right')
  provePasscode.mockResolvedValue('right')
})

test('a finger stands for the passcode, which the lock still has to accept', async () => {
  await openByPasscode(lock)
  expect(askLock).toHaveBeenCalledWith(lock, 'unlock', '1234')
  expect(await checkManager(lock)).toBe(true)
  expect(provePasscode).toHaveBeenCalledWith(lock, '1234', 'checkManager')

  askLock.mockResolvedValue('wrong')
  provePasscode.mockResolvedValue('wrong')
  await openByPasscode(lock)
  expect(await checkManager(lock)).toBe(false)
  expect(kept.set.mock.calls).toEqual([
    [lock, 'unlock', { isOn: true }],
    [lock, 'checkManager', { isOn: true }],
  ])
})

test.each(['unlock', 'checkManager'] as const)(
  '%s: who must type, and who is asked',
  async (use) => {
    const typed = use === 'unlock' ? asked.askPasscode : asked.askManagerPasscode
    phone.authenticate.mockResolvedValueOnce(false)
    await ways[use]()
    kept.get.mockResolvedValueOnce({ isOn: false })
    await ways[use]()
    phone.biometryType.mockResolvedValueOnce(undefined)
    await ways[use]()
    expect(typed).toHaveBeenCalledTimes(3)

    kept.get.mockRejectedValueOnce(new Error('locked'))
    await ways[use]()
    kept.get.mockResolvedValue({ isOn: true })
    expect(kept.set).not.toHaveBeenCalled()
    asked.askForBiometrics.mockResolvedValue('5678')
    await ways[use]()
    expect(asked.askForBiometrics).toHaveBeenCalledTimes(2)
    expect(kept.set.mock.calls).toEqual([[lock, use, { isOn: true, passcode: '5678' }]])
    expect(askLock).not.toHaveBeenCalled()
  },
)
