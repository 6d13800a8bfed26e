import { UI } from '@/ui/overlays'

import { HttpClient } from '../cloud/httpClient'

import {
  announceApplication,
  hideApplicationsTo,
  hideNewInviteDialog,
  showHouseApplyDialog,
  showNewInviteJoinHouseDialog,
  showPendingInvitation,
} from './houseDialogs'

const shown = jest.fn()

beforeEach(() => {
  jest.useFakeTimers()
  shown.mockClear()
  jest.spyOn(UI, 'TopDialog').mockImplementation((props) => {
    const dialog = { open: () => shown(props), close: () => {}, isOpen: () => false }
    return dialog as never
  })
})
afterEach(() => {
  jest.restoreAllMocks()
  jest.useRealTimers()
})

test('announces each invitation once, whether it comes as an event or in the list', () => {
  const invitation = (reqId: number, houseName: string) => ({
    reqId,
    houseName,
    grant_username: 'Ben',
  })
  const town = invitation(1, 'Town')
  const lake = invitation(2, 'Lake')
  const countAfter = (happen: () => void) => {
    happen()
    return shown.mock.calls.length
  }
  expect([
    countAfter(() => showPendingInvitation([town])),
    countAfter(() => showPendingInvitation([town])),
    countAfter(() => showPendingInvitation([town, lake])),
    countAfter(() => showNewInviteJoinHouseDialog('H3', 'Farm', 'Ben')),
    countAfter(() => showPendingInvitation([invitation(3, 'Farm'), lake, town])),
    countAfter(() => showNewInviteJoinHouseDialog('H3', 'Farm 2', 'Ben')),
  ]).toEqual([1, 1, 2, 3, 3, 3])
  hideNewInviteDialog()
})

test('a request to join is announced once the cloud lists it, and not after it was answered', async () => {
  const request = { reqId: 7, grant_user: 'olivia@example.com' }
  const get = jest.spyOn(HttpClient, 'get')
  const answer = (...appliedHouses: object[]) =>
    get.mockResolvedValue({ resultCode: 0, data: { appliedHouses } })

  answer()
  void announceApplication({ reqId: '7', houseName: 'Town', nickname: 'Olivia' })
  await jest.advanceTimersByTimeAsync(60_000)
  expect(shown).not.toHaveBeenCalled()

  void announceApplication({ reqId: '7', houseName: 'Town', nickname: 'Olivia' })
  await jest.advanceTimersByTimeAsync(1000)
  answer(request)
  await jest.advanceTimersByTimeAsync(10_000)
  expect(shown).toHaveBeenCalledTimes(1)

  const post = jest.spyOn(HttpClient, 'post').mockResolvedValue({ resultCode: 0 })
  shown.mock.lastCall[0].confirmCallback()
  expect(post).toHaveBeenCalledWith('/iot/v7/user/house/pending', { agreeReqIds: 7 })
})

test('the members page of a house closes no dialog about another house', () => {
  const closed: unknown[] = []
  jest.spyOn(UI, 'TopDialog').mockImplementation(({ bodyText }) => {
    const dialog = { open: () => {}, close: () => closed.push(bodyText), isOpen: () => true }
    return dialog as never
  })
  for (const [reqId, house] of Object.entries({ 8: 'Town', 9: 'Lake' }))
    showHouseApplyDialog(reqId, house, 'Max')
  hideApplicationsTo('Town')
  expect(closed).toEqual([expect.stringContaining('Town')])
})
