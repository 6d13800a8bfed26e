import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useEffect, useState } from 'react'

import { askHouse, currentGateway, houseCmd } from '@/app/gateway/requests'
import { useIfOnTop } from '@/app/navigation'
import { lan_str } from '@/i18n'
import { UI, useBusy, useIsOpen, useTimer } from '@/ui'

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

/** How devices are let in: a guide, which lies over the page that knows, waits for its own in the same way. */
let order = toMain()

/** Has the gateway go on letting devices join, for a page that waits for one. */
export const keepOpen = () => void (currentGateway() && askHouse(order))

const tellRefusal = (status: number) =>
  status === TOO_MANY
    ? UI.tell(lan_str('device_add_cant'), lan_str('doorbell_gateway_device_overrun'), {
        confirmLabelText: lan_str('house_i_konw'),
      })
    : UI.tell('', lan_str('device_star_Screening_failure'), {
        confirmLabelText: lan_str('house_i_konw'),
      })

/** Lets devices join each time that the page comes into sight; `endsAt` tells until when they may. */
export function useJoining({ gateway, isZigbee3 }: Adding) {
  const [endsAt, setEndsAt] = useState(0)
  const [isStarting, run] = useBusy()
  const isOpen = useIsOpen()
  const ifOnTop = useIfOnTop()
  const timer = useTimer()

  const start = useCallback(async () => {
    if (!currentGateway()) return
    const [{ status }] = await askHouse(order)
    if (!isOpen()) return
    if (status === 0) setEndsAt(Date.now() + TIME * 1000)
    else await ifOnTop(() => tellRefusal(status))
  }, [ifOnTop, isOpen])

  useEffect(() => {
    order = orderFor({ gateway, isZigbee3 })
    return () => void (order = toMain())
  }, [gateway, isZigbee3])

  useFocusEffect(
    // Whoever is quick is in a guide by then, which needs it as well.
    useCallback(() => timer.start(() => void run(start), START), [run, start, timer]),
  )
  return { endsAt, isStarting, start: () => void run(start) }
}
