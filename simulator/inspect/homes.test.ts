/** @jest-environment node */
import { createHome, inspect, phoneAt } from '../testing/home'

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

test('trouble for one method leaves the others of the same path alone', async () => {
  const home = await createHome()
  const phone = await phoneAt(home)
  const path = '/iot/v7/user/house/pending'
  const fault = { account: home.account, path, method: 'POST', outcome: 'refuse', code: 7 }
  await inspect('POST', 'fault', fault)
  expect((await phone.get(path, { status: '0' })).resultCode).toBe('0')
  expect((await phone.post(path, {})).resultCode).toBe('7')
})

test('a cloud reply can be ordered to differ', async () => {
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

test('a slow line makes everything of its home late, until it is ordered off', async () => {
  const home = await createHome({ devices: [{ svcId: '1' }] })
  const [phone, stranger] = [await phoneAt(home), await phoneAt(await createHome())]
  const devId = home.services[1]?.devId ?? ''
  const numbers = Array.from({ length: 12 }, (_, number) => String(number))
  /** The numbers that were sent in turn, in the order of their arrival. */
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
