import { type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

import { useEntrySaver } from '@/app/saving/useEntrySaver'
import { lan_str, type TextKey } from '@/i18n'
import { HeaderButton, Page, Section, Space, TextField, UI } from '@/ui'

import { showRequestFailed } from '../commands'
import { keyList } from '../ir/remoteKeys'

export interface KeyEditorParams {
  devId: string
  epNum: number
  svcId: string
  editType: 'create'
}

interface KeyEditorProps {
  params: KeyEditorParams
  name: string
  onName(name: string): void
  isEdited: boolean
  /** Validation error of the fields in `children`. The name is checked by this component. */
  error: TextKey | undefined
  /** New key in the format that the device accepts. */
  newKey: { name: string }
  children: ReactNode
}

/**
 * Page to create a key (button) for a relay or serial device, with the name and the save button.
 * Each type of device adds its own fields.
 */
export function KeyEditor(props: KeyEditorProps) {
  const { params, name, onName, isEdited, error, newKey, children } = props
  const { save, isSaving } = useEntrySaver({
    list: keyList(params),
    isEdited,
    tell: showRequestFailed,
  })

  function check() {
    const wrong = name.trim() ? error : 'smart_not_no_name'
    if (wrong) UI.Toast(lan_str(wrong), 3000, true, 'top')
    else void save(newKey)
  }

  return (
    <Page
      title={lan_str('device_button_name')}
      headerEnd={<HeaderButton label={lan_str('mine_save')} disabled={isSaving} onPress={check} />}
    >
      <Section title={lan_str('mine_name')}>
        <View style={styles.name}>
          <TextField placeholder={lan_str('input_key_name')} value={name} onChangeText={onName} />
        </View>
      </Section>
      {children}
    </Page>
  )
}

const styles = StyleSheet.create({ name: { paddingHorizontal: Space.l } })
