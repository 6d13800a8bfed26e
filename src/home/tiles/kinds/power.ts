import { type DeviceCommand } from '@/app/gateway/requests'
import { type SvcRecord } from '@/app/store'
import { attribute } from '@/app/store/record'
import { SvcType } from '@/app/store/svcType'
import { airConditionerMode, fanSpeed, hasTargetTemperature } from '@/device'
import { lan_str, withUnit, type TextKey } from '@/i18n'

import { commandTo, type TileBehaviour } from '../behaviour'

interface PowerKind {
  /** Text while all devices are on. */
  on: TextKey | ((services: SvcRecord[]) => string)
  off: TextKey
  partly: TextKey | ((services: SvcRecord[]) => string)
  switchTo(service: SvcRecord, isOn: boolean): DeviceCommand[]
  /**
   * If set, a tap while the tile still waits for its devices switches them on. Otherwise such a tap
   * is ignored.
   */
  whileWaiting?: 'switchesOn'
  /** If set, only a reported "0" counts as off. Otherwise every value except "1" does. */
  isOffOnlyIfReported?: true
  whiteAfterOn?: number
  goingOff?: TextKey
  limit?: number
}

const isOn = (service: SvcRecord) => attribute(service, 1) === '1'

/** Tile for devices that are on or off: one tap switches all of them to the same state. */
export function power(kind: PowerKind): TileBehaviour {
  const textFor = (text: PowerKind['on'], services: SvcRecord[]) =>
    typeof text === 'string' ? lan_str(text) : text(services)
  const isOff = (service: SvcRecord) =>
    kind.isOffOnlyIfReported ? attribute(service, 1) === '0' : !isOn(service)

  return {
    face(services) {
      if (services.every(isOn)) return { state: 'open', text: textFor(kind.on, services) }
      if (services.every(isOff)) return { state: 'close', text: lan_str(kind.off) }
      const count = `(${services.filter(isOn).length}/${services.length})`
      return { state: 'open', text: textFor(kind.partly, services), count }
    },
    tap(shown, services) {
      if (shown === 'loading' && !kind.whileWaiting) return undefined
      const goesOn = shown !== 'open'
      const text = !goesOn && kind.goingOff ? lan_str(kind.goingOff) : ''
      return {
        commands: services.flatMap((service) => kind.switchTo(service, goesOn)),
        targetState: goesOn ? '1' : '0',
        optimisticContent: {
          state: 'loading',
          text,
          backgroundOpacity: goesOn ? (kind.whiteAfterOn ?? 1) : 0.7,
        },
      }
    },
    wait: { reportedState: (service) => attribute(service, 1), timeout: kind.limit ?? 15_000 },
  }
}

const onOrSpeed = ([first]: SvcRecord[]) =>
  first?.svcId === SvcType.svcFreshAirController && attribute(first, 3)
    ? fanSpeed(attribute(first, 3), attribute(first, '3Range'))
    : lan_str('smart_pened')

export const onOff = power({
  on: onOrSpeed,
  off: 'home_closed',
  partly: 'device_partially_open',
  switchTo: (service, goesOn) => [commandTo(service, goesOn ? '1' : '2')],
})

/** Valves have texts of their own, since a valve that is "off" could be closed or just without power. */
export const valve = power({
  on: 'device_valve_opened',
  off: 'device_valve_closed',
  partly: 'device_valve_partly_opened',
  switchTo: (service, goesOn) => [commandTo(service, goesOn ? '1' : '2')],
})

const powerValue = (service: SvcRecord, goesOn: boolean) => [
  commandTo(service, '1', goesOn ? '1' : '0'),
]

export const airPurifier = power({
  on: 'smart_pened',
  off: 'home_closed',
  partly: 'device_partially_open',
  switchTo: powerValue,
  whileWaiting: 'switchesOn',
  whiteAfterOn: 0.7,
})

const climate = {
  off: 'device_closed',
  partly: 'home_partially_open',
  switchTo: powerValue,
  whileWaiting: 'switchesOn',
  isOffOnlyIfReported: true,
  whiteAfterOn: 0.7,
} as const

const degrees = (service: SvcRecord | undefined) =>
  attribute(service, 3) && withUnit(attribute(service, 3), '℃')

const airMode = ([first]: SvcRecord[]) => {
  const mode = attribute(first, 2)
  return `${airConditionerMode(mode)} ${hasTargetTemperature(mode) ? degrees(first) : ''}`.trim()
}

const remoteControls = ['IF02', 'YK01']

export const airConditioner = power({
  ...climate,
  on: airMode,
  // An infrared signal always contains all settings, so the current ones are sent along.
  switchTo: (service, goesOn) =>
    remoteControls.includes(service.devType)
      ? [
          ...powerValue(service, goesOn),
          { ...commandTo(service, '2'), cmdValue: service.attrId2 },
          { ...commandTo(service, '3'), cmdValue: service.attrId3 },
          { ...commandTo(service, '8'), cmdValue: service.attrId9 },
        ]
      : powerValue(service, goesOn),
})

const heating = power({
  ...climate,
  on: ([first]) => degrees(first),
  goingOff: 'device_floorheat_shutting_down',
  limit: 25_000,
})

/**
 * A tap sends the command even while the heating isn't ready: the heating then starts as soon as it
 * can.
 */
export const floorHeating: TileBehaviour = {
  ...heating,
  unReady: { tap: (services) => heating.tap('unReady', services) },
}

export const thermostat = power({ ...climate, on: 'smart_pened' })
