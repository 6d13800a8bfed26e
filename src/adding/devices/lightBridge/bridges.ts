import { useState } from 'react'

import { sendToGateway, houseCmd } from '@/app/gateway/requests'
import { parseList } from '@/app/store/values'
import { lan_str, type TextKey } from '@/i18n'
import { UI, useBusy, useSecondsLeft } from '@/ui'

/** Light bridge in the gateway's network, in the format of the gateway's requests and responses. */
export interface Bridge {
  devId: string
  devIp: string
  /** Secret: sent back to the gateway unchanged, and to nobody else. */
  authKey: string
  type: 'HUE'
  name: string
}

export const unknownBridge: Bridge = { devId: '', devIp: '', authKey: '', type: 'HUE', name: '' }

/**
 * Parses the gateway's response to a search. Each bridge gets exactly the fields of `Bridge`, as it
 * is sent back to the gateway.
 */
export const parseBridges = (content: unknown) =>
  parseList<Partial<Bridge>>(content).map(
    ({ devId = '', devIp = '', authKey = '', name = '' }): Bridge => ({
      devId,
      devIp,
      authKey,
      type: 'HUE',
      name,
    }),
  )

/**
 * Status code: the gateway is connected to the bridge and waits until the user presses the bridge's
 * button.
 */
export const WAITS_FOR_BUTTON = 3

const LIMIT = 20_000

/**
 * Sends requests about light bridges to the gateway. They take a while, so `left` counts the
 * seconds down to the timeout.
 */
export function useBridgeRequest() {
  const [isBusy, run] = useBusy()
  const [endsAt, setEndsAt] = useState(0)
  const ask = (bridge: Bridge) =>
    run(async () => {
      setEndsAt(Date.now() + LIMIT)
      const [answer] = await sendToGateway(houseCmd('76', bridge))
      setEndsAt(0)
      return answer
    })
  return { isBusy, left: useSecondsLeft(endsAt), ask }
}

export const tell = (text: TextKey) => UI.Toast(lan_str(text), 3000, false, 'center')

const number = '(25[0-5]|2[0-4]\\d|[01]?\\d?\\d)'
const address = new RegExp(`^${number}(\\.${number}){3}$`)

/** Whether the text is an IPv4 address. */
export const isAddress = (text: string) => address.test(text)
