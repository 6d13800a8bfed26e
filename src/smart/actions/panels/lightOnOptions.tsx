/*
 * Offers two pills below the choice that switches a light on. The first reports a command at once;
 * the second only opens a sheet with `StatePanel`, and the command changes when a state is picked
 * there. Closing the sheet without a pick therefore leaves the earlier selection in place.
 */
import { useRef } from 'react'
import { StyleSheet, View } from 'react-native'

import { lan_str } from '@/i18n'
import { Space, TitledModalBox, type ModalControl } from '@/ui'

import { Light, showsModes } from '../commands/lights'

import { type PanelProps } from './panelProps'
import { Pill } from './pill'
import { StatePanel } from './statePanel'

/**
 * Options for switching a light on: in the state that it had before it was switched off, or in a
 * custom state that the user selects here.
 */
export function LightOnOptions(props: PanelProps) {
  const { record, command, onChange } = props
  const sheet = useRef<ModalControl>(null)
  // This return has to stay below `useRef`, because React needs the same hooks to run in every
  // render.
  if (!showsModes(record)) return null

  // Any command other than `Light.state` counts as the last state, so one of the two pills is
  // chosen in every case.
  const isOwn = command.cmdId === Light.state
  return (
    <View role="radiogroup" style={styles.pills}>
      <Pill
        label={lan_str('device_status_last_time')}
        style={styles.pill}
        isChosen={!isOwn}
        onPress={() => onChange({ cmdId: Light.on, cmdValue: '' })}
      />
      <Pill
        label={lan_str('device_status_customize')}
        style={styles.pill}
        isChosen={isOwn}
        onPress={() => sheet.current?.open()}
      />
      <TitledModalBox ref={sheet} needTitle titleStr={lan_str('smart_set_status')} needScroll>
        <StatePanel
          {...props}
          onChange={(state) => {
            onChange(state)
            sheet.current?.close()
          }}
        />
      </TitledModalBox>
    </View>
  )
}

const styles = StyleSheet.create({
  pills: { flexDirection: 'row', gap: Space.m, padding: Space.m },
  pill: { flex: 1 },
})
