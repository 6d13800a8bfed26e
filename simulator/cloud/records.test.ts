/*
 * Sends a phone's requests for messages, statistics, task history, partner links, house backups
 * and camera recordings to the simulator and checks the replies. A test either builds its own home
 * with `createHome` and signs in through `phoneAt`, or signs in to an account by e-mail address.
 * Events are caused through `inspect`, which acts on the simulator directly, and `hear` waits for
 * the push that follows. Cloud calls use `get`, `post`, `put` and `delete`, while `link` comes
 * before the requests to a gateway that has just been added to a house. The steps inside a test
 * build on each other, so their order matters.
 */
import { createHome, inspect, newPhone, phoneAt } from '../testing/home'

interface Message {
  messageId: string
  messageCode: string
  count: number
  topFlag: number
  roomName: string
  subRoomName: string
  deviceId: string
}

const messagesPath = '/iot/v7/user/device/messages'

test('an alarm is pushed at once and stays in the list until a user deletes it', async () => {
  const home = await createHome({ devices: [{ svcId: '8', name: 'Sink', room: 'Kitchen' }] })
  const phone = await phoneAt(home)
  // The first configured device is at index 1 of `services`, not 0.
  const devId = home.services[1]?.devId ?? ''
  await inspect('POST', 'attributes', { devId, values: { 1: '1' } })
  const told = await phone.hear('gw_msgCallback')
  expect(told.msglist[0]).toMatchObject({
    messageCode: '010041',
    name: 'Sink',
    roomName: 'Kitchen',
  })
  // Going offline adds a second message, 010242. Waiting for its push ensures that the list below
  // already has both.
  await inspect('POST', 'online', { devId, online: false })
  await phone.hear('gw_msgCallback')

  // `query` is spread last, so a test can replace any of the default filters, for example
  // `alarmFlag: '1'` in place of '0'.
  const list = async (query: Record<string, string> = {}) => {
    const all = {
      pageNum: '1',
      pageSize: '20',
      dataType: '0',
      alarmFlag: '0',
      houseId: home.houseId,
    }
    const { data } = await phone.get(messagesPath, { ...all, ...query })
    return data.messages as unknown as Message[]
  }
  // The newest message comes first: the device went offline after the alarm.
  expect((await list()).map(({ messageCode }) => messageCode)).toEqual(['010242', '010041'])
  // Room 1 and category 8 (the `svcId` of the sensor) both match, so the alarm is found. Its
  // `messageId` is needed for the two attempts to delete it further down.
  const [alarm] = await list({ alarmFlag: '1', roomIds: '1', categoryIds: '8' })
  expect(await list({ roomIds: '2' })).toEqual([])

  // The unread messages of one service have a path of their own. The replacement turns
  // `/iot/v7/user/device/messages` into `/iot/v7/user/device/service/messages`, and `/unread` is
  // added to that.
  const unread = `${messagesPath.replace('messages', 'service/messages')}/unread`
  // A service is written as device, endpoint and service type, joined by hyphens and closed by a
  // comma.
  const data = `${devId}-1-8,`
  expect((await phone.get(unread, { data })).data.messages).toHaveLength(2)
  // Marking as read empties the unread list only. The later checks still find both messages in the
  // full list.
  await phone.post(`${messagesPath}/markread`, { data })
  expect((await phone.get(unread, { data })).data.messages).toEqual([])

  // No single message is named here. The device and its endpoint select what goes to the top.
  const pin = { houseId: home.houseId, messageId: '', dataType: 1, deviceId: devId, ep: 1 }
  await phone.post(`${messagesPath}/top`, pin)
  expect((await list())[0]?.topFlag).toBe(1)

  // The reply to this deletion isn't checked, only its effect: the owner's list must still have
  // two messages. Reading the list of a house that isn't the user's own is refused outright.
  const stranger = await phoneAt(await createHome())
  await stranger.delete(messagesPath, { messageId: alarm?.messageId ?? '' })
  expect(await list()).toHaveLength(2)
  expect((await stranger.get(messagesPath, { houseId: home.houseId })).resultCode).toBe('1000002')
  await phone.delete(messagesPath, { messageId: alarm?.messageId ?? '' })
  expect(await list()).toHaveLength(1)
})

