import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { showCloudError } from '@/app/cloud'
import { NavigationService } from '@/app/navigation'
import { useHouse } from '@/app/store'
import { gatewayModel, loadAllHouses } from '@/house'
import { lan_str } from '@/i18n'
import { Space, useQuery } from '@/ui'

import { NearbyList } from './nearbyList'
import { toNewGateway, useNearby, type NearbyGateway } from './useNearby'
import { useNewGateway } from './useNewGateway'
import { HintedButton } from './hintedButton'

/**
 * Gateways in the phone's Wi-Fi that can be added. Unknown models and the main gateway of the
 * current house are left out.
 */
export function useOtherGateways(): NearbyGateway[] {
  const { mainGwId } = useHouse()
  return useNearby().flatMap((gateway) => {
    const devName = gatewayModel(gateway.devType).name
    return devName && gateway.devId !== mainGwId ? [{ ...gateway, devName }] : []
  })
}

/**
 * List of gateways nearby. The user can create a house for the selected gateway or add the gateway
 * to an existing house. If the gateway is in another user's house, the user can apply to join that
 * house.
 */
export function NearbyGateways({ gateways }: { gateways: NearbyGateway[] }) {
  const { mainGwId } = useHouse()
  const { data: houses } = useQuery(mainGwId ? undefined : '', () => loadAllHouses())
  const hasHouse = !!mainGwId || !!houses?.length
  const { add, watch, isBusy } = useNewGateway('addDevice')
  const [chosen, setChosen] = useState<NearbyGateway>()

  function choose(gateway: NearbyGateway | undefined) {
    setChosen(gateway)
    watch(gateway && toNewGateway(gateway))
  }
  async function checkStatus() {
    if (!chosen) return
    const refusal = await add(toNewGateway(chosen))
    if (typeof refusal === 'number') showCloudError(refusal)
  }
  function openHouses({ devId: deviceId, devType, devName: deviceName }: NearbyGateway) {
    NavigationService.navigate('Add_GW_HouseList', { deviceId, devType, deviceName })
  }

  const isFree = chosen?.bind === 0
  return (
    <>
      <NearbyList gateways={gateways} chosen={chosen} onChoose={choose} />
      {chosen && (
        <View style={styles.buttons}>
          <HintedButton
            label={lan_str(isFree ? 'house_create_new_house' : 'house_application')}
            hint={isFree ? lan_str('house_create_new_house_hint') : undefined}
            busy={isBusy}
            onPress={() => void checkStatus()}
          />
          {isFree && hasHouse && (
            <HintedButton
              outlined
              label={lan_str('house_add_old_house')}
              hint={lan_str('house_add_child_gateway')}
              onPress={() => openHouses(chosen)}
            />
          )}
        </View>
      )}
    </>
  )
}

const styles = StyleSheet.create({
  buttons: { gap: Space.s, padding: Space.l },
})
