import { type Gateway } from '../gateway/gateway'
import { type TaskActuator } from './task'

const atHome = 3
/** Service types of sensors that can be armed. */
const guards = ['6', '7']

/**
 * Updates the task of the security mode "Home". Phones can only choose which of its sensors are
 * armed. So the gateway adds new sensors, which aren't armed at first, and removes deleted ones.
 */
export function keepHomeMode(gateway: Gateway) {
  const binding = gateway.bindings.find(({ type }) => type === atHome)
  const task = binding && gateway.tasks.get(binding.id)
  const serviceOf = ({ type, actuator }: TaskActuator) =>
    type === 1 ? gateway.service(actuator.devId, Number(actuator.endpoint)) : undefined

  const kept = task?.actuators.filter((item) => item.type !== 1 || serviceOf(item)) ?? []
  const known = new Set(kept.map(serviceOf))
  const missing = [...gateway.services()]
    .filter((service) => guards.includes(service.type.svcId) && !known.has(service))
    .map(({ device, ep, type }): TaskActuator => {
      const place = { devId: device.devId, endpoint: ep, svcId: type.svcId }
      return { type: 1, actuator: { delayTime: '0', ...place, cmdId: '1', cmdValue: '0' } }
    })
  if (task) task.actuators = [...kept, ...missing]
  else if (missing.length) {
    const { taskId } = gateway.smart.saveTask('', 2, [], missing)
    gateway.bindings = [...gateway.bindings, { id: taskId, type: atHome, state: '0' }]
  }
}
