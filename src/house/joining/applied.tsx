import { useEffect } from 'react'
import { Image, StyleSheet } from 'react-native'

import { NavigationService, useWhenOnTop, type ScreenProps } from '@/app/navigation'
import { lan_str } from '@/i18n'
import { Button, Colors, ImageRegistry, Screen, Space, Text, Type } from '@/ui'

/** Confirms that the request to join a house was sent; an administrator of the house decides on it. */
export function AppliedView({ route, navigation }: ScreenProps<'Mine_HouseApplyResultJoin'>) {
  const whenOnTop = useWhenOnTop()
  // Closes this confirmation when the user returns to it from another screen or dialog. It may be
  // outdated by then, as the administrator's decision may have been shown in the meantime.
  useEffect(
    () => navigation.addListener('blur', () => whenOnTop(navigation.popToTop)),
    [navigation, whenOnTop],
  )

  return (
    <Screen style={styles.screen}>
      <Image source={ImageRegistry.mine.mine_icon_apply_success} style={styles.picture} />
      <Text style={styles.text}>{lan_str('house_application_3')}</Text>
      <Button
        label={lan_str('vudavo_back_to')}
        style={styles.button}
        onPress={() =>
          NavigationService.navigate(route.params?.routeName === 'DeviceAdd' ? 'Mine' : 'Home')
        }
      />
    </Screen>
  )
}

const styles = StyleSheet.create({
  screen: {
    alignItems: 'center',
    justifyContent: 'center',
    gap: Space.l,
    padding: Space.xl,
    backgroundColor: Colors.white,
  },
  picture: { width: 70, height: 70 },
  text: { ...Type.row, textAlign: 'center' },
  button: { minWidth: 200 },
})
