import { sevKey, type SvcRecord } from '@/app/store'
import { isOneOf, SvcType } from '@/app/store/svcType'
import { listsort } from '@/app/utils/listSort'
import { sortKey } from '@/app/utils/sortKey'

export const keyOf = ({ devId, ep }: Pick<SvcRecord, 'devId' | 'ep'>) => sevKey(devId, ep)

/** Whether all that is listed is ticked, and nothing else; as many of another room don't count. */
export function areSame(chosen: SvcRecord[], shown: SvcRecord[]) {
  const keys = new Set(chosen.map(keyOf))
  return keys.size > 0 && keys.size === shown.length && shown.every((one) => keys.has(keyOf(one)))
}

/** What devices are picked for. */
export type Purpose = 'task' | 'trigger' | 'guard' | 'lms' | 'zuzezI'

const isForPanel = (purpose: Purpose) => purpose === 'lms' || purpose === 'zuzezI'

/**
 * By type, or by category where a routine waits for one of them, then by name; for a security mode or a wall
 * panel by category and then the oldest first. Panels take the category as a text: "10" before "9".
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

/** Those with the text in their name; all of them while there is none. */
export function filterByName(services: SvcRecord[], text: string): SvcRecord[] {
  const wanted = text.toLowerCase()
  // A few blanks are in no name, and yet everything that has one shall be found by them.
  const isFound = ({ svcName }: SvcRecord) =>
    !!svcName && `   ${svcName.toLowerCase()}`.includes(wanted)
  return text ? services.filter(isFound) : services
}

const isFoundTrigger = isOneOf('1', '3', '4', '5', '9', '34', '35', '36', '37', '46', '76', '79')

/** Types that show themselves at home when they are asked to. */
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
