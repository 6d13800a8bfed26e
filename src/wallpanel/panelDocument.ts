import { sendToDevice, NO_ANSWER, readAttributes } from '@/app/gateway/requests'
import { isFilled, parseJson } from '@/app/store/values'
import { endAfter } from '@/app/utils/async'
import { lan_str } from '@/i18n'
import { type SvcCmd } from '@/platform/bridge'
import { UI } from '@/ui'
import { isDeepEqual } from '@/ui/isDeepEqual'

/** The screen of a wall panel, as its routes are given it. */
export interface Panel {
  devId: string
  epNum: number | string
}

/** Whether something is an entry of the documents that an editor is for. */
export type IsOwn<Item> = (entry: unknown) => entry is Item

/** The entries of a panel's document, none while it is empty. Undefined when it is of another form. */
export function entriesOf<Item>(text: unknown, isOwn: IsOwn<Item>): Item[] | undefined {
  if (!isFilled(text)) return []
  const entries = parseJson<unknown[]>(text)
  return Array.isArray(entries) && entries.every(isOwn) ? entries : undefined
}

/** Makes of what the panel holds what it is to hold; nothing to leave it as it is. */
export type Change<Item> = (present: Item[]) => Item[] | undefined | Promise<Item[] | undefined>

const SLOW_REPLY_DELAY = 10_000

const showNoResponse = () => UI.Toast(lan_str('lumeo_notResponse'), 3000, false, 'center')

/** Says so when the panel takes its time, or hasn't taken what it was asked. */
async function withPanelToasts<Answer extends { status: number }>(request: Promise<[Answer]>) {
  let isTold = false
  const cancelLimit = endAfter(SLOW_REPLY_DELAY, () => {
    isTold = true
    showNoResponse()
  })
  const [answer] = await UI.Loading.during(() => request)
  cancelLimit()
  if (answer.status === NO_ANSWER) {
    if (!isTold) showNoResponse()
  } else if (answer.status !== 0) UI.Toast(lan_str('smart_set_failure'), 3000, true)
  return answer
}

const confirmReplace = () =>
  UI.confirm({
    title: lan_str('house_hint'),
    bodyText: lan_str('panel_foreign_layout'),
    cancelLabelText: lan_str('app_cancel'),
    confirmLabelText: lan_str('smart_overwrite'),
  })

const read = (devId: string, screen: Pick<SvcCmd, 'endpoint' | 'svcId'>) =>
  readAttributes(devId, { ...screen, attrId: '1' })

/** What got no answer may have been taken all the same, and must not be put there a second time. */
async function saveAndCheck(
  devId: string,
  screen: Pick<SvcCmd, 'endpoint' | 'svcId'>,
  entries: unknown[],
): Promise<[{ status: number; isKept?: boolean }]> {
  const cmdValue = JSON.stringify(entries)
  const [{ status }] = await sendToDevice(devId, { ...screen, cmdId: '1', cmdValue })
  if (status !== 0 && status !== NO_ANSWER) return [{ status }]
  const [now] = await read(devId, screen)
  const isKept = now.status === 0 && isDeepEqual(parseJson(now.attrValue), parseJson(cmdValue))
  return [{ status: isKept ? 0 : status, isKept: isKept || now.status !== 0 }]
}

/**
 * A panel takes its document only as a whole, so a change is made to what it holds by now: nothing is
 * written over that hasn't been read. Who saves at the same moment has read it before that, and writes over
 * this change: then it is made once more. True once it is saved.
 */
export async function changeDocument<Item>(
  panel: Panel,
  isOwn: IsOwn<Item>,
  change: Change<Item>,
  written?: Item[],
): Promise<boolean> {
  const { devId, epNum } = panel
  const screen = { endpoint: Number(epNum), svcId: '57' }
  const { status, attrValue } = await withPanelToasts(read(devId, screen))
  if (status !== 0) return false
  const present = entriesOf(attrValue, isOwn)
  // The panel reports late: a second deletion would take the next of two equal entries.
  if (written && isDeepEqual(present, written)) return true
  if (!present && !(await confirmReplace())) return false
  const changed = await change(present ?? [])
  if (!changed) return false
  const saved = await withPanelToasts(saveAndCheck(devId, screen, changed))
  if (saved.status !== 0) return false
  return saved.isKept || !!written || changeDocument(panel, isOwn, change, changed)
}
