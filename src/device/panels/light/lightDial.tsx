/*
 * Reads the brightness from the record as a percentage and turns drags, step presses and power
 * taps into commands with matching optimistic attribute values. The dial keeps no level of its
 * own: a change goes out through `set`, and `percentOf` derives the next value from the record.
 * The light type decides whether the centre holds a disc or a power button and how percentages
 * convert to device values.
 */
import { Image, Pressable, StyleSheet, View } from 'react-native'

import { lan_str } from '@/i18n'
import { Colors, FittingText, ImageRegistry } from '@/ui'
import { CentreButton, DimmingArcSlider, RoundHitArea } from '@/ui/sliders'

import { type PanelCommand } from '../../commands'

import { useDialScale } from '../panelFrame'
import { StepButton, StepRow } from '../stepButton'
import { type Panel } from '../usePanel'

import { ColourDisc } from './colourDisc'
import { dialCommand, brightnessCommand, stateAfter, percentOf, type LightType } from './lightTypes'

/**
 * In percentage points, not device units. For a maximum of 255, a step from 50 to 55 sends
 * floor(140.25) = 140, which `percentOf` rounds up from 54.9 to 55 again.
 */
const STEP = 5
const OUTLINE = 201

interface LightDialProps extends Panel {
  type: LightType
  /**
   * Text whose meaning depends on `type.disc`: the components inside `rgb(...)` for a colour disc,
   * a whole number for warmth.
   */
  colour: string
  setColour(colour: string): void
}

/**
 * Ring that sets the brightness. In its centre is the colour disc or the power button, and below
 * are the step buttons and a power switch.
 */
export function LightDial(props: LightDialProps) {
  const { record, type, isOnline, colour, setColour, set, sendToggle } = props
  const percent = percentOf(record, type)
  const scale = useDialScale()
  // Only a reported '0' counts as off. A record without `attrId1` counts as on, but a missing
  // record counts as off.
  const isOn = !!record && record.attrId1 !== '0'
  // The attribute and the command use different codes: off is attribute '0' but command '2'.
  const toggle = () => sendToggle({ attrId1: isOn ? '0' : '1' }, { cmdId: isOn ? '2' : '1' })
  const label = lan_str('device_brightness')

  // Deriving the optimistic values from the command keeps the two in agreement.
  const change = (command: PanelCommand) => set(stateAfter(command, type), command)
  // Uses `brightnessCommand`, not `dialCommand`, so stepping down to 0 sends level 0 and not the
  // off command. Overshoot is clamped: 98 + 5 becomes 100.
  const step = (by: number) => change(brightnessCommand(percent + by, type))

  // While the light is off, `percent` is 0, so a step would start from 0 and not from the stored
  // level. The dial itself only needs the light to be online, because a level above 0 also sets
  // `attrId1` to '1'.
  const canStep = isOnline && isOn
  const { icon_dimming_open, icon_dimming_close, icon_dimming_light } = ImageRegistry.deviceIcon
  return (
    <>
      <DimmingArcSlider
        label={label}
        value={percent}
        color={type.dialColor?.(colour)}
        enable={isOnline}
        scale={scale}
        onChange={(next) => change(dialCommand(next, type))}
      >
        {(shown) =>
          type.disc ? (
            <View style={[styles.outline, { width: OUTLINE * scale, height: OUTLINE * scale }]}>
              <RoundHitArea size={OUTLINE * scale} />
              <ColourDisc
                kind={type.disc}
                value={colour}
                isOn={isOn}
                scale={scale}
                onPick={setColour}
              />
            </View>
          ) : (
            <CentreButton isOn={isOn} label={record?.svcName ?? ''} scale={scale} onPress={toggle}>
              <Image source={icon_dimming_light} style={styles.bulb} />
              <FittingText style={styles.percent}>
                {isOn || shown > 0 ? `${shown}%` : lan_str('smart_closed_2')}
              </FittingText>
            </CentreButton>
          )
        }
      </DimmingArcSlider>
      <StepRow>
        <StepButton
          kind="reduce"
          label={label}
          disabled={!canStep || percent <= 0}
          onPress={() => step(-STEP)}
        />
        <Pressable
          role="switch"
          aria-checked={isOn}
          aria-label={lan_str('device_power_1')}
          onPress={toggle}
        >
          <Image source={isOn ? icon_dimming_open : icon_dimming_close} style={styles.power} />
        </Pressable>
        <StepButton
          kind="add"
          label={label}
          disabled={!canStep || percent >= 100}
          onPress={() => step(STEP)}
        />
      </StepRow>
    </>
  )
}

/**
 * With `box-none`, the outline itself takes no touches, but its children still do.
 */
const styles = StyleSheet.create({
  outline: {
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: OUTLINE / 2,
    borderWidth: 1,
    borderColor: Colors.classBgColor,
    pointerEvents: 'box-none',
  },
  bulb: { width: 44, height: 44 },
  percent: { maxWidth: 140, color: Colors.white, fontSize: 26, fontWeight: '500' },
  power: { width: 61, height: 61 },
})
