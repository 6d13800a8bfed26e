import { StyleSheet, View } from 'react-native'

import { type SvcRecord } from '@/app/store'
import { lan_str } from '@/i18n'
import { Colors, Text } from '@/ui'
import { Slider } from '@/ui/sliders'

import { brightnessCommands, FULL, getShowLightValue } from './groupLights'
import { useLights } from './useLights'

/** How bright the lights of a tile are together. */
export function GroupBrightness(props: { lights: SvcRecord[] }) {
  const { lights, set } = useLights(props.lights)
  const shown = getShowLightValue(lights)
  const label = lan_str('device_brightness')
  return (
    <View>
      <View style={styles.texts}>
        <Text style={styles.label}>{label}</Text>
        <Text style={styles.value}>{Math.round((shown / FULL) * 100)}%</Text>
      </View>
      <Slider
        label={label}
        value={shown}
        max={FULL}
        showsValue={false}
        onChange={(value) => set(brightnessCommands(lights, value))}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  texts: { flexDirection: 'row', justifyContent: 'space-between', paddingHorizontal: 16 },
  label: { fontSize: 15 },
  value: { color: Colors.threeFsColor, fontSize: 14 },
})
