/*
 * Page for the cloud backups of the current house. Creating and restoring are jobs on the gateway,
 * run through `useGatewayJob` and `useRecovery`, while renaming and deleting are plain requests
 * wrapped by `change`. The list on the page comes from one query, which is refetched after a
 * change and after most attempts to create a backup. `make` also loads lists of its own, because
 * it has to compare the backups before and after the job.
 */
import { Image, StyleSheet, View } from 'react-native'

import { showNoAnswer, withErrorToast } from '@/app/cloud'
import { useHouse } from '@/app/store'
import { lan_str } from '@/i18n'
import {
  askOnSheet,
  Button,
  Colors,
  ImageRegistry,
  LoadError,
  Page,
  Row,
  RowText,
  Section,
  Space,
  Text,
  Type,
  UI,
  useQuery,
  useBusy,
} from '@/ui'

import { BackupRow } from './backupRow'
import { BACKUP, useGatewayJob, useRecovery } from './gatewayJobs'
import {
  backUp,
  backupName,
  deleteBackup,
  hasNewBackup,
  loadBackups,
  MOST_BACKUPS,
  recover,
  renameBackup,
  type HouseBackup,
} from './requests'

/**
 * Limit for creating a backup, in ms like the one below: 20 seconds.
 */
const BACKUP_LIMIT = 20_000
/**
 * How long to wait for the result of a restore, in ms. Together with the delay for the gateway's
 * restart, this makes the three minutes that the dialog announces.
 */
const RECOVERY_LIMIT = 177_500

/** The cloud stores only two backups, so the user selects the one to replace. */
const askWhichToReplace = (backups: HouseBackup[]) =>
  askOnSheet<HouseBackup>(
    (finish) => (
      <>
        <Text style={styles.note}>{lan_str('data_backup_up_2')}</Text>
        {backups.slice(0, MOST_BACKUPS).map((backup, index) => (
          <Row key={backup.bid} onPress={() => finish(backup)}>
            <RowText>{lan_str('data_backup_replace', { name: backupName(backup, index) })}</RowText>
          </Row>
        ))}
        <Row onPress={() => finish(undefined as never)}>
          <RowText>{lan_str('app_cancel')}</RowText>
        </Row>
      </>
    ),
    {
      needTitle: true,
      needScroll: true,
      needCloseBtn: false,
      titleStr: lan_str('data_backup_backup'),
    },
  )

