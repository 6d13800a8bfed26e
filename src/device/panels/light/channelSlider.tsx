import { StyleSheet, View } from 'react-native'

import { lan_str } from '@/i18n'
import { Colors, Text, useWish } from '@/ui'
import { Slider } from '@/ui/sliders'

import { channels, type Channel } from './channels'

interface ChannelSliderProps {
  channel: Channel
  /** What the light, or several together, report. */
  reported: number
  onChange(level: number): Promise<boolean>
}

/** Sets one of the lamps inside a light, also while the light is off. */
export function ChannelSlider({ channel, reported, onChange }: ChannelSliderProps) {
  const { label, color } = channels[channel]
  const [level, setLevel] = useWish(reported, onChange)
  return (
    <View style={styles.channel}>
      <Text style={styles.label}>{lan_str(label)}</Text>
      <Slider label={lan_str(label)} value={level} color={color} onChange={setLevel} />
    </View>
  )
}

const styles = StyleSheet.create({
  channel: { paddingHorizontal: 28 },
  label: { marginHorizontal: 22, color: Colors.threeFsColor, fontSize: 14 },
})