test('statistics have a value for each hour or day that has passed', async () => {
  const phone = newPhone()
  await phone.signIn('ben@example.com', 'Linden2025')
  // In this time zone, each day has 24 hours.
  await inspect('POST', 'attributes', { devId: 'D0CF5E0A1B2C', values: { 9: 'UTC' } })
  // The start of the day in UTC, to match the time zone that was just set for the gateway. With
  // another zone, the range would cut through two of the house's days.
  const midnight = new Date().setUTCHours(0, 0, 0, 0)
  // Covers whole days and ends a millisecond before today starts. With `days` = 1, that is
  // yesterday from 00:00:00.000 to 23:59:59.999. A `dataType` of 1 asks for a value per hour, 2
  // for a value per day.
  const query = (dataType: string, serviceId: string, days: number) =>
    phone.get('/iot/v7/device/history/statistics', {
      deviceId: 'any',
      startTime: String(midnight - days * 86_400_000),
      endTime: String(midnight - 1),
      dataType,
      serviceId,
      topDeviceId: 'D0CF5E0A1B2C',
    })
  const hours = (await query('1', '10', 1)).data
  expect(Object.keys(hours).map((key) => key.slice(-2))).toHaveLength(24)
  expect(Object.values(hours)[0]).toMatchObject({
    temp: expect.any(Number),
    hum: expect.any(Number),
  })
  // The same question must get the same answer, so the values can't be drawn anew for each
  // request.
  expect((await query('1', '10', 1)).data).toEqual(hours)
  const sum = (data: object) => Object.values(data).reduce((a: number, b: number) => a + b, 0)
  const days = (await query('2', '9', 7)).data
  expect(Object.values(days)).toHaveLength(7)
  // The last of the seven days is yesterday, so it has to equal the sum of yesterday's 24 hours.
  // The comparison is approximate because adding fractions can leave small rounding errors.
  expect(Object.values(days).at(-1)).toBeCloseTo(sum((await query('1', '9', 1)).data))
})

test('a chart can have gaps and another time zone, and ends at what the sensor shows', async () => {
  const home = await createHome({ devices: [{ svcId: '10', values: { 1: '11.5' } }] })
  await inspect('POST', 'attributes', { devId: home.gwId, values: { 9: 'UTC' } })
  const phone = await phoneAt(home)
  const devId = home.services[1]?.devId ?? ''
  // Read once, so that all charts cover the same hours even if the clock passes a full hour during
  // the test.
  const endTime = Date.now()
  // Sets how the statistics of the device should deviate, then reads the chart. The range starts
  // 23 hours before its end and includes both ends, which makes 24 values: at 14:20, the hours 15
  // to 23 of yesterday and 0 to 14 of today.
  const chart = async (odd: object) => {
    await inspect('POST', 'statistics', { devId, ...odd })
    const query = {
      deviceId: devId,
      startTime: String(endTime - 23 * 3_600_000),
      endTime: String(endTime),
      dataType: '1',
      serviceId: '10',
      topDeviceId: home.gwId,
    }
    const { data } = await phone.get('/iot/v7/device/history/statistics', query)
    return data as unknown as Record<string, { temp: number }>
  }
  const whole = await chart({})
  expect(Object.keys(whole)).toHaveLength(24)
  // With 0 decimals, `toBeCloseTo` accepts a difference of less than 0.5, so the last value may be
  // between 11 and 12.
  expect(Object.values(whole).at(-1)?.temp).toBeCloseTo(11.5, 0)
  // A key ends with its two-digit hour, and `missing` names the hours to leave out.
  const gaps = Object.keys(await chart({ missing: ['03', '17'] }))
  expect(gaps).toEqual(Object.keys(whole).filter((key) => !/(03|17)$/.test(key)))
  expect(await chart({ missing: [''] })).toEqual({})
  const [first = ''] = Object.keys(await chart({ timeZone: 'Asia/Tokyo' }))
  // Tokyo is 9 hours ahead of UTC and the chart starts 23 hours before its end: 9 - 23 = -14,
  // which is +10 on a 24-hour clock. If it ends at 05 UTC, that is 14 in Tokyo, and the first key
  // ends with 15.
  expect(Number(first.slice(-2))).toBe((new Date(endTime).getUTCHours() + 10) % 24)
})

