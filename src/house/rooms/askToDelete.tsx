/*
 * Asks for confirmation on a sheet and resolves once the sheet is finished. Each button ends it
 * through `finish`, with true from the red one and false from the other. The `!!` turns a missing
 * answer into false, so a caller goes ahead only after an explicit yes.
 */
import { StyleSheet, View } from 'react-native'

import { lan_str } from '@/i18n'
import { askOnSheet, Button, Colors, Space, Text, Type } from '@/ui'

/** Confirmation sheet that says what will be lost; true if the user confirms. */
export const askToDelete = async (title: string, hint: string) =>
  !!(await askOnSheet<boolean>(
    (finish) => (
      <View style={styles.sheet}>
        <Text style={styles.hint}>{hint}</Text>
        <Button
          label={lan_str('device_delete_ok')}
          style={styles.sure}
          onPress={() => finish(true)}
        />
        <Button outlined label={lan_str('app_cancel')} onPress={() => finish(false)} />
      </View>
    ),
    { needTitle: true, needCloseBtn: false, titleStr: title },
  ))

const styles = StyleSheet.create({
  sheet: { gap: Space.m, padding: Space.l },
  hint: { ...Type.body, marginBottom: Space.s, color: Colors.threeFsColor, textAlign: 'center' },
  sure: { backgroundColor: Colors.red },
})
