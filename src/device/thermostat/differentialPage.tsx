/*
 * Shows a row with the current hysteresis for each stage and lets the user pick another value.
 * Every `StageRow` reads its own part of attrId7, which covers all stages, and sends a change for
 * its stage alone with command 7.
 */
import { useRef } from 'react'

import { type ScreenProps } from '@/app/navigation'
import { lan_str } from '@/i18n'
import {
  ChoiceSheet,
  Page,
  Row,
  RowArrow,
  RowText,
  RowValue,
  Section,
  type ChoiceSheetControl,
  useOptimisticValue,
} from '@/ui'

import { differentialCode, differentialOf, differentials, differentialText } from './codes'
import { useThermostat, type ThermostatParams } from './useThermostat'

/**
 * `stage` is an index into `differentials`, from 0, and must have an entry there.
 */
function StageRow({ stage, params }: { stage: number; params: ThermostatParams }) {
  const sheet = useRef<ChoiceSheetControl>(null)
  const { record, send } = useThermostat(params)
  const { title, values } = differentials[stage]!
  // A missing or unreadable report gives an empty string, which the row shows as not set and which
  // matches no choice in the sheet.
  const [shown, set] = useOptimisticValue(differentialOf(record?.attrId7, stage), (value) =>
    send('7', differentialCode(stage, value)),
  )
  const ask = () =>
    sheet.current?.open({
      title: lan_str(title),
      choices: values.map((value) => ({ code: value, name: value })),
      current: shown,
      onConfirm: set,
    })
  return (
    <>
      <Row onPress={ask}>
        <RowText>{lan_str(title)}</RowText>
        <RowValue>{differentialText(shown)}</RowValue>
        <RowArrow />
      </Row>
      <ChoiceSheet ref={sheet} />
    </>
  )
}

/**
 * Page for the hysteresis of each stage: how far the temperature may deviate before the stage
 * starts.
 */
export const ThermostatDifferentialPage = ({ route }: ScreenProps<'Thermostat_Backlash'>) => (
  <Page title={lan_str('device_82_return_difference')}>
    <Section>
      {differentials.map(({ title }, stage) => (
        <StageRow key={title} stage={stage} params={route.params} />
      ))}
    </Section>
  </Page>
)
