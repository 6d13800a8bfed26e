const minute = 60_000

/** Local time of a time zone, as timestamps that read as UTC. */
export interface Clock {
  wallOf(instant: number): number
  /**
   * Local time to timestamp. A time that the change to summer time skips is moved forward by an
   * hour.
   */
  instantOf(wall: number): number
}

const zones = new Map<string, Clock>()

function createClock(timeZone?: string): Clock {
  // Swedish formatting gives ISO-like dates.
  const format = new Intl.DateTimeFormat('sv', {
    dateStyle: 'short',
    timeStyle: 'short',
    timeZone,
  })
  const wallOf = (instant: number) =>
    Date.parse(`${format.format(instant).replace(' ', 'T')}Z`) +
    (((instant % minute) + minute) % minute)
  const offsetAt = (instant: number) => wallOf(instant) - instant
  return {
    wallOf,
    instantOf(wall) {
      const first = wall - offsetAt(wall)
      const second = wall - offsetAt(first)
      return wallOf(second) === wall ? second : Math.max(first, second)
    },
  }
}

/**
 * Clock of a gateway's time zone setting, such as "Europe/Berlin,Berlin"; without one, that of this
 * machine.
 */
export function clockOf(told: string): Clock {
  const [name = ''] = told.split(',')
  const known = zones.get(name)
  if (known) return known
  let clock: Clock
  try {
    clock = createClock(name || undefined)
  } catch {
    clock = createClock()
  }
  zones.set(name, clock)
  return clock
}

/** Houses are in the simulator's own time zone. UTC has no city, so Iceland stands in for it. */
export function localZone(): string {
  const { timeZone } = Intl.DateTimeFormat().resolvedOptions()
  return timeZone.includes('/') && !timeZone.startsWith('Etc/') ? timeZone : 'Atlantic/Reykjavik'
}
