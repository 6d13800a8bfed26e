import { useNavigation } from '@react-navigation/native'
import { useEffect } from 'react'
import { Image, StyleSheet } from 'react-native'

import { NavigationService } from '@/app/navigation'
import { clearSession } from '@/app/sign-in/signOut'
import { lan_str } from '@/i18n'
import { Button, Colors, ImageRegistry, Page, Space, Text, Type } from '@/ui'

const leave = () => NavigationService.navigate('Login')

/** Confirms that the account was deleted, and clears its data on this phone. */
export function AccountDeletedView() {
  const navigation = useNavigation()
  useEffect(clearSession, [])
  // The previous screens in the navigation stack belong to the deleted account, so going back opens
  // the start screen instead.
  useEffect(
    () =>
      navigation.addListener('beforeRemove', (event) => {
        if (event.data.action.type === 'RESET') return
        event.preventDefault()
        leave()
      }),
    [navigation],
  )

  return (
    <Page
      title={lan_str('account_logout_account_logout')}
      style={styles.page}
      contentStyle={styles.content}
      foot={<Button label={lan_str('house_fulfill')} onPress={leave} />}
    >
      <Image source={ImageRegistry.mine.mine_apply_result_icon} style={styles.picture} />
      <Text role="status" style={styles.text}>
        {lan_str('account_logout_successful')}
      </Text>
    </Page>
  )
}

const styles = StyleSheet.create({
  page: { backgroundColor: Colors.white },
  content: { alignItems: 'center', paddingTop: 80 },
  picture: { width: 110, height: 110 },
  text: { ...Type.title, marginTop: Space.xl },
})
