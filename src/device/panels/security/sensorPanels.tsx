/*
 * Shows security sensors and alarm inputs as a picture with a coloured text, plus a button for
 * arming. Both panels take the record from usePanel, derive an Appearance from its attributes, and
 * resolve that to a picture, translated texts and a colour. Arming goes the other way: a tap
 * passes the opposite of the current state to sendToggle, both as the new attribute value and as
 * the value of the command.
 */
import { StyleSheet } from 'react-native'

import { type SvcRecord } from '@/app/store'
import { lan_str } from '@/i18n'
import { Colors, findPicture, Height, Pressable, Radius, Space, Text, Type } from '@/ui'

import { type ControlViewProps } from '../../panelProps'

import { StatePicture } from '../statePicture'
import { usePanel } from '../usePanel'

import {
  canBeArmed,
  inputAppearance,
  isArmed,
  sensorAppearance,
  type Appearance,
} from './appearance'

const colors: Record<Appearance['status'], string> = {
  calm: Colors.greenText,
  alarm: Colors.red,
  offline: Colors.faintText,
}

interface ArmButtonProps {
  isArmed: boolean
  color: string
  onPress(): void
}

/** Button that shows whether the sensor is armed; a tap arms or disarms it. */
const ArmButton = ({ isArmed, color, onPress }: ArmButtonProps) => (
  <Pressable
    role="switch"
    aria-checked={isArmed}
    aria-label={lan_str('device_armed')}
    style={[styles.button, { borderColor: color }]}
    onPress={onPress}
  >
    <Text style={[styles.label, { color }]}>
      {lan_str(isArmed ? 'device_armed' : 'device_disarmed')}
    </Text>
  </Pressable>
)

/**
 * A record with svcId 7 and the picture "normal" gets device_state_7_normal. Absent texts stay
 * undefined instead of being translated, as for an input that isn't armed.
 */
const pictureProps = ({ svcId }: SvcRecord, { picture, text, hint, status }: Appearance) => ({
  picture: findPicture('deviceStateImg', `device_state_${svcId}_${picture}`),
  text: text && lan_str(text),
  hint: hint && lan_str(hint),
  color: colors[status],
})

/** Panel for motion, door, water, gas and smoke sensors, and for emergency and doorbell buttons. */
export function ZMSecurityView(props: ControlViewProps) {
  const { record, sendToggle } = usePanel(props)
  if (!record) return null
  const face = pictureProps(record, sensorAppearance(record))
  // An absent attrId2 counts as armed, so a tap then sends 0 to disarm.
  const isOn = isArmed(record)
  const next = isOn ? '0' : '1'
  return (
    <StatePicture {...face}>
      {canBeArmed(record) && (
        <ArmButton
          isArmed={isOn}
          color={face.color}
          onPress={() => sendToggle({ attrId2: next }, { cmdId: '1', cmdValue: next })}
        />
      )}
    </StatePicture>
  )
}

/** Panel of an alarm input: shows whether the sensor wired to it is open, and has a button to arm it. */
export function ArmableSensorView(props: ControlViewProps) {
  const { record, sendToggle } = usePanel(props)
  if (!record) return null
  const face = pictureProps(record, inputAppearance(record))
  // Unlike in isArmed, only an explicit 1 counts as armed: if attrId3 is absent, a tap sends 1.
  // This has to agree with inputAppearance, which tests attrId3 in the same way.
  const isOn = String(record.attrId3) === '1'
  const next = isOn ? '0' : '1'
  return (
    <StatePicture {...face}>
      <ArmButton
        isArmed={isOn}
        color={face.color}
        onPress={() => sendToggle({ attrId3: next }, { cmdId: '2', cmdValue: next })}
      />
    </StatePicture>
  )
}

const styles = StyleSheet.create({
  button: {
    minWidth: 120,
    minHeight: Height.touch,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: Space.xl,
    borderWidth: 1,
    borderRadius: Radius.pill,
  },
  label: Type.row,
})
