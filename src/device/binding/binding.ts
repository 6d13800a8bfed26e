import { devActions } from '@/app/actions'
import { readAttributes } from '@/app/gateway/requests'
import { sevKey, store, type SvcRecord } from '@/app/store'
import { isOneOf, SvcType, type SvcId } from '@/app/store/svcType'
import { isFilled, parseJson } from '@/app/store/values'

/**
 * Target of a binding, in the format in which wall buttons store it. In this folder, "button"
 * always means a physical button on the wall.
 */
export interface BindingTarget {
  devId: string
  endpoint: number
  svcId: string
}

/** Scene or device that a wall button controls without the phone: the target of its binding. */
export type Target = { sceneId: string } | { devId: string; ep: string }

/** Attribute ids of a binding: the "is bound" flag, the target's device id and its endpoint. */
type BindingAttributes = [flag: string, device: string, endpoint: string]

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

/**
 * Some service types don't report their binding, so the app has to read it. Returns the ids of the
 * attributes to read; empty for all other types.
 */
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

/**
 * Attribute values after the binding is removed: the "is bound" flag is "0", the others are empty.
 * The doorbell button has no flag.
 */
export function unbound({ svcId }: SvcRecord): Record<string, string> {
  if (svcId === SvcType.svcDoorbellBtn) return { 2: '' }
  const [flag = '2', ...target] =
    attributesByType[svcId] ?? (svcId === SvcType.svcSceneBtn ? ['2', '3'] : ['2'])
  return { [flag]: '0', ...Object.fromEntries(target.map((attribute) => [attribute, ''])) }
}

/** Types that have a second "is bound" flag, in attribute 3. */
const hasSecondFlag = isOneOf(
  SvcType.svcDualControlBtn,
  SvcType.svcMagnetCurtainOpen,
  SvcType.svcMagnetCurtainClose,
)

/**
 * Attribute values after the button is bound to a device; empty for types that report these values
 * themselves.
 */
export function boundTo({ svcId }: SvcRecord, { devId, ep }: SvcRecord): Record<string, unknown> {
  const [flag, device, endpoint] = attributesByType[svcId] ?? []
  if (!flag || !device || !endpoint) return {}
  return {
    [flag]: '1',
    ...(hasSecondFlag(svcId) && { 3: '1' }),
    [device]: devId,
    [endpoint]: String(ep),
  }
}

/** Writes values that the button has accepted to the store. */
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

/**
 * Reads the given attributes from the button, as the button doesn't report all of them. Returns the
 * button's updated record.
 */
export async function refetchBinding(
  button: SvcRecord,
  attrIds = bindingAttributesOf(button),
): Promise<SvcRecord> {
  const { devId, ep, svcId } = button
  const results = attrIds.length
    ? await readAttributes(devId, ...attrIds.map((attrId) => ({ endpoint: ep, svcId, attrId })))
    : []
  // A button leaves out what is empty, but a reply without any value says nothing.
  const isRead = results.some(({ attrValue }) => attrValue !== undefined)
  const values = results.flatMap(({ status, attrValue }, index): [string, unknown][] =>
    isRead && status === 0 ? [[attrIds[index]!, attrValue]] : [],
  )
  if (values.length) storeAttributes(button, Object.fromEntries(values))
  // The store may not contain the new values yet, so merge them into the record here.
  const read = Object.fromEntries(values.map(([attrId, value]) => [`attrId${attrId}`, value]))
  return { ...(store.getState().devStore.sevmap[sevKey(devId, ep)] ?? button), ...read }
}
