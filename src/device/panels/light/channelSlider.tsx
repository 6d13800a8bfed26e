import { StyleSheet, View } from 'react-native'

import { lan_str } from '@/i18n'
import { Colors, Text } from '@/ui'
import { Slider } from '@/ui/sliders'

import { channels, type Channel } from './channels'

interface ChannelSliderProps {
  channel: Channel
  level: number
  onChange(level: number): void
}

/** Slider for one of the lamps inside a light, which also works while the light is off. */
export function ChannelSlider({ channel, level, onChange }: ChannelSliderProps) {
  const { label, color } = channels[channel]
  return (
    <View style={styles.channel}>
      <Text style={styles.label}>{lan_str(label)}</Text>
      <Slider label={lan_str(label)} value={level} color={color} onChange={onChange} />
    </View>
  )
}

const styles = StyleSheet.create({
  channel: { paddingHorizontal: 28 },
  label: { marginHorizontal: 22, color: Colors.threeFsColor, fontSize: 14 },
})
