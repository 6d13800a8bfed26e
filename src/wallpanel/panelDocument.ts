import { devActions } from '@/app/actions'
import { isConnected, sendToDevice, NO_ANSWER, readAttributes } from '@/app/gateway/requests'
import { isSameValue } from '@/app/saving/isSameValue'
import { sevKey, store } from '@/app/store'
import { SvcType } from '@/app/store/svcType'
import { isFilled } from '@/app/store/values'
import { endAfter, withTimeout } from '@/app/utils/async'
import { lan_str } from '@/i18n'
import { UI } from '@/ui'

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

/** Parses without normalising, as fields that the app doesn't know are written back unchanged. */
function parseDocument(text: unknown): unknown {
  if (typeof text !== 'string') return text
  try {
    return JSON.parse(text)
  } catch {
    return undefined
  }
}

/**
 * Parses the document with a panel's content. Returns an empty list if the panel has no content,
 * `undefined` if the document has another format.
 */
export function entriesOf<Item>(text: unknown, isOwn: IsOwn<Item>): Item[] | undefined {
  if (!isFilled(text)) return []
  const entries = parseDocument(text)
  return Array.isArray(entries) && entries.every(isOwn) ? entries : undefined
}

/**
 * Edits a panel's content: receives the current entries and returns the new ones, or `undefined` to
 * leave the panel as it is. `isRetry`: the edit was saved, but somebody else has overwritten it at
 * the same moment. Then `change` must not ask the user anything.
 */
export type Change<Item> = (
  present: Item[],
  isRetry: boolean,
) => Item[] | undefined | Promise<Item[] | undefined>

const SLOW_REPLY_DELAY = 10_000
/** Timeout (ms) for reading a document: saving must not depend on a panel that can't be read. */
const READ_TIMEOUT = 4000

const showNoResponse = () => UI.Toast(lan_str('lumeo_notResponse'), 3000, false, 'center')

const confirmReplace = () =>
  UI.confirm({
    title: lan_str('house_hint'),
    bodyText: lan_str('panel_foreign_layout'),
    cancelLabelText: lan_str('app_cancel'),
    confirmLabelText: lan_str('smart_overwrite'),
  })

const screenOf = ({ epNum }: Panel) => ({ endpoint: Number(epNum), svcId: SvcType.svcSmartScreen })

/** Reads the document from the panel. Returns `undefined` if it is empty or can't be read. */
export async function readDocument(panel: Panel): Promise<unknown> {
  const request = readAttributes(panel.devId, { ...screenOf(panel), attrId: '1' })
  // While the phone is reconnecting, the request waits for the link: that isn't the panel's fault.
  const answers = await withTimeout(READ_TIMEOUT, request).catch(() =>
    isConnected() ? undefined : request,
  )
  const { status, attrValue } = answers?.[0] ?? {}
  return status === 0 && isFilled(attrValue) ? attrValue : undefined
}

/**
 * Reads a document that the panel hasn't reported yet, and puts it into the store. Returns false if
 * there is none.
 */
export async function loadDocument(panel: Panel): Promise<boolean> {
  const attrValue = await readDocument(panel)
  if (attrValue === undefined) return false
  const attrsInfo = [{ ...screenOf(panel), attrId: '1', attrValue }]
  store.dispatch(devActions.request_updatesvcAttributes({ devId: panel.devId, attrsInfo }))
  return true
}

const reportedDocument = ({ devId, epNum }: Panel) =>
  store.getState().devStore.sevmap[sevKey(devId, epNum)]?.attrId1

/**
 * Whether the panel has stored what was sent. It may add fields with a single value, leave out empty
 * ones and store numbers as text.
 */
function holds(stored: unknown, sent: unknown): boolean {
  if (typeof sent !== 'object' || !sent) return isSameValue(stored, sent)
  const [found, wanted] = [{ ...(stored as object) }, sent] as Record<string, unknown>[]
  return Object.keys({ ...found, ...wanted }).every((name) =>
    name in wanted! ? holds(found![name], wanted![name]) : typeof found![name] !== 'object',
  )
}

interface Saved {
  status: number
  /** Document that somebody else has saved at the same moment. */
  overwrittenBy?: unknown
}

/**
 * Saves the entries, then reads the panel's content to check them. After a timeout, this shows
 * whether they were saved. After a confirmed save, it shows whether somebody else has overwritten
 * them. `before` is the previous document: a panel that still returns it is only late.
 */
async function saveAndCheck(panel: Panel, entries: unknown[], before: unknown): Promise<Saved> {
  const command = { ...screenOf(panel), cmdId: '1', cmdValue: JSON.stringify(entries) }
  const [answer] = await sendToDevice(panel.devId, command)
  // A reply that doesn't name the command confirms nothing.
  const status = answer.status === 0 && !answer.cmdId ? NO_ANSWER : answer.status
  if (status !== 0 && status !== NO_ANSWER) return { status }
  const overwrittenBy = await readDocument(panel)
  const now = parseDocument(overwrittenBy)
  if (isSameValue(now, entries)) return { status: 0 }
  if (now === undefined || isSameValue(now, parseDocument(before))) return { status }
  return holds(now, entries) ? { status: 0 } : { status, overwrittenBy }
}

/** Shows the loading indicator, and a toast if the panel is slow, doesn't answer or rejects. */
async function withPanelToasts(request: Promise<Saved>) {
  let hasToast = false
  const cancelLimit = endAfter(SLOW_REPLY_DELAY, () => {
    hasToast = true
    showNoResponse()
  })
  const answer = await UI.Loading.during(() => request)
  cancelLimit()
  if (answer.status === NO_ANSWER) {
    if (!hasToast) showNoResponse()
  } else if (answer.status !== 0) UI.Toast(lan_str('smart_set_failure'), 3000, true)
  return answer
}

/**
 * Reads the panel's document, changes it and writes all of it back, as the panel accepts only whole
 * documents. If the panel can't be read, changes the document that it has reported last. If somebody
 * else's save overwrites the change, applies it once more to `overwrittenBy`, their document.
 * Returns true if the change was saved.
 */
export async function changeDocument<Item>(
  panel: Panel,
  isOwn: IsOwn<Item>,
  change: Change<Item>,
  overwrittenBy?: unknown,
): Promise<boolean> {
  const isRetry = overwrittenBy !== undefined
  const read = overwrittenBy ?? (await UI.Loading.during(() => readDocument(panel)))
  // The reported document may be outdated, and saving it would undo what others have changed since.
  if (read === undefined && !isConnected()) {
    showNoResponse()
    return false
  }
  const before = read ?? reportedDocument(panel)
  const present = entriesOf(before, isOwn)
  if (!present && (isRetry || !(await confirmReplace()))) return isRetry
  const changed = await change(present ?? [], isRetry)
  if (!changed) return isRetry
  const saved = await withPanelToasts(saveAndCheck(panel, changed, before))
  if (saved.status !== 0) return false
  if (saved.overwrittenBy === undefined || isRetry) return true
  return changeDocument(panel, isOwn, change, saved.overwrittenBy)
}
