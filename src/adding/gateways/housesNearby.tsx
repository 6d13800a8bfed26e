/*
 * Lets the user put a new gateway into one of their houses whose main gateway was found nearby.
 * The houses are loaded from the cloud and matched with the gateways in the route parameters, and
 * each match keeps house and gateway together, because joining needs both. Ticking a house only
 * stores its ID; the button in the foot starts the request, which ends on a success or a failure
 * page.
 */
import { useState } from 'react'

import { NavigationService, useWhenOnTop, type ScreenProps } from '@/app/navigation'
import { type CloudHouse } from '@/app/sign-in/loginProcess'
import { DateUtil } from '@/app/utils/dateUtil'
import { GatewayRow, loadAllHouses } from '@/house'
import { captioned, dayText, lan_str } from '@/i18n'
import {
  Button,
  ImageRegistry,
  Page,
  QueryState,
  Row,
  RowCheck,
  RowText,
  Section,
  UI,
  useQuery,
  useBusy,
} from '@/ui'

import { ResultPage } from '../result'

import { addUnder } from './addUnder'
import { mainOf } from './joining'
import { type NearbyGateway } from './useNearby'

export interface HousesNearbyParams {
  /** All gateways found in the phone's Wi-Fi. */
  gwList: NearbyGateway[]
  /** Gateway to add to the house that the user selects. */
  subGwInfo: NearbyGateway
  routeName?: string
}

/**
 * `createTime` is in seconds, while dates are made from milliseconds: "1700000000" becomes
 * 1700000000000. Without a time, or with 0, the row has no hint.
 */
const createdOn = ({ createTime }: CloudHouse) =>
  createTime
    ? captioned('house_creation_date', dayText(DateUtil.getyyyyMMddDate(Number(createTime) * 1000)))
    : undefined

/**
 * Page to select one of the user's houses for a new gateway. Lists only houses whose main gateway
 * was found in the phone's Wi-Fi.
 */
export function HousesNearbyView({ route }: ScreenProps<'Device_Add_HouseList'>) {
  const { gwList, subGwInfo } = route.params
  const asked = useQuery('', () => loadAllHouses())
  // Undefined until the houses have been loaded, which is different from an empty list.
  const all = asked.data
  const [ticked, setTicked] = useState<string>()
  const [isBusy, run] = useBusy()
  const whenOnTop = useWhenOnTop()

  // Follows the order of `gwList`. A house is kept if its role is 0, as number or string, and the
  // device with `adminFlag` 1 has the ID of that gateway; a house without such a device never
  // matches.
  const houses = gwList.flatMap((gateway) =>
    (all ?? [])
      .filter(
        (house) => String(house.houseRole) === '0' && mainOf(house)?.deviceId === gateway.devId,
      )
      .map((house) => ({ house, gateway })),
  )
  // Looked up by ID on each render, so a house that is no longer listed can't stay chosen.
  const chosen = houses.find(({ house }) => house.houseId === ticked)

  async function join({ house, gateway }: (typeof houses)[number]) {
    // Ends before any request if the cloud reports the main gateway as offline, since the new
    // gateway is added through it.
    if (String(mainOf(house)?.deviceState) === '0')
      return UI.Toast(lan_str('house_house_offline'), 1000, true, 'bottom')
    const { houseName } = house
    // Used twice: handed to `addUnder`, and called below when that resolves to true. `whenOnTop`
    // guards the navigation in both cases.
    const succeed = () =>
      whenOnTop(() => NavigationService.navigate('Device_Add_JoinSuccess', { houseName }))
    const isAdded = await UI.Loading.during(
      () => addUnder(subGwInfo, gateway, succeed),
      lan_str('device_dealing'),
    )
    if (isAdded) succeed()
    else whenOnTop(() => NavigationService.navigate('Device_Add_JoinFail'))
  }

  const title = lan_str('house_add_old_house')
  // Without the check of `all`, this page would already appear while the houses are loading.
  if (all && !houses.length) {
    const gwInfo = { devId: subGwInfo.devId, devType: subGwInfo.devType }
    return (
      <ResultPage
        title={title}
        picture={ImageRegistry.mine.mine_bg_no_exist_house}
        name={lan_str('add_gateway_no_gateway')}
        hints={[lan_str('add_gateway_way'), lan_str('add_gateway_you_can')]}
      >
        <Button
          label={lan_str('house_create_new_house')}
          onPress={() => NavigationService.navigate('Device_Add_CreateHouse', { gwInfo })}
        />
      </ResultPage>
    )
  }
  return (
    <Page
      title={title}
      foot={
        <Button
          label={lan_str('app_determine')}
          disabled={!chosen}
          busy={isBusy}
          onPress={() => chosen && void run(() => join(chosen))}
        />
      }
    >
      <QueryState {...asked} />
      {houses.map(({ house }) => (
        <Section key={house.houseId}>
          <Row isRadio isChosen={house.houseId === ticked} onPress={() => setTicked(house.houseId)}>
            <RowText lines={1} hint={createdOn(house)}>
              {house.houseName}
            </RowText>
            <RowCheck />
          </Row>
          {house.devices?.map(({ deviceId, deviceName, subType, deviceState }) => (
            <GatewayRow
              key={deviceId}
              deviceId={deviceId}
              name={deviceName}
              devType={subType}
              isOnline={String(deviceState) === '1'}
            />
          ))}
        </Section>
      ))}
    </Page>
  )
}
