import { sendToDevice, NO_ANSWER, readAttributes } from '@/app/gateway/requests'
import { isFilled, parseJson } from '@/app/store/values'
import { endAfter } from '@/app/utils/async'
import { lan_str } from '@/i18n'
import { type SvcCmd } from '@/platform/bridge'
import { UI } from '@/ui'
import { isDeepEqual } from '@/ui/isDeepEqual'

/** Device id and endpoint of a wall panel's screen. The editors get them as route params. */
export interface Panel {
  devId: string
  epNum: number | string
}

/**
 * Type guard for the entries of a panel's stored content. Each kind of panel has its own format, so
 * each editor passes its own type guard.
 */
export type IsOwn<Item> = (entry: unknown) => entry is Item

/**
 * Parses the document with a panel's content. Returns an empty list if the panel has no content,
 * `undefined` if the document has another format.
 */
export function entriesOf<Item>(text: unknown, isOwn: IsOwn<Item>): Item[] | undefined {
  if (!isFilled(text)) return []
  const entries = parseJson<unknown[]>(text)
  return Array.isArray(entries) && entries.every(isOwn) ? entries : undefined
}

/**
 * Edits a panel's content: receives the current entries and returns the new ones, or `undefined` to
 * leave the panel as it is.
 */
export type Change<Item> = (present: Item[]) => Item[] | undefined | Promise<Item[] | undefined>

const SLOW_REPLY_DELAY = 10_000

const showNoResponse = () => UI.Toast(lan_str('lumeo_notResponse'), 3000, false, 'center')

/**
 * Shows the loading indicator, and a toast if the panel is slow, doesn't answer or rejects the
 * request.
 */
async function withPanelToasts<Answer extends { status: number }>(request: Promise<[Answer]>) {
  let hasToast = false
  const cancelLimit = endAfter(SLOW_REPLY_DELAY, () => {
    hasToast = true
    showNoResponse()
  })
  const [answer] = await UI.Loading.during(() => request)
  cancelLimit()
  if (answer.status === NO_ANSWER) {
    if (!hasToast) showNoResponse()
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

/**
 * Saves the entries, then reads the panel's content to check them. After a timeout, this shows
 * whether they were saved. After a confirmed save, it shows whether somebody else has overwritten
 * them. If reading fails, `wasOverwritten` is false.
 */
async function saveAndCheck(
  devId: string,
  screen: Pick<SvcCmd, 'endpoint' | 'svcId'>,
  entries: unknown[],
): Promise<[{ status: number; wasOverwritten?: boolean }]> {
  const cmdValue = JSON.stringify(entries)
  const [{ status }] = await sendToDevice(devId, { ...screen, cmdId: '1', cmdValue })
  if (status !== 0 && status !== NO_ANSWER) return [{ status }]
  const [now] = await read(devId, screen)
  if (now.status !== 0) return [{ status, wasOverwritten: false }]
  const isStored = isDeepEqual(parseJson(now.attrValue), parseJson(cmdValue))
  return [{ status: isStored ? 0 : status, wasOverwritten: !isStored }]
}

/**
 * Reads the panel's document, changes it and writes all of it back, as the panel accepts only whole
 * documents. If somebody else's save overwrites the change, applies the change once more. The
 * parameter `written` is only for this second attempt: it contains the entries that the first
 * attempt sent. Returns true if the change was saved.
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
  // The first attempt has succeeded after all: the panel was only late to report the new entries.
  // So the change must not be applied again: if it deletes one of two equal entries, a second run
  // would delete the other entry too.
  if (written && isDeepEqual(present, written)) return true
  if (!present && !(await confirmReplace())) return false
  const changed = await change(present ?? [])
  if (!changed) return false
  const saved = await withPanelToasts(saveAndCheck(devId, screen, changed))
  if (saved.status !== 0) return false
  const isRepeated = !!written
  if (!saved.wasOverwritten || isRepeated) return true
  return changeDocument(panel, isOwn, change, changed)
}
