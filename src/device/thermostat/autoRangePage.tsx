/*
 * Edits both ends of a temperature range with a slider and sends them together as 'low,high' in
 * command 13. The start values come from attrId13 and attrId14 of the record. The state is in
 * Celsius throughout; Fahrenheit serves only for the texts and the minimum distance. The page
 * closes once the command is accepted.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { useWhenOnTop, type ScreenProps } from '@/app/navigation'
import { isFilled } from '@/app/store/values'
import { toFahrenheit } from '@/app/utils/temperature'
import { lan_str } from '@/i18n'
import { Colors, HeaderButton, Page, Radius, Space, Text, Type, UI, useBusy } from '@/ui'
import { clamp, RangeSlider, type Bounds } from '@/ui/sliders'

import { showsFahrenheit, spanText, thermostatBounds } from '../panels/climate/thermostat'

import { useThermostat } from './useThermostat'

/** Minimum distance between both ends of the temperature range, in °C or °F. */
const MIN_DISTANCE = { celsius: 3, fahrenheit: 6 }

/**
 * Measured in the unit that the user sees. A distance of 3 °C is 5.4 °F, so a range that is wide
 * enough in Celsius can be too narrow in Fahrenheit.
 */
function isWideEnough([low, high]: Bounds, isFahrenheit: boolean) {
  return isFahrenheit
    ? toFahrenheit(high) - toFahrenheit(low) >= MIN_DISTANCE.fahrenheit
    : high - low >= MIN_DISTANCE.celsius
}

/**
 * If either end is missing, the full bounds are used. Otherwise decimals are cut off and the end
 * is kept within the bounds.
 */
function endsOf(low: unknown, high: unknown): Bounds {
  if (!isFilled(low) || !isFilled(high)) return thermostatBounds
  return [low, high].map((end) => clamp(Math.trunc(Number(end)), ...thermostatBounds)) as Bounds
}

/**
 * Page for the temperature range of the automatic mode, within which the thermostat neither heats
 * nor cools.
 */
export function ThermostatAutoRangePage({
  route,
  navigation,
}: ScreenProps<'Thermostat_Auto_Mode'>) {
  const { record, send } = useThermostat(route.params)
  const isFahrenheit = !!record && showsFahrenheit(record)
  // Computed on each render, so it follows reports that arrive while the page is open.
  const current = endsOf(record?.attrId13, record?.attrId14)
  // Keeps the range of the first render, because `useState` ignores later arguments. `save`
  // compares with it to tell which ends were edited.
  const [opened] = useState(current)
  const [ends, setEnds] = useState(opened)
  const [isSaving, run] = useBusy()
  const whenOnTop = useWhenOnTop()

  // Example: the page opens with 18 and 24, the user moves the high end to 26, and a report
  // changes the low end to 20. Then '20,26' is sent. An end that is moved and put back counts as
  // unedited.
  async function save() {
    // For an end of the range that the user hasn't edited, send its current value: it may have been
    // changed elsewhere since the page opened.
    const wanted = ends.map((end, index) =>
      end === opened[index] ? current[index] : end,
    ) as Bounds
    if (!isWideEnough(wanted, isFahrenheit)) {
      // The merged range can differ from the one on the slider, so it is shown together with the
      // hint.
      setEnds(wanted)
      const hint = isFahrenheit ? 'device_82_save_hint_2' : 'device_82_save_hint_1'
      return UI.Toast(lan_str(hint), 1000, true, 'top')
    }
    if (await send('13', wanted.join(','))) whenOnTop(navigation.goBack)
  }

  return (
    <Page
      title={lan_str('device_82_auto_set')}
      headerEnd={
        <HeaderButton
          label={lan_str('mine_save')}
          disabled={isSaving}
          onPress={() => void run(save)}
        />
      }
      contentStyle={styles.content}
    >
      <Text style={styles.label}>{lan_str('device_82_auto_temperature')}</Text>
      <View style={styles.card}>
        <Text style={styles.span}>{spanText(ends, isFahrenheit)}</Text>
        <RangeSlider
          label={lan_str('device_82_auto_temperature')}
          ends={ends}
          bounds={thermostatBounds}
          text={(degrees) => String(isFahrenheit ? toFahrenheit(degrees) : degrees)}
          onChange={setEnds}
        />
      </View>
    </Page>
  )
}

const styles = StyleSheet.create({
  content: { gap: Space.m, padding: Space.l },
  label: { ...Type.body, color: Colors.threeFsColor },
  card: {
    gap: Space.l,
    paddingVertical: Space.xl,
    paddingHorizontal: Space.l,
    borderRadius: Radius.card,
    backgroundColor: Colors.white,
  },
  span: { ...Type.display, textAlign: 'center' },
})
