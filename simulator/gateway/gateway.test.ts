/*
 * Tests the simulated gateway from outside, as a phone sees it: over its link, through the HTTP
 * API and by the callbacks it hears. Each test creates its own home, so that tests don't share
 * devices or accounts. `inspect` plays the part of the house, for example to press buttons, cut
 * connections, inject faults or read the journal. In `home.services`, the first entry isn't one of
 * the requested devices, so these start at index 1.
 */
import { REFUSED, type LinkOperation } from '../../src/platform/bridge/wire'
import { createHome, inspect, newPhone, phoneAt } from '../testing/home'

/**
 * In these tests, flag 1 marks an entry that the phone must store, and 2 one that it must delete.
 */
interface ListEntry {
  devId: string
  ep: number
  hash: string
  flag: number
  [field: string]: unknown
}

test("links need a member's credentials of the current sign-in", async () => {
  const home = await createHome()
  const phone = newPhone()
  await phone.signIn(home.account, home.password)
  const { uid, token } = phone
  const stranger = await createHome()

  expect(await phone.link(home.gwId, { password: 'guessed.guess' })).toBe(REFUSED)
  expect(await phone.link(home.gwId, { user: 'somebody-else' })).toBe(REFUSED)
  expect(await phone.link(stranger.gwId)).toBe(REFUSED)
  // The token is valid, but belongs to another user than the given uid.
  expect(await phone.link(home.gwId, { link: 'LAN', uid: stranger.uid, token })).toBe(REFUSED)
  // A link that names no gateway is accepted, but as the last check shows, it gives no access to a
  // stranger's house.
  expect(await phone.link('')).toBe(0)
  expect(await phone.link(home.gwId, { link: 'LAN', uid, token })).toBe(0)
  expect(await phone.house(stranger.gwId, '14')).toBeUndefined()
})

test('delta sync: a phone gets only the data that differs from its own', async () => {
  const home = await createHome({ devices: [{ svcId: '1', room: 'Den' }, { svcId: '26' }] })
  const phone = await phoneAt(home)
  const [, light] = home.services
  if (!light) throw new Error('The home has no light.')
  // The reply to the request doesn't contain the list. It arrives separately, as a report of
  // attribute 29 of the gateway.
  const sync = async (held: object[]) => {
    await phone.house(home.gwId, '57', held)
    return (await phone.reported(home.gwId, '29')) as ListEntry[]
  }

  const all = await sync([])
  // Two devices were requested, but there are three entries, as the gateway's own service is
  // listed too.
  expect(all.map(({ flag }) => flag)).toEqual([1, 1, 1])
  expect(all[1]).toMatchObject({
    devId: light.devId,
    ep: 1,
    svcId: '1',
    state: '1',
    zone: '1',
    shortcut: 1,
    category: 3,
    cmds: expect.arrayContaining(['1', '2']),
    attrs: { 1: '0|1' },
  })

  // Phones send the endpoint number as `endpoint`, but receive it as `ep`.
  const held = all.map(({ devId, ep, hash }) => ({ devId, endpoint: ep, hash }))
  expect(await sync(held)).toEqual([])
  const name = { endpoint: 1, featureId: '8', attrId: '1', attrValue: 'Lamp' }
  await phone.operate('dev_updateFeaturesRequest', light.devId, [name])
  // The phone that made the change hears of it as well.
  expect(await phone.hear('dev_featureChangeCallback')).toMatchObject({ featInfos: [name] })
  // The phone still holds the light's old hash, so the renamed light comes back. The entry that
  // the gateway doesn't know is returned for deletion, and unchanged entries are left out.
  const changes = await sync([...held, { devId: 'gone', endpoint: 2, hash: 'old' }])
  expect(changes).toMatchObject([
    { devId: light.devId, svcName: 'Lamp', flag: 1 },
    { devId: 'gone', ep: 2, flag: 2 },
  ])
})

test('both phones of a home get the reports of a device, and a curtain can be stopped', async () => {
  const home = await createHome({ member: true, devices: [{ svcId: '12' }] })
  const [one, other] = [await phoneAt(home), await phoneAt(home, home.member)]
  const devId = home.services[1]?.devId ?? ''
  const curtain = { endpoint: 1, svcId: '12' }

  expect(await one.command(devId, { ...curtain, cmdId: '1' })).toMatchObject({ status: 0 })
  // The second phone sent nothing, so the position can only have reached it as a report.
  expect(Number(await other.reported(devId, '2'))).toBeGreaterThan(0)
  await one.command(devId, { ...curtain, cmdId: '3' })
  await new Promise((resolve) => setTimeout(resolve, 100))
  const stopped = await one.operate('dev_readAttributesRequest', devId, [
    { ...curtain, attrId: '2' },
  ])
  // `Service.travel` takes steps at most one second apart, so a movement that was still running
  // would show after 1.2 seconds.
  await new Promise((resolve) => setTimeout(resolve, 1200))
  expect(
    await one.operate('dev_readAttributesRequest', devId, [{ ...curtain, attrId: '2' }]),
  ).toEqual(stopped)
  // Had the curtain arrived at the end before the stop, two equal readings would prove nothing.
  expect(Number(stopped.info[0]?.attrValue)).toBeLessThan(100)
})

