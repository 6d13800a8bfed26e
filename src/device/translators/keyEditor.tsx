import { useNavigation } from '@react-navigation/native'
import { type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

import { leaveFreely, useWhenOnTop, useLeaveGuard } from '@/app/navigation'
import { lan_str, type TextKey } from '@/i18n'
import { HeaderButton, Page, Section, Space, TextField, UI, useBusy } from '@/ui'

import { askEndpoint, tellTimeout, type PanelCommand } from '../commands'

export interface KeyEditorParams {
  devId: string
  epNum: number
  svcId: string
  editType: 'create'
}

interface KeyEditorProps {
  params: Pick<KeyEditorParams, 'devId' | 'epNum'>
  name: string
  onName(name: string): void
  isEdited: boolean
  /** What is missing besides the name. */
  fault: TextKey | undefined
  command: PanelCommand
  children: ReactNode
}

/** A new key of a translator: what all kinds have, and what this one does. */
export function KeyEditor(props: KeyEditorProps) {
  const { params, name, onName, isEdited, fault, command, children } = props
  const navigation = useNavigation()
  const [isBusy, run] = useBusy()
  const whenOnTop = useWhenOnTop()
  useLeaveGuard(isEdited)

  async function save() {
    const wrong = name.trim() ? fault : 'smart_not_no_name'
    if (wrong) return UI.Toast(lan_str(wrong), 3000, true, 'top')
    if ((await askEndpoint(params.devId, params.epNum, [command])) === 0)
      whenOnTop(() => leaveFreely(navigation.goBack))
    else tellTimeout()
  }

  return (
    <Page
      title={lan_str('device_button_name')}
      end={
        <HeaderButton
          label={lan_str('mine_save')}
          disabled={isBusy}
          onPress={() => void run(save)}
        />
      }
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
