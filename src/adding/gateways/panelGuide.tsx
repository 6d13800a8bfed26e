/*
 * Introduces a wall panel and, on the start button, picks one of three ways on: apply to join a
 * house, choose how to add the panel, or create a house. The route parameters decide this, and the
 * remaining ones travel on as `panel`.
 */
import { StyleSheet } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { NavigationService, type ScreenProps } from '@/app/navigation'
import { lan_str } from '@/i18n'
import { Button, Page, Space, useBusy } from '@/ui'
import { PanelIntroduction } from '@/wallpanel'

import { showNotice } from './notice'
import { notices } from './notices'

/** Introduction page of a new wall panel. */
export function PanelGuideView({ route }: ScreenProps<'VudavO_Add_Guide'>) {
  const { canAddWithChild, application, ...panel } = route.params
  const { devType, deviceId } = panel
  const { top } = useSafeAreaInsets()
  const [, run] = useBusy()

  async function start() {
    // The panel is in another user's house: the user can only apply to join that house.
    if (application) return NavigationService.navigate('Mine_HouseApplyJoin', application)
    // Comes after the application check, which wins even if the user has houses of their own.
    if (canAddWithChild) return NavigationService.navigate('Add_GW_Create_Child', panel)
    // Without any house, the user has to agree first; closing the notice in another way leaves
    // this page open.
    if ((await showNotice(notices.createHouse, panel)) !== 'agreed') return
    const gwInfo = { devId: deviceId, devType }
    NavigationService.navigate('AddGW_CreateHouse', { ...panel, gwInfo })
  }

  return (
    <Page
      contentStyle={[styles.content, { paddingTop: top + Space.xxl }]}
      foot={<Button label={lan_str('experience_gateway_start')} onPress={() => void run(start)} />}
    >
      <PanelIntroduction devType={devType} />
    </Page>
  )
}

const styles = StyleSheet.create({
  content: { gap: Space.l, paddingHorizontal: Space.xl },
})