/** Backups of the house's data in the cloud: create, rename, restore and delete. */
export function BackupsView() {
  const { houseId, mainGwId = '', gwState } = useHouse()
  const isOffline = gwState === '0'
  // Both ids are part of the key, so that another house or gateway gets its own list. No error
  // toast is requested here, as the page shows `LoadError` instead.
  const { data: backups, hasFailed, refetch } = useQuery([houseId, mainGwId], () => loadBackups())
  const [isMaking, run] = useBusy()
  const job = useGatewayJob()
  const restore = useRecovery()

  // The order matters: the list is loaded before the job starts, since it decides whether a backup
  // must be replaced and later serves as the basis for spotting a new one.
  async function make() {
    if (isOffline) {
      const cancelLabelText = lan_str('house_i_konw')
      return UI.alert('', lan_str('data_backup_hint'), { cancelLabelText, confirmLabelText: '' })
    }
    // Loads the list again, as another user may have made a backup in the meantime.
    const before = await loadBackups(withErrorToast)
    // Without this list, neither the free places nor the later comparison could be known, so
    // nothing is started.
    if (!before) return
    const isFull = before.length >= MOST_BACKUPS
    const replaced = isFull ? await askWhichToReplace(before) : undefined
    // `replaced` is also undefined while there is a free place, so only a full list makes it mean
    // that the user has cancelled. With one backup of two, the job starts without asking.
    if (isFull && !replaced) return

    const start = () => backUp(replaced)
    const outcome = await UI.Loading.during(
      () => job({ gwId: mainGwId, attrId: BACKUP, limit: BACKUP_LIMIT, start }),
      lan_str('data_backup_ing'),
    )
    // These two outcomes end here without a message or a reload.
    if (outcome === 'left' || outcome === 'refused') return
    // Not awaited: it only updates the page. The check below loads its own list.
    refetch()
    // The gateway's report may have been lost. If the list contains a new backup, the backup has
    // succeeded all the same.
    const isUnconfirmed = outcome === 'silent' || outcome === 'unanswered'
    // Loaded only when the outcome is in doubt; for any other outcome, `list` stays undefined and
    // the outcome alone decides.
    const list = isUnconfirmed ? await loadBackups() : undefined
    if (outcome === 'done' || (list && hasNewBackup(list, before)))
      return UI.alert('', lan_str('data_backup_success'))
    // Reached without proof of success. After "silent", a list that can't be loaded leaves the
    // result open, so the message is that there was no answer. A list without a new backup means
    // failure, as does any remaining outcome.
    if (isUnconfirmed && !list) showNoAnswer()
    else UI.Toast(lan_str('data_backup_fail'), 3000, true, 'bottom')
  }

  /**
   * Runs a change, then reloads the list. It is reloaded after a failure too, as other users may
   * have changed the backups.
   */
  const change = async (work: () => Promise<boolean>) => {
    // The result is ignored, as the reload follows either way. `work` has to report failure by
    // resolving to false: a rejection would skip the reload.
    await UI.Loading.during(work)
    refetch()
  }
  async function rename(backup: HouseBackup, index: number) {
    const name = await UI.askText({
      title: lan_str('device_edit_1'),
      placeholder: backupName(backup, index),
      maxLength: 12,
    })
    // Cancelling or leaving the name empty changes nothing and causes no reload.
    if (name) await change(() => renameBackup(backup, name))
  }
  async function putBack(backup: HouseBackup, index: number) {
    const isSure = await UI.confirm({
      title: lan_str('data_backup_recover'),
      bodyText: lan_str('data_backup_recover_hint', { name: backupName(backup, index) }),
    })
    if (!isSure) return
    // The limit of 177.5 seconds leaves 2.5 seconds of the announced three minutes for the restart
    // delay. The list isn't reloaded afterwards, as restoring goes through `restore` and not
    // through `change`.
    await restore({
      gwId: mainGwId,
      limit: RECOVERY_LIMIT,
      text: [lan_str('data_backup_recover_ing'), lan_str('data_backup_recover_2')].join('\n\n'),
      doneText: 'data_recover_success',
      failText: 'data_recover_fail',
      // Passed as a function, so that building these options doesn't send the request yet.
      start: () => recover(backup),
    })
  }

  // While the gateway is offline, the list and the load error are hidden, even if backups were
  // loaded before. The button only looks switched off: it stays pressable, so that `make` can
  // explain why no backup is possible. When online, `LoadError` appears only if there is no list
  // to show.
  return (
    <Page title="" contentStyle={styles.content}>
      <Image
        source={ImageRegistry.mine.backup_bg_illustration}
        style={styles.picture}
        resizeMode="contain"
      />
      <Text role="heading" style={styles.title}>
        {lan_str('data_backup')}
      </Text>
      <Text style={styles.hint}>{lan_str('data_backup_hint_1')}</Text>
      <Button
        label={lan_str('data_backup_backup')}
        busy={isMaking}
        style={[styles.button, isOffline && styles.off]}
        onPress={() => void run(make)}
      />
      {hasFailed && !backups && !isOffline && <LoadError onRetry={refetch} />}
      {backups && !isOffline && (
        <View style={styles.list}>
          <Section title={lan_str('data_backup_record')}>
            {!backups.length && <Text style={styles.none}>{lan_str('data_backup_none')}</Text>}
            {backups.map((backup, index) => (
              <BackupRow
                key={backup.bid}
                backup={backup}
                index={index}
                onRename={() => void rename(backup, index)}
                onRecover={() => void putBack(backup, index)}
                onDelete={() => void change(() => deleteBackup(backup))}
              />
            ))}
          </Section>
        </View>
      )}
    </Page>
  )
}

/**
 * `content` centres its children, so `list` needs `alignSelf: 'stretch'` to take the full width.
 */
const styles = StyleSheet.create({
  content: { alignItems: 'center' },
  picture: { width: 220, height: 160, marginTop: Space.xl },
  title: { ...Type.title, marginTop: Space.l },
  hint: { ...Type.hint, margin: Space.s, color: Colors.red, textAlign: 'center' },
  button: { minWidth: 200, marginTop: Space.m },
  off: { backgroundColor: Colors.threeFsColor },
  list: { alignSelf: 'stretch', marginTop: Space.l },
  none: { ...Type.body, padding: Space.l, color: Colors.threeFsColor, textAlign: 'center' },
  note: { ...Type.hint, padding: Space.l, color: Colors.threeFsColor },
})
