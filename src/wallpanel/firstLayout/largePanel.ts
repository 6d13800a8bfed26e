import { type DevStore } from '@/app/store'

import { type ScreenComponent } from '../records'
import { type Column } from '../x/columns'
import { categoryServices, roomContent } from '../x/roomContent'
import { setupOf, withSetup } from '../x/setup'

/** Each kind of thing that the panel controls, with what its room has of that. */
export function largePanelComponents(
  devId: string,
  zoneId: string | undefined,
  home: Pick<DevStore, 'sevmap' | 'tileInfo' | 'roomlist'>,
): ScreenComponent[] {
  const setup = { ...setupOf([]), ...(zoneId && roomContent(zoneId, home, categoryServices)) }
  const order = setup.order.filter((name) => name !== 'access')
  const own: Column[] = [[{ type: 'switch', devId, ep: 3 }]]
  return withSetup([], { ...setup, order, switch: setup.switch.length ? setup.switch : own })
}
