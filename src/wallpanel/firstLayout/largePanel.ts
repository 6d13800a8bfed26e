import { type DevStore } from '@/app/store'

import { type ScreenComponent } from '../records'
import { type Column } from '../largePanel/columns'
import { categoryServices, roomContent } from '../largePanel/roomContent'
import { parseContent, writeContent } from '../largePanel/panelContent'

/**
 * Initial content of a large panel: the devices of its room. The panel's own switch is only added
 * if the room has no lights, switches or sockets to show.
 */
export function largePanelComponents(
  devId: string,
  zoneId: string | undefined,
  home: Pick<DevStore, 'sevmap' | 'tileInfo' | 'roomlist'>,
): ScreenComponent[] {
  const content = {
    ...parseContent([]),
    ...(zoneId && roomContent(zoneId, home, categoryServices)),
  }
  const order = content.order.filter((name) => name !== 'access')
  const own: Column[] = [[{ type: 'switch', devId, ep: 3 }]]
  return writeContent([], {
    ...content,
    order,
    switch: content.switch.length ? content.switch : own,
  })
}