test('marking the automation messages as read leaves the alarms unread', async () => {
  const home = await createHome({ devices: [{ svcId: '8' }] })
  const phone = await phoneAt(home)
  await inspect('POST', 'attributes', { devId: home.services[1]?.devId, values: { 1: '1' } })
  await phone.hear('gw_msgCallback')
  // Gives the `count` of each message in the house: 1 while it is unread, 0 once it has been read.
  const unread = async () => {
    const { messages } = (await phone.get(messagesPath, { houseId: home.houseId })).data
    return (messages as unknown as Message[]).map(({ count }) => count)
  }
  // `allFlag` marks everything of the given type. Type 2 doesn't include the alarm, so its count
  // stays at 1 until the call with type 0.
  await phone.post(`${messagesPath}/markread`, { allFlag: '1', dataType: 2, alarmFlag: '0' })
  expect(await unread()).toEqual([1])
  await phone.post(`${messagesPath}/markread`, { allFlag: '1', dataType: 0, alarmFlag: '0' })
  expect(await unread()).toEqual([0])
})

test('a home with a past has messages for every day, of its devices and of its tasks', async () => {
  const devices = [{ svcId: '1' }, { svcId: '55', name: 'Doorbell' }]
  const home = await createHome({ devices, history: { messages: 1200, days: 30 } })
  const phone = await phoneAt(home)
  const midnight = new Date().setHours(0, 0, 0, 0)
  const list = async (query: Record<string, string>) => {
    const { data } = await phone.get(messagesPath, { houseId: home.houseId, ...query })
    return data.messages as unknown as (Message & { time: number })[]
  }
  // Start of the day that was `ago` days before today, in milliseconds as text.
  const day = (ago: number) => String(midnight - ago * 86_400_000)
  // 1200 messages in 30 days are 40 a day on average. The limit of 30 leaves room for uneven days
  // but still fails if a day near the start, middle or end of the period is almost empty.
  for (const ago of [2, 15, 28]) {
    const found = await list({ startTime: day(ago), endTime: day(ago - 1), pageSize: '100' })
    expect(found.length).toBeGreaterThan(30)
    // Messages from the past count as read, so a new home doesn't open with 1200 unread ones.
    expect(found.every(({ count }) => count === 0)).toBe(true)
  }
  const all = await list({ pageSize: '2000' })
  expect(all).toHaveLength(1200)
  // Compares the times with a copy sorted from newest to oldest. Messages with equal times may be
  // in either order.
  expect(all.map(({ time }) => time)).toEqual(all.map(({ time }) => time).sort((a, b) => b - a))
  expect((await list({ dataType: '2' })).length).toBe(20)

  const doorbell = home.services.find(({ name }) => name === 'Doorbell')
  await inspect('POST', 'message', { devId: doorbell?.devId, code: '010131' })
  const { msglist } = await phone.hear('gw_msgCallback')
  // `extData` is JSON text inside the message, so it has to be parsed separately.
  expect(JSON.parse(String(msglist[0]?.extData)).picUrl).toMatch(/^http:.*png$/)
})

test('the history of a task is cleared without that of another', async () => {
  const phone = newPhone()
  await phone.signIn('anna@example.com', 'Linden2025')
  const history = async (smartId: string) => {
    const query = { deviceId: '', smartId, pageSize: '20', dataType: '1', alarmFlag: '0' }
    const { data } = await phone.get('/iot/v7/device/history/smart', query)
    return (data.histories as unknown as Message[]).length
  }
  const others = await history('1')
  // Both tasks need entries beforehand. Otherwise, the comparison after clearing would also
  // succeed if nothing had been deleted, or if too much had.
  expect([others > 0, (await history('2')) > 0]).toEqual([true, true])
  const clear = { deviceId: '', smartId: '2', dataType: '3', alarmFlag: '0' }
  await phone.delete('/iot/v7/device/history', clear)
  expect([await history('1'), await history('2')]).toEqual([others, 0])
})

