import { useEffect, useState } from 'react'
import { StyleSheet } from 'react-native'

import { userActions } from '@/app/actions'
import { sendToGateway, houseCmd } from '@/app/gateway/requests'
import { NavigationService } from '@/app/navigation'
import { config } from '@/app/config'
import { signOut } from '@/app/sign-in/signOut'
import { store, useAppSelector } from '@/app/store'
import { vibrationSetting } from '@/app/utils/vibration'
import { lan_str, type TextKey } from '@/i18n'
import { TovikSDKManager } from '@/platform/bridge'
import { deviceInfo } from '@/platform/deviceInfo'
import {
  Colors,
  Page,
  Row,
  RowArrow,
  RowText,
  Section,
  Switch,
  Text,
  Type,
  UI,
  useBusy,
} from '@/ui'

const modelsWithoutVibration = [
  'iPhone 4',
  'iPhone 4s',
  'iPhone 5',
  'iPhone 5se',
  'iPhone 6',
  'iPhone 6s',
  'iPhone 6 Plus',
]

async function askToClean() {
  const isSure = await UI.confirm({
    title: lan_str('app_clear_cache'),
    bodyText: lan_str('app_clear_cache_hint'),
    cancelLabelText: lan_str('house_ignore'),
  })
  if (isSure) TovikSDKManager.cleanCache()
}

const openPage = (title: TextKey, URL: string) =>
  NavigationService.navigate('Common_Webview', { title: lan_str(title), URL })

function useVibration() {
  const [isOn, setOn] = useState(true)
  useEffect(() => void vibrationSetting.isOn().then(setOn), [])
  function change(wanted: boolean) {
    setOn(wanted)
    void vibrationSetting.set(wanted)
  }
  return [isOn, change] as const
}

/** Settings for the whole app, and the sign-out button. */
export function SettingsView() {
  const [vibrates, setVibrates] = useVibration()
  const [isLeaving, run] = useBusy()
  const showsSignal = useAppSelector(({ userStore }) => userStore.isShowSignal)

  function setSignal(wanted: boolean) {
    if (wanted) void sendToGateway(houseCmd('83'))
    store.dispatch(userActions.updateShowSignal(wanted))
  }
  const link = (label: TextKey, open: () => void) => (
    <Row key={label} onPress={open}>
      <RowText>{lan_str(label)}</RowText>
      <RowArrow />
    </Row>
  )

  return (
    <Page title={lan_str('mine_set')}>
      <Section>
        {link('account_logout_account_security', () =>
          NavigationService.navigate('Mine_AccountSecurity'),
        )}
        {!modelsWithoutVibration.includes(deviceInfo.model) && (
          <Row>
            <RowText>{lan_str('message_shock')}</RowText>
            <Switch label={lan_str('message_shock')} value={vibrates} onValueChange={setVibrates} />
          </Row>
        )}
        <Row>
          <RowText hint={lan_str('device_setting_signal_tip')}>
            {lan_str('device_setting_signal')}
          </RowText>
          <Switch
            label={lan_str('device_setting_signal')}
            value={showsSignal}
            onValueChange={setSignal}
          />
        </Row>
        {link('app_clear_cache', () => void askToClean())}
      </Section>
      <Section>
        {link('setting_person_info', () =>
          openPage('setting_person_info', config.personalInfoList),
        )}
        {link('setting_sdk_list', () => openPage('setting_sdk_list', config.sdkList))}
        {link('set_about', () => NavigationService.navigate('Mine_About'))}
      </Section>
      <Section>
        <Row style={styles.signOut} disabled={isLeaving} onPress={() => void run(signOut)}>
          <Text style={styles.signOutText}>{lan_str('mine_sign_out')}</Text>
        </Row>
      </Section>
    </Page>
  )
}

const styles = StyleSheet.create({
  signOut: { justifyContent: 'center' },
  signOutText: { ...Type.row, color: Colors.red },
})
