/*
 * Shows a hint, a picture and a button for adding a gateway, and meanwhile waits for the user to
 * be accepted into a house. The event for an accepted request and every reconnect both lead to the
 * same attempt to enter the house.
 */
import { useEffect } from 'react'
import { Image, ScrollView, StyleSheet } from 'react-native'

import { useOnReconnect } from '@/app/gateway/useOnReconnect'
import { NavigationService } from '@/app/navigation'
import { openAdding } from '@/app/navigation/openAdding'
import { enterOnlyHouse, noteJoined } from '@/house'
import { lan_str } from '@/i18n'
import { TovikSDKEmitter } from '@/platform/bridge'
import { Button, Colors, ImageRegistry, Text } from '@/ui'

/**
 * Opens the house when the user's first join request is accepted. If the house list is open, that
 * screen opens the house itself.
 */
function enterJoinedHouse() {
  // Looks at the last card of the navigation at the moment of the call, not at the time this
  // screen was mounted.
  if (NavigationService.cards().at(-1)?.name !== 'Mine_HouseList') void enterOnlyHouse()
}

/** Home screen for a user without a house: suggests adding a gateway. */
export function NoHouse() {
  useEffect(() => {
    const listener = TovikSDKEmitter.addListener('user_joinHouseSuccess', () => {
      // Runs even if the house list is open, since only entering the house is left to that screen.
      noteJoined()
      enterJoinedHouse()
    })
    // Without this, each new mount would add another listener and one event would be handled
    // several times.
    return () => listener.remove()
  }, [])
  useOnReconnect(enterJoinedHouse)
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <Text role="heading" style={styles.title}>
        {lan_str('welcome_page_1')}
      </Text>
      <Text style={styles.text}>{lan_str('verireri_gateway_hint')}</Text>
      <Image
        source={ImageRegistry.customize.no_house_illustration}
        style={styles.picture}
        resizeMode="contain"
      />
      <Button
        label={lan_str('house_add_gateway')}
        style={styles.button}
        onPress={() => openAdding({ onlyGateways: true })}
      />
    </ScrollView>
  )
}

/**
 * `flexGrow` fills the screen with the content but still lets it scroll when it is taller. At its
 * full width of 340 the picture is 238 high.
 */
const styles = StyleSheet.create({
  page: { flexGrow: 1, alignItems: 'center', padding: 24, paddingTop: 32 },
  title: { fontSize: 26, lineHeight: 34, fontWeight: '700', textAlign: 'center' },
  text: {
    marginTop: 12,
    color: Colors.threeFsColor,
    fontSize: 15,
    lineHeight: 22,
    textAlign: 'center',
  },
  picture: { width: '100%', maxWidth: 340, aspectRatio: 300 / 210, marginVertical: 32 },
  button: { alignSelf: 'stretch' },
})
