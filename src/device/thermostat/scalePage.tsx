/*
 * Offers the display units as radio rows. Pressing a row passes its code through `setScale` to
 * command 5, and attribute 3 of the record supplies the code to compare with.
 */
import { type ScreenProps } from '@/app/navigation'
import { attribute } from '@/app/store/record'
import { lan_str } from '@/i18n'
import { Page, Row, RowCheck, RowText, Section, useOptimisticValue } from '@/ui'

import { useThermostat } from './useThermostat'

/**
 * The codes stay strings: they are compared with `===` and sent unchanged.
 */
const scales = [
  ['0', 'device_82_mark_celsius'],
  ['1', 'device_82_mark_fahrenheit'],
] as const

/** Page to select whether the thermostat shows °C or °F. */
export function ThermostatScalePage({ route }: ScreenProps<'Thermostat_Scale_Set'>) {
  const { record, send } = useThermostat(route.params)
  // `send` resolves to false for a negative status, after showing the failure itself.
  const [scale, setScale] = useOptimisticValue(attribute(record, 3), (code) => send('5', code))
  return (
    <Page title={lan_str('device_82_set_mark')}>
      <Section>
        {scales.map(([code, name]) => (
          <Row key={code} isRadio isChosen={scale === code} onPress={() => setScale(code)}>
            <RowText>{lan_str(name)}</RowText>
            <RowCheck />
          </Row>
        ))}
      </Section>
    </Page>
  )
}
