/*
 * Tests how a running simulator answers malformed, foreign or unsigned requests, over HTTP and
 * over the link of a phone. Each test creates homes of its own, and also makes a request that
 * succeeds, so a server that refused everything would fail too.
 */
import { request } from 'node:http'
import { REFUSED } from '../src/platform/bridge/wire'
import { createHome, newPhone, phoneAt, simulatorUrl } from './testing/home'

/**
 * Sends a raw HTTP request, as an attacker could. `fetch` isn't suitable: it normalises the path
 * and sets the host itself.
 */
function knock(path: string, headers: Record<string, string> = {}, body = '', method = 'POST') {
  const { hostname, port } = new URL(simulatorUrl())
  return new Promise<number | undefined>((resolve, reject) => {
    // The path goes out exactly as given, separate from the host, so it may contain escapes or be
    // a whole URL.
    request({ hostname, port, path, method, headers }, (reply) => {
      // Discards the body; an unread reply would keep its connection occupied. The status is known
      // as soon as the headers arrive.
      reply.resume()
      resolve(reply.statusCode)
    })
      .on('error', reject)
      .end(body)
  })
}

test('an invalid greeting is rejected and does not stop the simulator', async () => {
  const home = await createHome()
  const phone = await phoneAt(home)
  for (const nonsense of [1, null, ['a'], { split: 1 }])
    for (const field of ['link', 'gwId', 'user', 'password', 'uid', 'token'])
      for (const link of ['LAN', 'WAN'] as const) {
        // The computed key comes last and thus replaces `link` or `token` if `field` is one of
        // them.
        const greeting = { link, token: 'x', [field]: nonsense } as never
        expect(await newPhone().link(home.gwId, greeting)).toBe(REFUSED)
      }
  // "toString" is a name that every plain object inherits, so looking up a handler by name alone
  // would find a function.
  for (const unknown of ['gw_openTheGarage', 'toString'])
    await expect(phone.operate(unknown as never, home.gwId, [])).rejects.toThrow(unknown)
  expect((await phone.house(home.gwId, '14'))?.status).toBe(0)
})

test('the inspect interface accepts requests from this machine only, however the path is written', async () => {
  const absolute = `${simulatorUrl()}/inspect/journal`
  // "%69" is "i" and "%6A" is "j": a check that compares the undecoded text would miss these
  // paths, although they lead to the same route.
  for (const path of ['/inspect/journal', '/%69nspect/journal', '/inspect/%6Aournal', absolute])
    for (const headers of [{ Host: 'home.example' }, { Origin: 'http://home.example' }])
      expect({ path, status: await knock(path, headers as never, '', 'GET') }).toEqual({
        path,
        status: 403,
      })
  expect(await knock('/inspect/journal', {}, '', 'GET')).toBe(200)
  expect(await knock('/inspect/homes', { 'Content-Type': 'application/json' }, '{')).toBe(400)
})

test('keys of other accounts and cameras are not accessible', async () => {
  const camera = { devices: [{ svcId: '45' }] }
  const [own, other] = [await createHome(camera), await createHome(camera)]
  const [phone, owner] = [await phoneAt(own), await phoneAt(other)]
  const seedOf = async (deviceId: string) => {
    // The target is the other home's camera account in each query; what varies is the device that
    // the caller claims to be.
    const query = { deviceId, deviceType: 'Bn', targetDeviceId: other.uid }
    return phone.get('/iot/v7/user/lock/camera/seed', query)
  }
  expect((await seedOf(other.uid)).resultCode).not.toBe('0')
  expect((await seedOf(other.gwId)).resultCode).not.toBe('0')
  const deviceId = other.services[1]?.devId ?? ''
  const tokenFor = async (asks: typeof phone) => {
    const reply = await asks.get(`/iot/v7/device/${asks.uid}/simple-info`, { deviceId })
    return (reply.data.devices as unknown as { token: string }).token
  }
  expect(await tokenFor(phone)).toBe('')
  // The owner's token shows that `deviceId` is right. Without this check, the empty token above
  // could just mean an unknown device.
  expect(await tokenFor(owner)).not.toBe('')

  expect((await seedOf(own.gwId)).resultCode).not.toBe('0')
})

test('only picture uploads work without a signature, and not as SVG, which can contain scripts', async () => {
  const home = await createHome()
  const phone = await phoneAt(home)
  const send = async (path: string, mime: string) => {
    const form = new FormData()
    form.append('file', new Blob(['picture'], { type: mime }), 'picture')
    // Token and time are present, but no signature. The two uploads below differ in nothing but
    // the MIME type, so it decides their results.
    const headers = { 'ZM-TOKEN': phone.token, 'ZM-TIMESTAMP': String(Date.now()) }
    const reply = await fetch(simulatorUrl() + path, { method: 'POST', body: form, headers })
    return ((await reply.json()) as { resultCode: string }).resultCode
  }
  const rename = `/iot/v7/user/house/update?houseId=${home.houseId}&houseName=Mine`
  expect(await send(rename, 'image/png')).toBe('1000003')
  expect(await send('/sso/iot/v7/user/image/upload', 'image/svg+xml')).toBe('1000001')
  expect(await send('/sso/iot/v7/user/image/upload', 'image/png')).toBe('0')
})
