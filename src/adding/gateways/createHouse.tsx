/*
 * Collects a house name and the user's role, then creates the house on the gateway from the route
 * and switches to it. If the route has a confirmUrl, the partner is authorised next, still under
 * the loading indicator. With that done or not needed, the success page follows; otherwise a
 * notice leads to a page where the user can authorise the partner. Navigation waits until this
 * page is in front.
 */
import { useState } from 'react'
import { StyleSheet } from 'react-native'

import { dataOrUndefined, HttpClient } from '@/app/cloud'
import { NavigationService, useIfOnTop, useWhenOnTop, type ScreenProps } from '@/app/navigation'
import { store } from '@/app/store'
import { familyRoles } from '@/house'
import { lan_str, type TextKey } from '@/i18n'
import {
  Button,
  Chip,
  Chips,
  Page,
  Row,
  Section,
  Space,
  Text,
  TextField,
  Type,
  UI,
  useQuery,
  useBusy,
} from '@/ui'

import { resetTo } from '../resetTo'

import { routesFor } from './routesFor'
import { createAndEnter } from './createAndEnter'
import { type NewGateway } from './gatewayStatus'
import { showNotice } from './notice'
import { partnerNotAuthorized } from './notices'
import { authorizePartner } from './partnerLinks'

/**
 * The gateway is identified by gwInfo. The inherited fields are optional here, and of those the
 * page uses just confirmUrl.
 */
export interface CreateHouseParams extends Partial<NewGateway> {
  gwInfo: { devId: string; devType?: string }
  routeName?: string
  /** Set if the gateway is still bound in the maker's older cloud. */
  v6ExistState?: boolean
}

const roles: TextKey[] = [...familyRoles, 'vudavo_host_add', 'house_title_installer']

interface Profile {
  nick?: string
  phone?: string
  email?: string
}

/**
 * Takes the first name that isn't empty: with an empty nick and the phone '123', the proposal is
 * built from '123'. If the request yields no profile, the user name in the store is the fallback.
 */
async function proposedName() {
  const profile = await dataOrUndefined(HttpClient.get<Profile>('/sso/iot/v7/user/info'))
  const { nick, phone, email } = profile ?? {}
  const name = nick || phone || email || (store.getState().userStore.userinfo.user ?? '')
  return lan_str('device_mine_home', { name })
}

/** Page to create a house with a gateway that doesn't belong to any house yet. */
export function CreateHouseView({ route, navigation }: ScreenProps<'AddGW_CreateHouse'>) {
  const { gwInfo, routeName, v6ExistState, confirmUrl } = route.params
  const { devId, devType = '' } = gwInfo
  const { data: proposed = '' } = useQuery('', proposedName)
  // Stays undefined until the user types, so the proposal can still appear when it arrives late. A
  // cleared field is an empty string, which ?? keeps: the proposal doesn't come back, and the
  // button is disabled.
  const [typedName, setName] = useState<string>()
  // Holds the displayed text, not the text key. Typing exactly the label of a chip therefore marks
  // that chip as chosen.
  const [roleName, setRole] = useState('')
  const [isCreating, run] = useBusy()
  const ifOnTop = useIfOnTop()
  const whenOnTop = useWhenOnTop()
  const houseName = typedName ?? proposed

  async function create() {
    const house = await UI.Loading.during(async () => {
      const newHouse = {
        gwId: devId,
        houseName: houseName.trim(),
        roleName,
        isInOldCloud: v6ExistState,
      }
      // The partner is authorised only once the house exists. If createAndEnter returns undefined,
      // the && below skips the authorisation, and create ends without a further message, as the
      // error was already shown.
      const house = await createAndEnter(newHouse)
      return (
        house && { ...house, isOpen: !confirmUrl || !!(await authorizePartner({ confirmUrl })) }
      )
    }, lan_str('device_dealing'))
    if (!house) return
    // Wait until this page is in front again: the page of a ringing doorbell may cover it.
    await new Promise<void>(whenOnTop)
    const { houseId, isOpen } = house
    // Use the name that the cloud returned, not the one that the user typed: a house from an
    // earlier attempt may have kept its old name.
    const created = { houseName: house.houseName, houseId, routeName, devId, devType }
    // isOpen is also true if there was no confirmUrl. The success page depends on routeName, that
    // is, on the way by which the user came.
    if (isOpen)
      return ifOnTop(() => resetTo(navigation, routesFor(routeName).houseCreated, created))
    // The device name is left empty because this page takes none from the route. The await keeps
    // the next page from opening before the notice is done.
    await ifOnTop(() =>
      showNotice(partnerNotAuthorized(devType), { deviceId: devId, devType, deviceName: '' }),
    )
    // The later routeName replaces the one from created, so the next page gets 'CreateHouse'
    // instead of the user's original way in. The gateway id is passed both as devId and as
    // deviceId.
    const scan = { ...created, routeName: 'CreateHouse', deviceId: devId }
    ifOnTop(() => NavigationService.navigate('Vudavo_Author', scan))
  }

  return (
    <Page
      title={lan_str('house_create_new_house')}
      foot={
        <Button
          label={lan_str('app_determine')}
          disabled={!houseName.trim() || !roleName.trim()}
          busy={isCreating}
          onPress={() => void run(create)}
        />
      }
    >
      <Text role="heading" style={styles.title}>
        {lan_str('vudavo_add_new_home_2')}
      </Text>
      <Section title={lan_str('house_house_name')}>
        <Row>
          <TextField
            isInRow
            isName
            maxLength={24}
            placeholder={lan_str('house_enter_name')}
            value={houseName}
            onChangeText={setName}
          />
        </Row>
      </Section>
      <Section title={lan_str('house_you_title')}>
        <Row>
          <TextField
            isInRow
            isName
            maxLength={24}
            placeholder={lan_str('house_enter_character_2')}
            value={roleName}
            onChangeText={setRole}
          />
        </Row>
        <Chips style={styles.roles}>
          {roles.map((key) => (
            <Chip
              key={key}
              label={lan_str(key)}
              isChosen={roleName === lan_str(key)}
              onPress={() => setRole(lan_str(key))}
            />
          ))}
        </Chips>
      </Section>
    </Page>
  )
}

const styles = StyleSheet.create({
  title: { ...Type.title, marginTop: Space.l, marginHorizontal: Space.l },
  roles: { padding: Space.l },
})
