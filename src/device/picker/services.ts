import { sevKey, type SvcRecord } from '@/app/store'
import { isOneOf, SvcType } from '@/app/store/svcType'
import { listsort } from '@/app/utils/listSort'
import { sortKey } from '@/app/utils/sortKey'

export const keyOf = ({ devId, ep }: Pick<SvcRecord, 'devId' | 'ep'>) => sevKey(devId, ep)

/**
 * True if the selected devices are exactly those in the list. Comparing the counts isn't enough:
 * the same number of devices may be selected in another room.
 */
export function areSame(chosen: SvcRecord[], shown: SvcRecord[]) {
  const keys = new Set(chosen.map(keyOf))
  return keys.size > 0 && keys.size === shown.length && shown.every((one) => keys.has(keyOf(one)))
}

/**
 * What devices are selected for: the actions of a task, its trigger, a security mode ("guard"), or
 * a wall panel of the model `lms` or `zuzezI`.
 */
export type Purpose = 'task' | 'trigger' | 'guard' | 'lms' | 'zuzezI'

const isForPanel = (purpose: Purpose) => purpose === 'lms' || purpose === 'zuzezI'

/**
 * Sorts devices depending on what they are selected for: for actions by service type and name, for
 * triggers by category and name, for security modes and wall panels by category and age, oldest
 * first. For wall panels the categories are compared as text, so "10" comes before "9".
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

/** Services whose name contains the text; all services if the text is empty. */
export function filterByName(services: SvcRecord[], text: string): SvcRecord[] {
  const wanted = text.toLowerCase()
  // Spaces are added in front of the name, so that a search for spaces finds every service that has
  // a name.
  const isFound = ({ svcName }: SvcRecord) =>
    !!svcName && `   ${svcName.toLowerCase()}`.includes(wanted)
  return text ? services.filter(isFound) : services
}

const isFoundTrigger = isOneOf(
  SvcType.svcSwitch,
  SvcType.svcAirConditioner,
  SvcType.svcFreshAirController,
  SvcType.svcFloorHeatingController,
  SvcType.svcSocket,
  SvcType.svcFreshAir,
  SvcType.svcExhaust,
  SvcType.svcFan,
  SvcType.svcWaterPump,
  SvcType.svcCircuitBreaker,
  SvcType.svcFanHeatingThermostat,
  SvcType.svcCurtainMotorDevice,
)

/**
 * Service types for which the picker shows a "find" button, which makes the device flash or beep.
 * They depend on what the devices are selected for.
 */
export const canBeFound: Record<Purpose, (svcId: string) => boolean> = {
  lms: isOneOf(
    SvcType.svcSwitch,
    SvcType.svcAirConditioner,
    SvcType.svcSocket,
    SvcType.svcCurtainMotor,
    SvcType.svcCurtainController,
    SvcType.svcColorLight,
    SvcType.svcWarmLight,
    SvcType.svcCurtainMotorDevice,
  ),
  zuzezI: isOneOf(
    SvcType.svcSwitch,
    SvcType.svcAirConditioner,
    SvcType.svcSocket,
    SvcType.svcCurtainMotor,
    SvcType.svcCurtainController,
    SvcType.svcColorLight,
    SvcType.svcCurtainMotorDevice,
  ),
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
