import { NO_ANSWER, readAttributes } from '@/app/gateway/requests'
import { sevKey, store, type SevMap, type SvcRecord } from '@/app/store'
import { SvcType } from '@/app/store/svcType'
import { isFilled, parseList } from '@/app/store/values'
import { createQueue } from '@/app/utils/async'

import { showRequestFailed } from '../commands'

import { send } from './bind'
import { storeAttributes, unbound, type BindingTarget } from './binding'

/* Bindings of wall buttons that control several devices. The button stores them as a list. */

const isGroupButton = ({ svcId }: SvcRecord) => svcId === SvcType.svcCentralControlBtn
const listAttribute = (button: SvcRecord) => (isGroupButton(button) ? '3' : '12')

/**
 * Target of a curtain button that was bound before it supported lists: a single device in
 * attributes 4 and 5.
 */
function onlyTarget(button: SvcRecord, services: SevMap) {
  const { attrId4: devId, attrId5: endpoint } = button
  if (isGroupButton(button) || !isFilled(devId) || !isFilled(endpoint)) return undefined
  const record = services[`${String(devId)}_${String(endpoint)}`]
  return { devId: String(devId), endpoint: Number(endpoint), svcId: record?.svcId ?? '' }
}

export const keyOf = ({ devId, endpoint }: Pick<BindingTarget, 'devId' | 'endpoint'>) =>
  `${devId}_${endpoint}`

/** All devices that the button controls, in its order. */
export function boundList(button: SvcRecord, services: SevMap) {
  const list = parseList<BindingTarget>(button[`attrId${listAttribute(button)}`])
  const only = onlyTarget(button, services)
  return only && !list.some((one) => keyOf(one) === keyOf(only)) ? [...list, only] : list
}

/**
 * Reads the button's list and returns the updated record. A button that doesn't return its list
 * isn't empty: the list that it has reported stays.
 */
async function refetchList(button: SvcRecord): Promise<SvcRecord> {
  const { devId, ep, svcId } = button
  const attrId = listAttribute(button)
  const [{ status, attrValue }] = await readAttributes(devId, {
    endpoint: Number(ep),
    svcId,
    attrId,
  })
  const record = store.getState().devStore.sevmap[sevKey(devId, ep)] ?? button
  if (status !== 0 || !isFilled(attrValue)) return record
  storeAttributes(button, { [attrId]: attrValue })
  return { ...record, [`attrId${attrId}`]: attrValue }
}

const keysOf = (list: BindingTarget[]) => list.map(keyOf).join()

/**
 * Read-modify-write of the button's list. The current list is read once more right before the
 * edited list is saved. If another user has changed the list in the meantime, the edit is applied
 * to the changed list, which is saved too, but only once. After a timeout, the list is read again
 * to see whether it was saved.
 */
async function write(
  button: SvcRecord,
  edit: (list: BindingTarget[]) => BindingTarget[],
  isRepeated = false,
): Promise<boolean> {
  const attributeId = listAttribute(button)
  const attribute = `attrId${attributeId}` as const
  const readList = async () => parseList<BindingTarget>((await refetchList(button))[attribute])
  const edited = edit(boundList(button, store.getState().devStore.sevmap))
  const [before, { status, content }] = await Promise.all([
    readList(),
    send(button, isGroupButton(button) ? '1' : '6', edited),
  ])
  if (status === NO_ANSWER) return keysOf(await readList()) === keysOf(edited)
  if (status !== 0) return false
  storeAttributes(button, { [attributeId]: content ?? [] })
  const wasChangedMeanwhile = keysOf(before) !== keysOf(parseList(button[attribute]))
  if (!wasChangedMeanwhile || isRepeated) return true
  return write({ ...button, [attribute]: before }, edit, true)
}

async function change(shown: SvcRecord, edit: (list: BindingTarget[]) => BindingTarget[]) {
  const button = await refetchList(shown)
  const only = onlyTarget(button, store.getState().devStore.sevmap)
  if (only) {
    const { status } = await send(button, '2', '')
    if (status !== 0) return false
  }
  if (await write(button, edit)) {
    if (only) storeAttributes(button, unbound(button))
    return true
  }
  // The list wasn't saved: restore the single target that the button had before.
  if (only) {
    const restored = await send(button, '5', { ...only, cmdId: '3', cmdValue: '' })
    if (restored.status < 0) storeAttributes(button, unbound(button))
  }
  return false
}

const oneByOne = createQueue()

/**
 * Edits the list of devices that the button controls. The list is read first, as other users may
 * have changed it. On an error the old list stays, and a toast is shown.
 */
export async function editList(...asked: Parameters<typeof change>): Promise<boolean> {
  const isDone = await oneByOne(() => change(...asked))
  if (!isDone) showRequestFailed()
  return isDone
}

/** Sorts the list by `keys`; targets that were added in the meantime go to the end. */
export function ordered(list: BindingTarget[], keys: string[]) {
  const rank = (one: BindingTarget) => keys.indexOf(keyOf(one)) + 1 || Infinity
  return [...list].sort((a, b) => (rank(a) === rank(b) ? 0 : rank(a) - rank(b)))
}

/** Adds the targets that the user has ticked, and removes those that were unticked. */
export function ticked(
  list: BindingTarget[],
  ticks: Record<string, boolean>,
  targets: BindingTarget[],
) {
  const known = new Set(list.map(keyOf))
  return [
    ...list.filter((one) => ticks[keyOf(one)] !== false),
    ...targets.filter((one) => ticks[keyOf(one)] && !known.has(keyOf(one))),
  ]
}
