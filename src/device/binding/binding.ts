import { devActions } from '@/app/actions'
import { readAttributes } from '@/app/gateway/requests'
import { sevKey, store, type SvcRecord } from '@/app/store'
import { isOneOf, SvcType, type SvcId } from '@/app/store/svcType'
import { isFilled, parseJson } from '@/app/store/values'

/** A device as the buttons keep it that act on it. */
export interface BindingTarget {
  devId: string
  endpoint: number
  svcId: string
}

/** What a button acts on; nothing while it isn't bound. */
export type Target = { sceneId: string } | { devId: string; ep: string }

/** Attributes with the mark of a binding, the device and its endpoint. */
type BindingAttributes = [mark: string, device: string, endpoint: string]

const defaultAttributes: BindingAttributes = ['2', '4', '5']
const attributesByType: Partial<Record<SvcId, BindingAttributes>> = {
  [SvcType.svcDualControlBtn]: defaultAttributes,
  [SvcType.svcMagnetCurtainOpen]: defaultAttributes,
  [SvcType.svcMagnetCurtainClose]: defaultAttributes,
  [SvcType.svcCurtainBinding]: defaultAttributes,
  [SvcType.svcDimmingBinding]: defaultAttributes,
  [SvcType.svcWarmLightBinding]: defaultAttributes,
  [SvcType.svcBindingBtn]: ['1', '2', '3'],
}

/** Where the device keeps its binding, for those that have to be asked for it. */
export const bindingAttributesOf = ({ svcId }: SvcRecord): string[] => attributesByType[svcId] ?? []

const boundFlagOf = ({ svcId }: SvcRecord) => attributesByType[svcId]?.[0] ?? '2'

export const hasBinding = (record: SvcRecord) =>
  record.svcId === SvcType.svcDoorbellBtn || record[`attrId${boundFlagOf(record)}`] !== undefined

export function targetOf(record: SvcRecord): Target | undefined {
  const text = (attribute: string) => String(record[`attrId${attribute}`] ?? '')
  if (record.svcId === SvcType.svcDoorbellBtn) {
    const doorbell = parseJson<{ devId?: string; ep?: unknown; endpoint?: unknown }>(record.attrId2)
    return doorbell?.devId
      ? { devId: doorbell.devId, ep: String(doorbell.ep ?? doorbell.endpoint ?? '') }
      : undefined
  }
  if (text(boundFlagOf(record)) !== '1') return undefined
  if (record.svcId === SvcType.svcSceneBtn) {
    return isFilled(record.attrId3) ? { sceneId: text('3') } : undefined
  }
  const [, device, endpoint] = attributesByType[record.svcId] ?? defaultAttributes
  return text(device) ? { devId: text(device), ep: text(endpoint) } : undefined
}

/** What the record holds once the binding is gone. */
export const unbound = (record: SvcRecord): Record<string, string> =>
  Object.fromEntries(
    (
      attributesByType[record.svcId] ?? (record.svcId === SvcType.svcSceneBtn ? ['2', '3'] : ['2'])
    ).map((attribute, place) => [
      attribute,
      place || record.svcId === SvcType.svcDoorbellBtn ? '' : '0',
    ]),
  )

/** These mark a new binding in attribute 3 as well. */
const hasSecondFlag = isOneOf(
  SvcType.svcDualControlBtn,
  SvcType.svcMagnetCurtainOpen,
  SvcType.svcMagnetCurtainClose,
)

/** What the record holds once it acts on a device; those that aren't named here report it themselves. */
export function boundTo({ svcId }: SvcRecord, { devId, ep }: SvcRecord): Record<string, unknown> {
  const [mark, device, endpoint] = attributesByType[svcId] ?? []
  if (!mark || !device || !endpoint) return {}
  return {
    [mark]: '1',
    ...(hasSecondFlag(svcId) && { 3: '1' }),
    [device]: devId,
    [endpoint]: String(ep),
  }
}

/** Takes into the home's records what a button has just agreed to. */
export const storeAttributes = ({ devId, ep, svcId }: SvcRecord, values: Record<string, unknown>) =>
  store.dispatch(
    devActions.request_updatesvcAttributes({
      devId,
      attrsInfo: Object.entries(values).map(([attrId, attrValue]) => ({
        endpoint: Number(ep),
        svcId,
        attrId,
        attrValue,
      })),
    }),
  )

/** Asks a button for what it holds, as not all is reported, and gives its record after that. */
export async function refetchBinding(
  button: SvcRecord,
  attrIds = bindingAttributesOf(button),
): Promise<SvcRecord> {
  const { devId, ep, svcId } = button
  const answers = attrIds.length
    ? await readAttributes(devId, ...attrIds.map((attrId) => ({ endpoint: ep, svcId, attrId })))
    : []
  const given = answers.flatMap(({ status, attrValue }, place): [string, unknown][] =>
    status === 0 ? [[attrIds[place]!, attrValue]] : [],
  )
  if (given.length) storeAttributes(button, Object.fromEntries(given))
  // The store may take it a moment later.
  const read = Object.fromEntries(given.map(([attrId, value]) => [`attrId${attrId}`, value]))
  return { ...(store.getState().devStore.sevmap[sevKey(devId, ep)] ?? button), ...read }
}
