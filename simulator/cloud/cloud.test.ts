import { digest } from '../home/people'
import { createHome, inspect, newPhone, phoneAt } from '../testing/home'

const demoPassword = 'Linden2025'

test('requests need a valid signature, time and token', async () => {
  const phone = newPhone()
  const using = '/iot/v7/user/house/info/using'
  expect((await phone.get(using)).resultCode).toBe('1000004')
  await phone.signIn('anna@example.com', demoPassword)

  const info = '/iot/v7/user/house/info'
  expect((await phone.get(using, {})).resultCode).toBe('0')
  expect(
    (await phone.get(info, { houseName: 'Linden Str', pageNum: '1' })).data.houses,
  ).toHaveLength(1)
  expect((await phone.get(`${info}?pageNum=1`, { houseName: 'a&b#?' })).data.houses).toEqual([])
  expect((await phone.post('/iot/v7/app/heartbeat')).resultCode).toBe('0')
  expect((await phone.delete('/iot/v7/nowhere', {})).resultCode).toBe('1000001')

  const old = String(Date.now() - 11 * 60_000)
  const spoilt: Record<string, string>[] = [
    { 'ZM-SIGN': 'x' },
    { 'ZM-TIMESTAMP': old },
    { 'ZM-PARTNER-ID': 'other' },
  ]
  for (const changes of spoilt)
    expect((await phone.post('/iot/v7/app/heartbeat', null, changes)).resultCode).toBe('1000003')
  const forged = { 'ZM-TOKEN': phone.token.replace(/.$/, (end) => (end === '0' ? '1' : '0')) }
  expect((await phone.post('/iot/v7/app/heartbeat', null, forged)).resultCode).toBe('1000004')
})

test('there is a demo account for each sign-in error', async () => {
  const signIn = (account: string, password = demoPassword) => newPhone().signIn(account, password)
  expect(await signIn('nobody@example.com')).toBe('2000002')
  expect(await signIn('Anna@Example.com')).toBe('0')
  expect(await signIn('locked@example.com')).toBe('2000028')
  expect(await signIn('forgetful@example.com', 'wrong')).toBe('2000027')

  const { account, password } = await createHome()
  const tries = []
  for (let i = 0; i < 5; i++) tries.push(await signIn(account, 'wrong'))
  expect(tries).toEqual(['2000005', '2000005', '2000027', '2000027', '2000028'])
  expect(await signIn(account, password)).toBe('2000028')
})

test('registration validates the code first and accepts it again with the account', async () => {
  const phone = newPhone()
  const person = { email: 'nina@example.com', phoneCountryCode: '86' }
  const register = '/sso/iot/v7/user/register'
  expect((await phone.post(`${register}/authcode`, person)).resultCode).toBe('0')
  const { code } = await inspect<{ code: string }>('GET', `code?account=${person.email}`)
  const wrong = { ...person, authCode: code === '000000' ? '000001' : '000000' }
  expect((await phone.post(`${register}/authcode/validate`, wrong)).resultCode).toBe('2000004')
  const good = { ...person, authCode: code }
  expect((await phone.post(`${register}/authcode/validate`, good)).resultCode).toBe('0')
  const account = { ...good, password: digest('Nina12345') }
  expect((await phone.post(`${register}/phone_email`, account)).resultCode).toBe('0')
  expect((await phone.post(`${register}/authcode`, person)).resultCode).toBe('2000001')
  expect(await phone.signIn(person.email, 'Nina12345')).toBe('0')

  const carla = { email: 'codes@example.com', phoneCountryCode: '86' }
  expect((await phone.post('/sso/iot/v7/user/login/authcode', carla)).resultCode).toBe('2000029')
})

