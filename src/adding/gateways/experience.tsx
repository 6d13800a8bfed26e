/*
 * Asks the cloud for a place in the demo house and, if it gets one, switches the app to that house
 * and opens the home page. If the cloud refuses, the page stays and changes its texts and button
 * to say that the user should come back later. The switch and the navigation depend on this page
 * being in front, so a late reply doesn't pull the user away from another page.
 */
import { useState } from 'react'
import { Image, StyleSheet } from 'react-native'

import { tryRequest, HttpClient, showNoAnswer } from '@/app/cloud'
import { NavigationService, useIfOnTop, useWhenOnTop } from '@/app/navigation'
import { store, useAppSelector } from '@/app/store'
import { switchHouse } from '@/house'
import { lan_str } from '@/i18n'
import { Button, Colors, ImageRegistry, Page, Space, Text, Type, useBusy } from '@/ui'

interface Guest {
  gwId?: string
  houseName?: string
  houseId?: string
}

/** Page on which any user can open the maker's demo house, to try it for half an hour. */
export function ExperienceView() {
  const isChinese = useAppSelector(({ appState }) => appState.curLanguage === 'cn')
  // Nothing here sets this back to false, so after a refusal the page offers no second try until
  // it is opened again.
  const [isFull, setFull] = useState(false)
  const [isBusy, run] = useBusy()
  const ifOnTop = useIfOnTop()
  const whenOnTop = useWhenOnTop()

  async function start() {
    // Read from the store at the press, as nothing on the page displays it. The request spells the
    // field uId.
    const { uid: uId } = store.getState().userStore.userinfo
    const reply = await tryRequest(
      HttpClient.post<Guest>('/iot/v7/user/house/experience/bind', { uId }),
    )
    // No reply and a refusal are kept apart: without a reply the start button stays, so the user
    // can try again, while a result code other than 0 switches to the "full" state.
    if (!reply) return showNoAnswer()
    if (reply.resultCode !== 0) return setFull(true)
    const { gwId, houseName, houseId } = reply.data ?? {}
    // All three values are needed to build the house below, and the type marks them as optional.
    if (!gwId || !houseName || !houseId) return
    // The reply has no device list, so a house with a single gateway is put together here in the
    // shape that switchHouse takes.
    const gateway = { deviceId: gwId, deviceState: '1', adminFlag: 1 }
    const house = { houseId, houseName, houseRole: 1, houseStatus: 0, devices: [gateway] }
    // The home page opens only after a truthy result, so a failed switch leaves the user here.
    if (await ifOnTop(() => switchHouse(house, { waitsForGateway: false })))
      whenOnTop(() => NavigationService.navigate('HomeView'))
  }

  const { common_test_house_01, common_test_house_02 } = ImageRegistry.common
  return (
    <Page
      title={lan_str('device_mivo_experience_house')}
      contentStyle={styles.content}
      foot={
        isFull ? (
          <Button
            label={lan_str('device_mivo_experience_use_later')}
            onPress={() => NavigationService.goBack()}
          />
        ) : (
          <>
            <Button
              label={lan_str('experience_gateway_start')}
              busy={isBusy}
              onPress={() => void run(start)}
            />
            <Text style={styles.quiet}>{lan_str('device_mivo_experience_use_time')}</Text>
          </>
        )
      }
    >
      <Image
        source={isChinese ? common_test_house_01 : common_test_house_02}
        style={styles.picture}
        resizeMode="contain"
      />
      <Text role="heading" style={styles.title}>
        {lan_str(isFull ? 'device_mivo_experience_more' : 'device_mivo_experience_welcome')}
      </Text>
      {!isFull && <Text style={styles.quiet}>{lan_str('device_mivo_experience_welcome_tip')}</Text>}
    </Page>
  )
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, gap: Space.l, padding: Space.xl },
  picture: { width: '100%', height: 240 },
  title: { ...Type.title, textAlign: 'center' },
  quiet: { ...Type.body, color: Colors.threeFsColor, lineHeight: 20, textAlign: 'center' },
})
