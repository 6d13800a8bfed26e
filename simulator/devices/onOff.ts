import { type Attribute, type Command, type LiveService } from './serviceType'

/** What most things that can be switched have in common: attribute 1, commands 1, 2 and 3. */
export const power: Attribute = { name: 'power', start: '0', range: '0|1' }

export const onOff: Record<string, Command> = {
  1: { makes: { 1: '1' } },
  2: { makes: { 1: '0' } },
  3: { run: (_, service) => service.set({ 1: service.get('1') === '1' ? '0' : '1' }) },
}

/**
 * Measures what goes through while the thing is on, by the attributes that show power and energy.
 * Asked for its readings, it looks at once; else it counts by the minute.
 */
export function meter(watts: string, energy: string, load: number) {
  const reports: Command = {
    reports: [energy],
    run: (_, service) => {
      const [isOn, shown] = [service.get('1') === '1', service.get(watts)]
      service.set({ [watts]: !isOn ? '0' : shown === '0' ? String(load) : shown })
    },
  }
  const step = (service: LiveService) => {
    if (service.get('1') !== '1') {
      if (service.get(watts) !== '0') service.set({ [watts]: '0' })
      return
    }
    const now = Math.round(load * (0.95 + Math.random() * 0.1))
    const counted = Math.round(Number(service.get(energy)) + now / 60)
    service.set({ [watts]: String(now), [energy]: String(counted) })
  }
  return { reports, life: { every: 60, step } }
}
