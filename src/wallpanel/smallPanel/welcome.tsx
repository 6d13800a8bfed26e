import { useEffect, useLayoutEffect } from 'react'
import { StyleSheet } from 'react-native'

import { NavigationService, useWhenOnTop, type ScreenProps } from '@/app/navigation'
import { lan_str } from '@/i18n'
import { BackButton, Button, Page, Space } from '@/ui'

import { PanelIntroduction } from '../introduction'

import { usePanelPages } from './usePanelPages'

/**
 * Introduction for a panel that has no pages yet, with a button to create the first one. Opened on
 * top of the list of pages, which is still empty.
 */
export function WelcomeView({ route: { params }, navigation }: ScreenProps<'VudavO_Detail'>) {
  const { devId, epNum } = params
  useLayoutEffect(() => {
    // The back button closes two screens: this one and the empty list of pages below it.
    navigation.setOptions({ headerLeft: () => <BackButton onPress={() => navigation.pop(2)} /> })
  }, [navigation])

  // Closes the introduction as soon as there is a page, which another phone may have added.
  const hasPages = usePanelPages(params).pages.length > 0
  const whenOnTop = useWhenOnTop()
  useEffect(() => {
    if (hasPages) whenOnTop(navigation.goBack)
  }, [hasPages, navigation, whenOnTop])

  return (
    <Page
      title={lan_str('vudavo_add_screen')}
      contentStyle={styles.content}
      foot={
        <Button
          label={lan_str('vudavo_add_screen')}
          onPress={() =>
            NavigationService.navigate('VudavO_CellEdit', { devId, epNum, curPage: 1 })
          }
        />
      }
    >
      <PanelIntroduction devType="gwq48" />
    </Page>
  )
}

const styles = StyleSheet.create({ content: { gap: Space.l, padding: Space.xl } })
