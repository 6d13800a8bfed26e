/*
 * Tests the cloud's routes for choosing, adding and authorizing devices by sending the requests of
 * a phone and comparing the replies. Most tests create a home of their own and sign a phone in to
 * it, so that they don't depend on each other's devices. Where a request should have an effect in
 * the house, the test waits for the gateway's report or reads the value back through the gateway.
 * A `resultCode` of "0" means success.
 */
import { codes } from '../codes'
import { startSimulator } from '../server'
import { inspectAt, type TestHome } from '../testing/inspect'
import { createHome, inspect, newPhone, phoneAt, simulatorUrl } from '../testing/home'
import { ApiClient, testSecret } from '../testing/phone'
import { categories, planOf } from './models'

const info = '/iot/v7/device/tovik/device/info'
const judge = '/iot/v7/user/device/house/create/judge'
const bind = '/iot/v7/user/house/device/bind'

/**
 * Only the part of the reply that the tests read.
 */
interface Category {
  categoryKey: number
  deviceTypes: { devType: string; name: string; icon: string }[]
}

test('the catalogue offers every type once, in the language of the user', async () => {
  const phone = await phoneAt(await createHome())
  // Merges the types of all categories, so that a type listed in two categories shows up as a
  // duplicate.
  const offered = async (language: string) => {
    const { data } = await phone.get('/iot/v7/device/category', { language })
    return (data.categorys as unknown as Category[]).flatMap(({ deviceTypes }) => deviceTypes)
  }
  const english = await offered('EN')
  const types = english.map(({ devType }) => devType)
  expect(new Set(types).size).toBe(types.length)
  // Names have to differ as well, because a user chooses by name and couldn't tell two equal
  // entries apart.
  expect(new Set(english.map(({ name }) => name)).size).toBe(types.length)
  // Comparing the list itself instead of its length makes a failure show which types lack an icon.
  expect(english.filter(({ icon }) => !icon)).toEqual([])
  const nameOf = (list: typeof english, type: string) =>
    list.find(({ devType }) => devType === type)?.name
  const chinese = await offered('CN')
  expect([nameOf(english, 'Aa'), nameOf(english, 'Ba')]).toEqual(['Switch', 'Socket'])
  expect([nameOf(chinese, 'Aa'), nameOf(chinese, 'Ba')]).toEqual(['开关', '插座'])
})

test('pictures to choose from have names in the language of the user', async () => {
  const phone = await phoneAt(await createHome())
  // Returns the name of the first picture offered. Each route has its own key for the list, hence
  // the `list` parameter.
  const first = async (path: string, list: string, asked: object) => {
    const { data } = await phone.get(`/iot/v7/device/${path}`, { ...asked, language: 'PT' })
    return (data[list] as unknown as { name: string }[])[0]?.name
  }
  const ofService = (svcId: string) => first('service/icon', 'deviceServiceIcons', { svcId })
  expect(await Promise.all(['51', '12', '62'].map(ofService))).toEqual([
    'Luz',
    'Cortina',
    'Despertador',
  ])
  // This route puts the device's own entry before the general choices if the type has an icon, so
  // the first name is that of the type.
  expect(await first('icon', 'deviceIcons', { devType: 'DHEM01' })).toBe('Videoporteiro')
})

test('all parts of what joins, and the countries, are named in the language of the user', async () => {
  // A device may bring further parts, each with its own name. One Chinese character is enough to
  // pass; names that begin with "Lumeo" or "Zigbee" may stay untranslated.
  for (const { models } of categories)
    for (const { name, more = [] } of models.map((model) => planOf(model, 'CN')))
      for (const shown of [name, ...more.map((part) => part.name)])
        expect(shown).toMatch(/\p{Script=Han}|^(Lumeo|Zigbee)/u)
  const home = await createHome()
  const phone = await phoneAt(home)
  // The country route gets no language in the request. It uses the one stored at registration,
  // under the terminal id made from `deviceId`. "tw" selects traditional characters, hence 德國 and
  // not 德国.
  const register = { deviceId: home.account, appLang: 'tw' }
  await phone.post('/sso/iot/v7/terminal/register', register)
  const { countries } = (await phone.get('/iot/v7/area/country')).data
  expect(countries).toContainEqual({ countryCode: 'DE', countryName: '德國' })
})

