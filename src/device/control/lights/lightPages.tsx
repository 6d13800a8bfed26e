/*
 * Contains the controls that set several lights of one type together. Each page passes the
 * reported lights through useLights, builds one batch of commands for all of them from the user's
 * choice, and hands it to `set`. The commands are built from the lights that useLights returns,
 * which already include optimistic values.
 */
import { useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'

import { type SvcRecord } from '@/app/store'
import { lan_str } from '@/i18n'
import { Colors } from '@/ui'

import { ChannelSlider } from '../../panels/light/channelSlider'

import {
  colourCommands,
  commonLevel,
  FULL,
  lightColors,
  lightTempColors,
  mixCommands,
  warmthCommands,
} from './groupLights'
import { useLights } from './useLights'
import { WarmthBar } from './warmthBar'

interface LightsProps {
  lights: SvcRecord[]
}

const Swatch = ({ label, colour, onPress }: { label: string; colour: string; onPress(): void }) => (
  <Pressable
    role="button"
    aria-label={label}
    style={({ pressed }) => [styles.cell, pressed && styles.pressed]}
    onPress={onPress}
  >
    <View style={[styles.swatch, { backgroundColor: colour }]} />
  </Pressable>
)

/** Colour presets for all colour lights of a tile. */
export function ColourPage(props: LightsProps) {
  // A preset becomes two commands for each light, brightness and colour. Strength 0.5 is sent as
  // Math.trunc(255 * 0.5) = 127, and the swatch uses the same strength as its opacity.
  const { lights, set } = useLights(props.lights)
  return (
    <View style={styles.swatches}>
      {lightColors.map((preset, index) => (
        <Swatch
          key={preset.colour}
          label={`${lan_str('device_0_10v_mode_spec_1')} ${index + 1}`}
          colour={`rgba(${preset.colour},${preset.strength})`}
          onPress={() => set(colourCommands(lights, preset))}
        />
      ))}
    </View>
  )
}

/**
 * Swatch colours for lightTempColors, matched by index from warm to cold; both lists must keep the
 * same order and length. A temperature without an entry here would get a plain white swatch.
 */
const whites = ['#FFC36B', '#FFE3B5', '#F1F6FF', '#CFE4FF']

/** Colour temperature for all white lights of a tile. */
export function WarmthPage(props: LightsProps) {
  const { lights, set } = useLights(props.lights)
  const [chosen, setChosen] = useState(0)
  return (
    <View>
      <WarmthBar
        value={chosen}
        onChange={(value) => {
          // The bar forgets its dragged position before it calls onChange, so without this the
          // marker would jump back to the previous value.
          setChosen(value)
          set(warmthCommands(lights, value))
        }}
      />
      <View style={styles.swatches}>
        {lightTempColors.map((value, index) => (
          <Swatch
            key={value}
            label={`${lan_str('device_dimming_mode_12')} ${Math.round((value / FULL) * 100)}%`}
            colour={whites[index] ?? Colors.white}
            onPress={() => set(warmthCommands(lights, value))}
          />
        ))}
      </View>
    </View>
  )
}

/** Sliders for the warm and the cool channel of all two-channel lights of a tile. */
export function MixPage(props: LightsProps) {
  // Lights with different levels, say 40 and 60, show 0 on the slider; moving it sends the same
  // level to all of them.
  const { lights, set } = useLights(props.lights)
  return (['warm', 'cool'] as const).map((channel) => (
    <ChannelSlider
      key={channel}
      channel={channel}
      level={commonLevel(lights, channel)}
      onChange={(level) => set(mixCommands(lights, channel, level))}
    />
  ))
}

/**
 * A cell takes a quarter of the width, so the eight colour presets fill two rows and the four
 * temperatures one.
 */
const styles = StyleSheet.create({
  swatches: { flexDirection: 'row', flexWrap: 'wrap' },
  cell: { width: '25%', height: 72, alignItems: 'center', justifyContent: 'center' },
  pressed: { transform: [{ scale: 0.9 }] },
  swatch: {
    width: 52,
    height: 52,
    borderRadius: 26,
    borderWidth: 1,
    borderColor: Colors.black10,
  },
})