test('a partner service is authorized by its link', async () => {
  const phone = newPhone()
  await phone.signIn('ben@example.com', 'Linden2025')
  const link = await phone.get('/iot/v7/oauth/partner/D0CF5E0A1B2C')
  // The link is a complete URL, but `phone.get` is given paths, so only that part is used.
  const confirm = new URL(String(link.data.confirmUrl)).pathname
  // This GET request changes the account: it adds the partner to the authorized services, which
  // the next line reads.
  expect((await phone.get(confirm)).data).toMatchObject({ state: '0', houseId: '200000001' })
  expect((await phone.get('/iot/v7/oauth/list')).data.oauthList).toHaveLength(1)
  expect((await phone.get('/iot/v7/oauth/partner/elsewhere/confirm')).resultCode).toBe('1000002')
})

test('a house is created with a free gateway, and a backup restores its rooms', async () => {
  const phone = newPhone()
  await phone.signIn('new@example.com', 'Linden2025')
  const deviceId = 'GW2025000001'
  const judge = '/iot/v7/user/device/house/create/judge'
  // Asks whether a gateway can be used for a new house. The state is 0 while it is free, and 1
  // together with the `houseId` once it belongs to a house. A second house with the same gateway
  // is refused.
  expect((await phone.get(judge, { deviceIds: deviceId })).data.devices).toMatchObject([
    { state: '0' },
  ])
  const house = { houseName: 'Cabin', uid: phone.uid, roleName: 'Owner', deviceId }
  const { houseId } = (await phone.post('/iot/v7/user/house', house)).data
  expect((await phone.get(judge, { deviceIds: deviceId })).data.devices).toMatchObject([
    { state: '1', houseId },
  ])
  expect((await phone.post('/iot/v7/user/house', house)).resultCode).toBe('3000011')

  await phone.link(deviceId)
  await phone.house(deviceId, '59', [{ zoneId: '', name: 'Stove room' }])
  // This attribute holds the room that the gateway itself is assigned to.
  const zone = { endpoint: 1, featureId: '8', attrId: '2' }
  const place = async () =>
    (await phone.operate('dev_featureRequest', deviceId, [zone])).info[0]?.attrValue
  await phone.operate('dev_updateFeaturesRequest', deviceId, [{ ...zone, attrValue: '1' }])
  const backup = '/iot/v7/user/house/data/backup'
  await phone.post(backup, { houseId, deviceId })
  // The gateway reports the result of the backup separately from the reply to the POST. The room
  // may be deleted only after this, or the backup might not contain it.
  expect(await phone.reported(deviceId, '36')).toBe('0')
  // Deleting the room also removes the gateway's assignment to it, so the restored backup has two
  // things to bring back.
  await phone.house(deviceId, '17', '1')
  expect(await place()).toBe('')
  const { list } = (await phone.get(backup, { houseId: String(houseId), deviceId })).data
  const [{ bid }] = list as unknown as [{ bid: string }]
  // `deviceId` is the gateway that receives the backup and `recoverGwId` the one it was made from.
  // Here they are the same; in the next test they differ.
  const recover = { houseId, deviceId, recoverGwId: deviceId, bid }
  await phone.post('/iot/v7/user/house/data/recover', recover)
  expect(await phone.reported(deviceId, '37')).toBe('0')
  expect((await phone.house(deviceId, '14'))?.content).toMatchObject([{ name: 'Stove room' }])
  expect(await place()).toBe('1')

  await phone.house(deviceId, '6')
  expect(await phone.hear('user_houseDeleted')).toMatchObject({ houseId })
})

