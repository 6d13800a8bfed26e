import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { SvcType } from '@/app/store/svcType'
import {
  DimmerStateForm,
  draftFault,
  LightStateForm,
  readDimmerState,
  readLightState,
  writeDimmerState,
  writeLightState,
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
  const [state, setState] = useState(() => readDimmerState(stored(props)))
  return (
    <View style={styles.panel}>
      <DimmerStateForm isOn state={state} cmds={props.record.cmds} onChange={setState} />
      <Button
        label={lan_str('mine_save')}
        onPress={() => props.onChange(stateCommand(writeDimmerState(state)))}
      />
    </View>
  )
}

function LampPanel(props: PanelProps) {
  const { svcId } = props.record
  const [draft, setDraft] = useState(() => readLightState(svcId, stored(props)))
  function save() {
    const fault = draftFault(svcId, draft)
    if (fault) UI.Toast(lan_str(fault), 3000, true)
    else props.onChange(stateCommand(writeLightState(svcId, draft)))
  }
  return (
    <View style={styles.panel}>
      <LightStateForm svcId={svcId} draft={draft} onChange={setDraft} />
      <Button label={lan_str('mine_save')} onPress={save} />
    </View>
  )
}

/** What a light shows when the task switches it on. */
export const StatePanel = (props: PanelProps) =>
  props.record.svcId === SvcType.svcDimmingBtn ? (
    <DimmerPanel {...props} />
  ) : (
    <LampPanel {...props} />
  )

const styles = StyleSheet.create({ panel: { gap: Space.l, padding: Space.l } })
