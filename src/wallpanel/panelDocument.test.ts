import { appActions } from '@/app/actions'
import { store as appStore } from '@/app/store'
import { awaitSleep } from '@/app/utils/async'
import { TovikSDKManager, type SvcCmdsReply } from '@/platform/bridge'
import { UI } from '@/ui'

import { changeDocument, entriesOf, type Change } from './panelDocument'
import { isPage } from './smallPanel/pages'
import { type ScreenPage } from './records'

const page: ScreenPage = { type: '1_1', page: 1, devs: { 1: { mode: 'dev', devId: 'a', ep: 3 } } }
const his: ScreenPage = { type: '1_1', page: 1, devs: { 1: { mode: 'dev', devId: 'his', ep: 1 } } }

interface Peer {
  held?: string
  /** Returns what the panel stores when a document is sent for the nth time. */
  store?(sent: string, count: number): string
  /** Status of requests to read the document. */
  readStatus?: number
  isSilent?: boolean
  /** Replies without an answer to the command. */
  isTerse?: boolean
  /** Still returns the old document when it is read for the first time after a save. */
  isLate?: boolean
  /** Time (ms) until a request to read the document is answered. */
  readDelay?: number
}

/** Simulates a panel. Returns its document and the number of saves. */
function panelThat({
  held = '[]',
  store = (sent) => sent,
  readStatus = 0,
  isSilent,
  isTerse,
  isLate,
  readDelay,
}: Peer) {
  const panel = { held, saves: 0 }
  let stale: string | undefined
  jest
    .spyOn(TovikSDKManager, 'dev_readAttributesRequest')
    .mockImplementation(async (devId, [item]) => {
      if (readDelay) await awaitSleep(readDelay)
      const attrValue = stale ?? panel.held
      stale = undefined
      return { devId, info: [{ ...item!, attrValue, status: readStatus }] }
    })
  jest.spyOn(TovikSDKManager, 'dev_svcCmdsRequest').mockImplementation(async (devId, [command]) => {
    if (isLate) stale = panel.held
    panel.held = store(String(command!.cmdValue), ++panel.saves)
    if (isSilent) throw new Error('no answer')
    return { devId, info: isTerse ? [] : [{ ...command!, status: 0 }] } as SvcCmdsReply
  })
  return panel
}

const save = (change: Change<ScreenPage>) =>
  changeDocument({ devId: 'p', epNum: 2 }, isPage, change)
const append: Change<ScreenPage> = (present) => [...present, page]

const connect = (isUp: boolean) => appStore.dispatch(appActions.mqtt_state_change(isUp))
beforeEach(() => connect(true))

test.each<[string, Peer, boolean]>([
  ['a timeout', { isSilent: true }, true],
  ['a timeout', { isSilent: true, store: () => '[]' }, false],
  ['an empty reply', { isTerse: true }, true],
  ['an empty reply', { isTerse: true, store: () => '[]' }, false],
])('after %s the document is read back (%j): it is saved, %s', async (_, peer, isSaved) => {
  panelThat(peer)
  expect(await save(append)).toBe(isSaved)
})

test.each<[string, Peer]>([
  [
    'sorts the fields',
    { store: () => '[{"devs":{"1":{"ep":3,"devId":"a","mode":"dev"}},"page":1,"type":"1_1"}]' },
  ],
  ['stores numbers as text', { store: (sent) => sent.replace(/(\d)([,}])/g, '"$1"$2') }],
  ['adds a field', { store: (sent) => sent.replace('{', '{"id":7,') }],
  ['returns the old one once more', { isLate: true }],
  ["can't be read", { readStatus: -10001 }],
])('a page is saved once, without a question, by a panel that %s', async (_, peer) => {
  const confirm = jest.spyOn(UI, 'confirm')
  const panel = panelThat(peer)
  expect(await save(append)).toBe(true)
  expect(panel.saves).toBe(1)
  expect(confirm).not.toHaveBeenCalled()
})

test.each([
  ['returns', 0, [his, page]],
  ['stays away', -10001, [his]],
])(
  'a save during a lost link never overwrites others: the link %s',
  async (_, readStatus, held) => {
    jest.useFakeTimers()
    connect(false)
    const panel = panelThat({ held: JSON.stringify([his]), readStatus, readDelay: 6000 })
    const saving = save(append)
    await jest.advanceTimersByTimeAsync(20_000)
    expect(await saving).toBe(held.length > 1)
    expect(JSON.parse(panel.held)).toEqual(held)
    jest.useRealTimers()
  },
)

test('race: a change that somebody else overwrites at the same moment is saved again', async () => {
  const panel = panelThat({ store: (sent, count) => (count > 1 ? sent : JSON.stringify([his])) })
  expect(await save(append)).toBe(true)
  expect(JSON.parse(panel.held)).toEqual([his, page])
})

test('deleting one of two equal pages keeps the other one, even if the panel reports late', async () => {
  const panel = panelThat({ held: JSON.stringify([page, page]), isLate: true })
  expect(await save((present) => present.slice(1))).toBe(true)
  expect(JSON.parse(panel.held)).toEqual([page])
})

test('fields that the app does not know keep their type and order', () => {
  const text = '[{"id":7,"type":"1_1","name":5,"note":null,"page":1,"devs":{}}]'
  expect(JSON.stringify(entriesOf(text, isPage))).toBe(text)
})
