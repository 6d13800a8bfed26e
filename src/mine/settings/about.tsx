import { Image, StyleSheet, View } from 'react-native'

import { NavigationService } from '@/app/navigation'
import { config } from '@/app/config'
import { lan_str, type TextKey } from '@/i18n'
import { fixedTexts } from '@/i18n/fixedTexts'
import { openInBrowser } from '@/platform/browser'
import { deviceInfo } from '@/platform/deviceInfo'
import {
  Colors,
  ImageRegistry,
  Page,
  Row,
  RowArrow,
  RowText,
  Section,
  Space,
  Text,
  Type,
} from '@/ui'

const isFeatureBuild = config.partnerId === 'tovik_app'
const { about } = config

const contacts: [label: TextKey, value: string, isShown?: boolean][] = [
  ['set_wechat', about.wechat],
  ['set_douyin', about.douyin, isFeatureBuild],
  ['set_web', about.website],
  ['set_phone_namber', about.hotline, isFeatureBuild],
  ['set_mailbox', about.email],
]

const Value = ({ children }: { children: string }) => (
  <Text selectable style={styles.value}>
    {children}
  </Text>
)

export function AboutView() {
  const link = (label: TextKey, open: () => void) => (
    <Row onPress={open}>
      <RowText>{lan_str(label)}</RowText>
      <RowArrow />
    </Row>
  )
  return (
    <Page title={lan_str('set_about')}>
      <View style={styles.head}>
        <Image source={ImageRegistry.customize.mine_ic_launcher} style={styles.icon} />
        <Text style={styles.version}>{deviceInfo.appVersion}</Text>
      </View>
      {isFeatureBuild && (
        <Section>
          {link('app_share', () => NavigationService.navigate('Mine_AppShare', {}))}
          {link('mine_features', () => NavigationService.navigate('Mine_Introduction', {}))}
        </Section>
      )}
      <Section>
        {link('registered_user_service_in', () =>
          NavigationService.navigate('Mine_Disclaimer', { type: 'User' }),
        )}
        {link('registered_privacy_in', () =>
          NavigationService.navigate('Mine_Disclaimer', { type: 'Privacy' }),
        )}
      </Section>
      <Section>
        {contacts
          .filter(([, value, isShown = true]) => value && isShown)
          .map(([label, value]) => (
            <Row key={label}>
              <RowText>{lan_str(label)}</RowText>
              <Value>{value}</Value>
            </Row>
          ))}
      </Section>
      {!!about.filingNumber && (
        <Section>
          <Row label={fixedTexts.filingNumber} onPress={() => void openInBrowser(about.filingUrl)}>
            <RowText>{fixedTexts.filingNumber}</RowText>
            <Value>{about.filingNumber}</Value>
            <RowArrow />
          </Row>
        </Section>
      )}
    </Page>
  )
}

const styles = StyleSheet.create({
  head: { alignItems: 'center', gap: Space.m, paddingTop: Space.xxl, paddingBottom: Space.m },
  icon: { width: 76, height: 76, borderRadius: Space.l },
  version: { ...Type.body, color: Colors.threeFsColor },
  value: { ...Type.body, maxWidth: '60%', color: Colors.threeFsColor },
})
