import { NavigationService } from '@/app/navigation'
import { lan_str } from '@/i18n'
import { Page, Row, RowArrow, RowText, Section } from '@/ui'

/** Menu to change the password or delete the account. */
export const AccountSecurityView = () => (
  <Page title={lan_str('account_logout_account_security')}>
    <Section>
      <Row onPress={() => NavigationService.navigate('Mine_ChangePassword')}>
        <RowText>{lan_str('set_change_password')}</RowText>
        <RowArrow />
      </Row>
      <Row onPress={() => NavigationService.navigate('Mine_UnRegisterTip')}>
        <RowText hint={lan_str('account_logout_hint')}>
          {lan_str('account_logout_account_logout')}
        </RowText>
        <RowArrow />
      </Row>
    </Section>
  </Page>
)
