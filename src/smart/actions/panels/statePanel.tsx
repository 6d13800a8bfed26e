import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { SvcType } from '@/app/store/svcType'
import {
  DimmerStateForm,
  draftError,
  LightStateForm,
  parseDimmerState,
  parseLightState,
  serializeDimmerState,
  serializeLightState,
} from '@/device'
import { lan_str } from '@/i18n'
import { Button, Space, UI } from '@/ui'

import { Light } from '../commands/lights'

import { type PanelProps } from './panelProps'

const stored = ({ command }: PanelProps) =>
  command.cmdId === Light.state ? command.cmdValue : undefined
const stateCommand = (state: object) => ({
  cmdId: Light.state,
  cmdValue: JSON.stringify(state),
})

function DimmerPanel(props: PanelProps) {
  const [state, setState] = useState(() => parseDimmerState(stored(props)))
  return (
    <View style={styles.panel}>
      <DimmerStateForm isOn state={state} cmds={props.record.cmds} onChange={setState} />
      <Button
        label={lan_str('mine_save')}
        onPress={() => props.onChange(stateCommand(serializeDimmerState(state)))}
      />
    </View>
  )
}

function LampPanel(props: PanelProps) {
  const { svcId } = props.record
  const [draft, setDraft] = useState(() => parseLightState(svcId, stored(props)))
  function save() {
    const fault = draftError(svcId, draft)
    if (fault) UI.Toast(lan_str(fault), 3000, true)
    else props.onChange(stateCommand(serializeLightState(svcId, draft)))
  }
  return (
    <View style={styles.panel}>
      <LightStateForm svcId={svcId} draft={draft} onChange={setDraft} />
      <Button label={lan_str('mine_save')} onPress={save} />
    </View>
  )
}

/** Form for the state in which the task switches a light on. */
export const StatePanel = (props: PanelProps) =>
  props.record.svcId === SvcType.svcDimmingBtn ? (
    <DimmerPanel {...props} />
  ) : (
    <LampPanel {...props} />
  )

const styles = StyleSheet.create({ panel: { gap: Space.l, padding: Space.l } })
