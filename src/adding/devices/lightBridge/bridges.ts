import { useState } from 'react'

import { sendToGateway, houseCmd } from '@/app/gateway/requests'
import { lan_str, type TextKey } from '@/i18n'
import { UI, useBusy, useSecondsLeft } from '@/ui'

/** A light bridge in the gateway's network, as the gateway tells of it and is told. */
export interface Bridge {
  devId: string
  devIp: string
  /** Goes back to the gateway as it came, and nowhere else. */
  authKey: string
  type: 'HUE'
  name: string
}

export const unknownBridge: Bridge = { devId: '', devIp: '', authKey: '', type: 'HUE', name: '' }

/** The gateway has reached the bridge, and waits for somebody to press its button. */
export const WAITS_FOR_BUTTON = 3

const LIMIT = 20_000

/** Asks the gateway for a bridge, which takes a while; `left` tells how long it still may. */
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

/** Four numbers up to 255 with dots between them. */
export const isAddress = (text: string) => address.test(text)
