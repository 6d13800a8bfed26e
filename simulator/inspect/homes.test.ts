import { createHome, inspect, phoneAt, simulatorUrl } from '../testing/home'

type Entry = Record<string, unknown>

test('a home gets devices and a gateway that differ from the others of their type', async () => {
  const home = await createHome({
    gateway: { devType: 'gwq48', version: '1.2.11', newestVersion: '1.3.0' },
    devices: [
      { svcId: '2', cmds: ['1', '3'], ranges: { 7: '' }, more: [{ svcId: '33', ep: 3 }] },
      { svcId: '3', values: { 16: '1' }, ranges: { 3: '18~28' }, lacks: ['8'], state: '3' },
      { svcId: '74', under: [{ svcId: '52', name: 'Its lamp', protocol: 4 }] },
      { svcId: '103', devType: 'gwq47' },
    ],
  })
  const phone = await phoneAt(home)
  const sync = async (cmdId: string, attrId: string) => {
    await phone.house(home.gwId, cmdId, [])
    return (await phone.reported(home.gwId, attrId)) as Entry[]
  }
  const idOf = (svcId: string) => home.services.find((one) => one.svcId === svcId)?.devId ?? ''

  const features = await sync('57', '29')
  const feature = (svcId: string) => features.find((entry) => entry.svcId === svcId)
  expect(features[0]).toMatchObject({ firmware: '1.2.11', newestFirmware: '1.3.0' })
  expect(feature('2')).toMatchObject({ cmds: ['1', '3'] })
  expect(feature('2')?.attrs).not.toHaveProperty('7')
  expect(feature('33')).toMatchObject({ devId: idOf('2'), ep: 3 })
  expect(feature('3')).toMatchObject({ state: '3', attrs: { 3: '18~28' } })
  expect(feature('52')).toMatchObject({ protocol: 4, devOwner: idOf('74') })
  expect(features.filter(({ svcId }) => svcId === '103' || svcId === '62')).toHaveLength(3)

  const attributes = await sync('58', '30')
  const climate = attributes.find(({ devId }) => devId === idOf('3'))?.attrs as Entry[]
  expect(climate).toContainEqual({ attrId: '16', attrValue: '1' })
  expect(climate.map(({ attrId }) => attrId)).not.toContain('8')

  const tell = (svcId: string, cmdId: string, cmdValue: string) =>
    phone.command(idOf(svcId), { endpoint: 1, svcId, cmdId, cmdValue })
  expect((await tell('2', '17', ''))?.status).toBe(-10001)
  expect((await tell('3', '3', '30'))?.status).toBe(-10002)
  expect((await tell('74', '1', ''))?.content).toEqual([idOf('52')])

  await inspect('POST', 'online', { devId: idOf('3'), state: '1' })
  expect(await phone.hear('dev_onlineChangeCallback')).toMatchObject({ isOnline: 1 })
})

test('a fault for one HTTP method does not affect the others of the same path', async () => {
  const home = await createHome()
  const phone = await phoneAt(home)
  const path = '/iot/v7/user/house/pending'
  const fault = { account: home.account, path, method: 'POST', outcome: 'refuse', code: 7 }
  await inspect('POST', 'fault', fault)
  expect((await phone.get(path, { status: '0' })).resultCode).toBe('0')
  expect((await phone.post(path, {})).resultCode).toBe('7')
})

test('an injected fault can change the data of a cloud reply', async () => {
  const home = await createHome()
  const phone = await phoneAt(home)
  const path = '/iot/v7/app/heartbeat'
  const ask = async (data: unknown) => {
    await inspect('POST', 'fault', { account: home.account, path, outcome: 'answer', data })
    return phone.post(path)
  }
  const using = '/iot/v7/user/house/info/using'
  const fault = { account: home.account, path: using, outcome: 'answer', data: { more: 1 } }
  await inspect('POST', 'fault', fault)
  expect((await phone.get(using)).data).toMatchObject({ more: 1, houses: [{}] })
  expect((await ask([2])).data).toEqual([2])
  expect((await phone.post(path)).data).not.toEqual([2])
})