test('each type of the catalogue becomes a device of that type', async () => {
  const home = await createHome()
  const phone = await phoneAt(home)
  // Devices join one at a time, and each report is awaited before the next one joins.
  for (const model of categories.flatMap(({ models }) => models)) {
    const { devId } = await inspect<{ devId: string }>('POST', 'join', {
      gwId: home.gwId,
      device: planOf(model, 'en'),
    })
    // Waits for the report about this very device, so that news of another one can't satisfy the
    // test.
    const news = await phone.hear('dev_onlineChangeCallback', (report) => report.devId === devId)
    expect(news.type).toBe(model.devType)
  }
})

test('opening the last step of a guide makes its device join', async () => {
  // Runs a simulator of its own with `pages` switched on, so home and phone are set up with its
  // address instead of through the usual helpers.
  const simulator = await startSimulator({ secret: testSecret, pages: true })
  const home = await inspectAt<TestHome>(simulator.url, 'POST', 'homes', {})
  const phone = new ApiClient(simulator.url)
  await phone.signIn(home.account, home.password)
  await phone.link(home.gwId)
  const guideOf = async (devType: string) => {
    const { data } = await phone.get('/iot/v7/device/guide', { devType, language: 'EN' })
    return (data.guide as unknown as { processes: { processType: number; image: string }[] })
      .processes
  }
  // The second step has type 2 if the user must scan a QR code, and 1 if the guide goes on to
  // another page. Only the latter kind makes a device join through its picture.
  expect((await guideOf('gwq48'))[1]?.processType).toBe(2)
  const [, last] = await guideOf('Ca')
  expect(last?.processType).toBe(1)
  await phone.house(home.gwId, '9', '240')
  // Stands for the phone showing the last step. The image name ends in the id of this visit to the
  // guide, so the guide has to be requested first.
  await fetch(`${simulator.url}/pictures/${last?.image}`)
  // This is real time, so the time limit for tests must be longer than ten seconds.
  await new Promise((resolve) => setTimeout(resolve, 10_000))
  expect(await phone.hear('dev_onlineChangeCallback')).toMatchObject({ type: 'Ca', isOnline: 1 })
  await simulator.close()
})

test('every demo QR code is recognised', async () => {
  const phone = newPhone()
  await phone.signIn('new@example.com', 'Linden2025')
  const { host } = new URL(simulatorUrl())
  for (const [kind, text] of codes(host)) {
    // A camera's code contains its id after "SN:". From other codes, "GWMN" and the two characters
    // after it are cut off, if present; the rest is the device id.
    const [, camera] = /SN:(\w+)/.exec(text) ?? []
    const deviceId = camera ?? text.replace(/^GWMN../, '')
    const isLink = text.startsWith('http')
    const { data, resultCode } = isLink
      ? await phone.get(new URL(text).pathname)
      : await phone.get(info, { deviceId, uId: phone.uid })
    // An appliance's type is the first five characters of its id. Other ids end in five characters
    // that number the device: "KX6300007" gives "KX63".
    const type = isLink ? undefined : deviceId.slice(0, kind === 'Appliance' ? 5 : -5)
    // Including `kind` on both sides makes a failure name the code that wasn't recognised.
    expect({ kind, resultCode }).toEqual({ kind, resultCode: '0' })
    if (type) expect(type.toLowerCase()).toContain(String(data.type).toLowerCase())
  }
})