test('a sign-in on another phone ends the first one, which may still sign out', async () => {
  const home = await createHome()
  const first = await phoneAt(home)
  const second = newPhone()
  await second.signIn(home.account, home.password, 'another phone')

  expect(await first.hear('user_accountLogout')).toEqual({ terminalId: first.terminalId })
  expect((await first.post('/iot/v7/app/heartbeat')).resultCode).toBe('1000004')
  expect((await first.house(home.gwId, '14'))?.status).toBeUndefined()
  expect((await first.post('/sso/iot/v7/user/login/logout', {})).resultCode).toBe('0')
  expect((await second.post('/iot/v7/app/heartbeat')).resultCode).toBe('0')
})

test('members are invited, apply to join, and are removed', async () => {
  const home = await createHome({ member: true })
  const owner = await phoneAt(home)
  const guestHome = await createHome()
  const guest = await phoneAt(guestHome)
  const { houseId } = home
  const house = '/iot/v7/user/house'

  await owner.post(`${house}/invite`, { houseId, email: guestHome.account, nickname: 'Uncle' })
  expect(await guest.hear('user_newInviteJoinHouse')).toMatchObject({ houseId, inviter: 'Olivia' })
  const pending = await guest.get(`${house}/pending`, { status: '0' })
  const [invitation] = pending.data.invitedHouses as unknown as { reqId: string }[]
  expect(
    (await owner.post(`${house}/pending`, { agreeReqIds: invitation?.reqId })).resultCode,
  ).toBe('1000002')
  expect(
    (await guest.post(`${house}/pending`, { agreeReqIds: invitation?.reqId })).resultCode,
  ).toBe('0')
  expect((await guest.house(home.gwId, '14'))?.status).toBe(0)
  // This user was invited. The event about being accepted is only for users who have applied.
  expect(guest.heard.map(({ event }) => event)).not.toContain('user_joinHouseSuccess')

  expect((await guest.post(`${house}/member/remove`, { houseId, uid: home.uid })).resultCode).toBe(
    '1000002',
  )
  await owner.post(`${house}/member/remove`, { houseId, uid: guest.uid })
  expect(await guest.hear('user_removedFromHouse')).toMatchObject({ houseId })
  expect(await guest.house(home.gwId, '14')).toBeUndefined()

  await guest.post(`${house}/apply`, { houseId })
  const refused = await owner.hear('user_newJoinReqToAdmin')
  await owner.post(`${house}/pending`, { refuseReqIds: refused.reqId })
  expect(await guest.house(home.gwId, '14')).toBeUndefined()

  await guest.post(`${house}/apply`, { houseId })
  const agreed = await owner.hear('user_newJoinReqToAdmin')
  await owner.post(`${house}/pending`, { agreeReqIds: agreed.reqId })
  expect(await guest.hear('user_joinHouseSuccess')).toMatchObject({ houseId })
  await guest.post(`${house}/switch`, { houseId })
  expect((await guest.post(`${house}/member/exit`, { houseId })).resultCode).toBe('0')
  expect((await guest.get(`${house}/info/using`)).data.houses).toMatchObject([
    { houseId: guestHome.houseId },
  ])
})

test('an ordinary member can neither rename others nor remove a gateway, and a stranger gets no data', async () => {
  const home = await createHome({ member: true, devices: [{ svcId: '103', devType: 'gwq47' }] })
  const [member, stranger] = [await phoneAt(home, home.member), await phoneAt(await createHome())]
  const names = (uid: string) =>
    member.post('/iot/v7/user/house/role/update', {
      houseId: home.houseId,
      uid,
      houseNickname: 'Boss',
    })
  expect((await names(home.uid)).resultCode).toBe('1000002')
  expect((await names(home.member.uid)).resultCode).toBe('0')

  const child = home.services.find(({ devId, svcId }) => svcId === '103' && devId !== home.gwId)
  const removal = member.operate('dev_deleteDeviceRequest', child!.devId, [])
  await expect(removal).rejects.toThrow('-10005')

  const query = { deviceId: child!.devId, topDeviceId: home.gwId, serviceId: '9', dataType: '1' }
  const { resultCode } = await stranger.get('/iot/v7/device/history/statistics', query)
  expect(resultCode).toBe('1000002')
})
