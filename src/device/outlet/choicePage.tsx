/*
 * Shows one device setting as a titled list of choices and sends a choice the moment its row is
 * pressed, without a save step. The tick follows `current`, the value that the device reports, so
 * a press alone doesn't move it. Until the report arrives, the row that was asked for shows a
 * spinner in place of the tick. Rows are disabled while the device is offline.
 */
import { ActivityIndicator, StyleSheet } from 'react-native'

import { type SvcRecord } from '@/app/store'
import { Colors, Page, Row, RowCheck, RowText, Section, Space, Text, Type, useWish } from '@/ui'

import { isOnline, sendCommands, tellTimeout, type PanelCommand } from '../commands'

export interface Choice {
  value: string
  name: string
}

interface ChoicePageProps {
  title: string
  explanation: string
  choices: Choice[]
  record: SvcRecord | undefined
  /** What the device says that it is set to. */
  current: string
  /**
   * Turns the `value` of the pressed choice into a command, so the page itself needs no command
   * ids.
   */
  command(value: string): PanelCommand
}

/** A setting with a few choices. Each is sent as it is pressed, and ticked once the device has it. */
export function ChoicePage({ title, explanation, choices, ...setting }: ChoicePageProps) {
  const { record, current, command } = setting
  // Without a record there is no address to send to, so the sender resolves to false and no
  // command goes out.
  const [asked, ask, isWaiting] = useWish(
    current,
    async (value) => !!record && sendCommands(record.devId, record.ep, [command(value)]),
    tellTimeout,
  )
  const isAway = !isOnline(record)

  return (
    <Page title={title}>
      <Text style={styles.explanation}>{explanation}</Text>
      <Section>
        {choices.map(({ value, name }) => (
          <Row
            key={value}
            isOneOf
            isChosen={value === current}
            disabled={isAway}
            onPress={() => ask(value)}
          >
            <RowText>{name}</RowText>
            {isWaiting && asked === value ? (
              <ActivityIndicator size="small" color={Colors.green} />
            ) : (
              <RowCheck />
            )}
          </Row>
        ))}
      </Section>
    </Page>
  )
}

const styles = StyleSheet.create({
  explanation: {
    ...Type.body,
    paddingHorizontal: Space.l,
    paddingTop: Space.l,
    color: Colors.threeFsColor,
    lineHeight: 20,
  },
})
