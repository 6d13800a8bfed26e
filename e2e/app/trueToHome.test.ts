/*
 * Compares the state kept by the app with a fresh reading of the home after random use and
 * interruptions. `homeOf` asks a second phone for the records and shapes them like the app's
 * store, and `differences` walks both trees and names the fields that disagree. Each round mixes
 * taps in the app with deeds of somebody else, interrupts the connection or the app, and then
 * gives the app time to catch up. The second phone is held in `other`, which `meddle` and the
 * comparison share and which must be replaced once its link is gone.
 */
import { type Phone as OtherPhone } from '../../simulator/testing/phone'
import { type FeatureAttr } from '../../src/platform/bridge/types'
import {
  address,
  inspect,
  keptState,
  otherPhone,
  signedIn,
  startHome,
  stopHome,
  withApp,
  type Phone,
} from '../support/app'

/** `ROUNDS=50 SEED=7` for a long run with other moments. */
const ROUNDS = Number(process.env.ROUNDS ?? 5)
const SEED = Number(process.env.SEED ?? 1)

const gwId = 'D0CF5E0A1B2C'
const password = 'Linden2025'

withApp()

/**
 * A linear congruential generator. `Math.imul` and `>>> 0` keep the state an unsigned 32-bit
 * integer, so the quotient lies from 0 up to, but not including, 1. With seed 1 the first state is
 * 1015568748, which gives about 0.236, so `upTo(4)` returns 0 and the first round has a single
 * step before its interruption.
 */
function dice(seed: number) {
  let state = seed
  const next = () => {
    state = (Math.imul(state, 1664525) + 1013904223) >>> 0
    return state / 2 ** 32
  }
  return {
    upTo: (limit: number) => Math.floor(next() * limit),
    oneOf: <T>(all: T[]) => all[Math.floor(next() * all.length)]!,
  }
}

interface Entry {
  devId: string
  ep: number
  [field: string]: unknown
}

/**
 * The keys are also the names of these lists in the app's store, because `differences` uses them
 * to look up both sides.
 */
const lists = { roomlist: '14', floorlist: '50', scenelist: '18' } as const

/** All that the home holds, in the form in which the app keeps it. */
async function homeOf(phone: OtherPhone) {
  // The entries are not taken from the reply to the command. They arrive in a report, recognised
  // by the id of its first attribute.
  const entries = async (cmdId: string, attrId: string) => {
    await phone.house(gwId, cmdId, [])
    const { attrsInfo } = await phone.hear(
      'svc_attrsChangeCallback',
      (report) => report.attrsInfo[0]?.attrId === attrId,
    )
    return attrsInfo[0]?.attrValue as Entry[]
  }
  const sevmap: Record<string, object> = {}
  // `hash` and `flag` are left out of the record, and `attrs` is spread into separate fields: an
  // entry `{1: r}` becomes `attrId1Range: r`. The record's key joins device and endpoint, such as
  // `AB_1`.
  for (const { hash, flag, attrs, ...fields } of await entries('57', '29')) {
    const ranges = Object.entries(attrs as object).map(([id, range]) => [`attrId${id}Range`, range])
    sevmap[`${fields.devId}_${fields.ep}`] = { ...fields, ...Object.fromEntries(ranges) }
  }
  // Values are merged into the records made above, so this loop has to come second. An entry for a
  // device and endpoint without a record would make `Object.assign` throw.
  for (const { devId, ep, attrs } of await entries('58', '30')) {
    const values = (attrs as FeatureAttr[]).map(({ attrId, attrValue }) => [
      `attrId${attrId}`,
      attrValue,
    ])
    Object.assign(sevmap[`${devId}_${ep}`]!, Object.fromEntries(values))
  }
  const read = Object.entries(lists).map(async ([name, cmdId]) => [
    name,
    (await phone.house(gwId, cmdId))?.content,
  ])
  return { sevmap, ...Object.fromEntries(await Promise.all(read)) }
}

/** What differs between the app and the home, as `<record>.<field>: app | home`. */
async function differences(phone: Phone, other: OtherPhone): Promise<string[]> {
  const home = await homeOf(other)
  const kept = (await keptState(phone))!.devStore
  const found: string[] = []
  // Equal JSON ends the comparison early. Two objects that differ only in the order of their keys
  // get past that check, but then match field by field and add nothing to the result.
  const compare = (path: string, app: unknown, real: unknown) => {
    if (JSON.stringify(app) === JSON.stringify(real)) return
    const isRecord = [app, real].every((value) => value && typeof value === 'object')
    if (!isRecord)
      return void found.push(`${path}: ${JSON.stringify(app)} | ${JSON.stringify(real)}`)
    // Fields of both sides are visited, so a record that exists on one side only is reported too,
    // with `undefined` for the other.
    for (const field of Object.keys({ ...(app as object), ...(real as object) })) {
      if (field === 'featureHash' || field === 'attrHash') continue
      compare(`${path}.${field}`, (app as never)[field], (real as never)[field])
    }
  }
  for (const name of ['sevmap', ...Object.keys(lists)] as const) {
    compare(name, kept[name as 'sevmap'], home[name])
  }
  return found
}

