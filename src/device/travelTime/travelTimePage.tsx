/*
 * Guides the user through the travel time measurement, with different buttons for each step.
 * `useTravelTime` holds the state and talks to the device; the page turns its step, busy flag and
 * duration into buttons, a status text and a clock. After a successful save the page asks to go
 * back, while a failed save leaves it in the same step, so that the user can try again.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native'

import { useWhenOnTop, type ScreenProps } from '@/app/navigation'
import { lan_str } from '@/i18n'
import { Button, clockText, Colors, Page, Space, Text, Type } from '@/ui'

import { useTravelTime } from './useTravelTime'

/**
 * Partial seconds are dropped: 65,432 ms become 65 s and are passed on as [1, 5]. Minutes wrap to
 * 0 after 59, which a measurement can't reach because it times out after five minutes.
 */
const minutesAndSeconds = (duration: number) => {
  const seconds = Math.floor(duration / 1000)
  return clockText([Math.floor(seconds / 60) % 60, seconds % 60])
}

/**
 * Page to measure how long a curtain takes from end to end, so that the app can animate it at the
 * right speed.
 */
export function TravelTimePage({ route, navigation }: ScreenProps<'Curtain_StrokeCalculate'>) {
  const whenOnTop = useWhenOnTop()
  const { step, isBusy, duration, reset, measure, save, startOver } = useTravelTime(
    route.params,
    () => whenOnTop(navigation.goBack),
  )
  const resetLabel = lan_str('device_curtain_reset')
  const measuring = lan_str('device_curtain_track_length_ing')

  return (
    <Page
      title={lan_str('device_curtain_track_length')}
      foot={
        <View style={styles.buttons}>
          {step === 'reset' && <Button label={resetLabel} busy={isBusy} onPress={reset} />}
          {step === 'measure' && (
            <Button label={lan_str('device_curtain_start')} busy={isBusy} onPress={measure} />
          )}
          {step === 'save' && (
            <>
              <Button label={lan_str('mine_save')} busy={isBusy} onPress={save} />
              <Button outlined label={resetLabel} disabled={isBusy} onPress={startOver} />
            </>
          )}
        </View>
      }
    >
      <Text style={styles.hint}>{lan_str('device_curtain_track_length_hint')}</Text>
      <View style={styles.clock}>
        <Text style={styles.label}>{lan_str('device_curtain_time')}</Text>
        <Text role="timer" style={styles.time}>
          {minutesAndSeconds(duration)}
        </Text>
        <View style={styles.busy}>
          {isBusy && step !== 'save' && (
            <>
              <ActivityIndicator color={Colors.green} />
              <Text role="status" style={styles.label}>
                {step === 'reset' ? resetLabel : measuring}
              </Text>
            </>
          )}
        </View>
      </View>
    </Page>
  )
}

/**
 * `time` uses digits of equal width, so the clock doesn't shift sideways as it counts. `busy`
 * keeps a minimum height, so its space remains when the indicator is hidden.
 */
const styles = StyleSheet.create({
  hint: {
    ...Type.body,
    padding: Space.l,
    color: Colors.threeFsColor,
    lineHeight: 20,
  },
  clock: { alignItems: 'center', gap: Space.m, paddingTop: Space.xxl },
  label: { ...Type.body, color: Colors.threeFsColor },
  time: { fontSize: 56, fontWeight: '300', fontVariant: ['tabular-nums'] },
  busy: { minHeight: 60, alignItems: 'center', gap: Space.s },
  buttons: { gap: Space.m },
})