test('a socket measures as soon as it is on, and its purpose can be changed and changed back', async () => {
  const home = await createHome({ devices: [{ svcId: '9' }] })
  const phone = await phoneAt(home)
  const devId = home.services[1]?.devId ?? ''
  await phone.command(devId, { endpoint: 1, svcId: '9', cmdId: '1' })
  // The wattage is derived in the same change that switches the socket on, so it needn't wait for
  // the next tick of the meter.
  expect(Number(await phone.reported(devId, '2'))).toBeGreaterThan(0)
  await phone.command(devId, { endpoint: 1, svcId: '9', cmdId: '2' })
  expect(await phone.reported(devId, '2')).toBe('0')

  const purpose = (attrId: string) => ({ endpoint: 1, featureId: '8', attrId })
  // Reads "8/3", the list of types that the endpoint can become; `become` writes "8/4", its
  // present type.
  const purposes = async () =>
    (await phone.operate('dev_featureRequest', devId, [purpose('3')])).info[0]?.attrValue
  const become = async (attrValue: string) =>
    phone.operate('dev_updateFeaturesRequest', devId, [{ ...purpose('4'), attrValue }])
  const before = await purposes()
  await become('40')
  // The list must survive the change, or the way back to type 9 could be refused as a bad value.
  expect(await purposes()).toEqual(before)
  expect((await become('9')).info[0]?.status).toBe(0)
})

test('an unknown operation is rejected, and the link stays open', async () => {
  const home = await createHome()
  const phone = await phoneAt(home)
  // "toString" is a method that plain objects inherit, so a careless lookup in a table of
  // operations would find it.
  for (const [operation, ...items] of [['nonsense'], ['library', 'nonsense'], ['toString']])
    await expect(phone.operate(operation as LinkOperation, home.gwId, items)).rejects.toThrow(
      'There is no operation',
    )
  expect(await phone.house(home.gwId, '14')).toMatchObject({ status: 0 })
})

test('phones are notified of a ring, and of a camera picture that a task shows', async () => {
  const home = await createHome({ devices: [{ svcId: '88' }, { svcId: '55' }, { svcId: '45' }] })
  const phone = await phoneAt(home)
  const [, intercom, doorbell, camera] = home.services.map(({ devId }) => devId)
  // Waits for the next message, so each ring is checked before the next button is pressed.
  const told = async () => {
    const [message] = (await phone.hear('gw_msgCallback')).msglist
    return [message?.deviceId, message?.messageCode]
  }
  for (const devId of [intercom, doorbell]) {
    await inspect('POST', 'press', { devId })
    expect(await told()).toEqual([devId, '010131'])
  }
  // The command value is itself a JSON string, not an object.
  const look = { cmdId: '27', cmdValue: '{"channelId":"0","state":"1"}' }
  await phone.command(camera ?? '', { endpoint: 1, svcId: '45', ...look })
  expect(await told()).toEqual([camera, '010261'])
})

test('injected faults have the requested outcome', async () => {
  const home = await createHome({ devices: [{ svcId: '1' }] })
  const phone = await phoneAt(home)
  const devId = home.services[1]?.devId ?? ''
  const on = { endpoint: 1, svcId: '1', cmdId: '1' }
  // The fault is matched by gateway and service type, not by a particular command id.
  const order = (outcome: string, code?: number) =>
    inspect('POST', 'fault', { gwId: home.gwId, command: { svcId: '1' }, outcome, code })

  // This code isn't in the gateway's own table, so it can only come from the injected fault.
  await order('refuse', -10099)
  expect(await phone.command(devId, on)).toMatchObject({ status: -10099 })
  await order('fail')
  await expect(phone.command(devId, on)).rejects.toThrow()
  // A regular refusal again, which shows that the fault was used up by the command before.
  expect(await phone.command(devId, { ...on, cmdId: '99' })).toMatchObject({ status: -10001 })

  await inspect('POST', 'fault', {
    account: home.account,
    path: '/iot/v7/app/heartbeat',
    outcome: 'fail',
  })
  // An HTTP fault also applies once: the same request fails and then succeeds.
  await expect(phone.post('/iot/v7/app/heartbeat')).rejects.toThrow()
  expect((await phone.post('/iot/v7/app/heartbeat')).resultCode).toBe('0')

  await inspect('POST', 'online', { devId, online: false })
  // `services` maps endpoint numbers to service types, here endpoint 1 to type 1.
  expect(await phone.hear('dev_onlineChangeCallback')).toMatchObject({
    devId,
    isOnline: 0,
    services: { 1: '1' },
  })
  expect(await phone.command(devId, on)).toMatchObject({ status: -10004 })
  await inspect('POST', 'online', { devId: home.gwId, online: false })
  // An offline device gives a status, but an unreachable gateway is signalled in place of the
  // device id.
  expect(await phone.operate('dev_svcCmdsRequest', devId, [on])).toMatchObject({ devId: '-20003' })
})

