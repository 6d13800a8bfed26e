import { type Attribute, type AttributeValues, type Command, type LiveService } from './serviceType'

/**
 * Attribute 1 of most devices that can be switched on and off. Their commands 1, 2 and 3 are in
 * `onOff`.
 */
export const power: Attribute = { name: 'power', start: '0', range: '0|1' }

export const onOff: Record<string, Command> = {
  1: { assigns: { 1: '1' } },
  2: { assigns: { 1: '0' } },
  3: { run: (_, service) => service.set({ 1: service.get('1') === '1' ? '0' : '1' }) },
}

/** Energy meter. It reports the current power at once, and the consumed energy every minute. */
export function meter(watts: string, energy: string, load: number) {
  const reports: Command = { reports: [watts, energy] }
  const follows = (values: AttributeValues, before: AttributeValues): AttributeValues =>
    '1' in values && values[1] !== before[1]
      ? { [watts]: values[1] === '1' ? String(load) : '0' }
      : {}
  const step = (service: LiveService) => {
    if (service.get('1') !== '1') return
    const now = Math.round(load * (0.95 + Math.random() * 0.1))
    const counted = Math.round(Number(service.get(energy)) + now / 60)
    service.set({ [watts]: String(now), [energy]: String(counted) })
  }
  return { reports, follows, life: { every: 60, step } }
}
