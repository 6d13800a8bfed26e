import { useIsFocused } from '@react-navigation/native'
import { useEffect, useRef } from 'react'

import { showNoAnswer } from '@/app/cloud'
import { useIfOnTop, useWhenOnTop } from '@/app/navigation'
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

/** Model that has to be unplugged and plugged in again for its upgrade. */
const NEEDS_REPLUGGING = 'gwq46'

/** Error code: the cloud can't reach the gateway. */
const OUT_OF_REACH = 20150

/**
 * Fetches a gateway's status from the cloud and opens the next step, again whenever the gateway
 * goes online or offline. `add` returns that step, or the error code of the request. `watch` sets a
 * gateway whose status is only fetched after such a change.
 */
export function useNewGateway(callerName: EntryPointName, routeName?: string) {
  const caller: EntryPoint = entryPoints[callerName]
  const [isBusy, run] = useBusy()
  const ifOnTop = useIfOnTop()
  const whenOnTop = useWhenOnTop()
  const isFocused = useIsFocused()
  const last = useRef<NewGateway>(undefined)

  async function checkStatus(gateway: NewGateway): Promise<NextStep | number | undefined> {
    last.current = gateway
    const [reply, houses] = await UI.Loading.during(() =>
      Promise.all([fetchGatewayStatus(gateway.deviceId), loadAllHouses()]),
    )
    if (!reply || !houses) return void showNoAnswer()
    const judged = reply.data?.devices?.[0]
    const isLost = reply.resultCode === OUT_OF_REACH && !!caller.minis && isMini(gateway.devType)
    if (reply.resultCode !== 0 && !isLost) return reply.resultCode
    if (!judged && !isLost) return undefined

    const known = { ...gateway, devType: gateway.devType || judged?.subType || '' }
    const houseIds = houses.map(({ houseId }) => houseId)
    const verdict = judged ? nextStepFor({ caller, gateway: known, judged, houseIds }) : 'connect'
    const one = {
      gateway: known,
      judged: judged ?? ({} as GatewayStatus),
      houses,
      routeName,
      whenOnTop,
    }
    return verdict && ifOnTop(() => openStep(verdict, one))
  }

  async function openStep(
    verdict: NextStep,
    one: StepContext,
  ): Promise<NextStep | number | undefined> {
    const isAgreed = verdict === 'createHouse' && caller.hasAsked && one.houses.length > 0
    const notice: Notice | undefined = isAgreed
      ? undefined
      : notices[verdict as keyof typeof notices]
    if (notice) {
      const isPlugged = verdict === 'upgrade' && one.gateway.devType === NEEDS_REPLUGGING
      const method = isPlugged ? 'upgrade_gateway_quillon' : notice.method
      const answer = await showNotice(
        { ...notice, method, link: caller.links?.[verdict] },
        one.gateway,
      )
      if (answer === 'news') return checkStatus(one.gateway)
      if (notice.agree && answer !== 'agreed') return verdict
    }
    await openNextStep(verdict, one)
    return verdict
  }

  const add = (gateway: NewGateway) => run(() => checkStatus(gateway))
  const latest = useRef(add)
  useEffect(() => {
    latest.current = add
  })
  useEffect(() => {
    if (!isFocused) return
    const news = TovikSDKEmitter.addListener('gw_onlineStatus', ({ gwId }) => {
      if (last.current?.deviceId === gwId) void latest.current(last.current)
    })
    return () => {
      news.remove()
      // Forget the gateway: it may have been added on the pages above before the user comes back.
      last.current = undefined
    }
  }, [isFocused])

  const watch = (gateway: NewGateway | undefined) => void (last.current = gateway)
  return { add, watch, isBusy }
}
