import { StyleSheet, View } from 'react-native'

import { type SvcRecord } from '@/app/store'
import { lan_str } from '@/i18n'
import { Colors, Text } from '@/ui'

import { Slider } from '../slider'
import { type Send } from '../usePanel'
import { useSetting } from '../useSetting'
import { clamp, wholeNumber } from '../values'

const channels = {
  warm: { label: 'device_light_set_hot', attribute: 9, cmdId: '16', color: '#FFDF83' },
  cool: { label: 'device_light_set_cool', attribute: 8, cmdId: '15', color: '#83ACFF' },
  white: { label: 'device_light_set_CLight', attribute: 8, cmdId: '15', color: '#83ACFF' },
} as const

interface ChannelSliderProps {
  channel: keyof typeof channels
  record: SvcRecord | undefined
  send: Send
}

/** One of the lamps inside a light, which has a level of its own even while the light is off. */
export function ChannelSlider({ channel, record, send }: ChannelSliderProps) {
  const { label, attribute, cmdId, color } = channels[channel]
  const reported = clamp(wholeNumber(record?.[`attrId${attribute}`]), 0, 100)
  const [level, setLevel] = useSetting(reported, (next) => send({ cmdId, cmdValue: String(next) }))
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
