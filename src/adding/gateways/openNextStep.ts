import { NavigationService, type useWhenOnTop } from '@/app/navigation'
import { type CloudHouse } from '@/app/sign-in/loginProcess'
import { store } from '@/app/store'
import { switchHouse } from '@/house'
import { lan_str } from '@/i18n'
import { UI } from '@/ui'

import { routesFor } from './routesFor'
import { type GatewayStatus, type NewGateway, type NextStep } from './gatewayStatus'
import { showNotice } from './notice'
import { partnerNotAuthorized } from './notices'
import { authorizePartner } from './partnerLinks'

/** Gateway to add with its status from the cloud, and the user's houses. */
export interface StepContext {
  gateway: NewGateway
  gatewayStatus: GatewayStatus
  houses: CloudHouse[]
  routeName?: string
  /**
   * Runs a callback once the page on which the user adds the gateway is in front again. This way,
   * the next page can't cover the page of a ringing doorbell.
   */
  whenOnTop: ReturnType<typeof useWhenOnTop>
}

/**
 * Switches to the house of this gateway if the app has no current house. This happens if the user
 * has created the house, but never opened it.
 */
async function openOwnHouse({ gatewayStatus, houses, whenOnTop }: StepContext) {
  const house = houses.find(({ houseId }) => houseId === gatewayStatus.houseId)
  if (!house || store.getState().gwStore.houseInfo.houseId) return
  if (await UI.Loading.during(() => switchHouse(house, { waitsForGateway: false })))
    whenOnTop(() => NavigationService.navigate('HomeView'))
}

/** Authorises a partner for a wall panel that is already in one of the user's houses. */
async function authorizePanelPartner({
  gateway,
  gatewayStatus,
  houses,
  routeName,
  whenOnTop,
}: StepContext) {
  const { houseId, houseName } = gatewayStatus
  const { confirmUrl = '', deviceId: devId, devType } = gateway
  const house = houses.find((one) => one.houseId === houseId)
  const isIn = await UI.Loading.during(async () => {
    const isCurrent = store.getState().gwStore.houseInfo.houseId === houseId
    return (isCurrent || (house && (await switchHouse(house)))) && authorizePartner({ confirmUrl })
  }, lan_str('device_dealing'))
  if (!isIn) return void (await showNotice(partnerNotAuthorized(devType), gateway))
  const params = { houseName, houseId, devId, devType, routeName }
  whenOnTop(() => NavigationService.navigate(routesFor(routeName).houseCreated, params))
}

export function openNextStep(nextStep: NextStep, context: StepContext) {
  const { gateway, gatewayStatus, houses, routeName } = context
  const { deviceId, devType, deviceName } = gateway
  const v6ExistState = Number(gatewayStatus.v6ExistState) === 1
  const canAddWithChild = houses.length > 0
  const targetRoutes = routesFor(routeName)
  const { houseId, houseName, masterDeviceId = '' } = gatewayStatus
  const isUnderOther = String(gatewayStatus.state) === '7'
  const application = {
    houseId,
    houseName,
    gwId: gatewayStatus.deviceId,
    devType,
    masterDeviceId,
    isChildGwForOtherBind: isUnderOther || !!masterDeviceId,
    confirmUrl: gateway.confirmUrl,
    routeName: isUnderOther ? undefined : routeName,
  }
  const pages: Partial<Record<NextStep, () => unknown>> = {
    move: () =>
      NavigationService.navigate('Mine_HouseDataMigrate', {
        deviceId,
        devType,
        deviceName,
        isHouse: String(gatewayStatus.state) === '1',
      }),
    introduce: () =>
      NavigationService.navigate('VudavO_Add_Guide', {
        ...gateway,
        canAddWithChild,
        v6ExistState,
        application: String(gatewayStatus.state) === '1' ? application : undefined,
      }),
    connect: () => NavigationService.navigate('Device_Add_MiniGW_Tip', gateway),
    choose: () => NavigationService.navigate('Add_GW_Create_Child', { ...gateway, v6ExistState }),
    createHouse: () =>
      NavigationService.navigate(targetRoutes.createHouse, {
        ...gateway,
        gwInfo: { devId: deviceId, devType },
        routeName,
        v6ExistState,
      }),
    join: () =>
      NavigationService.navigate(
        isUnderOther ? 'Mine_HouseApplyJoin' : targetRoutes.join,
        application,
      ),
    authorizePartner: () => authorizePanelPartner(context),
    openOwnHouse: () => openOwnHouse(context),
  }
  return pages[nextStep]?.()
}
