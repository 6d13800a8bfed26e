/*
 * Confirms that a mini gateway is in the Wi-Fi and offers what can follow. Which buttons appear
 * depends on `isBound`: a gateway in a house leads to a request to join that house, a free one to
 * a new house or to the current one. Adding it to the current house runs on this page, with the
 * main gateway's ID and host taken from the store.
 */
import { sevKey, useAppSelector } from '@/app/store'
import { NavigationService, useWhenOnTop, type ScreenProps } from '@/app/navigation'
import { config } from '@/app/config'
import { lan_str } from '@/i18n'
import { Button, ImageRegistry, UI } from '@/ui'

import { ResultPage } from '../../result'
import { useBackToAddDevice } from '../../useBackToAddDevice'
import { addUnder } from '../addUnder'
import { HintedButton } from '../hintedButton'

export interface MiniAddedParams {
  deviceName: string
  gwId: string
  /**
   * Like `houseName`, only passed on to the page that asks to join, so it matters only if
   * `isBound` is truthy.
   */
  houseId?: string
  houseName?: string
  v6ExistState?: boolean
  /** Whether the gateway is in a house; `undefined` if that was never checked. */
  isBound?: boolean | number
}

/**
 * Success page: the mini gateway is connected to the Wi-Fi. On this page, the user can then add the
 * gateway to a house.
 */
export function MiniAddedView({ route }: ScreenProps<'Device_Add_Mini_Suc'>) {
  const { deviceName, gwId, houseId, houseName, v6ExistState, isBound } = route.params
  const mainGwId = useAppSelector(({ gwStore }) => gwStore.houseInfo.mainGwId)
  // The main gateway's entry in the store supplies the host for `addUnder`. It is undefined while
  // there is no such entry, and an empty string is passed then.
  const host = useAppSelector(
    ({ devStore }) => devStore.sevmap[sevKey(mainGwId ?? '', 1)]?.attrId24,
  )
  const whenOnTop = useWhenOnTop()
  useBackToAddDevice()

  // Takes the main gateway's ID as an argument, because the button exists only while there is one;
  // so the ID is a string here.
  async function addToHouse(devId: string) {
    const child = {
      devId: gwId,
      host: config.childGatewayHost,
      devType: 'gwq47',
      devName: deviceName,
    }
    // Serves as the callback for `addUnder` and as the step after its success. It closes the pages
    // above the first one, subject to `whenOnTop`.
    const leave = () => whenOnTop(() => NavigationService.popToTop())
    const isAdded = await UI.Loading.during(() =>
      addUnder(child, { devId, host: String(host ?? '') }, leave),
    )
    // After a failure the page stays open, so the user can press the button again once the phone's
    // Wi-Fi is right.
    if (isAdded) leave()
    else UI.Toast(lan_str('house_mobile_phone_wifi'), 50_000, true, 'center')
  }
  return (
    <ResultPage
      title={lan_str('device_add')}
      picture={ImageRegistry.deviceIcon.icon_devAdd_success}
      name={deviceName}
      hints={[lan_str('device_wifi_link_success')]}
    >
      {isBound !== undefined && !!isBound && (
        <Button
          label={lan_str('house_reply_add')}
          onPress={() =>
            NavigationService.navigate('Device_Add_HouseApplyJoin', {
              houseId,
              gwId,
              houseName,
              routeName: 'DeviceAdd',
            })
          }
        />
      )}
      {isBound !== undefined && !isBound && (
        <>
          <HintedButton
            label={lan_str('house_create_new_house')}
            hint={lan_str('house_create_new_house_hint')}
            onPress={() =>
              NavigationService.navigate('AddGW_CreateHouse', {
                gwInfo: { devId: gwId, devType: 'gwq47' },
                v6ExistState,
              })
            }
          />
          {!!mainGwId && (
            <HintedButton
              outlined
              label={lan_str('house_add_old_house')}
              hint={lan_str('house_add_child_gateway')}
              onPress={() => void addToHouse(mainGwId)}
            />
          )}
        </>
      )}
    </ResultPage>
  )
}
