/*
 * Carries out a verdict on a gateway by opening the page that belongs to it. `goOn` builds the
 * parameters from the gateway, the cloud's judgement and the user's houses, then runs the one
 * entry of its table that matches. Most entries navigate at once; 'letIn' and 'own' may have to
 * switch the house first, so they navigate later, and only through `whenOnTop`.
 */
import { NavigationService, type useWhenOnTop } from '@/app/navigation'
import { type CloudHouse } from '@/app/sign-in/loginProcess'
import { store } from '@/app/store'
import { switchHouse } from '@/house'
import { lan_str } from '@/i18n'
import { UI } from '@/ui'

import { familyOf } from './families'
import { type Judgement, type NewGateway, type Verdict } from './judge'
import { showNotice } from './notice'
import { timedOut } from './notices'
import { letIn } from './partnerLinks'

/** A gateway that the cloud has judged, for a user with these houses. */
export interface Case {
  gateway: NewGateway
  judged: Judgement
  houses: CloudHouse[]
  routeName?: string
  /** Of the page that asked: what follows a long request must not cover a ring. */
  whenOnTop: ReturnType<typeof useWhenOnTop>
}

/** Somebody whose first house was founded, but never entered, gets there now. */
async function enterOwn({ judged, houses, whenOnTop }: Case) {
  const house = houses.find(({ houseId }) => houseId === judged.houseId)
  // Does nothing if the house isn't among the user's, or if the app already has a current house:
  // this step is only for somebody who is in none yet.
  if (!house || store.getState().gwStore.houseInfo.houseId) return
  if (await UI.Loading.during(() => switchHouse(house, { waits: false })))
    whenOnTop(() => NavigationService.navigate('HomeView'))
}

/** Lets a partner in to a panel that is in a house of the user's already. */
async function letPartnerIn({ gateway, judged, houses, routeName, whenOnTop }: Case) {
  const { houseId, houseName } = judged
  const { confirmUrl = '', deviceId: devId, devType } = gateway
  const house = houses.find((one) => one.houseId === houseId)
  const isIn = await UI.Loading.during(async () => {
    const isCurrent = store.getState().gwStore.houseInfo.houseId === houseId
    // The order matters: the partner is confirmed only once the panel's house is the current one.
    // A house that is neither current nor in `houses` ends here without a request, and the user
    // gets the timeout notice below.
    return (isCurrent || (house && (await switchHouse(house)))) && letIn({ confirmUrl })
  }, lan_str('device_dealing'))
  if (!isIn) return void (await showNotice(timedOut(devType), gateway))
  const params = { houseName, houseId, devId, devType, routeName }
  whenOnTop(() => NavigationService.navigate(familyOf(routeName).founded, params))
}

/** Opens what follows for a gateway. */
export function goOn(verdict: Verdict, one: Case) {
  const { gateway, judged, houses, routeName } = one
  const { deviceId, devType, deviceName } = gateway
  // The cloud sends a number or a string: 1 and "1" give true, while a missing value becomes NaN
  // and gives false.
  const v6ExistState = Number(judged.v6ExistState) === 1
  const canAddWithChild = houses.length > 0
  const family = familyOf(routeName)
  const { houseId, houseName, masterDeviceId = '' } = judged
  // State 7 also has the verdict 'join', but it opens a different page from a gateway in state 1
  // and drops the route name.
  const isUnderOther = String(judged.state) === '7'
  const application = {
    houseId,
    houseName,
    gwId: judged.deviceId,
    devType,
    masterDeviceId,
    isChildGwForOtherBind: isUnderOther || !!masterDeviceId,
    confirmUrl: gateway.confirmUrl,
    routeName: isUnderOther ? undefined : routeName,
  }
  // The entries are functions, so that building the table opens nothing; only the chosen one is
  // called.
  const pages: Partial<Record<Verdict, () => unknown>> = {
    move: () =>
      NavigationService.navigate('Mine_HouseDataMigrate', {
        deviceId,
        devType,
        deviceName,
        isHouse: String(judged.state) === '1',
      }),
    // A panel in state 1 takes the data for a request to join along; for a free one, `application`
    // stays undefined.
    introduce: () =>
      NavigationService.navigate('VudavO_Add_Guide', {
        ...gateway,
        canAddWithChild,
        v6ExistState,
        application: String(judged.state) === '1' ? application : undefined,
      }),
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
      NavigationService.navigate(isUnderOther ? 'Mine_HouseApplyJoin' : family.join, application),
    letIn: () => letPartnerIn(one),
    own: () => enterOwn(one),
  }
  // Verdicts without an entry, such as 'unreachable' or 'upgrade', open nothing and return
  // undefined. For 'letIn' and 'own' the result is a promise.
  return pages[verdict]?.()
}
