/*
 * Collects the type, source and stages of a heating system and sends them as one two-digit code.
 * The rows share one `ChoiceSheet`, which `line` fills for the row that is pressed, and `choose`
 * merges the answer into the state. A row can be opened only when the fields it depends on are
 * chosen, and saving needs all three.
 */
import { useRef, useState } from 'react'

import { useWhenOnTop, type ScreenProps } from '@/app/navigation'
import { lan_str, type TextKey } from '@/i18n'
import {
  Button,
  ChoiceSheet,
  Page,
  Row,
  RowArrow,
  RowText,
  RowValue,
  Section,
  useBusy,
  type ChoiceSheetControl,
} from '@/ui'

import { installationCode, sources, stagesOf, types, type Installation } from './codes'
import { useThermostat } from './useThermostat'

/**
 * Choices in display order: the code is stored, the name is the text key to show.
 */
type Names<Code extends string | number> = readonly (readonly [code: Code, name: TextKey])[]

/**
 * Page to set up the heating system that the thermostat controls. All fields are sent in one
 * command, as the thermostat needs them together.
 */
export function ThermostatInstallationPage({
  route,
  navigation,
}: ScreenProps<'Thermostat_Setting'>) {
  const { send } = useThermostat(route.params)
  const sheet = useRef<ChoiceSheetControl>(null)
  const [{ type, source, stages }, setChosen] = useState<Partial<Installation>>({})
  const [isSaving, run] = useBusy()
  const whenOnTop = useWhenOnTop()

  // Fields missing from `choice` keep their value, but one that is present as undefined is
  // overwritten. This is how a new type clears the stages.
  const choose = (choice: Partial<Installation>) =>
    setChosen((chosen) => ({ ...chosen, ...choice }))

  const save = () =>
    run(async () => {
      // Stages count from 1, so a falsy value here can only mean that nothing is chosen.
      if (!type || !source || !stages) return
      const isAccepted = await send('6', installationCode({ type, source, stages }))
      if (isAccepted) whenOnTop(navigation.goBack)
    })

  // Row for one field. While `isOpen` is false, it can't be pressed and has no arrow.
  function line<Code extends string | number>(
    title: TextKey,
    names: Names<Code>,
    current: Code | undefined,
    onConfirm: (code: Code) => void,
    isOpen = true,
  ) {
    const name = names.find(([code]) => code === current)?.[1]
    const ask = () =>
      sheet.current?.open({
        title: lan_str(title),
        choices: names.map(([code, text]) => ({ code, name: lan_str(text) })),
        current,
        onConfirm,
      })
    return (
      <Row disabled={!isOpen} onPress={ask}>
        <RowText>{lan_str(title)}</RowText>
        <RowValue>{name && lan_str(name)}</RowValue>
        {isOpen && <RowArrow />}
      </Row>
    )
  }

  // `Object.entries` returns plain string keys, so the cast restores the code type. The order of
  // the record is the order in the sheet.
  const all = <Code extends string>(texts: Record<Code, TextKey>) =>
    Object.entries(texts) as [Code, TextKey][]
  // The code of an entry is its position from 1: for a pump, 'device_82_mode_7' is the first entry
  // and gets 1, not 7.
  const stageNames = type ? stagesOf[type].map((name, index) => [index + 1, name] as const) : []

  return (
    <Page
      title={lan_str('device_82_device_set')}
      foot={
        <Button
          label={lan_str('mine_save')}
          busy={isSaving}
          disabled={!type || !source || !stages}
          onPress={() => void save()}
        />
      }
    >
      <Section>
        {line('device_82_type_set', all(types), type, (chosen) =>
          // A new type resets the stages, as each type has its own list.
          choose({ type: chosen, ...(chosen !== type && { stages: undefined }) }),
        )}
        {line(
          'device_82_way_set',
          all(sources),
          source,
          (chosen) => choose({ source: chosen }),
          !!type,
        )}
        {line(
          'device_82_mode_set',
          stageNames,
          stages,
          (chosen) => choose({ stages: chosen }),
          !!type && !!source,
        )}
      </Section>
      <ChoiceSheet ref={sheet} />
    </Page>
  )
}
