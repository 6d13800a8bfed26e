/*
 * Shows which tile the chosen devices would get and asks the user to confirm. It keeps no state:
 * each change of the text field goes to the parent through `onName` and returns as `name`, from
 * which the proposal is computed again, so the preview follows the typing. Creating the tile is
 * left to `onCreate`.
 */
import { type Ref } from 'react'
import { KeyboardAvoidingView, Platform, StyleSheet, View } from 'react-native'

import { type SvcRecord } from '@/app/store'
import { lan_str } from '@/i18n'
import {
  Button,
  Colors,
  findPicture,
  Text,
  TextField,
  TileView,
  TitledModalBox,
  type ModalControl,
} from '@/ui'

import { getCreateTileType } from './proposal'

/**
 * Limits typed names only; the default name and the name of a single device aren't cut to this
 * length.
 */
const MAX_NAME = 15
const PREVIEW = 110

interface ConfirmSheetProps {
  ref: Ref<ModalControl>
  /**
   * Can be empty, as the parent renders this sheet before anything is ticked. The proposal is then
   * of type 1 with an empty name and without a text field.
   */
  chosen: SvcRecord[]
  name: string
  /**
   * Receives the text as typed. Trimming it here would remove a space as soon as it is typed
   * between two words.
   */
  onName(name: string): void
  onCreate(): void
}

/** Confirmation with a preview of the new tile. The user can name it if it combines several devices. */
export function ConfirmSheet({ ref, chosen, name, onName, onCreate }: ConfirmSheetProps) {
  // With two devices, "Mine " gives the tile name "Mine", and a name of spaces gives the default
  // name. With one device named "Lamp" the result is "Lamp", even if `name` still holds text from
  // an earlier choice.
  const { type, tileName, svcNames, isCombinate } = getCreateTileType(chosen, name)
  const explanation = isCombinate ? 'home_new_shortcut' : 'home_independent_shortcut'
  return (
    <TitledModalBox ref={ref} needTitle titleStr={lan_str('home_add_shortcut')} needScroll>
      <KeyboardAvoidingView
        behavior={Platform.OS === 'ios' ? 'padding' : undefined}
        style={styles.content}
      >
        <Text style={styles.explanation}>{lan_str(explanation, { name: svcNames })}</Text>
        <View style={styles.stage}>
          <TileView
            face={{ state: 'open', text: lan_str('device_0_10v_mode_add_status') }}
            name={tileName}
            picture={findPicture('customize', String(type))}
            width={PREVIEW}
          />
        </View>
        {isCombinate && (
          <View>
            <Text style={styles.label}>{lan_str('home_button_name')}</Text>
            <TextField
              value={name}
              maxLength={MAX_NAME}
              placeholder={lan_str('device_lock_enter_name')}
              onChangeText={onName}
            />
          </View>
        )}
        <Button
          label={lan_str('smart_add_add')}
          // Without a name the button looks disabled but still works: the tile then gets a default
          // name.
          style={isCombinate && !name.trim() && styles.unnamed}
          onPress={onCreate}
        />
      </KeyboardAvoidingView>
    </TitledModalBox>
  )
}

const styles = StyleSheet.create({
  content: { gap: 20, paddingHorizontal: 20, paddingBottom: 12 },
  explanation: { color: Colors.threeFsColor, fontSize: 14, lineHeight: 20 },
  stage: {
    alignItems: 'center',
    paddingVertical: 20,
    borderRadius: 16,
    backgroundColor: Colors.home_default_end,
  },
  label: { fontSize: 15, fontWeight: '500' },
  unnamed: { backgroundColor: Colors.lightGray },
})
