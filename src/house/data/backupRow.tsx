/*
 * Shows one backup as a row with its name, time and a restore button. The row changes nothing
 * itself: tapping the texts, pressing the button or using the swipe action calls the matching
 * callback, and the parent does the work.
 */
import { Image, StyleSheet } from 'react-native'

import { lan_str } from '@/i18n'
import { Button, Colors, ImageRegistry, Pressable, Row, Space, SwipeRow, Text, Type } from '@/ui'

import { backupName, backupTime, type HouseBackup } from './requests'

interface BackupRowProps {
  backup: HouseBackup
  /**
   * Position in the parent's list, needed by `backupName`. The parent must use the same index in
   * its dialogs, or they would name the backup differently.
   */
  index: number
  onRename(): void
  onRecover(): void
  onDelete(): void
}

export function BackupRow({ backup, index, onRename, onRecover, onDelete }: BackupRowProps) {
  const name = backupName(backup, index)
  // Calls `onDelete` at once; the row asks for no confirmation.
  const remove = { label: lan_str('message_delete'), width: 65, onPress: onDelete }
  return (
    <SwipeRow name={name} actions={[remove]}>
      <Row style={styles.row}>
        <Pressable
          role="button"
          aria-label={`${lan_str('device_edit_1')} ${name}`}
          style={styles.texts}
          onPress={onRename}
        >
          <Text style={styles.name} numberOfLines={1}>
            {`${name}  `}
            <Image source={ImageRegistry.homeView.home_tile_editZone} style={styles.pencil} />
          </Text>
          <Text style={styles.time}>{backupTime(backup)}</Text>
        </Pressable>
        <Button
          label={lan_str('data_backup_recover_1')}
          style={styles.button}
          onPress={onRecover}
        />
      </Row>
    </SwipeRow>
  )
}

/**
 * `texts` takes all the width that the button leaves, which makes the whole area beside it a
 * target for renaming.
 */
const styles = StyleSheet.create({
  row: { minHeight: 72, backgroundColor: Colors.white },
  texts: { flex: 1, alignItems: 'flex-start', gap: Space.xs, paddingVertical: Space.m },
  name: Type.row,
  pencil: { width: 14, height: 14, tintColor: Colors.green },
  time: { ...Type.small, color: Colors.threeFsColor },
  button: { height: 32, paddingHorizontal: Space.m },
})
