import { NavigationService, type RouteName, type ScreenProps } from '@/app/navigation'
import { lan_str, type TextKey } from '@/i18n'
import { Page, Row, RowArrow, RowText, Section } from '@/ui'

const entries: { label: TextKey; route: RouteName; selectType?: number }[] = [
  { label: 'smart_add_advanced_time', route: 'Smart_Task_List', selectType: 1 },
  { label: 'smart_add_advanced_linkage', route: 'Smart_Task_List', selectType: 2 },
  { label: 'smart_add_advanced_message', route: 'Smart_Message_Task' },
]

/** Menu with the less common actions: switch a timer or routine on or off, send a message. */
export const SwitchTaskView = ({ route: { params } }: ScreenProps<'Smart_Switch_Task'>) => (
  <Page title={lan_str('smart_add_advanced')}>
    <Section>
      {entries.map(({ label, route, selectType }) => (
        <Row
          key={label}
          onPress={() => NavigationService.navigate(route, { ...params, selectType })}
        >
          <RowText>{lan_str(label)}</RowText>
          <RowArrow />
        </Row>
      ))}
    </Section>
  </Page>
)
