/*
 * Leads to the backup screen, or starts a move to another gateway. A move first loads the backup
 * list: with at least one backup the tip screen opens, with none a dialog sends the user to make a
 * backup first.
 */
import { withErrorToast } from '@/app/cloud'
import { ifStillOnTop, NavigationService } from '@/app/navigation'
import { lan_str } from '@/i18n'
import { Page, Row, RowArrow, RowText, Section, UI } from '@/ui'

import { loadBackups } from './requests'

const openBackups = () => NavigationService.navigate('Mine_HouseDataBackup')

async function move() {
  const ifOnTop = ifStillOnTop()
  const backups = await UI.Loading.during(() => loadBackups(withErrorToast))
  // `undefined` means that the request failed. An empty list is truthy, so it passes this line and
  // reaches the dialog.
  if (!backups) return
  if (backups.length) return ifOnTop(() => NavigationService.navigate('Mine_HouseDataMigrateTip'))
  const goesOn = await UI.confirm({
    title: lan_str('house_hint'),
    bodyText: lan_str('data_move_no_backup'),
    cancelLabelText: '',
    confirmLabelText: lan_str('data_move_to_backup'),
  })
  if (goesOn) openBackups()
}

/** Menu for the house's data: back up and restore it, or move it to another gateway. */
export const DataManagerView = () => (
  <Page title={lan_str('home_data')}>
    <Section>
      <Row onPress={openBackups}>
        <RowText>{lan_str('data_backup')}</RowText>
        <RowArrow />
      </Row>
      <Row onPress={() => void move()}>
        <RowText>{lan_str('data_move')}</RowText>
        <RowArrow />
      </Row>
    </Section>
  </Page>
)
