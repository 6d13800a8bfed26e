const minute = 60_000

/** What the clocks of a place show, told as if they showed universal time. */
export interface Clock {
  wallOf(instant: number): number
  /** An hour that the clocks leave out in spring is made up for when they have gone forward. */
  instantOf(wall: number): number
}

const zones = new Map<string, Clock>()

function createClock(timeZone?: string): Clock {
  // Swedes write a date and time as machines do.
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

/** The clock of a time zone as gateways tell it, "Europe/Berlin,Berlin"; this machine's where there is none. */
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

/** Houses stand where the simulator runs. Universal time is no place, but Iceland keeps it all year. */
export function localZone(): string {
  const { timeZone } = Intl.DateTimeFormat().resolvedOptions()
  return timeZone.includes('/') && !timeZone.startsWith('Etc/') ? timeZone : 'Atlantic/Reykjavik'
}
