/*
 * Tests which source a passcode comes from and what happens to the saved one afterwards. The lock,
 * the storage, the dialogs and the phone's biometrics are all mocked, so each test steers the flow
 * by what these return. The defaults describe the smooth case: biometrics succeed, a passcode is
 * saved and the lock accepts it. Tests then change single results, often for one call only.
 */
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
const dialogs = jest.mocked(sheets)
const passcodes = jest.mocked(savedPasscodes)

const openings: Record<PasscodePurpose, () => Promise<unknown>> = {
  unlock: () => openByPasscode(lock),
  checkManager: () => checkManager(lock),
}

beforeEach(() => {
  // Clears return values as well as calls, hence the defaults below. The dialogs get none and
  // return undefined, as if the user had entered nothing.
  jest.resetAllMocks()
  phone.biometryType.mockResolvedValue('TouchID')
  phone.authenticate.mockResolvedValue(true)
  passcodes.get.mockResolvedValue({ isOn: true, passcode: '1234' })
  passcodes.set.mockResolvedValue()
  askLock.mockResolvedValue('right')
  provePasscode.mockResolvedValue('right')
})

test('Touch ID sends the saved passcode, which is deleted if the lock rejects it', async () => {
  await openByPasscode(lock)
  expect(askLock).toHaveBeenCalledWith(lock, 'unlock', '1234')
  expect(await checkManager(lock)).toBe(true)
  expect(provePasscode).toHaveBeenCalledWith(lock, '1234', 'checkManager')

  askLock.mockResolvedValue('wrong')
  provePasscode.mockResolvedValue('wrong')
  await openByPasscode(lock)
  expect(await checkManager(lock)).toBe(false)
  // The entry is overwritten without its passcode but stays on, so the next attempt offers to set
  // up biometrics again instead of asking for typing each time.
  expect(passcodes.set.mock.calls).toEqual([
    [lock, 'unlock', { isOn: true }],
    [lock, 'checkManager', { isOn: true }],
  ])
})

test.each(['unlock', 'checkManager'] as const)(
  '%s: when the user types the passcode, and when biometrics are offered',
  async (use) => {
    const typed = use === 'unlock' ? dialogs.askPasscode : dialogs.askManagerPasscode
    // Three reasons to fall back to typing, one per opening: failed authentication, biometrics
    // switched off for this lock, and none on the phone. Each `Once` value is used up before the
    // next opening.
    phone.authenticate.mockResolvedValueOnce(false)
    await openings[use]()
    passcodes.get.mockResolvedValueOnce({ isOn: false })
    await openings[use]()
    phone.biometryType.mockResolvedValueOnce(undefined)
    await openings[use]()
    expect(typed).toHaveBeenCalledTimes(3)

    // A failed read is treated like a missing entry: it leads to the offer, which returns nothing
    // here, so nothing may be saved.
    passcodes.get.mockRejectedValueOnce(new Error('locked'))
    await openings[use]()
    passcodes.get.mockResolvedValue({ isOn: true })
    expect(passcodes.set).not.toHaveBeenCalled()
    dialogs.askForBiometrics.mockResolvedValue('5678')
    await openings[use]()
    expect(dialogs.askForBiometrics).toHaveBeenCalledTimes(2)
    expect(passcodes.set.mock.calls).toEqual([[lock, use, { isOn: true, passcode: '5678' }]])
    // No passcode was typed, and one that comes from the offer is only saved, not sent again.
    expect(askLock).not.toHaveBeenCalled()
  },
)
