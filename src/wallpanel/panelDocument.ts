import { askDevice, NO_ANSWER, readAttributes } from '@/app/gateway/requests'
import { isFilled, structured } from '@/app/store/values'
import { endAfter } from '@/app/utils/async'
import { lan_str } from '@/i18n'
import { type SvcCmd } from '@/platform/bridge'
import { UI } from '@/ui'
import { isSame } from '@/ui/isSame'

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
  const entries = structured<unknown[]>(text)
  return Array.isArray(entries) && entries.every(isOwn) ? entries : undefined
}

/** Makes of what the panel holds what it is to hold; nothing to leave it as it is. */
export type Change<Item> = (present: Item[]) => Item[] | undefined | Promise<Item[] | undefined>

const PATIENCE = 10_000

const tellSilence = () => UI.Toast(lan_str('lumeo_notResponse'), 3000, false, 'center')

/** Says so when the panel takes its time, or hasn't taken what it was asked. */
async function answered<Answer extends { status: number }>(request: Promise<[Answer]>) {
  let isTold = false
  const cancelLimit = endAfter(PATIENCE, () => {
    isTold = true
    tellSilence()
  })
  const [answer] = await UI.Loading.during(() => request)
  cancelLimit()
  if (answer.status === NO_ANSWER) {
    if (!isTold) tellSilence()
  } else if (answer.status !== 0) UI.Toast(lan_str('smart_set_failure'), 3000, true)
  return answer
}

const mayReplace = () =>
  UI.confirm({
    title: lan_str('house_hint'),
    bodyText: lan_str('panel_foreign_layout'),
    cancelLabelText: lan_str('app_cancel'),
    confirmLabelText: lan_str('smart_overwrite'),
  })

const read = (devId: string, screen: Pick<SvcCmd, 'endpoint' | 'svcId'>) =>
  readAttributes(devId, { ...screen, attrId: '1' })

/** What got no answer may have been taken all the same, and must not be put there a second time. */
async function write(
  devId: string,
  screen: Pick<SvcCmd, 'endpoint' | 'svcId'>,
  entries: unknown[],
): Promise<[{ status: number; isKept?: boolean }]> {
  const cmdValue = JSON.stringify(entries)
  const [{ status }] = await askDevice(devId, { ...screen, cmdId: '1', cmdValue })
  if (status !== 0 && status !== NO_ANSWER) return [{ status }]
  const [now] = await read(devId, screen)
  const isKept = now.status === 0 && isSame(structured(now.attrValue), structured(cmdValue))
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
  const { status, attrValue } = await answered(read(devId, screen))
  if (status !== 0) return false
  const present = entriesOf(attrValue, isOwn)
  // The panel reports late: a second deletion would take the next of two equal entries.
  if (written && isSame(present, written)) return true
  if (!present && !(await mayReplace())) return false
  const changed = await change(present ?? [])
  if (!changed) return false
  const saved = await answered(write(devId, screen, changed))
  if (saved.status !== 0) return false
  return saved.isKept || !!written || changeDocument(panel, isOwn, change, changed)
}
