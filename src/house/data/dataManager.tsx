import { useEffect, useState } from 'react'

import { NavigationService } from '@/app/navigation'
import { lan_str } from '@/i18n'
import { Page, Row, RowArrow, RowText, Section, UI } from '@/ui'

import { loadBackups } from './requests'

const openBackups = () => NavigationService.navigate('Mine_HouseDataBackup')

async function move(hasBackup: boolean) {
  if (hasBackup) return NavigationService.navigate('Mine_HouseDataMigrateTip')
  const goesOn = await UI.confirm({
    title: lan_str('house_hint'),
    bodyText: lan_str('data_move_no_backup'),
    cancelLabelText: '',
    confirmLabelText: lan_str('data_move_to_backup'),
  })
  if (goesOn) openBackups()
}

/** What the house's people have arranged: kept, put back, moved to another gateway. */
export function DataManagerView() {
  const [hasBackup, setHasBackup] = useState<boolean>()
  useEffect(() => void loadBackups().then((list) => setHasBackup(!!list?.length)), [])

  return (
    <Page title={lan_str('home_data')}>
      <Section>
        <Row onPress={openBackups}>
          <RowText>{lan_str('data_backup')}</RowText>
          <RowArrow />
        </Row>
        <Row disabled={hasBackup === undefined} onPress={() => void move(!!hasBackup)}>
          <RowText>{lan_str('data_move')}</RowText>
          <RowArrow />
        </Row>
      </Section>
    </Page>
  )
}
