import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { type SvcRecord } from '@/app/store'
import { lan_str } from '@/i18n'
import { Colors, Text } from '@/ui'
import { Slider } from '@/ui/sliders'

import { brightnessCommands, FULL, getShowLightValue } from './groupLights'
import { useLights } from './useLights'

/**
 * Converts percent to a brightness level. Rounds up if the brightness increases, and down if it
 * decreases: otherwise a single step by keyboard could be rounded back to the current level.
 */
const levelFor = (next: number, now: number) =>
  (next > now ? Math.ceil : Math.floor)((next * FULL) / 100)

/** Slider for the average brightness of a tile's lights. */
export function GroupBrightness(props: { lights: SvcRecord[] }) {
  const { lights, set } = useLights(props.lights)
  const percent = Math.round((getShowLightValue(lights) / FULL) * 100)
  const [held, hold] = useState<number>()
  const label = lan_str('device_brightness')
  return (
    <View>
      <View style={styles.texts}>
        <Text style={styles.label}>{label}</Text>
        <Text style={styles.value}>{held ?? percent}%</Text>
      </View>
      <Slider
        label={label}
        value={percent}
        showsValue={false}
        onHold={hold}
        onChange={(next) => set(brightnessCommands(lights, levelFor(next, percent)))}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  texts: { flexDirection: 'row', justifyContent: 'space-between', paddingHorizontal: 16 },
  label: { fontSize: 15 },
  value: { color: Colors.threeFsColor, fontSize: 14 },
})
