/*
 * Turns the reported states of a tile's devices into content, leaving the wording to the
 * behaviour's `face` once every device reports "1". An overload is spread last, so its text
 * replaces the other text while the state stays.
 */
import { type SvcRecord } from '@/app/store'
import { attribute } from '@/app/store/record'
import { SvcType } from '@/app/store/svcType'
import { lan_str } from '@/i18n'
import { type TileContent } from '@/ui'

import { type TileBehaviour } from './behaviour'

const isOverloaded = (service: SvcRecord) =>
  service.svcId === SvcType.svcSocket && attribute(service, 6) === '1'

/** Content of a tile for the state that its devices report. */
export function faceOf(behaviour: TileBehaviour, services: SvcRecord[]): TileContent {
  // Must come first, as `every` is true for an empty list.
  if (!services.length) return { state: 'needSet', text: lan_str('device_no_common_equipment') }
  const overload = services.some(isOverloaded) && {
    text: lan_str('device_overload_protection'),
    isUrgent: true,
  }
  const states = services.map(({ state }) => String(state))
  if (states.every((state) => state === '1')) return { ...behaviour.face(services), ...overload }
  // Offline outweighs starting: "1", "3", "0" gives offline.
  const isStarting = !states.includes('0') && states.includes('3')
  const text = behaviour.unReady?.text ?? 'device_initialization'
  return {
    ...(isStarting
      ? { state: 'unReady', text: lan_str(text) }
      : { state: 'offline', text: lan_str('house_offline') }),
    ...overload,
  }
}
