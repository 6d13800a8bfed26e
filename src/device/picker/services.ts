import { sevKey, type SvcRecord } from '@/app/store'
import { isOneOf, SvcType } from '@/app/store/svcType'
import { listsort } from '@/app/utils/listSort'
import { sortKey } from '@/app/utils/sortKey'

export const keyOf = ({ devId, ep }: Pick<SvcRecord, 'devId' | 'ep'>) => sevKey(devId, ep)

/**
 * True if exactly the listed devices are selected. Compares the keys, as the same number of devices
 * may be selected in another room.
 */
export function areSame(chosen: SvcRecord[], shown: SvcRecord[]) {
  const keys = new Set(chosen.map(keyOf))
  return keys.size > 0 && keys.size === shown.length && shown.every((one) => keys.has(keyOf(one)))
}

/**
 * What devices are selected for: the actions of a task, its trigger, a security mode ("guard"), or
 * a wall panel (`lms` and `zuzezI` are models of those).
 */
export type Purpose = 'task' | 'trigger' | 'guard' | 'lms' | 'zuzezI'

const isForPanel = (purpose: Purpose) => purpose === 'lms' || purpose === 'zuzezI'

/**
 * Sorts devices for a purpose: actions by type and name, triggers by category and name, security
 * modes and wall panels by category and then the oldest first. For wall panels the category is
 * compared as text: "10" before "9".
 */
export function sortForPurpose(services: SvcRecord[], purpose: Purpose): SvcRecord[] {
  const isByAge = purpose === 'guard' || isForPanel(purpose)
  const kindOf = ({ category }: SvcRecord) =>
    isForPanel(purpose) ? String(category ?? '') : Number(category) || 0
  const sorted = services.map((record) => ({
    record,
    kind: purpose === 'task' ? record.svcId : kindOf(record),
    name: isByAge ? String(record.addTime ?? '') : sortKey(record.svcName ?? ''),
    devId: record.devId,
    ep: Number(record.ep),
  }))
  listsort(sorted, { kind: 'ascending', name: 'ascending', devId: 'ascending', ep: 'ascending' })
  return sorted.map(({ record }) => record)
}

/** Services whose name contains the text; all if it is empty. */
export function filterByName(services: SvcRecord[], text: string): SvcRecord[] {
  const wanted = text.toLowerCase()
  // The leading spaces let a search for spaces find every service that has a name.
  const isFound = ({ svcName }: SvcRecord) =>
    !!svcName && `   ${svcName.toLowerCase()}`.includes(wanted)
  return text ? services.filter(isFound) : services
}

const isFoundTrigger = isOneOf('1', '3', '4', '5', '9', '34', '35', '36', '37', '46', '76', '79')

/** Service types that can identify themselves, by flashing or beeping, for each purpose. */
export const canBeFound: Record<Purpose, (svcId: string) => boolean> = {
  lms: isOneOf('1', '3', '9', '12', '22', '52', '53', '79'),
  zuzezI: isOneOf('1', '3', '9', '12', '22', '52', '79'),
  task: isOneOf(
    SvcType.svcSwitch,
    SvcType.svcSocket,
    SvcType.svcDimmingBtn,
    SvcType.svcFreshAir,
    SvcType.svcExhaust,
    SvcType.svcFan,
    SvcType.svcWaterPump,
    SvcType.svcTV,
    SvcType.svcWaterHeater,
    SvcType.svcElectricKettle,
    SvcType.svcCircuitBreaker,
    SvcType.svcColorLight,
    SvcType.svcWarmLight,
    SvcType.svcCurtainMotorDevice,
    SvcType.svcWarmLightController,
    SvcType.svcColorLightController,
  ),
  trigger: isFoundTrigger,
  guard: isFoundTrigger,
}
