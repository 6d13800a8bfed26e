/*
 * Draws a radio line for each choice that has no `shownIf` or whose `shownIf` accepts the device.
 * The selection isn't kept here: a press merges the choice's command over the current one and
 * reports it, and the selected line follows from the `command` prop.
 */
import { createElement, Fragment } from 'react'
import { View } from 'react-native'

import { lan_str } from '@/i18n'

import { commandOf, isChosen, type Choice } from '../commands/actionType'

import { ChoiceLine } from './choiceLine'
import { type PanelProps } from './panelProps'
import { panelTable } from './panelTable'

/** Radio list of what the device can do. */
export const ChoiceList = ({ choices, ...panel }: PanelProps & { choices: Choice[] }) => (
  <View role="radiogroup">
    {choices
      .filter(({ shownIf }) => shownIf?.(panel.record) ?? true)
      .map((choice) => {
        // Only a selected choice shows its options panel. That panel gets the same props, so it
        // edits the same command as the list.
        const isSelected = isChosen(choice, panel.command)
        return (
          <Fragment key={choice.label}>
            <ChoiceLine
              label={lan_str(choice.label)}
              isChosen={isSelected}
              onPress={() =>
                panel.onChange({ ...panel.command, ...commandOf(choice, panel.record) })
              }
            />
            {isSelected && choice.options && createElement(panelTable[choice.options], panel)}
          </Fragment>
        )
      })}
  </View>
)
