import { useIsFocused } from '@react-navigation/native'
import { useEffect, useRef } from 'react'

import { showNoAnswer } from '@/app/cloud'
import { useIfOnTop, useWhenOnTop } from '@/app/navigation'
import { store } from '@/app/store'
import { loadAllHouses } from '@/house'
import { TovikSDKEmitter } from '@/platform/bridge'
import { UI, useBusy } from '@/ui'

import { openNextStep, type StepContext } from './openNextStep'
import {
  fetchGatewayStatus,
  entryPoints,
  isMini,
  nextStepFor,
  type EntryPoint,
  type EntryPointName,
  type GatewayStatus,
  type NewGateway,
  type NextStep,
} from './gatewayStatus'
import { showNotice, type Notice } from './notice'
import { notices } from './notices'

/** Gateway model that the user has to unplug and plug in again to upgrade it. */
const NEEDS_REPLUGGING = 'gwq46'

/** Error code: the cloud can't reach the gateway. */
const OUT_OF_REACH = 20150

/**
 * Hook to add a gateway. `add` fetches the status of the gateway from the cloud, opens the next
 * step, and returns that step or the error code of the request. This is repeated whenever the
 * gateway goes online or offline. `watch` selects a gateway without fetching its status at once:
 * the status is fetched when the gateway next goes online or offline.
 */
export function useNewGateway(entryPointName: EntryPointName, routeName?: string) {
  const entryPoint: EntryPoint = entryPoints[entryPointName]
  const [isBusy, run] = useBusy()
  const ifOnTop = useIfOnTop()
  const whenOnTop = useWhenOnTop()
  const isFocused = useIsFocused()
  const last = useRef<NewGateway>(undefined)

  async function checkStatus(gateway: NewGateway): Promise<NextStep | number | undefined> {
    last.current = gateway
    const [reply, loadedHouses] = await UI.Loading.during(() =>
      Promise.all([fetchGatewayStatus(gateway.deviceId), loadAllHouses()]),
    )
    if (!reply) return void showNoAnswer()
    const gatewayStatus = reply.data?.devices?.[0]
    const isLost =
      reply.resultCode === OUT_OF_REACH && !!entryPoint.minis && isMini(gateway.devType)
    if (reply.resultCode !== 0 && !isLost) return reply.resultCode
    if (!gatewayStatus && !isLost) return undefined
    // The cloud may reject the request for the houses of a user who has none.
    const hasHouse = !!store.getState().gwStore.houseInfo.houseId
    if (!loadedHouses && hasHouse) return void showNoAnswer()

    const gatewayWithType = { ...gateway, devType: gateway.devType || gatewayStatus?.subType || '' }
    const houses = loadedHouses ?? []
    const houseIds = houses.map(({ houseId }) => houseId)
    const nextStep = gatewayStatus
      ? nextStepFor({ entryPoint, gateway: gatewayWithType, gatewayStatus, houseIds })
      : 'connect'
    const context = {
      gateway: gatewayWithType,
      gatewayStatus: gatewayStatus ?? ({} as GatewayStatus),
      houses,
      routeName,
      whenOnTop,
    }
    return nextStep && ifOnTop(() => openStep(nextStep, context))
  }

  async function openStep(
    nextStep: NextStep,
    context: StepContext,
  ): Promise<NextStep | number | undefined> {
    const isAgreed = nextStep === 'createHouse' && entryPoint.hasAsked && context.houses.length > 0
    const notice: Notice | undefined = isAgreed
      ? undefined
      : notices[nextStep as keyof typeof notices]
    if (notice) {
      const isPlugged = nextStep === 'upgrade' && context.gateway.devType === NEEDS_REPLUGGING
      const method = isPlugged ? 'upgrade_gateway_quillon' : notice.method
      const closedBy = await showNotice(
        { ...notice, method, link: entryPoint.links?.[nextStep] },
        context.gateway,
      )
      if (closedBy === 'changed') return checkStatus(context.gateway)
      if (notice.agree && closedBy !== 'agreed') return nextStep
    }
    await openNextStep(nextStep, context)
    return nextStep
  }

  const add = (gateway: NewGateway) => run(() => checkStatus(gateway))
  const latest = useRef(add)
  useEffect(() => {
    latest.current = add
  })
  useEffect(() => {
    if (!isFocused) return
    const listener = TovikSDKEmitter.addListener('gw_onlineStatus', ({ gwId }) => {
      if (last.current?.deviceId === gwId) void latest.current(last.current)
    })
    return () => {
      listener.remove()
      // Forget the gateway when another page opens above this one: by the time the user comes back,
      // the gateway may have been added there.
      last.current = undefined
    }
  }, [isFocused])

  const watch = (gateway: NewGateway | undefined) => void (last.current = gateway)
  return { add, watch, isBusy }
}
