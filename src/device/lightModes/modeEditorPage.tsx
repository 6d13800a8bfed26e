import { StyleSheet, View } from 'react-native'

import { leaveFreely, useWhenOnTop, useLeaveGuard, type ScreenProps } from '@/app/navigation'
import { useService } from '@/app/store'
import { type SvcId } from '@/app/store/svcType'
import { lan_str } from '@/i18n'
import { Colors, HeaderButton, Page, Section, Space, TextField, UI, useBusy, useDraft } from '@/ui'

import { askEndpoint, tellTimeout } from '../commands'
import { DimmerStateForm, LightStateForm } from '../lightState'

import { isDimmer, modeFault, readMode, writeMode, type LightMode } from './modeDraft'
import { type LightModeParams } from './modeListPage'

export interface ModeEditorParams extends LightModeParams {
  viewType: 'add' | 'edit'
  modeData?: LightMode
}

type ModeEditorProps =
  | ScreenProps<'Dimming_Light_Mode_Edit'>
  | ScreenProps<'Dimming_Mode_Edit'>
  | ScreenProps<'TherMosrtat_AddMode'>
  | ScreenProps<'Toning_AddMode'>

/** A new mode of a light, or one that it keeps: its name and what the light shows. */
export function LightModeEditorPage({ route, navigation }: ModeEditorProps) {
  const { devId, epNum, modeData } = route.params
  const svcId = route.params.svcId as SvcId
  const record = useService(devId, epNum)
  const { draft, edit, isEdited } = useDraft(() => readMode(svcId, modeData))
  const [isBusy, run] = useBusy()
  const whenOnTop = useWhenOnTop()
  useLeaveGuard(isEdited)

  async function save() {
    const fault = modeFault(svcId, draft)
    if (fault) return UI.Toast(lan_str(fault), 3000, true, 'top')
    if (!record) return tellTimeout()
    const cmdValue = writeMode(record, draft, modeData)
    const status = await askEndpoint(devId, epNum, [{ cmdId: modeData ? '9' : '7', cmdValue }])
    // A dimmer that only says that it has heard may still refuse.
    if (status === 0 || (status > 0 && !isDimmer(svcId)))
      whenOnTop(() => leaveFreely(navigation.goBack))
    else tellTimeout()
  }

  return (
    <Page
      title={lan_str(modeData ? 'device_0_10v_mode_enter' : 'device_0_10v_mode_add')}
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
          <TextField
            placeholder={lan_str('device_lock_enter_name')}
            maxLength={12}
            value={draft.name}
            onChangeText={(name) => edit({ name })}
          />
        </View>
      </Section>
      <Section title={lan_str('device_0_10v_mode_add_status')}>
        <View style={styles.state}>
          {isDimmer(svcId) ? (
            <DimmerStateForm
              state={draft.dimmer}
              cmds={record?.cmds}
              onChange={(dimmer) => edit({ dimmer })}
            />
          ) : (
            <LightStateForm
              svcId={svcId}
              draft={draft.light}
              onChange={(light) => edit({ light })}
            />
          )}
        </View>
      </Section>
    </Page>
  )
}

const styles = StyleSheet.create({
  name: { paddingHorizontal: Space.l },
  state: { padding: Space.l, backgroundColor: Colors.white },
})