test('simulated latency delays everything of its home, until it is deleted', async () => {
  const home = await createHome({ devices: [{ svcId: '1' }] })
  const [phone, stranger] = [await phoneAt(home), await phoneAt(await createHome())]
  const devId = home.services[1]?.devId ?? ''
  const numbers = Array.from({ length: 12 }, (_, number) => String(number))
  /** Sends numbered events, and returns their numbers in the order in which they arrive at the phone. */
  const heard = async () => {
    for (const houseName of numbers) {
      const payload = { houseName, nickname: '' }
      await inspect('POST', 'event', { gwId: home.gwId, event: 'user_newUserJoined', payload })
    }
    const arrived: string[] = []
    while (arrived.length < numbers.length)
      arrived.push((await phone.hear('user_newUserJoined')).houseName)
    return arrived
  }
  const took = async (work: Promise<unknown>) => {
    const start = Date.now()
    await work
    return Date.now() - start
  }
  const ping = (who: typeof phone) => took(who.post('/iot/v7/app/heartbeat'))
  const slow = { gwId: home.gwId, from: 300, to: 900 }

  await inspect('POST', 'slow', slow)
  expect(await ping(phone)).toBeGreaterThan(290)
  expect(await ping(stranger)).toBeLessThan(290)
  const on = { endpoint: 1, svcId: '1', cmdId: '1' }
  expect(await took(phone.command(devId, on))).toBeGreaterThan(290)
  expect(await heard()).toEqual(numbers)

  await inspect('POST', 'slow', { ...slow, overtaking: true })
  expect(await heard()).not.toEqual(numbers)
  await inspect('DELETE', `slow?gwId=${home.gwId}`)
  expect(await ping(phone)).toBeLessThan(290)
})

test('gateways can be near a single user, also offline ones and those of other houses', async () => {
  const [home, other] = [await createHome(), await createHome()]
  const phone = await phoneAt(home)
  const put = (fields: object) =>
    inspect<{ deviceId: string }>('POST', 'gateway', { account: home.account, ...fields })
  const { deviceId: free } = await put({ devType: 'LMV7031', v6ExistState: 1 })
  const { deviceId: small } = await put({ devType: 'gwq47', online: false })
  await put({ deviceId: other.gwId })

  await phone.operate('library', home.gwId, ['dev_scanLanDeviceList'])
  const found = (devId: string) =>
    phone.hear('dev_scanLanDevCallback', ({ device }) => device.devId === devId)
  expect(await found(free)).toMatchObject({ device: { devType: 'LMV7031', bind: 0, protocol: 3 } })
  expect(await found(other.gwId)).toMatchObject({ device: { bind: 1 } })

  const judge = async () => {
    const path = '/iot/v7/user/device/house/create/judge'
    return (await phone.get(path, { deviceIds: small })).data.devices
  }
  expect(await judge()).toMatchObject([{ state: '0', deviceState: '0' }])
  const page = (path: string, fields: Record<string, string>) =>
    fetch(simulatorUrl() + path, { method: 'POST', body: new URLSearchParams(fields) })
  const login = '/mini/cgi-bin/luci/api/zmsystem/login'
  expect((await page(login, { username: 'admin', password: 'wrong' })).status).toBe(403)
  const reply = await page(login, { username: 'admin', password: 'linden' })
  const token = (await reply.text()).split('/').find((part) => part.startsWith(';stok='))
  const network = `/mini/cgi-bin/luci/${token}/web/network/wan`
  await page(network, { ssid: 'Linden', password: 'wrong' })
  expect(await judge()).toMatchObject([{ deviceState: '0' }])
  await page(network, { ssid: 'Linden', password: 'Linden2025' })
  expect(await judge()).toMatchObject([{ deviceState: '1' }])
})

test('devices can join a child gateway, and panels and locks have the data of their home', async () => {
  const pages = [{ type: 'room' }]
  const home = await createHome({
    member: true,
    devices: [{ svcId: '103', devType: 'LMV7031', pages }, { svcId: '2' }],
  })
  const phone = await phoneAt(home)
  const [child, lock] = ['103', '2'].map(
    (svcId) => home.services.findLast((service) => service.svcId === svcId)?.devId ?? '',
  ) as [string, string]
  expect(child).toBe(child.toUpperCase())
  const screen = { endpoint: 2, svcId: '57', attrId: '1' }
  const { info } = await phone.operate('dev_readAttributesRequest', child, [screen])
  expect(info[0]?.attrValue).toBe(JSON.stringify(pages))
  const { devId } = await inspect<{ devId: string }>('POST', 'join', {
    gwId: child,
    device: { svcId: '1' },
  })
  await phone.hear('dev_onlineChangeCallback', (news) => news.devId === devId)
  const owner = { endpoint: 0, featureId: '2', attrId: '10' }
  expect((await phone.operate('dev_featureRequest', devId, [owner])).info[0]?.attrValue).toBe(child)

  const toLock = (cmdId: string, cmdValue: unknown) => ({
    endpoint: 1,
    svcId: '2',
    cmdId,
    cmdValue,
  })
  const keys = (await phone.command(lock, toLock('3', '')))?.content as { userId: string }[]
  const users = new Set(keys.map(({ userId }) => userId).filter(Boolean))
  expect([...users]).toEqual([home.uid, home.member.uid])
  // The lock sends two events: its list of keys has changed (type 3), and a passcode was created
  // (type 1).
  const both = [toLock('7', '1'), toLock('12', '443322')]
  await phone.operate('dev_svcCmdsRequest', lock, both)
  expect([await phone.reported(lock, '16'), await phone.reported(lock, '16')]).toMatchObject([
    { type: '3' },
    { type: '1' },
  ])
})
