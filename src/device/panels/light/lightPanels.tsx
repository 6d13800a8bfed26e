/*
 * Builds three light panels from the same parts: dial, channel sliders, colour code and mode
 * buttons. `useLight` runs once per panel and adds the light type, the colour and setters to the
 * result of `usePanel`. The panels spread that object into their parts, so all of them read one
 * record and send through the same functions.
 */
import { Image, Pressable, StyleSheet, View } from 'react-native'

import { attribute } from '@/app/store/record'
import { ImageRegistry, Space } from '@/ui'

import { type ControlViewProps } from '../../panelProps'

import { PanelFrame } from '../panelFrame'
import { usePanel } from '../usePanel'

import { channels, levelIn, type Channel } from './channels'
import { ChannelSlider } from './channelSlider'
import { ColourCode } from './colourCode'
import { LightDial } from './lightDial'
import { LightModes } from './lightModes'
import { lightTypeOf } from './lightTypes'

/** State and commands that all light panels share. */
function useLight(props: ControlViewProps) {
  const panel = usePanel(props)
  const { record, set } = panel
  // Makes the props of one channel slider. Inside, `attribute` is the record key of the channel
  // and hides the imported function of that name, which the code below still uses to read the
  // colour.
  const channel = (name: Channel) => {
    const { attribute, cmdId } = channels[name]
    return {
      channel: name,
      level: levelIn(name, record),
      // The level goes out as the same text in the optimistic value and in the command, so a
      // report of that value changes nothing on screen.
      onChange: (level: number) =>
        set({ [attribute]: String(level) }, { cmdId, cmdValue: String(level) }),
    }
  }
  // Without a record, or with an unknown service id, `lightTypeOf` falls back to the dimmer type,
  // so `type` is never undefined.
  return {
    ...panel,
    type: lightTypeOf(record?.svcId),
    colour: attribute(record, 3),
    // Serves both kinds of disc: colour and warmth share attribute 3 and command 5. The power
    // attribute is left alone.
    setColour: (next: string) => set({ attrId3: next }, { cmdId: '5', cmdValue: next }),
    channel,
  }
}

/** Panel for dimmers, colour lamps, and white lamps with an adjustable colour temperature. */
export function DimmingLightView(props: ControlViewProps) {
  // The layout has no branches per light; differences such as the disc come from `light.type`.
  const light = useLight(props)
  return (
    <PanelFrame record={light.record}>
      <View style={styles.content}>
        <LightDial {...light} />
        <LightModes {...light} />
      </View>
    </PanelFrame>
  )
}

/** Panel for controllers of a coloured light with a separate white lamp. */
export function ZMToningNewView(props: ControlViewProps) {
  // The colour code and the disc share `colour` and `setColour`, so a change in one shows in the
  // other.
  const light = useLight(props)
  return (
    <PanelFrame record={light.record}>
      <View style={styles.content}>
        <View style={styles.code}>
          <ColourCode colour={light.colour} onChange={light.setColour} />
        </View>
        <LightDial {...light} />
        <ChannelSlider {...light.channel('white')} />
        <LightModes {...light} />
      </View>
    </PanelFrame>
  )
}

/** Panel for lights that mix warm and cool white: despite its name, not for thermostats. */
export function ZMThermostatCtlNewView(props: ControlViewProps) {
  // There is no dial here, as the type for this service defines no brightness. The two channels
  // set the light, and the picture is the power switch.
  const light = useLight(props)
  const { record, sendToggle } = light
  // Same rule as in the dial: off only if '0' is reported or there is no record.
  const isOn = !!record && record.attrId1 !== '0'
  const { device_status_attempera_light, device_status_attempera_gray } =
    ImageRegistry.deviceStateImg
  return (
    <PanelFrame record={record}>
      <View style={styles.content}>
        <Pressable
          role="switch"
          aria-checked={isOn}
          aria-label={record?.svcName}
          style={({ pressed }) => [styles.picture, pressed && styles.pressed]}
          onPress={() => sendToggle({ attrId1: isOn ? '0' : '1' }, { cmdId: isOn ? '2' : '1' })}
        >
          <Image
            source={isOn ? device_status_attempera_light : device_status_attempera_gray}
            style={styles.lamp}
            resizeMode="contain"
          />
        </Pressable>
        <ChannelSlider {...light.channel('warm')} />
        <ChannelSlider {...light.channel('cool')} />
        <LightModes {...light} />
      </View>
    </PanelFrame>
  )
}

/**
 * `code` is positioned absolutely and takes no space from the dial; `zIndex` keeps it on top
 * although it is rendered first. `end` follows the writing direction.
 */
const styles = StyleSheet.create({
  content: { flexGrow: 1, justifyContent: 'center', gap: 16, paddingVertical: 12 },
  code: { position: 'absolute', top: Space.m, end: Space.l, zIndex: 1 },
  picture: { alignSelf: 'center' },
  pressed: { transform: [{ scale: 0.97 }] },
  lamp: { width: 197, height: 185 },
})