test('a house moves to a new gateway, and its devices follow in pairing mode', async () => {
  const home = await createHome({ devices: [{ svcId: '1', name: 'Lamp', room: 'Den' }] })
  const phone = await phoneAt(home)
  const [old, next, child] = [home.gwId, 'GW2025000003', 'GW2025000004']
  const lamp = home.services[1]?.devId ?? ''
  // The child gateway has to be online before the backup is made, because the test later expects
  // it among the restored devices.
  await phone.house(old, '71', child)
  await phone.hear('dev_onlineChangeCallback', ({ devId }) => devId === child)

  const backup = '/iot/v7/user/house/data/backup'
  const named = { houseId: home.houseId, deviceId: old }
  const backups = async () => {
    const { list } = (await phone.get(backup, named)).data
    return list as unknown as { bid: string; name: string }[]
  }
  await phone.post(backup, named)
  // The defaults keep the destructuring from throwing if the list is empty.
  const [{ bid = '' } = {}] = await backups()
  await phone.put(`${backup}/rename`, { ...named, bid, name: 'Spring' })
  // With the `bid` of an existing backup, the request replaces that backup. The list still has one
  // entry, and its new name is kept.
  await phone.post(backup, { ...named, bid })
  expect(await backups()).toMatchObject([{ bid, name: 'Spring' }])

  const house = { houseName: 'Test home', uid: phone.uid, roleName: 'Host', deviceId: next }
  const { houseId } = (await phone.post('/iot/v7/user/house', house)).data
  await phone.link(next)
  const recover = { houseId, deviceId: next, recoverGwId: old, bid }
  await phone.post('/iot/v7/user/house/data/recover', recover)
  expect(await phone.reported(next, '37')).toBe('0')
  // Asks the new gateway for its device list, which arrives as the report 29 read on the next
  // line.
  await phone.house(next, '57', [])
  const list = (await phone.reported(next, '29')) as { devId: string }[]
  expect(list.find(({ devId }) => devId === lamp)).toMatchObject({
    svcName: 'Lamp',
    zone: '1',
    state: '0',
    devOwner: next,
  })
  // The child gateway is usable at once with state 1, while the lamp has state 0 until it has been
  // paired with the new gateway.
  expect(list.find(({ devId }) => devId === child)).toMatchObject({ state: '1' })

  // Opens pairing on the new gateway. The command below may be sent only after the lamp has come
  // online there, so the filter skips news about other devices and about going offline.
  await phone.house(next, '9', '240')
  await phone.hear('dev_onlineChangeCallback', (news) => news.devId === lamp && !!news.isOnline)
  const on = { endpoint: 1, svcId: '1', cmdId: '1' }
  expect(await phone.command(lamp, on)).toMatchObject({ status: 0 })
}, 15_000)

test("recordings have the house's local time, and can be filtered by alarm", async () => {
  const home = await createHome({ devices: [{ svcId: '45' }] })
  const phone = await phoneAt(home)
  const recordings = async (daysAgo: number, type: string) => {
    const now = new Date()
    // The Swedish locale writes dates as 2025-03-09, in local time, whereas `toISOString` could
    // give the neighbouring day. `setDate` also copes with the start of a month: on 1 May, one day
    // back is day 0, which becomes 30 April.
    const day = new Date(now.setDate(now.getDate() - daysAgo)).toLocaleDateString('sv')
    const query = {
      deviceId: home.services[1]?.devId ?? '',
      channelId: '0',
      beginTime: `${day} 20:00:00`,
      endTime: `${day} 21:59:59`,
      type,
    }
    const { data } = await phone.get(`/iot/v7/record/${phone.uid}/camera/local`, query)
    return { day, records: data.records as unknown as { beginTime: string; type: string }[] }
  }
  const { day, records } = await recordings(1, 'All')
  expect(records.length).toBeGreaterThan(3)
  // The range is from 20:00:00 to 21:59:59, so the hour of each recording starts with 2. A time
  // converted to another zone would usually fail this.
  for (const { beginTime } of records) expect(beginTime).toMatch(`${day} 2`)
  const alarms = records.filter(({ type }) => type === 'Event')
  // Filtering in the request must give the same recordings, in the same order, as filtering the
  // complete list here.
  expect((await recordings(1, 'Event')).records).toEqual(alarms)
  expect((await recordings(30, 'All')).records).toEqual([])
})
