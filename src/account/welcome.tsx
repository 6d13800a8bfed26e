import { useCallback, useEffect, useRef } from 'react'
import { Image, ScrollView, StyleSheet, View } from 'react-native'

import { NavigationService, type ScreenProps } from '@/app/navigation'
import { registerWifiListener } from '@/app/networkWatcher'
import { config } from '@/app/config'
import { useAppSelector } from '@/app/store'
import { giveConsent, hasConsent } from '@/app/utils/consent'
import { lan_str } from '@/i18n'
import { TovikSDKManager } from '@/platform/bridge'
import { preferredLanguages } from '@/platform/language'
import { Button, Colors, data, ImageRegistry, Screen, Text, Type } from '@/ui'

import { openConsentDialog } from './consentDialog'

const REFUSALS = 3

/**
 * Opens the registration: with a phone number if the phone's language is Chinese, otherwise with an
 * e-mail address.
 */
export const openRegistration = (byPhone = (preferredLanguages()[0] ?? '').includes('zh')) =>
  NavigationService.navigate(byPhone ? 'PhoneRegisterGetCode' : 'EmailRegisterGetCode')

/**
 * Opens the consent dialog if the user hasn't agreed to the legal statements yet. Returns a
 * function that wraps a press handler, so that the handler only runs after the user has agreed.
 */
function useConsent(navigation: ScreenProps<'Login'>['navigation']) {
  const isGiven = useRef(false)
  const isReading = useRef(false)
  const refusals = useRef(0)

  const ask = useCallback(() => {
    openConsentDialog({
      onRead: () => (isReading.current = true),
      onRefuse: () => {
        refusals.current++
        if (data.isAndroid && refusals.current >= REFUSALS) TovikSDKManager.reject_3_times()
      },
      onAgree: async () => {
        refusals.current = 0
        isGiven.current = true
        await giveConsent()
        if (data.isAndroid) TovikSDKManager.agree_privacy_agreement()
        void registerWifiListener()
      },
    })
  }, [])

  useEffect(() => {
    void hasConsent().then((given) => {
      isGiven.current = given
      if (!given) ask()
    })
    return navigation.addListener('focus', () => {
      if (isReading.current) ask()
      isReading.current = false
    })
  }, [ask, navigation])

  /**
   * Wraps a press handler: runs `next` if the user has given consent, and otherwise opens the
   * dialog.
   */
  return (next: () => void) => () => (isGiven.current ? next() : ask())
}

/** First screen for signed-out users. */
export function WelcomeView({ navigation }: ScreenProps<'Login'>) {
  const withConsent = useConsent(navigation)
  const language = useAppSelector(({ appState }) => appState.curLanguage)
  const isTall = ['cn', 'tw', 'ko'].includes(language)

  return (
    <Screen safe>
      <ScrollView bounces={false} contentContainerStyle={styles.content}>
        <Image source={ImageRegistry.customize.welcome_register_login} style={styles.picture} />
        <View style={styles.texts}>
          <Text
            style={[styles.title, isTall && styles.tall, language === 'ko' && styles.smallTitle]}
            role="heading"
          >
            {lan_str('welcome_page_1')}
          </Text>
          <Text style={styles.subtitle}>{lan_str('welcome_page_2')}</Text>
        </View>
        <View style={styles.buttons}>
          <Button
            label={lan_str('welcome_page_registered')}
            style={styles.button}
            onPress={withConsent(() =>
              config.partnerId === 'tovik_app' ? openRegistration() : openRegistration(false),
            )}
          />
          <Button
            outlined
            label={lan_str('welcome_page_log_in')}
            style={styles.button}
            onPress={withConsent(() => NavigationService.navigate('PhoneLogin'))}
          />
        </View>
        <View style={styles.signature}>
          <View style={styles.line} />
          <Text style={styles.brand}>ZEMORA</Text>
          <View style={styles.line} />
        </View>
      </ScrollView>
    </Screen>
  )
}

const styles = StyleSheet.create({
  content: { flexGrow: 1 },
  picture: { width: '100%', height: undefined, aspectRatio: 1125 / 1188 },
  /**
   * Moves the texts up over the blank bottom of the picture. A longer title extends downwards, so
   * it doesn't cover the house in the picture.
   */
  texts: { marginTop: -81, paddingHorizontal: 30 },
  title: { fontSize: 24, lineHeight: 23, fontWeight: 'bold', color: Colors.dark },
  tall: { lineHeight: 27 },
  smallTitle: { fontSize: 22 },
  subtitle: { marginTop: 10, fontSize: 15, color: Colors.threeFsColor },
  buttons: { flexDirection: 'row', gap: 16, marginTop: 66, paddingHorizontal: 30 },
  button: { flex: 1 },
  signature: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'flex-end',
    justifyContent: 'center',
    paddingBottom: 20,
    gap: 12,
  },
  line: {
    width: 36,
    height: StyleSheet.hairlineWidth,
    marginBottom: 7,
    backgroundColor: Colors.fiveFsColor,
  },
  brand: { ...Type.small, color: Colors.faintText, letterSpacing: 2 },
})
