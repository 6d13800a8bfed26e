/*
 * Draws a light sensor's reading as a half-ring gauge, a word for the brightness and the number in
 * lux. The reading comes from the store as text. `getLightIntensityInfo` turns it into a count of
 * lit segments and the number of a text, and the render lights the segments whose index is below
 * that count.
 */
import { Image, StyleSheet, View } from 'react-native'

import { useService } from '@/app/store'
import { textOf } from '@/app/store/values'
import { lan_str } from '@/i18n'
import { Colors, Directed, ImageRegistry, Space, Text, Type } from '@/ui'

import { type ControlViewProps } from '../../panelProps'

import { PanelFrame } from '../panelFrame'

import { getLightIntensityInfo } from './levels'

const { deviceStateImg } = ImageRegistry

/**
 * Indexes 0 to 12. The length matches the highest `imageLv`, 13, and the 12 steps of 15° between
 * the segments add up to the 180° of the half ring.
 */
const SEGMENTS = Array.from({ length: 13 }, (_, index) => index)
/** Degrees between two segments of the half ring. */
const STEP = 15

/** Panel of a light sensor: a gauge and the value in lux. */
export function LightSensorView({ devId, epNum }: ControlViewProps) {
  const record = useService(devId, epNum)
  const lux = textOf(record?.attrId1)
  // Without a reading, no index is below 0, so the gauge stays dark and the word empty. A reading
  // of 250 falls in the third segment (up to 300): indexes 0 to 2 are lit, with the first text.
  const { imageLv, descLv } = lux ? getLightIntensityInfo(lux) : { imageLv: 0, descLv: undefined }
  return (
    <PanelFrame record={record}>
      <View style={styles.content}>
        <Directed to="ltr" style={styles.gauge}>
          {SEGMENTS.map((segment) => (
            <View
              key={segment}
              style={[styles.hand, { transform: [{ rotate: `${segment * STEP}deg` }] }]}
            >
              <Image
                source={
                  segment < imageLv
                    ? deviceStateImg.lightIntensity_sl_dot
                    : deviceStateImg.lightIntensity_unsl_dot
                }
                style={styles.segment}
              />
            </View>
          ))}
          <Image source={deviceStateImg.lightIntensity_bg} style={styles.centre} />
        </Directed>
        <Text style={styles.word}>{descLv && lan_str(`device_illumination_${descLv}`)}</Text>
        <Text style={styles.value}>
          {lux || '--'}
          <Text style={styles.unit}> LUX</Text>
        </Text>
      </View>
    </PanelFrame>
  )
}

/**
 * Diameter of the ring. A hand is as wide as the ring and centred on it, so rotating the hand
 * moves the segment at its end along the circle.
 */
const SIZE = 260

const styles = StyleSheet.create({
  content: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: Space.s },
  // The segments form the upper half of a ring around the picture of a sun.
  gauge: {
    width: SIZE,
    height: SIZE / 2 + 70,
    alignItems: 'center',
    paddingTop: SIZE / 2 - 70,
  },
  hand: { position: 'absolute', top: SIZE / 2 - 5, width: SIZE, height: 10 },
  segment: { width: 32, height: 10 },
  centre: { width: 140, height: 140 },
  word: { ...Type.title, minHeight: 24 },
  value: { ...Type.display },
  unit: { ...Type.row, color: Colors.threeFsColor },
})
