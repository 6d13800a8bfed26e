import { lan_str } from '@/i18n'
import { UI } from '@/ui'

import { useNewGateway } from '../useNewGateway'

import { type MiniParams } from './guides'

/**
 * Returns a function for a mini gateway that has got its Wi-Fi: if the cloud can reach the gateway,
 * it opens the next step to add it.
 */
export function useConnected({ routerName: _, ...gateway }: MiniParams) {
  const { add, isBusy } = useNewGateway('connected', 'DeviceAdd')
  async function goOn() {
    const refusal = await add(gateway)
    if (typeof refusal === 'number') UI.Toast(lan_str('add_device_off_line'), 3000, true, 'center')
  }
  return { isBusy, goOn: () => void goOn() }
}
