import { Image, Pressable, StyleSheet, View } from 'react-native'

import { type SvcRecord } from '@/app/store'
import { lan_str } from '@/i18n'
import { Colors, FittingText, ImageRegistry, useWish } from '@/ui'
import { CentreButton, clamp, DimmingArcSlider } from '@/ui/sliders'

import { StepButton, StepRow } from '../stepButton'
import { type Send } from '../usePanel'

import { ColourDisc } from './colourDisc'
import { dialTo, dimTo, percentOf, type LightType } from './lightTypes'

const STEP = 5

interface LightDialProps {
  record: SvcRecord | undefined
  type: LightType
  isOnline: boolean
  colour: string
  setColour(colour: string): void
  send: Send
}

/** The brightness on a ring, in its middle the colour or the switch; steps and the switch below. */
export function LightDial({ record, type, isOnline, colour, setColour, send }: LightDialProps) {
  const reported = percentOf(record, type)
  const [percent, setPercent] = useWish(reported, (next) => send(dialTo(next, type)))
  const isOn = !!record && record.attrId1 !== '0'
  const toggle = () => void send({ cmdId: isOn ? '2' : '1' })
  const label = lan_str('device_brightness')

  function step(by: number) {
    if (type.brightness?.stepsAhead) setPercent(clamp(percent + by, 0, 100))
    else void send(dimTo(reported + by, type))
  }

  const canStep = isOnline && isOn
  const { icon_dimming_open, icon_dimming_close, icon_dimming_light } = ImageRegistry.deviceIcon
  return (
    <>
      <DimmingArcSlider
        label={label}
        value={percent}
        color={type.dialColor?.(colour)}
        enable={isOnline}
        onChange={setPercent}
      >
        {(shown) =>
          type.disc ? (
            <View style={styles.outline}>
              <ColourDisc kind={type.disc} value={colour} isOn={isOn} onPick={setColour} />
            </View>
          ) : (
            <CentreButton isOn={isOn} label={record?.svcName ?? ''} onPress={toggle}>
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

const styles = StyleSheet.create({
  outline: {
    width: 201,
    height: 201,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 101,
    borderWidth: 1,
    borderColor: Colors.classBgColor,
  },
  bulb: { width: 44, height: 44 },
  percent: { maxWidth: 140, color: Colors.white, fontSize: 26, fontWeight: '500' },
  power: { width: 61, height: 61 },
})
