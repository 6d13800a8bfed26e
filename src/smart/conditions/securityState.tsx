import { currentGatewayId } from '@/app/gateway/requests'
import { type ScreenProps } from '@/app/navigation'
import { SvcType } from '@/app/store/svcType'
import { lan_str } from '@/i18n'
import { Page, Row, RowArrow, RowText, Section } from '@/ui'

import { pickCondition } from './conditionPicker'
import { securityChoices } from './conditionText'

/** Condition of a routine: an alarm while the house is armed in this mode. */
export const securityCondition = (attrValue: string) => ({
  devId: currentGatewayId(),
  endpoint: 1,
  svcId: SvcType.svcGateway,
  attrId: '28',
  attrValue,
})

/** Lets the user pick the armed mode in which an alarm triggers the routine. */
export const SecurityStateView = ({ route: { params } }: ScreenProps<'Linkage_SecuritySet'>) => (
  <Page title={lan_str('home_security_other_condition')}>
    <Section>
      {securityChoices.map(({ attrValue, text }) => (
        <Row key={attrValue} onPress={() => pickCondition(params, securityCondition(attrValue))}>
          <RowText>{lan_str(text)}</RowText>
          <RowArrow />
        </Row>
      ))}
    </Section>
  </Page>
)
