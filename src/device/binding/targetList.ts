import { NO_ANSWER } from '@/app/gateway/requests'
import { store, type SevMap, type SvcRecord } from '@/app/store'
import { SvcType } from '@/app/store/svcType'
import { isFilled, parseList } from '@/app/store/values'
import { createQueue } from '@/app/utils/async'

import { showRequestFailed } from '../commands'

import { send } from './bind'
import { storeAttributes, refetchBinding, unbound, type BindingTarget } from './binding'

/* Buttons that act on several devices. */

const isGroupButton = ({ svcId }: SvcRecord) => svcId === SvcType.svcCentralControlBtn
const listAttribute = (button: SvcRecord) => (isGroupButton(button) ? '3' : '12')

/** Buttons for curtains may still hold the one that they were bound to before they knew lists. */
function onlyTarget(button: SvcRecord, services: SevMap) {
  const { attrId4: devId, attrId5: endpoint } = button
  if (isGroupButton(button) || !isFilled(devId) || !isFilled(endpoint)) return undefined
  const record = services[`${String(devId)}_${String(endpoint)}`]
  return { devId: String(devId), endpoint: Number(endpoint), svcId: record?.svcId ?? '' }
}

export const keyOf = ({ devId, endpoint }: Pick<BindingTarget, 'devId' | 'endpoint'>) =>
  `${devId}_${endpoint}`

/** Everything that the button acts on, in its order. */
export function boundList(button: SvcRecord, services: SevMap) {
  const list = parseList<BindingTarget>(button[`attrId${listAttribute(button)}`])
  const only = onlyTarget(button, services)
  return only && !list.some((one) => keyOf(one) === keyOf(only)) ? [...list, only] : list
}

const keysOf = (list: BindingTarget[]) => list.map(keyOf).join()

/**
 * Makes of a list what it shall be, and writes it; a button that gave no answer may have taken it all the same.
 * What is read with it tells what there was right before: what somebody else had just bound there isn't lost.
 */
async function write(
  button: SvcRecord,
  edit: (list: BindingTarget[]) => BindingTarget[],
  isRepeated = false,
): Promise<boolean> {
  const place = listAttribute(button)
  const attribute = `attrId${place}` as const
  const held = async () =>
    parseList<BindingTarget>((await refetchBinding(button, [place]))[attribute])
  const wanted = edit(boundList(button, store.getState().devStore.sevmap))
  const [before, { status, content }] = await Promise.all([
    held(),
    send(button, isGroupButton(button) ? '1' : '6', wanted),
  ])
  if (status === 0) storeAttributes(button, { [place]: content ?? [] })
  if (status === NO_ANSWER) return keysOf(await held()) === keysOf(wanted)
  if (status !== 0 || isRepeated || keysOf(before) === keysOf(parseList(button[attribute])))
    return status === 0
  return write({ ...button, [attribute]: before }, edit, true)
}

async function change(shown: SvcRecord, edit: (list: BindingTarget[]) => BindingTarget[]) {
  const button = await refetchBinding(shown, [listAttribute(shown)])
  const only = onlyTarget(button, store.getState().devStore.sevmap)
  if (only) {
    const { status } = await send(button, '2', '')
    if (status !== 0) return false
  }
  if (await write(button, edit)) {
    if (only) storeAttributes(button, unbound(button))
    return true
  }
  // It is back at what it did before, if it still answers.
  if (only) {
    const restored = await send(button, '5', { ...only, cmdId: '3', cmdValue: '' })
    if (restored.status < 0) storeAttributes(button, unbound(button))
  }
  return false
}

const oneByOne = createQueue()

/**
 * Changes what the button acts on, whatever that is by then: somebody else may have changed it, too. A
 * refusal is told, and leaves the old list.
 */
export async function editList(...asked: Parameters<typeof change>): Promise<boolean> {
  const isDone = await oneByOne(() => change(...asked))
  if (!isDone) showRequestFailed()
  return isDone
}

/** Puts a list into this order; what was added meanwhile stands at its end. */
export function ordered(list: BindingTarget[], keys: string[]) {
  const rank = (one: BindingTarget) => keys.indexOf(keyOf(one)) + 1 || Infinity
  return [...list].sort((a, b) => (rank(a) === rank(b) ? 0 : rank(a) - rank(b)))
}

/** Takes in what the user has ticked, and out what he has unticked. */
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
