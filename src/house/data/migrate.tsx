/*
 * Restores a chosen backup of the current house on a new gateway. After the user confirms, the
 * recovery hook gets a `start` callback that opens a house on the new gateway and requests the
 * restore there. The hook handles most outcomes itself; this screen adds a toast for a refusal
 * and, if the gateway stays silent, reads its rooms to find out whether the data arrived. A
 * gateway that already belongs to a house gets an explanation and a way back instead of the list
 * of backups.
 */
import { useState } from 'react'
import { Image, StyleSheet } from 'react-native'

import { readHouseList } from '@/app/gateway/houseLists'
import { retryOnLinkLoss, currentGatewayId } from '@/app/gateway/requests'
import { NavigationService, type ScreenProps } from '@/app/navigation'
import { captioned, lan_str } from '@/i18n'
import {
  Button,
  Colors,
  Page,
  Row,
  RowText,
  Section,
  Space,
  Text,
  Type,
  UI,
  useQuery,
  LoadError,
} from '@/ui'

import { gatewayModel } from '../gateways'

import { useRecovery } from './gatewayJobs'
import { migrateData } from './migration'
import { backupName, backupTime, loadBackups, MOST_BACKUPS, type HouseBackup } from './requests'

export interface MigrateParams {
  /** Id of the new gateway. */
  deviceId: string
  deviceName: string
  devType: string
  /** Whether the new gateway already belongs to a house. */
  isHouse: boolean
}

/**
 * In ms. With the restart delay of 2,500 ms, a silent gateway keeps the loading overlay up for
 * about 172.5 seconds before the rooms are checked.
 */
const SILENCE_LIMIT = 170_000

/** Moves the house's data to a new gateway, by restoring a backup there. */
export function HouseDataMigrateView({ route }: ScreenProps<'Mine_HouseDataMigrate'>) {
  const { deviceId, deviceName, devType, isHouse } = route.params
  // Kept from the first render, because the move itself switches the app to the new gateway. Read
  // again on a second attempt, the id could be that of the new gateway, and the restore would name
  // the wrong origin for the backup.
  const [source] = useState(currentGatewayId)
  // The default makes loading, failure and "no backups" all look like an empty list, so the error
  // below also needs `hasFailed`.
  const { data: backups = [], hasFailed, refetch } = useQuery(source, () => loadBackups())
  const restore = useRecovery()

  async function move(backup: HouseBackup) {
    const isSure = await UI.confirm({
      title: lan_str('data_move'),
      bodyText: lan_str('data_move_recover_hint', { name: deviceId }),
    })
    if (!isSure) return
    const outcome = await restore({
      gwId: deviceId,
      limit: SILENCE_LIMIT,
      text: [lan_str('data_move_ing'), lan_str('data_backup_recover_2')].join('\n\n'),
      doneText: 'data_move_success',
      failText: 'data_move_fail',
      // False if the new house can't be opened or the cloud rejects the restore. Pressing the
      // button again resumes the move, so a house that was already created isn't created twice.
      start: () => migrateData({ source, deviceId, backup }),
    })
    // Shown in the centre, as another toast at the bottom already gives the reason for the
    // rejection.
    if (outcome === 'refused') UI.Toast(lan_str('data_move_fail'), 3000, true, 'center')
    // The hook has already told the user about "done", "failed" and "unanswered", and "left" needs
    // no message.
    if (outcome !== 'silent') return
    // At least one room on the new gateway counts as a successful move. An empty list or a failed
    // read counts as a failure. The hook has already requested the home screen by now.
    const rooms = await retryOnLinkLoss(() => readHouseList('rooms', deviceId)).catch(
      () => undefined,
    )
    const result = rooms?.length ? 'data_move_success' : 'data_move_fail'
    UI.Toast(lan_str(result), 5000, true, 'bottom')
  }

  return (
    <Page title="" contentStyle={styles.content}>
      <Image source={gatewayModel(devType).picture} style={styles.picture} resizeMode="contain" />
      <Text role="heading" style={styles.name}>
        {deviceName}
      </Text>
      <Text style={styles.id}>{captioned('device_id', deviceId)}</Text>
      {isHouse ? (
        <>
          <Text style={styles.refusal}>{lan_str('data_move_stop')}</Text>
          <Text style={styles.reason}>
            {`${lan_str('device_add_gwq47_failure_4')}\n\n${lan_str('data_move_stop_hint')}`}
          </Text>
          <Button
            label={lan_str('device_return')}
            style={styles.button}
            onPress={() => NavigationService.popToTop()}
          />
        </>
      ) : (
        backups.length > 0 && (
          <Section title={lan_str('data_move_choose')}>
            {backups.slice(0, MOST_BACKUPS).map((backup, index) => (
              <Row key={backup.bid}>
                <RowText hint={backupTime(backup, { hasSize: false })}>
                  {backupName(backup, index)}
                </RowText>
                <Button
                  label={lan_str('data_move_start')}
                  style={styles.start}
                  onPress={() => void move(backup)}
                />
              </Row>
            ))}
          </Section>
        )
      )}
      {!isHouse && hasFailed && !backups.length && <LoadError onRetry={refetch} />}
    </Page>
  )
}

const styles = StyleSheet.create({
  content: { paddingTop: Space.xl },
  picture: { width: 120, height: 120, alignSelf: 'center' },
  name: { ...Type.title, marginTop: Space.m, textAlign: 'center' },
  id: { ...Type.hint, marginVertical: Space.s, color: Colors.threeFsColor, textAlign: 'center' },
  refusal: { ...Type.section, margin: Space.l, color: Colors.red, textAlign: 'center' },
  reason: { ...Type.body, marginHorizontal: Space.xl, color: Colors.threeFsColor, lineHeight: 20 },
  button: { alignSelf: 'center', minWidth: 200, marginTop: Space.xl },
  start: { height: 32, paddingHorizontal: Space.m },
})