test('a device connected through the cloud is bound with its type, and an invalid one is rejected', async () => {
  const home = await createHome()
  const phone = await phoneAt(home)
  const { houseId } = home
  // The type stays the same in each request, so the device id alone makes the difference between
  // the answers.
  const relation = async (deviceId: string) => {
    const asked = { deviceId, deviceType: 'KX63', houseId }
    return (await phone.post(`/iot/v7/user/${phone.uid}/house-devices-verify`, asked)).data
      .boundRelation
  }
  const status = (deviceId: string) =>
    phone.get(`/iot/v7/device/${phone.uid}/status?deviceId=${deviceId}`)
  expect(await relation('KX6300007')).toBe(0)
  expect(await relation('KX63V00007')).toBe(3)
  // A well-formed id has a status even before the device is bound; only a malformed one is an
  // error.
  expect((await status('KX6300007')).data).toEqual({ status: '0' })
  expect((await status('nonsense')).resultCode).toBe('2000006')

  const blaster = { deviceId: 'YK0100007', deviceType: 'YK01', houseId, sn: 'did-7' }
  expect((await phone.post(bind, blaster)).resultCode).toBe('0')
  // The serial number given when binding must be readable as an attribute of the new device.
  const { info: values } = await phone.operate('dev_readAttributesRequest', 'YK0100007', [
    { endpoint: 100, svcId: '44', attrId: '8' },
  ])
  expect(values[0]?.attrValue).toBe('did-7')
  // Being a known type isn't enough: "Aa" is a switch in the catalogue and "gwq41" the subtype of
  // a home's gateway, yet both are refused like nonsense.
  for (const deviceType of ['nonsense', 'Aa', 'gwq41'])
    expect((await phone.post(bind, { ...blaster, deviceType })).resultCode).toBe('2000006')
})

test('a partner service is authorized with a free panel, and without any', async () => {
  const home = await createHome()
  const phone = await phoneAt(home)
  for (const end of ['/GWQ4800002', '']) {
    const { confirmUrl, gatewayId } = (await phone.get(`/iot/v7/oauth/partner${end}`)).data
    // Without a panel in the path, `gatewayId` is empty, which makes the left side "/".
    expect(`/${gatewayId}`).toBe(end || '/')
    const { pathname } = new URL(String(confirmUrl))
    expect((await phone.get(pathname)).data).toEqual({ state: '0', houseId: home.houseId })
  }
  const thirdId = 'appliances'
  const token = '/iot/v7/oauth2/third/token'
  // Has to come before the token is stored: it shows that an unknown token is an error, not an
  // empty reply.
  expect((await phone.get(token, { thirdId })).resultCode).not.toBe('0')
  await phone.post(token, { thirdId, tokenInfo: { accessToken: 'known' }, expires: 60 })
  expect((await phone.get(token, { thirdId })).data).toEqual({ accessToken: 'known' })
})

test('the only member can leave a house, and its gateway is free again', async () => {
  const home = await createHome()
  const phone = await phoneAt(home)
  const backup = '/iot/v7/user/house/data/backup'
  const named = { houseId: home.houseId, deviceId: home.gwId }
  const codes = []
  // Two backups fit. The third id, "c", is refused, while "b" is accepted again because it
  // replaces a backup instead of adding one.
  for (const bid of ['a', 'b', 'c', 'b'])
    codes.push((await phone.post(backup, { ...named, bid })).resultCode)
  expect(codes).toEqual(['0', '0', '1000001', '0'])

  const { houseId } = home
  expect((await phone.post('/iot/v7/user/house/member/exit', { houseId })).resultCode).toBe('0')
  const { devices } = (await phone.get(judge, { deviceIds: home.gwId })).data
  expect(devices).toMatchObject([{ state: '0', subType: 'gwq41' }])

  // The counterpart: while the house has another member, its owner can't leave.
  const shared = await createHome({ member: true })
  const owner = await phoneAt(shared)
  const exit = { houseId: shared.houseId }
  expect((await owner.post('/iot/v7/user/house/member/exit', exit)).resultCode).toBe('2000141')
})
