/*
 * Checks the two ways in which a device can be used from a second house: shared by its owner, or
 * brought along by a gateway that joins another as its child. Each test signs in phones to homes
 * made for it, changes the device from one side, and reads the result from the other. Pushes and
 * reports are awaited between the steps, because the gateways announce such changes separately
 * from their replies.
 */
import { createHome, inspect, phoneAt } from '../testing/home'

const sharePath = '/iot/v7/device/share'

test('a shared device has the same state in two houses, until either ends the share', async () => {
  const home = await createHome({ devices: [{ svcId: '1', name: 'Gate light', devType: 'Op' }] })
  const neighbour = await createHome()
  const [owner, guest] = [await phoneAt(home), await phoneAt(neighbour)]
  const devId = home.services[1]?.devId ?? ''
  // Query parameters are text, so `epNum` is '1' here; `share` sends it as a number in the body.
  const about = { deviceId: devId, deviceType: 'Op', epNum: '1' }
  const share = (shareGwId: string) =>
    owner.post(sharePath, { ...about, epNum: 1, svcId: '1', gwId: home.gwId, shareGwId })
  const shared = async () => (await owner.get(`${sharePath}/list`, about)).data.devices
  const light = { endpoint: 1, svcId: '1' }

  // The refusals differ: a gateway can't share with itself (3000031), nor share the same endpoint
  // twice with one house (3000030).
  expect((await share(home.gwId)).resultCode).toBe('3000031')
  expect((await share(neighbour.gwId)).resultCode).toBe('0')
  expect((await share(neighbour.gwId)).resultCode).toBe('3000030')
  expect(await shared()).toMatchObject([{ gwId: neighbour.gwId, type: 'gwq41' }])
  await guest.hear('dev_onlineChangeCallback')
  await guest.house(neighbour.gwId, '57', [])
  expect(await guest.reported(neighbour.gwId, '29')).toContainEqual(
    expect.objectContaining({ devId, devType: 'Op', share: 1, devOwner: home.gwId, zone: '' }),
  )

  expect(await guest.command(devId, { ...light, cmdId: '1' })).toMatchObject({ status: 0 })
  // Both gateways must report the new state, whichever house sent the command.
  expect([await owner.reported(devId, '1'), await guest.reported(devId, '1')]).toEqual(['1', '1'])
  await owner.command(devId, { ...light, cmdId: '2' })
  expect(await guest.reported(devId, '1')).toBe('0')

  // A guest house can't share the device with further houses. It can only end its own use of the
  // device.
  expect((await guest.get(`${sharePath}/list`, about)).resultCode).toBe('1000002')
  // A guest names the owner's gateway in `shareGwId`; the owner, further down, names the guest's.
  // The server tells the two cases apart by this.
  await guest.delete(sharePath, { ...about, shareGwId: home.gwId })
  expect(await guest.hear('dev_deleteCallback')).toMatchObject({ devId })
  // The filter skips other messages that may arrive first, such as those from sharing.
  const { msglist } = await guest.hear(
    'gw_msgCallback',
    ({ msglist: [first] }) => first?.messageCode === '010201',
  )
  expect(msglist).toMatchObject([{ operator: 'Olivia' }])
  // Ending the share removes the device from the guest house only; the owner can still control it.
  expect(await owner.command(devId, { ...light, cmdId: '1' })).toMatchObject({ status: 0 })
  expect(await shared()).toEqual([])

  await share(neighbour.gwId)
  await owner.delete(sharePath, { ...about, shareGwId: neighbour.gwId })
  expect(await guest.hear('dev_deleteCallback')).toMatchObject({ devId })
  await share(neighbour.gwId)
  // Deleting the device at its owner must end a share too, so it was shared once more just before.
  await owner.operate('dev_deleteDeviceRequest', devId, [])
  expect(await guest.hear('dev_deleteCallback')).toMatchObject({ devId })
})

test('a gateway that becomes a child brings its devices, and keeps its own house', async () => {
  const cabin = await createHome({ devices: [{ svcId: '1', name: 'Cabin light' }] })
  const host = await createHome()
  // The account needs access to the host's house before its gateway can join. The attempt with the
  // stranger's gateway shows the refusal without it.
  await inspect('POST', 'members', { gwId: host.gwId, account: cabin.account })
  const phone = await phoneAt(cabin)
  const devId = cabin.services[1]?.devId ?? ''
  const link = { gwid: host.gwId, gwip: '192.168.1.9' }
  const stranger = await createHome()
  const refused = await phone.house(cabin.gwId, '66', { ...link, gwid: stranger.gwId })
  expect(refused?.status).toBe(-10003)
  expect((await phone.house(cabin.gwId, '66', link))?.status).toBe(0)

  await phone.link(host.gwId)
  // The light must be online through the host before its state is read or changed there.
  await phone.hear('dev_onlineChangeCallback', (news) => news.devId === devId)
  const { content } = (await phone.house(host.gwId, '29')) ?? {}
  expect(content).toMatchObject([{ gwId: host.gwId }, { gwId: cabin.gwId }])
  const on = { endpoint: 1, svcId: '1', cmdId: '1' }
  expect(await phone.command(devId, on)).toMatchObject({ status: 0 })
  expect(await phone.reported(devId, '1')).toBe('1')

  // Returns the gateway to its own house, so the light must answer there again, with the state it
  // was given while under the host.
  expect(await phone.operate('gw_toggleHouse', cabin.gwId, [])).toBe(0)
  await phone.house(host.gwId, '12', cabin.gwId)
  const state = [{ endpoint: 1, svcId: '1', attrId: '1' }]
  const { info } = await phone.operate('dev_readAttributesRequest', devId, state)
  expect(info).toMatchObject([{ attrValue: '1' }])
})
