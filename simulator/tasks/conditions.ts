import { SvcType } from '../../src/app/store/svcType'
import { isBurglarSensor } from '../devices/alarmSensors'
import { type AttributeValues } from '../devices/serviceType'
import { type Service } from '../gateway/device'
import { type Gateway } from '../gateway/gateway'
import { type DeviceCondition, type TaskTrigger } from './task'
import { isWindowOpen } from './times'

type Test = (values: AttributeValues, wanted: string) => boolean

const above =
  (reading: string): Test =>
  (values, limit) =>
    Number(values[reading]) > Number(limit)
const below =
  (reading: string): Test =>
  (values, limit) =>
    Number(values[reading]) < Number(limit)

/** Compares the brightness with a grade: 1 strong, 2 good, 3 dim. */
const brightness: Test = (values, grade) => {
  const lux = Number(values[1])
  return grade === (lux > 1500 ? '1' : lux < 500 ? '3' : '2')
}

/**
 * Service type → attribute id in a condition → comparison. These ids aren't attributes of the
 * device: each stands for a comparison with one of its readings.
 */
const comparisons: Record<string, Record<string, Test>> = {
  [SvcType.svcTemperatureSensor]: { 3: above('1'), 4: below('1'), 5: above('2'), 6: below('2') },
  [SvcType.svcHumiditySensor]: { 10: above('1'), 11: below('1') },
  [SvcType.svcLightSensor]: { 2: brightness, 3: above('1'), 4: below('1') },
  [SvcType.svcCO2Detector]: { 3: above('1'), 4: below('1') },
}

const alarmServices: string[] = [
  SvcType.svcInfraredDetector,
  SvcType.svcDoorWindowDetector,
  SvcType.svcWaterLeakDetector,
  SvcType.svcGasDetector,
  SvcType.svcSmokeDetector,
  SvcType.svcEmergencyBtn,
  SvcType.svcInputEndpoint,
]

/** Motion and door sensors only raise an alarm while they are armed. */
function isAlarming(svcId: string, values: AttributeValues): boolean {
  if (!alarmServices.includes(svcId)) return false
  if (svcId === SvcType.svcInputEndpoint) return values[2] === '1'
  return values[1] === '1' && (!isBurglarSensor(svcId) || values[2] === '1')
}

/**
 * Values that a service had before a change. Comparing them with the new values shows which
 * conditions the change has met.
 */
export interface Before {
  service: Service
  values: AttributeValues
}

function isMet(condition: DeviceCondition, gateway: Gateway, before?: Before): boolean {
  const service = gateway.service(condition.devId, Number(condition.endpoint))
  if (!service) return false
  const values = before?.service === service ? before.values : service.values
  const compare = comparisons[service.type.svcId]?.[condition.attrId]
  const wanted = String(condition.attrValue)
  return compare ? compare(values, wanted) : String(values[condition.attrId]) === wanted
}

export function holds(trigger: TaskTrigger, gateway: Gateway, now: Date, before?: Before): boolean {
  if (trigger.type === 1) return isWindowOpen(trigger.trigger, now, gateway.clock)
  if (trigger.type === 2) return isMet(trigger.trigger, gateway, before)
  if (gateway.houseService.get('28') !== String(trigger.trigger.attrValue)) return false
  return [...gateway.services()].some((service) =>
    isAlarming(service.type.svcId, before?.service === service ? before.values : service.values),
  )
}

/**
 * Whether the conditions of a task are met: all groups have to be true (AND), and a group is true
 * if one of its conditions is (OR).
 */
export function allGroupsHold(
  triggers: TaskTrigger[],
  isTrue: (trigger: TaskTrigger) => boolean,
): boolean {
  const groups = new Map<number, boolean>()
  for (const trigger of triggers)
    groups.set(trigger.groupId, groups.get(trigger.groupId) || isTrue(trigger))
  return [...groups.values()].every(Boolean)
}
