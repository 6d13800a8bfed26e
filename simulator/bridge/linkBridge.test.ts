/*
 * Runs the app's `bridge` against simulated homes to check which house its events come from, what
 * becomes of requests made before a link is up, and how error codes reach the caller. Each test
 * creates its own homes, connects with `linkTo` and steers the simulator through `inspect`. The
 * `heard` mock collects what the bridge reports and is shared by the tests, so those that examine
 * it clear it just before the step in question; otherwise earlier events would count, too.
 */
import { type LinkCallback } from '../../src/platform/bridge/types'
import { createHome, inspect, type TestHome } from '../testing/home'
import { bridge, codeOf, heard, linkTo } from '../testing/link'

jest.mock('../../src/platform/log', () => ({ log: { info: jest.fn(), warn: jest.fn() } }))
jest.mock('../../src/platform/cache', () => ({}))
jest.mock('../../src/platform/wifi', () => ({ wifi: { join: jest.fn(), goHome: jest.fn() } }))

const soon = () => new Promise((resolve) => setTimeout(resolve, 100))

/**
 * Has no limit of its own: if the condition is never met, the test ends by the timeout of the test
 * runner.
 */
const until = async (isReached: () => boolean) => {
  while (!isReached()) await soon()
}

test('the links follow the user to another house, if he is a member', async () => {
  const device = { devices: [{ svcId: '1' }] }
  const [first, stranger] = [await createHome(device), await createHome(device)]
  const second = await createHome(device)
  await inspect('POST', 'members', { gwId: second.gwId, account: first.account })
  const lightOf = (home: TestHome) => home.services[1]?.devId
  // Writes to a light in all three homes and returns whose events arrived. Later runs write '1'
  // again, so the test relies on an unchanged value being reported, too.
  const switchAll = async () => {
    heard.mockClear()
    for (const home of [first, second, stranger])
      await inspect('POST', 'attributes', { devId: lightOf(home), values: { 1: '1' } })
    await until(() => heard.mock.calls.length > 0)
    // Reports of the other homes would arrive now.
    await soon()
    return heard.mock.calls.flat()
  }
  const { logIn } = await linkTo(first)
  const toggle = (gwId: string) => codeOf((callback) => bridge.gw_toggleHouse(gwId, callback))

  expect(await toggle(stranger.gwId)).toBeLessThan(0)
  expect(await switchAll()).toEqual([lightOf(first)])

  heard.mockClear()
  expect(await toggle(second.gwId)).toBe(0)
  // The LAN link belongs to the first house, so it goes down. Events of the second house then come
  // by WAN.
  expect(heard.mock.calls.flat()).toEqual(['LAN DISCONNECT'])
  expect(await switchAll()).toEqual([lightOf(second)])

  // After a lost connection, the bridge must come back to the second house, not to the one where
  // it first logged in.
  await inspect('DELETE', 'links')
  await until(() => heard.mock.calls.flat().includes('WAN CONNECTED'))
  expect(await switchAll()).toEqual([lightOf(second)])
  expect(await logIn(second.gwId)).toBe(0)
  expect(await switchAll()).toEqual([lightOf(second)])
})

test('each tab of a browser gets the events of the house', async () => {
  const home = await createHome({ devices: [{ svcId: '1' }] })
  const devId = home.services[1]?.devId ?? ''
  const { phone: tab } = await linkTo(home)
  const { uid, token } = tab
  // Another LAN link with the same user and token stands for a second tab. Both links must get the
  // event.
  expect(await tab.link(home.gwId, { link: 'LAN', uid, token })).toBe(0)
  heard.mockClear()
  await inspect('POST', 'attributes', { devId, values: { 1: '1' } })
  expect(await tab.reported(devId, '1')).toBe('1')
  await until(() => heard.mock.calls.flat().includes(devId))
})

test('requests before the link is up are sent once it is, but never for the next user', async () => {
  const home = await createHome({ devices: [{ svcId: '1' }] })
  const devId = home.services[1]?.devId ?? ''
  const ask = () =>
    bridge.dev_readAttributesRequest(devId, [{ endpoint: 1, svcId: '1', attrId: '1' }]).then(
      ({ info }) => info,
      () => 'failed',
    )
  // This request is given up by the disconnect below, while the next one waits until `linkTo` has
  // connected.
  const former = ask()
  bridge.gw_disconnectMQTT(home.gwId, () => undefined)
  const own = ask()
  await linkTo(home)
  expect(await own).toMatchObject([{ attrValue: '0' }])
  expect(await former).toBe('failed')
})

test('an error code is no success for operations that reply with a code alone', async () => {
  const home = await createHome({ devices: [{ svcId: '1' }] })
  await linkTo(home)
  const devId = home.services[1]?.devId ?? ''
  const remove = (callback: LinkCallback) => bridge.dev_deleteDeviceRequest(devId, callback)
  const addPanel = (gwId: string) => (callback: LinkCallback) =>
    bridge.gw_addSubGw(gwId, '', '', 'gwq48', 'Hall panel', home.gwId, '', callback)
  const refuse = (operation: string, code: number) =>
    inspect('POST', 'fault', { gwId: home.gwId, command: { operation }, outcome: 'refuse', code })

  await refuse('dev_deleteDeviceRequest', -10005)
  // The fault applies to one attempt: the first deletion is refused with -10005, the second
  // succeeds with 0.
  expect([await codeOf(remove), await codeOf(remove)]).toEqual([-10005, 0])
  await refuse('gw_createTask', -10053)
  expect(await bridge.gw_createTask(1, [], [])).toMatchObject({ status: -10053 })
  expect(await codeOf(addPanel('GW2025000012'))).toBe('failed')
  expect(await codeOf(addPanel('GW2025000002'))).toBe(0)
})

test.each(['usual', 'alternative'])(
  'a reply by WAN still counts after the LAN link is up, in the %s wire format',
  async (form) => {
    const device = { devices: [{ svcId: '1' }] }
    const [first, second] = [await createHome(device), await createHome(device)]
    const { gwId } = second
    await inspect('POST', 'members', { gwId, account: first.account })
    const { logIn } = await linkTo(first)
    expect(await codeOf((callback) => bridge.gw_toggleHouse(gwId, callback))).toBe(0)
    if (form === 'alternative') await inspect('POST', 'terse', { gwId })
    // Holds the reply back for 500 ms, so that the LAN link can come up while the reply is still
    // on its way.
    await inspect('POST', 'slow', { gwId, from: 500, to: 500 })
    const command = { endpoint: 1, svcId: '103', cmdId: '57', cmdValue: [] }
    const answer = bridge.dev_svcCmdsRequest(gwId, [command])
    // Gives the request time to arrive while the latency is still set.
    await soon()
    await inspect('DELETE', `slow?gwId=${gwId}`)
    expect(await logIn(gwId)).toBe(0)
    heard.mockClear()
    await answer
    await until(() => heard.mock.calls.length > 0)
    expect(heard.mock.calls.flat()).toEqual([gwId])
  },
)
