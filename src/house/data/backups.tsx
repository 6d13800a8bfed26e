import { useCallback, useEffect, useState } from 'react'
import { Image, StyleSheet, View } from 'react-native'

import { useHouse } from '@/app/store'
import { lan_str } from '@/i18n'
import {
  askOnSheet,
  Button,
  Colors,
  ImageRegistry,
  Page,
  Row,
  RowText,
  Section,
  Space,
  Text,
  Type,
  UI,
  useTimer,
} from '@/ui'

import { BackupRow } from './backupRow'
import { BACKUP, useJobResult, useRecovery, useWaiting } from './gatewayJobs'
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

const BACKUP_LIMIT = 20_000
const RECOVERY_LIMIT = 180_000
/** The house is read anew within the time that the user was told. */
const SILENCE_LIMIT = RECOVERY_LIMIT - 2500

/** There is room for two: one of them has to give way. */
const askWhichToReplace = (backups: HouseBackup[]) =>
  askOnSheet<HouseBackup>(
    (finish) => (
      <>
        <Text style={styles.note}>{lan_str('data_backup_up_2')}</Text>
        {backups.slice(0, MOST_BACKUPS).map((backup, place) => (
          <Row key={backup.bid} onPress={() => finish(backup)}>
            <RowText>{lan_str('data_backup_replace', { name: backupName(backup, place) })}</RowText>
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

/** The copies of the house's data at the cloud. */
export function BackupsView() {
  const isOffline = useHouse().gwState === '0'
  const [backups, setBackups] = useState<HouseBackup[]>()
  const backupTimer = useTimer()
  const waitingRef = useWaiting()
  const read = useCallback(() => void loadBackups().then((list) => list && setBackups(list)), [])
  useEffect(read, [read])

  const fail = () => UI.Toast(lan_str('data_backup_fail'), 3000, true, 'bottom')
  function endWait() {
    waitingRef.current = false
    backupTimer.stop()
    UI.Loading.hide()
  }
  const succeed = () => void UI.tell('', lan_str('data_backup_success'))
  /** With the link away the gateway may have been done unheard: then the list holds a new one. */
  async function giveUp() {
    const list = await loadBackups()
    endWait()
    if (list) setBackups(list)
    if (list && backups && hasNewBackup(list, backups)) succeed()
    else fail()
  }
  useJobResult(BACKUP, (isDone) => {
    endWait()
    if (!isDone) return fail()
    read()
    succeed()
  })
  const follow = useRecovery({
    limit: SILENCE_LIMIT,
    doneText: 'data_recover_success',
    failText: 'data_recover_fail',
  })

  async function make() {
    if (isOffline) {
      const cancelLabelText = lan_str('house_i_konw')
      return UI.tell('', lan_str('data_backup_hint'), { cancelLabelText, confirmLabelText: '' })
    }
    const isFull = (backups?.length ?? 0) >= MOST_BACKUPS
    const replaced = isFull ? await askWhichToReplace(backups ?? []) : undefined
    if (isFull && !replaced) return
    UI.Loading.show(lan_str('data_backup_ing'), BACKUP_LIMIT)
    waitingRef.current = true
    backupTimer.start(() => void giveUp(), BACKUP_LIMIT)
    if (!(await backUp(replaced))) endWait()
  }

  async function rename(backup: HouseBackup, place: number) {
    const name = await UI.askText({
      title: lan_str('device_edit_1'),
      placeholder: backupName(backup, place),
      maxLength: 12,
    })
    if (!name || !(await renameBackup(backup, name))) return
    setBackups((all) => all?.map((one) => (one.bid === backup.bid ? { ...one, name } : one)))
  }

  async function putBack(backup: HouseBackup, place: number) {
    const isSure = await UI.confirm({
      title: lan_str('data_backup_recover'),
      bodyText: lan_str('data_backup_recover_hint', { name: backupName(backup, place) }),
    })
    if (!isSure) return
    const texts = [lan_str('data_backup_recover_ing'), lan_str('data_backup_recover_2')]
    UI.Loading.show(texts.join('\n\n'), RECOVERY_LIMIT)
    if (!(await follow(() => recover(backup)))) UI.Loading.hide()
  }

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
        style={[styles.button, isOffline && styles.off]}
        onPress={() => void make()}
      />
      {backups && !isOffline && (
        <View style={styles.list}>
          <Section title={`${lan_str('data_backup_record')}：`}>
            {backups.map((backup, place) => (
              <BackupRow
                key={backup.bid}
                {...{ backup, place }}
                onRename={() => void rename(backup, place)}
                onRecover={() => void putBack(backup, place)}
                onDelete={() => void deleteBackup(backup).then((isGone) => isGone && read())}
              />
            ))}
          </Section>
        </View>
      )}
    </Page>
  )
}

const styles = StyleSheet.create({
  content: { alignItems: 'center' },
  picture: { width: 220, height: 160, marginTop: Space.xl },
  title: { ...Type.title, marginTop: Space.l },
  hint: { ...Type.hint, margin: Space.s, color: Colors.red, textAlign: 'center' },
  button: { minWidth: 200, marginTop: Space.m },
  off: { backgroundColor: Colors.threeFsColor },
  list: { alignSelf: 'stretch', marginTop: Space.l },
  note: { ...Type.hint, padding: Space.l, color: Colors.threeFsColor },
})
