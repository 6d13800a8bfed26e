import { handBack, NavigationService, type ScreenProps } from '@/app/navigation'
import { lan_str } from '@/i18n'
import { Page, Row, RowArrow, RowText, Section } from '@/ui'

import { type Panel } from '../panelDocument'
import { type CurtainPage } from '../records'

/** Curtain page to edit, with its index. */
export interface CurtainParams extends Panel {
  data: { index: number; data: CurtainPage }
}

/** Closes the settings screens and returns the changed page to the editor. */
export const handBackPage = ({ data: { index } }: CurtainParams, page: CurtainPage) =>
  handBack('ZuzezI_SettingNew', { curtain: { index, page } })

const entries = [
  ['lmx_screen_curtain_type', 'ZuzezI_Curtain_TypeSet'],
  ['lmx_screen_background', 'ZuzezI_Curtain_BgSet'],
] as const

export const CurtainSettingsView = ({ route: { params } }: ScreenProps<'ZuzezI_Curtain_Set'>) => (
  <Page title={lan_str('mine_set')}>
    <Section>
      {entries.map(([label, target]) => (
        <Row key={target} onPress={() => NavigationService.navigate(target, params)}>
          <RowText>{lan_str(label)}</RowText>
          <RowArrow />
        </Row>
      ))}
    </Section>
  </Page>
)
