/*
 * Edits a range hood command without any state of its own. Each render reads the command with
 * `hoodOf`, and each press writes a new one with `commandOfHood`, so fan and light can change
 * independently.
 */
import { View } from 'react-native'

import { lan_str } from '@/i18n'
import { Checkbox, Row, RowText, Switch } from '@/ui'

import { commandOfHood, fanModes, hoodOf, type Hood } from '../commands/rangeHood'

import { ChoiceLine } from './choiceLine'
import { type PanelProps } from './panelProps'

/** Selects the fan mode of a range hood, and whether the task also switches its light. */
export function RangeHoodPanel({ command, onChange }: PanelProps) {
  const hood = hoodOf(command)
  // A key that is present but undefined still overwrites: `{ isLit: undefined }` removes the light
  // from the command and keeps the fan.
  const set = (change: Hood) => onChange(commandOfHood({ ...hood, ...change }))
  const light = lan_str('drying_rack_light')
  // The light is ticked when the command sets it either way, on or off. Ticking starts with on,
  // and moving the switch also ticks the box.
  const isTicked = hood.isLit !== undefined

  return (
    <View role="radiogroup">
      {fanModes.map(({ label, ...fan }) => (
        <ChoiceLine
          key={label}
          label={lan_str(label)}
          isChosen={fan.cmdId === hood.fan?.cmdId && fan.cmdValue === hood.fan.cmdValue}
          onPress={() => set({ fan })}
        />
      ))}
      <Row>
        <Checkbox
          label={light}
          value={isTicked}
          onValueChange={() => set({ isLit: isTicked ? undefined : true })}
        />
        <RowText>{light}</RowText>
        <Switch label={light} value={!!hood.isLit} onValueChange={(isLit) => set({ isLit })} />
      </Row>
    </View>
  )
}
