import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useEffect, useSyncExternalStore } from 'react'

import { sendToGatewayWithRetry, currentGatewayId, houseCmd } from '@/app/gateway/requests'
import { useHouse } from '@/app/store'
import { gatewayErrorText } from '@/house'
import { lan_str } from '@/i18n'
import { UI } from '@/ui'

import { type Adding } from '@/app/navigation/openAdding'

const PAIRING_SECONDS = 240
/** Delay before pairing starts (ms), so that the page has finished opening. */
const START_DELAY = 3500

const TOO_MANY = -10105

const pairOnMainGateway = () => houseCmd('9', String(PAIRING_SECONDS))

function commandFor({ gateway, isZigbee3 }: Adding) {
  if (isZigbee3) return houseCmd('79', gateway ?? currentGatewayId())
  return gateway ? houseCmd('69', gateway) : pairOnMainGateway()
}

interface Pairing {
  isStarting: boolean
  /** In milliseconds since 1970; 0 if the pairing mode hasn't been started. */
  endsAt: number
  /** Text for the user if the pairing mode couldn't be started. */
  errorText: string
  /** Timestamp at which pairing was started again after an error. */
  resumedAt: number
}

const idle: Pairing = { isStarting: false, endsAt: 0, errorText: '', resumedAt: 0 }

/**
 * Pairing state, shared by all pages: the gateway has only one pairing mode, which can be started
 * by the page "Add device" and by the guide pages that open above it.
 */
let pairing = idle
let nextCommand = pairOnMainGateway()
let timer: ReturnType<typeof setTimeout> | undefined
const listeners = new Set<() => void>()

function update(changes: Partial<Pairing>) {
  pairing = { ...pairing, ...changes }
  listeners.forEach((listener) => listener())
}

function subscribe(listener: () => void) {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

const reasonOf = (status: number) =>
  status === TOO_MANY
    ? lan_str('doorbell_gateway_device_overrun')
    : gatewayErrorText('device_star_Screening_failure')

/**
 * Starts the gateway's pairing mode. If that fails, a dialog shows the error, whichever page is
 * open by then.
 */
export async function startPairing(command = nextCommand) {
  clearTimeout(timer)
  const gwId = currentGatewayId()
  if (!gwId) return
  update({ isStarting: true })
  const own = pairing
  const [{ status }] = await sendToGatewayWithRetry(command)
  // Stale response: another page has started pairing since.
  if (own !== pairing) return
  if (gwId !== currentGatewayId()) return update(idle)
  if (status === 0) {
    const resumedAt = pairing.errorText ? Date.now() : pairing.resumedAt
    const endsAt = Date.now() + PAIRING_SECONDS * 1000
    return update({ isStarting: false, endsAt, errorText: '', resumedAt })
  }
  const errorText = reasonOf(status)
  update({ isStarting: false, endsAt: 0, errorText })
  const title = status === TOO_MANY ? lan_str('device_add_cant') : ''
  await UI.alert(title, errorText, { confirmLabelText: lan_str('house_i_konw') })
}

/** State of the gateway's pairing mode, with the error if it couldn't be started. */
export const usePairing = () => useSyncExternalStore(subscribe, () => pairing)

/** Starts pairing shortly after the page gets the focus, even if the user has left the page by then. */
export function useStartPairing({ gateway, isZigbee3 }: Adding) {
  useEffect(() => {
    nextCommand = commandFor({ gateway, isZigbee3 })
    update(idle)
    return () => void (nextCommand = pairOnMainGateway())
  }, [gateway, isZigbee3])

  const isAway = useHouse().gwState === '0'
  useEffect(() => {
    // Retry once the gateway is online again.
    if (!isAway && pairing.errorText) void startPairing()
  }, [isAway])

  useFocusEffect(
    useCallback(() => {
      clearTimeout(timer)
      const own = commandFor({ gateway, isZigbee3 })
      timer = setTimeout(() => void startPairing(own), START_DELAY)
    }, [gateway, isZigbee3]),
  )
}