test(
  `after ${ROUNDS} lost links and restarts every record is the home's`,
  async () => {
    const { upTo, oneOf } = dice(SEED)
    const phone = await signedIn({ account: 'anna@example.com', password })
    const { page, context } = phone
    let other = await otherPhone('ben@example.com', password, gwId)
    const pause = (most: number) => page.waitForTimeout(upTo(most))
    const wrong: string[] = []

    async function tap() {
      const tiles = page.getByTestId('HomeView').getByRole('button', {
        name: /, (On|Turned off|Opened|Closed|Partial On|Click or double)$/,
      })
      const count = await tiles.count()
      if (count)
        await tiles
          .nth(upTo(count))
          .click({ timeout: 2000 })
          .catch(() => undefined)
    }

    // Feature 8 is addressed to the entry's own endpoint. The other feature used here goes to
    // endpoint 0.
    const feature = (entry: Entry, featureId: string, attrId: string, attrValue: unknown) =>
      other.operate('dev_updateFeaturesRequest', entry.devId, [
        { endpoint: featureId === '8' ? entry.ep : 0, featureId, attrId, attrValue },
      ])

    /** Somebody else is at home. */
    async function meddle() {
      const { sevmap, roomlist } = await homeOf(other)
      const entry = oneOf(
        Object.values(sevmap as Record<string, Entry>).filter(({ svcId }) => svcId !== '103'),
      )
      const switched = oneOf(
        Object.values(sevmap as Record<string, Entry>).filter(({ svcId }) =>
          ['1', '9', '26'].includes(String(svcId)),
        ),
      )
      const room = oneOf(roomlist as { zoneId: string; name: string }[])
      const { devId, ep } = switched
      const attributes = (value: unknown) =>
        inspect('POST', 'attributes', { devId, ep, values: { 1: value } })
      // The deeds are functions, so only the drawn one runs. The second deed flips a switch and
      // restores it after 60 ms, which leaves the home as it was while two changes in quick
      // succession pass by.
      const deeds: (() => Promise<unknown>)[] = [
        () => attributes(switched.attrId1 === '1' ? '0' : '1'),
        async () => {
          await attributes(switched.attrId1 === '1' ? '0' : '1')
          await page.waitForTimeout(60)
          await attributes(switched.attrId1)
        },
        () => inspect('POST', 'online', { devId: entry.devId, online: entry.state !== '1' }),
        () => feature(entry, '2', '4', `Device ${upTo(1000)}`),
        () => feature(entry, '8', '1', `Service ${upTo(1000)}`),
        () => feature(entry, '8', '2', room.zoneId),
        () => other.house(gwId, '16', { ...room, name: `Room ${upTo(1000)}` }),
        () => other.house(gwId, '15', { name: `New ${upTo(10_000)}`, floorId: '1' }),
        () => other.house(gwId, '17', room.zoneId),
      ]
      await oneOf(deeds)()
    }

    const interruptions: Record<string, () => Promise<void>> = {
      async 'the link drops'() {
        await inspect('DELETE', `links?gwId=${gwId}`)
        other = await otherPhone('ben@example.com', password, gwId)
        await meddle()
        await pause(1500)
      },
      async 'the network is gone'() {
        await context.setOffline(true)
        await inspect('DELETE', `links?gwId=${gwId}`)
        other = await otherPhone('ben@example.com', password, gwId)
        // `upTo(5)` yields 0 to 4, so one to five deeds happen while the app can't hear of them.
        for (let count = upTo(5); count >= 0; count--) await meddle()
        await pause(3000)
        await context.setOffline(false)
      },
      async 'the app is closed'() {
        await page.goto('about:blank')
        for (let count = upTo(5); count >= 0; count--) await meddle()
        await page.goto(address())
      },
      async 'the home restarts'() {
        // The port is noted before the home stops and used again for the restart, since the open
        // page keeps its address.
        const port = Number(new URL(address()).port)
        await stopHome()
        await pause(1000)
        await startHome(port)
        other = await otherPhone('ben@example.com', password, gwId)
        await meddle()
      },
    }

    await page.waitForTimeout(2000)
    for (let round = 1; round <= ROUNDS; round++) {
      for (let count = upTo(4); count >= 0; count--) {
        if (upTo(2)) await tap()
        else await meddle()
        await pause(300)
      }
      const name = oneOf(Object.keys(interruptions))
      await interruptions[name]!()
      // In about half of the rounds the app is used right after the interruption, before anything
      // has waited for it to recover.
      if (upTo(2)) {
        await tap()
        await meddle()
      }
      await page.getByTestId('HomeView').waitFor()
      let left = await differences(phone, other)
      // The app may lag behind, so a difference counts only if it outlasts 12 seconds. The loop
      // ends as soon as a comparison finds nothing.
      for (const end = Date.now() + 12_000; left.length && Date.now() < end;) {
        await page.waitForTimeout(250)
        left = await differences(phone, other)
      }
      // At most eight differences are spelled out, followed by the total in brackets. Rounds go on
      // after a mismatch, so one run reports every round that went wrong.
      if (left.length)
        wrong.push(`${round}, ${name}: ${left.slice(0, 8).join('; ')} (${left.length})`)
      if (process.env.ROUNDS) process.stdout.write(`${round} ${name}: ${left.length} wrong\n`)
    }
    expect(wrong).toEqual([])
  },
  60_000 * ROUNDS,
)
