import { lan_str } from '@/i18n'
import { UI } from '@/ui'

import { useNewGateway } from '../useNewGateway'

import { type MiniParams } from './guides'

/**
 * For a mini gateway whose Wi-Fi was just set up: `goOn` opens the next step to add the gateway, or
 * shows a toast if the cloud can't reach the gateway.
 */
export function useConnected({ routerName: _, ...gateway }: MiniParams) {
  const { add, isBusy } = useNewGateway('connected', 'DeviceAdd')
  async function goOn() {
    const refusal = await add(gateway)
    if (typeof refusal === 'number') UI.Toast(lan_str('add_device_off_line'), 3000, true, 'center')
  }
  return { isBusy, goOn: () => void goOn() }
}
