import { createElement, Fragment } from 'react'
import { View } from 'react-native'

import { lan_str } from '@/i18n'
import { Row, RowCheck, RowText, RowValue } from '@/ui'

import { commandOf, isChosen, type Choice, type PanelProps } from '../commands/actionType'

interface ChoiceLineProps {
  label: string
  isChosen: boolean
  /** What belongs to the choice, such as a song. */
  detail?: string
  onPress(): void
}

export const ChoiceLine = ({ label, detail, ...press }: ChoiceLineProps) => (
  <Row isOneOf label={detail ? `${label}, ${detail}` : label} {...press}>
    <RowText>{label}</RowText>
    {!!detail && <RowValue>{detail}</RowValue>}
    <RowCheck />
  </Row>
)

/** What the device can be told, one of which stands. */
export const ChoiceList = ({ choices, ...panel }: PanelProps & { choices: Choice[] }) => (
  <View role="radiogroup">
    {choices
      .filter(({ shownIf }) => shownIf?.(panel.record) ?? true)
      .map((choice) => {
        const stands = isChosen(choice, panel.command)
        return (
          <Fragment key={choice.label}>
            <ChoiceLine
              label={lan_str(choice.label)}
              isChosen={stands}
              onPress={() =>
                panel.onChange({ ...panel.command, ...commandOf(choice, panel.record) })
              }
            />
            {stands && choice.options && createElement(choice.options(), panel)}
          </Fragment>
        )
      })}
  </View>
)
