import { useIsFocused } from '@react-navigation/native'
import { useEffect, useRef } from 'react'

import { showNoAnswer } from '@/app/cloud'
import { NavigationService, useIfOnTop } from '@/app/navigation'
import { type CloudHouse } from '@/app/sign-in/loginProcess'
import { store } from '@/app/store'
import { loadAllHouses, switchHouse } from '@/house'
import { lan_str } from '@/i18n'
import { TovikSDKEmitter } from '@/platform/bridge'
import { UI, useBusy } from '@/ui'

import { familyOf } from './families'
import {
  askForJudgement,
  callers,
  isMini,
  verdictOn,
  type CallerName,
  type Judgement,
  type NewGateway,
  type Verdict,
} from './judge'
import { showNotice, type Notice } from './notice'
import { letIn } from './partnerLinks'

export const timedOut = (devType: string): Notice => ({
  title: 'add_device_timed_out',
  text: devType === 'gwq48' ? 'add_device_timed_out_hint' : 'add_device_timed_out_hint_lmx',
  close: 'device_scan',
})

export const notices = {
  found: {
    title: 'house_new_gateway_hint',
    text: 'house_new_gateway_2',
    agree: 'house_go_to_create',
  },
  unreachable: { title: 'house_unable_bind', text: 'house_gateway_offline' },
  own: { title: 'device_already_device', text: 'device_already_device_hint' },
  upgrade: {
    title: 'upgrade_hint',
    text: 'upgrade_v6_gateway',
    method: 'upgrade_method_hint',
    close: 'upgrade_wait',
    waits: true,
  },
  upgradeOld: {
    title: 'upgrade_gateway_v6_low',
    text: 'upgrade_gateway_v6_low_1',
    method: 'upgrade_gateway_v6_low_2',
  },
  offline: { title: 'upgrade_gateway_offline', text: 'upgrade_gateway_offline_hint' },
  unsupported: {
    title: 'upgrade_not_support',
    text: 'upgrade_not_support_hint',
    isUnsupported: true,
  },
  unregistered: { title: 'upgrade_not_support_device', text: 'upgrade_not_out_of_stock' },
  unknown: { title: 'device_unknown', text: 'upgrade_not_in_storage' },
} satisfies Partial<Record<Verdict, Notice>>

/** One that has to be plugged in anew for its upgrade. */
const PLUGGED = 'gwq46'

/** The cloud can't reach the gateway. */
const OUT_OF_REACH = 20150

interface Case {
  gateway: NewGateway
  judged: Judgement
  houses: CloudHouse[]
  routeName?: string
}

/** Somebody whose first house was founded, but never entered, gets there now. */
async function enterOwn({ judged, houses }: Case) {
  const house = houses.find(({ houseId }) => houseId === judged.houseId)
  if (!house || store.getState().gwStore.houseInfo.houseId) return
  if (await UI.Loading.during(() => switchHouse(house, { waits: false })))
    NavigationService.navigate('HomeView')
}

/** Lets a partner in to a panel that is in a house of the user's already. */
async function letPartnerIn({ gateway, judged, houses, routeName }: Case) {
  const { houseId, houseName } = judged
  const { confirmUrl = '', deviceId: devId, devType } = gateway
  const house = houses.find((one) => one.houseId === houseId)
  const isIn = await UI.Loading.during(async () => {
    const isCurrent = store.getState().gwStore.houseInfo.houseId === houseId
    return (isCurrent || (house && (await switchHouse(house)))) && letIn({ confirmUrl })
  }, lan_str('device_dealing'))
  if (!isIn) return void (await showNotice(timedOut(devType), gateway))
  const params = { houseName, houseId, devId, devType, routeName }
  NavigationService.navigate(familyOf(routeName).founded, params)
}

