import { setTimeout } from 'node:timers/promises'

import { UNKNOWN_DEVICE, UNKNOWN_FIELD } from '../../simulator/inspect/freedoms'
import { type ApiClient as OtherPhone } from '../../simulator/testing/phone'
import { type AttrItem } from '../../src/platform/bridge/types'
import { parseJsonValue } from '../../src/platform/normalize'

import { inspect, persistedState, TIMEOUT, type Phone } from './app'
import { type SeededRandom } from './seededRandom'

export interface Service {
  devId: string
  ep: number
  [field: string]: unknown
}

export interface Home {
  sevmap: Record<string, Service>
  roomlist: { zoneId: string; name: string }[]
  floorlist: unknown[]
  scenelist: unknown[]
}

/** The state of a home, read from the gateway and converted to the shape of the app's store. */
export async function homeOf(other: OtherPhone, gwId: string): Promise<Home> {
  const entries = async (cmdId: string, attrId: string) => {
    await other.house(gwId, cmdId, [])
    const { attrsInfo } = await other.hear(
      'svc_attrsChangeCallback',
      (report) => report.attrsInfo[0]?.attrId === attrId,
    )
    return attrsInfo[0]?.attrValue as (Service & { attrs: object })[]
  }
  const list = async (cmdId: string) => (await other.house(gwId, cmdId))?.content as never

  const sevmap: Home['sevmap'] = {}
  for (const { hash, flag, attrs, ...fields } of await entries('57', '29')) {
    const ranges = Object.entries(attrs).map(([id, range]) => [`attrId${id}Range`, range])
    sevmap[`${fields.devId}_${fields.ep}`] = { ...fields, ...Object.fromEntries(ranges) }
  }
  for (const { devId, ep, attrs } of await entries('58', '30')) {
    const values = (attrs as AttrItem[]).map(({ attrId, attrValue }) => [
      `attrId${attrId}`,
      attrValue,
    ])
    // A device that has joined between the two reports is only in the second one: skip it.
    const service = sevmap[`${devId}_${ep}`]
    if (service) Object.assign(service, Object.fromEntries(values))
  }
  return {
    sevmap,
    roomlist: await list('14'),
    floorlist: await list('50'),
    scenelist: await list('18'),
  }
}

const isObject = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null

/** Normalises a value, as the app may have got it in another format. */
function meant(said: unknown): unknown {
  if (!process.env.TERSE) return said
  const value = parseJsonValue(said) ?? said ?? ''
  if (Array.isArray(value)) return value.length ? value.map(meant) : ''
  return typeof value === 'object' ? value : String(value)
}

/** Differences between the app's store and the gateway, as `<path>: <app> | <gateway>`. */
export async function differences(phone: Phone, other: OtherPhone, gwId: string) {
  const home = await homeOf(other, gwId)
  const kept = (await persistedState(phone))!.devStore
  const found: string[] = []
  const compare = (path: string, inApp: unknown, atHome: unknown) => {
    const [app, real] = [meant(inApp), meant(atHome)]
    const [appText, realText] = [JSON.stringify(app), JSON.stringify(real)]
    if (appText === realText) return
    if (!isObject(app) || !isObject(real))
      return void found.push(`${path}: ${appText?.slice(0, 100)} | ${realText?.slice(0, 100)}`)
    for (const field of Object.keys({ ...app, ...real })) {
      // Not compared: the app's own hashes, and what the service type doesn't have.
      const isExtra =
        field === UNKNOWN_FIELD ||
        field.startsWith(UNKNOWN_DEVICE) ||
        /Hash$/.test(field) ||
        (/^attrId/.test(field) && !(field in real))
      if (!isExtra) compare(`${path}.${field}`, app[field], real[field])
    }
  }
  for (const name of Object.keys(home) as (keyof Home)[]) compare(name, kept[name], home[name])
  return found
}

/** Differences that remain once the latest events have had time to arrive. */
export async function lastingDifferences(phone: Phone, other: OtherPhone, gwId: string) {
  const end = Date.now() + TIMEOUT
  let left = await differences(phone, other, gwId)
  while (left.length && Date.now() < end) {
    await phone.page.waitForTimeout(250)
    left = await differences(phone, other, gwId)
  }
  return left
}

/**
 * Makes a random change as another user: switches or renames a device, moves it to another room, or
 * changes the rooms themselves.
 */
export async function changeAtRandom(
  other: OtherPhone,
  gwId: string,
  { upTo, oneOf }: SeededRandom,
) {
  const { sevmap, roomlist } = await homeOf(other, gwId)
  const services = Object.values(sevmap).filter(({ svcId }) => svcId !== '103')
  const service = oneOf(services)
  const light = oneOf(services.filter(({ svcId }) => svcId === '1'))
  const room = oneOf(roomlist)
  const turn = (value: unknown) => inspect('POST', 'attributes', { ...light, values: { 1: value } })
  const flipped = light.attrId1 === '1' ? '0' : '1'
  const name = (featureId: string, attrId: string, attrValue: string) =>
    other.operate('dev_updateFeaturesRequest', service.devId, [
      { endpoint: service.ep, featureId, attrId, attrValue },
    ])
  const deeds: (() => Promise<unknown>)[] = [
    () => turn(flipped),
    // Switches a light, and 50 ms later back to its previous value, which the phone has already
    // loaded. The phone must not end up with the value in between.
    () =>
      turn(flipped)
        .then(() => setTimeout(50))
        .then(() => turn(light.attrId1)),
    () => inspect('POST', 'online', { ...service, online: service.state !== '1' }),
    () => name('2', '4', `Device ${upTo(1000)}`),
    () => name('8', '1', `Service ${upTo(1000)}`),
    () => name('8', '2', room.zoneId),
    () => other.house(gwId, '15', { name: `New ${upTo(10_000)}`, floorId: '1' }),
    () => other.house(gwId, '16', { ...room, name: `Room ${upTo(1000)}` }),
    () => other.house(gwId, '17', room.zoneId),
  ]
  await oneOf(deeds)()
}
