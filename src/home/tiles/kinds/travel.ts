/*
 * Turns the attributes that such devices report into tile content, and taps into one command per
 * service. The state that the tile shows chooses the command, so a tap on a moving tile stops it.
 * A command can carry optimistic content, and `wait` names the reported value to follow and sets
 * the timeout. Both curtain kinds share their taps and differ in whether a position can be read.
 */
import { type SvcRecord } from '@/app/store'
import { attribute } from '@/app/store/record'
import { lan_str, type TextKey } from '@/i18n'
import { type TileContent } from '@/ui'

import { commandTo, type TileBehaviour, type TileCommand } from '../behaviour'

/** Tiles of devices that take a while to reach their position: curtains, blinds, drying racks. */

const TRAVEL_TIMEOUT = 90_000

const travelling = (text: TextKey): TileContent => ({
  state: 'moving',
  text: lan_str(text).trim(),
  isUrgent: true,
})

const toAll = (
  services: SvcRecord[],
  command: [cmdId: string, cmdValue?: string],
  optimisticContent: TileContent | undefined,
): TileCommand => ({
  commands: services.map((service) => commandTo(service, ...command)),
  optimisticContent,
})

const halfway = (white?: number): TileContent => ({
  state: 'open',
  text: lan_str('home_curtain_hint'),
  backgroundOpacity: white,
})

/**
 * Compares strings, so only the exact values '100' and '0' count as an end position. Curtains at
 * '100' and '60' are at neither end, while an empty list passes for both.
 */
const areAllAt = (services: SvcRecord[], position: string) =>
  services.every((service) => attribute(service, 2) === position)

/**
 * If all curtains are fully open already, nothing will move, so there is no optimistic content
 * that announces a movement. The command is sent all the same.
 */
const openCurtains = (services: SvcRecord[]) =>
  toAll(services, ['1'], areAllAt(services, '100') ? undefined : travelling('home_open_ing'))
const closeCurtains = (services: SvcRecord[]) =>
  toAll(services, ['2'], travelling('home_close_ing'))

const curtainTaps: Pick<TileBehaviour, 'tap' | 'doubleTap'> = {
  tap(shown, services) {
    // A stopped curtain is somewhere in between, even if it still reports the position from which
    // it started.
    if (shown === 'moving')
      return toAll(services, ['3'], areAllAt(services, '0') ? halfway() : undefined)
    return shown === 'open' ? closeCurtains(services) : openCurtains(services)
  },
  doubleTap: openCurtains,
}

export const curtain: TileBehaviour = {
  ...curtainTaps,
  face(services) {
    if (areAllAt(services, '100')) return { state: 'open', text: lan_str('home_opened_2') }
    if (areAllAt(services, '0')) return { state: 'close', text: lan_str('device_closed_2') }
    // With two or more curtains `position` is false, and spreading false adds nothing, so no count
    // is shown. A single curtain at '30' gets '(30%)'.
    const position = services.length === 1 && attribute(services[0], 2)
    return { ...halfway(), ...(position && { count: `(${position}%)` }) }
  },
  wait: { reportedState: (service) => attribute(service, 2), timeout: TRAVEL_TIMEOUT },
}

/** Curtain motor that never reports its position. */
export const simpleCurtain: TileBehaviour = {
  ...curtainTaps,
  face: () => ({ ...halfway(0.7), isUnmarked: true }),
  wait: { reportedState: () => '', timeout: TRAVEL_TIMEOUT },
}

const rackMotion = (service: SvcRecord) => attribute(service, 1)
const rackLimit = (service: SvcRecord) => attribute(service, 5)

const between: () => TileContent = () => ({
  state: 'close',
  text: lan_str('drying_rack_shortcut'),
  backgroundOpacity: 0.7,
})

const lower = (services: SvcRecord[]) => toAll(services, ['1', '0'], travelling('curtain_down'))

export const dryingRack: TileBehaviour = {
  face(services) {
    const motions = services.map(rackMotion)
    const limits = services.map(rackLimit)
    // Limits count only when every rack reports motion '2'. Racks that stopped at different
    // limits, say '1' and '2', match neither check below and get the content for in between.
    if (motions.every((motion) => motion === '2')) {
      if (limits.every((limit) => limit === '1'))
        return { state: 'open', text: lan_str('curtain_limit_up'), backgroundOpacity: 0.7 }
      if (limits.every((limit) => limit === '2'))
        return { state: 'close', text: lan_str('curtain_limit_down'), backgroundOpacity: 1 }
      return between()
    }
    if (motions.includes('1')) return travelling('curtain_up')
    return motions.includes('0') ? travelling('curtain_down') : between()
  },
  tap(shown, services) {
    if (shown === 'moving') return toAll(services, ['1', '2'], between())
    if (shown === 'open') return lower(services)
    return toAll(services, ['1', '1'], travelling('curtain_up'))
  },
  doubleTap: lower,
  ignoresDoubleTap: (services) => services.every((service) => rackLimit(service) === '2'),
  wait: {
    // Joins both values, so that a change of either gives a new string. A rack stopped on its way
    // changes its motion, which the limit alone wouldn't show.
    reportedState: (service) => `${rackMotion(service)} ${rackLimit(service)}`,
    timeout: TRAVEL_TIMEOUT,
  },
}
