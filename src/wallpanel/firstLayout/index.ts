import { sendToDevice, readAttributes } from '@/app/gateway/requests'
import { sevKey, store } from '@/app/store'
import { SvcType } from '@/app/store/svcType'
import { isFilled } from '@/app/store/values'

import { largePanelComponents } from './largePanel'
import { smallPanelPages } from './smallPanel'

const screen = { endpoint: 2, svcId: SvcType.svcSmartScreen }

const layouts: Partial<Record<string, (devId: string, zoneId?: string) => object[]>> = {
  gwq48: (devId, zoneId) => smallPanelPages(devId, zoneId, store.getState().devStore),
  gwq49: (devId, zoneId) => largePanelComponents(devId, zoneId, store.getState().devStore),
}

interface Panel {
  devId: string
  devType: string
  /** Id of the panel's room, whose devices the panel will show. */
  zoneId?: string
}

/**
 * Sends a first layout to a wall panel that shows nothing yet. False if the panel hasn't accepted
 * it.
 */
export async function sendInitialLayout({ devId, devType, zoneId }: Panel): Promise<boolean> {
  const layout = layouts[devType]
  if (!layout) return true
  // Reads from the panel itself, as the store may not have its content yet. A panel that can't be
  // read counts as empty only if it has reported its screen without any content.
  const [known] = await readAttributes(devId, { ...screen, attrId: '1' })
  const reported = store.getState().devStore.sevmap[sevKey(devId, screen.endpoint)]
  if (known.status < 0 && !reported?.svcId) return false
  if (isFilled(known.status < 0 ? reported?.attrId1 : known.attrValue)) return true
  const cmdValue = JSON.stringify(layout(devId, zoneId))
  const [{ status }] = await sendToDevice(devId, { ...screen, cmdId: '1', cmdValue })
  return status >= 0
}
