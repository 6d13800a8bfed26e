import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useEffect, useSyncExternalStore } from 'react'

import { askHouse, currentGateway, houseCmd } from '@/app/gateway/requests'
import { useHouse } from '@/app/store'
import { whyNot } from '@/house'
import { lan_str } from '@/i18n'
import { UI } from '@/ui'

import { type Adding } from '@/app/navigation/openAdding'

/** How long a gateway lets devices join, in seconds. */
const TIME = 240
/** The page comes to rest first. */
const START = 3500

const TOO_MANY = -10105

const toMain = () => houseCmd('9', String(TIME))

function orderFor({ gateway, isZigbee3 }: Adding) {
  if (isZigbee3) return houseCmd('79', gateway ?? currentGateway())
  return gateway ? houseCmd('69', gateway) : toMain()
}

interface Joining {
  isStarting: boolean
  /** Until when devices may join. */
  endsAt: number
  /** Why none can, for the user. */
  refusal: string
  /** Since when they may, after a refusal. */
  resumedAt: number
}

const notYet: Joining = { isStarting: false, endsAt: 0, refusal: '', resumedAt: 0 }

/** One for all pages: a guide, which lies over the page that began, waits for its own in the same way. */
let joining = notYet
let order = toMain()
let timer: ReturnType<typeof setTimeout> | undefined
const listeners = new Set<() => void>()

function become(news: Partial<Joining>) {
  joining = { ...joining, ...news }
  listeners.forEach((listener) => listener())
}

function subscribe(listener: () => void) {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

const reasonOf = (status: number) =>
  status === TOO_MANY
    ? lan_str('doorbell_gateway_device_overrun')
    : whyNot('device_star_Screening_failure')

/** Lets devices join. Whatever page is on top by then, a refusal is told over it. */
export async function letJoin(command = order) {
  clearTimeout(timer)
  const gwId = currentGateway()
  if (!gwId) return
  become({ isStarting: true })
  const own = joining
  const [{ status }] = await askHouse(command)
  // Another page has asked since.
  if (own !== joining) return
  if (gwId !== currentGateway()) return become(notYet)
  if (status === 0) {
    const resumedAt = joining.refusal ? Date.now() : joining.resumedAt
    const endsAt = Date.now() + TIME * 1000
    return become({ isStarting: false, endsAt, refusal: '', resumedAt })
  }
  const refusal = reasonOf(status)
  become({ isStarting: false, endsAt: 0, refusal })
  const title = status === TOO_MANY ? lan_str('device_add_cant') : ''
  await UI.tell(title, refusal, { confirmLabelText: lan_str('house_i_konw') })
}

/** Whether devices may join, or why not. */
export const useJoining = () => useSyncExternalStore(subscribe, () => joining)

/** Lets devices join each time that the page comes into sight, also when the user is gone again by then. */
export function useLetJoin({ gateway, isZigbee3 }: Adding) {
  useEffect(() => {
    order = orderFor({ gateway, isZigbee3 })
    become(notYet)
    return () => void (order = toMain())
  }, [gateway, isZigbee3])

  const isAway = useHouse().gwState === '0'
  useEffect(() => {
    // A gateway that is back can let them in.
    if (!isAway && joining.refusal) void letJoin()
  }, [isAway])

  useFocusEffect(
    useCallback(() => {
      clearTimeout(timer)
      const own = orderFor({ gateway, isZigbee3 })
      timer = setTimeout(() => void letJoin(own), START)
    }, [gateway, isZigbee3]),
  )
}