function open(verdict: Verdict, one: Case) {
  const { gateway, judged, houses, routeName } = one
  const { deviceId, devType, deviceName } = gateway
  const v6ExistState = Number(judged.v6ExistState) === 1
  const canAddWithChild = houses.length > 0
  const family = familyOf(routeName)
  const { houseId, houseName, masterDeviceId = '' } = judged
  const pages: Partial<Record<Verdict, () => unknown>> = {
    move: () =>
      NavigationService.navigate('Mine_HouseDataMigrate', {
        deviceId,
        devType,
        deviceName,
        isHouse: String(judged.state) === '1',
      }),
    introduce: () =>
      NavigationService.navigate('VudavO_Add_Guide', { ...gateway, canAddWithChild, v6ExistState }),
    connect: () => NavigationService.navigate('Device_Add_MiniGW_Tip', gateway),
    choose: () => NavigationService.navigate('Add_GW_Create_Child', { ...gateway, v6ExistState }),
    found: () =>
      NavigationService.navigate(family.found, {
        ...gateway,
        gwInfo: { devId: deviceId, devType },
        routeName,
        v6ExistState,
      }),
    join: () =>
      NavigationService.navigate(family.join, {
        houseId,
        houseName,
        gwId: judged.deviceId,
        devType,
        masterDeviceId,
        isChildGwForOtherBind: !!masterDeviceId,
        confirmUrl: gateway.confirmUrl,
        routeName,
      }),
    letIn: () => letPartnerIn(one),
    own: () => enterOwn(one),
  }
  return pages[verdict]?.()
}

/**
 * Asks the cloud what may be done with a gateway and goes on with that, once more when the gateway comes or
 * goes. `add` gives what the cloud has said, or the code by which it has refused to say.
 */
export function useNewGateway(callerName: CallerName, routeName?: string) {
  const caller = callers[callerName]
  const [isBusy, run] = useBusy()
  const ifOnTop = useIfOnTop()
  const isFocused = useIsFocused()
  const last = useRef<NewGateway>(undefined)

  async function judge(gateway: NewGateway): Promise<Verdict | number | undefined> {
    last.current = gateway
    const [reply, houses] = await UI.Loading.during(() =>
      Promise.all([askForJudgement(gateway.deviceId), loadAllHouses()]),
    )
    if (!reply || !houses) return void showNoAnswer()
    const judged = reply.data?.devices?.[0]
    const isLost = reply.resultCode === OUT_OF_REACH && isMini(gateway.devType)
    if (reply.resultCode !== 0 && !isLost) return reply.resultCode
    if (!judged && !isLost) return undefined

    const known = { ...gateway, devType: gateway.devType || judged?.subType || '' }
    const houseIds = houses.map(({ houseId }) => houseId)
    const verdict = judged ? verdictOn({ caller, gateway: known, judged, houseIds }) : 'connect'
    const one = { gateway: known, judged: judged ?? ({} as Judgement), houses, routeName }
    return verdict && ifOnTop(() => follow(verdict, one))
  }

  async function follow(verdict: Verdict, one: Case): Promise<Verdict | number | undefined> {
    const notice: Notice | undefined = notices[verdict as keyof typeof notices]
    if (notice) {
      const isPlugged = verdict === 'upgrade' && one.gateway.devType === PLUGGED
      const method = isPlugged ? 'upgrade_gateway_quillon' : notice.method
      const answer = await showNotice({ ...notice, method }, one.gateway)
      if (answer === 'news') return judge(one.gateway)
      if (notice.agree && answer !== 'agreed') return verdict
    }
    await open(verdict, one)
    return verdict
  }

  const add = (gateway: NewGateway) => run(() => judge(gateway))
  const latest = useRef(add)
  useEffect(() => {
    latest.current = add
  })
  useEffect(() => {
    if (!isFocused) return
    const news = TovikSDKEmitter.addListener('gw_onlineStatus', ({ gwId }) => {
      if (last.current?.deviceId === gwId) void latest.current(last.current)
    })
    return () => news.remove()
  }, [isFocused])

  return { add, isBusy }
}
