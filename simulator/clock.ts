const minute = 60_000

/**
 * Converts timestamps to the local time of a time zone, and back. Local time is represented by the
 * timestamp at which a clock in UTC shows the same time.
 */
export interface Clock {
  wallOf(instant: number): number
  /** Returns the timestamp at which clocks in the time zone show this local time. */
  instantOf(wall: number): number
}

const zones = new Map<string, Clock>()

function createClock(timeZone?: string): Clock {
  // The Swedish date format is easy to parse: "2025-12-24 18:05".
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
 * Clock for a gateway's time zone setting, such as "Europe/Berlin,Berlin". Without a setting, it
 * uses the time zone of this machine.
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

/**
 * Default time zone of houses: that of the simulator. The setting needs a city, which "UTC" doesn't
 * contain. Iceland's time zone replaces it, as its clocks always show UTC.
 */
export function localZone(): string {
  const { timeZone } = Intl.DateTimeFormat().resolvedOptions()
  return timeZone.includes('/') && !timeZone.startsWith('Etc/') ? timeZone : 'Atlantic/Reykjavik'
}