test('changes while the gateway is offline are reported once it is back', async () => {
  const home = await createHome({ devices: [{ svcId: '1' }] })
  const phone = await phoneAt(home)
  const devId = home.services[1]?.devId ?? ''
  await inspect('POST', 'online', { devId: home.gwId, online: false })
  await inspect('POST', 'attributes', { devId, values: { 1: '1' } })
  await expect(phone.operate('gw_createTask', home.gwId, [1, [], []])).rejects.toThrow()
  // Leaves time for a report that shouldn't come; without the pause, the next check could pass too
  // early.
  await new Promise((resolve) => setTimeout(resolve, 100))
  // The change of the attribute must not show up yet, just the gateway's own status.
  expect(phone.heard.map(({ event }) => event)).toEqual(['gw_onlineStatus'])
  await inspect('POST', 'online', { devId: home.gwId, online: true })
  // Delivered without the phone asking, once the gateway is back.
  expect(await phone.reported(devId, '1')).toBe('1')
})

test('other gateways join the main one with all their devices, and can be removed again', async () => {
  const home = await createHome()
  const phone = await phoneAt(home)
  const panel = 'GW2025000002'
  const gateways = async () => {
    const { content } = (await phone.house(home.gwId, '29')) ?? {}
    return (content as { gwId: string }[]).map(({ gwId }) => gwId)
  }
  // One id is refused with a negative status and the other accepted, so the gateway does tell ids
  // apart.
  expect((await phone.house(home.gwId, '71', 'GW2025000012'))?.status).toBeLessThan(0)
  expect((await phone.house(home.gwId, '71', panel))?.status).toBe(1)
  expect(await phone.hear('dev_onlineChangeCallback')).toMatchObject({
    devId: panel,
    services: { 1: '103', 2: '57', 3: '1' },
  })
  const name = { endpoint: 0, featureId: '2', attrId: '4' }
  expect((await phone.operate('dev_featureRequest', panel, [name])).info).toMatchObject([
    { attrValue: 'Lumeo S panel' },
  ])
  expect(await gateways()).toEqual([home.gwId, panel])
  const { houses } = (await phone.get('/iot/v7/user/house/info/using')).data
  // `toMatchObject` requires arrays of equal length, so this also proves that there is just one
  // house with exactly two gateways. The main one alone has the admin flag.
  expect(houses).toMatchObject([{ devices: [{ adminFlag: 1 }, { deviceId: panel, adminFlag: 0 }] }])
  expect((await phone.house(home.gwId, '12', panel))?.status).toBe(0)
  expect(await phone.hear('dev_deleteCallback')).toMatchObject({ devId: panel })
  expect(await gateways()).toEqual([home.gwId])

  // With its fields empty, the request searches for bridges and gets a list. Sending back an entry
  // from that list gives status 3, but the same entry with a changed address is an unknown device.
  const bridge = { devId: '', devIp: '', authKey: '', type: 'HUE', name: '' }
  const found = await phone.house(home.gwId, '76', bridge)
  const [first] = found?.content as object[]
  expect(found?.status).toBe(1)
  expect((await phone.house(home.gwId, '76', first))?.status).toBe(3)
  expect((await phone.house(home.gwId, '76', { ...first, devIp: '10.0.0.1' }))?.status).toBe(-10003)
})

test('the journal logs commands without their secrets', async () => {
  const home = await createHome({ devices: [{ svcId: '2' }] })
  const phone = await phoneAt(home)
  const devId = home.services[1]?.devId ?? ''
  expect(
    await phone.command(devId, { endpoint: 1, svcId: '2', cmdId: '1', cmdValue: '123456' }),
  ).toMatchObject({ status: 1 })
  // Waits for the report, so that its callback is in the journal before the next request.
  await phone.reported(devId, '1')
  // Hides the same code one level deeper, inside an action that is sent to the gateway instead of
  // the lock.
  const action = { devId, endpoint: 1, svcId: '2', cmdId: '1', cmdValue: '123456', delayTime: '9' }
  await phone.house(home.gwId, '40', [{ type: 1, value: action }])

  const entries = await inspect<{ kind: string; name: string }[]>(
    'GET',
    `journal?gwId=${home.gwId}`,
  )
  // The exact list also fixes the order, and shows that the request to the gateway is logged under
  // the same name as a device command.
  expect(entries.map(({ name }) => name)).toEqual([
    'POST /sso/iot/v7/user/login/phone_email',
    'dev_svcCmdsRequest',
    'svc_attrsChangeCallback',
    'gw_msgCallback',
    'dev_svcCmdsRequest',
  ])
  // Searching the whole text finds a secret in any field, however deeply nested.
  const told = JSON.stringify(entries)
  for (const secret of ['123456', phone.token, phone.mqttInfo.passwd])
    expect(told).not.toContain(secret)
})
