/*
 * Form to create or edit one mode of a light. The draft starts from the stored mode or from
 * defaults, the dimmer or light form changes its part of it, and saving first validates the draft
 * and then writes it through the light's list adapter.
 */
import { StyleSheet, View } from 'react-native'

import { type ScreenProps } from '@/app/navigation'
import { useEntrySaver } from '@/app/saving/useEntrySaver'
import { useService } from '@/app/store'
import { type SvcId } from '@/app/store/svcType'
import { lan_str } from '@/i18n'
import { Colors, HeaderButton, Page, Section, Space, TextField, UI, useDraft } from '@/ui'

import { showRequestFailed } from '../commands'
import { DimmerStateForm, LightStateForm } from '../lightState'

import { isDimmer, modeError, modesIn, readMode, type LightMode } from './modeDraft'
import { type LightModeParams } from './modeListPage'

export interface ModeEditorParams extends LightModeParams {
  viewType: 'add' | 'edit'
  /**
   * Its presence makes the page edit rather than create: it fills the draft, selects the title and
   * is the stored entry that the saver starts from.
   */
  modeData?: LightMode
}

/**
 * All these routes show the same page; the list page picks one by the type of light.
 */
type ModeEditorProps =
  | ScreenProps<'Dimming_Light_Mode_Edit'>
  | ScreenProps<'Dimming_Mode_Edit'>
  | ScreenProps<'TherMosrtat_AddMode'>
  | ScreenProps<'Toning_AddMode'>

/** Page to create or edit a mode of a light. */
export function LightModeEditorPage({ route }: ModeEditorProps) {
  const { devId, epNum, modeData } = route.params
  const svcId = route.params.svcId as SvcId
  const record = useService(devId, epNum)
  const { draft, edit, isEdited } = useDraft(() => readMode(svcId, modeData))
  // The adapter is built again on each render from the current record, because a fade from the
  // current level reads that level from the record. Without a record there is no list to save to.
  const { save, isSaving } = useEntrySaver({
    list: record && modesIn(record),
    stored: modeData,
    isEdited,
    tell: showRequestFailed,
  })

  // Shows one fault at a time, the name first; a name of only spaces counts as empty. Nothing is
  // sent until the draft has no fault.
  function check() {
    const fault = modeError(svcId, draft)
    if (fault) UI.Toast(lan_str(fault), 3000, true, 'top')
    else void save(draft)
  }

  return (
    <Page
      title={lan_str(modeData ? 'device_0_10v_mode_enter' : 'device_0_10v_mode_add')}
      headerEnd={<HeaderButton label={lan_str('mine_save')} disabled={isSaving} onPress={check} />}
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
