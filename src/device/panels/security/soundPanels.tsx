/*
 * Shows a siren and a door chime as a state picture with a row of buttons that send fixed
 * commands. Each panel maps over a table that pairs a label with a command, so the table decides
 * which buttons exist and in which order. The siren's colour, text and picture follow the sound it
 * reports, whereas the chime distinguishes only online and offline. Taps on the chime's buttons
 * also run through usePressFeedback, which supplies an indicator for each button.
 */
import { Image, StyleSheet, View, type ImageSourcePropType } from 'react-native'

import { lan_str, type TextKey } from '@/i18n'
import { Colors, ImageRegistry, Pressable, Space, Text, Type } from '@/ui'

import { type PanelCommand } from '../../commands'
import { type ControlViewProps } from '../../panelProps'

import { StatePicture } from '../statePicture'
import { usePressFeedback } from '../usePressFeedback'
import { usePanel } from '../usePanel'

const { deviceIcon, deviceStateImg } = ImageRegistry

/**
 * The pictures are functions, so that an entry of the registry is read when the panel renders and
 * not when this module loads.
 */
const sirenLooks = {
  offline: {
    picture: () => deviceStateImg.device_state_31_offline,
    text: 'smartlock_offline',
    color: Colors.faintText,
  },
  calm: {
    picture: () => deviceStateImg.device_state_31_normal,
    text: 'device_button_normal',
    color: Colors.greenText,
  },
  alarm: {
    picture: () => deviceStateImg.device_state_31_alarm,
    text: 'device_button_alarms',
    color: Colors.red,
  },
  fire: {
    picture: () => deviceStateImg.device_state_31_alarm2,
    text: 'device_button_alarms',
    color: Colors.red,
  },
} as const

/**
 * Offline comes first, so that the last reported sound isn't shown as current. String() lets the
 * number 0 match as well as the text; a sound that is neither 0 nor 1, such as 2, gets the fire
 * look.
 */
function sirenLook(isOnline: boolean, sound: unknown) {
  if (!isOnline) return sirenLooks.offline
  if (String(sound) === '0') return sirenLooks.calm
  return String(sound) === '1' ? sirenLooks.alarm : sirenLooks.fire
}

/**
 * The label is also the React key of the button, so it must be unique within its table.
 */
interface SoundCommand {
  label: TextKey
  command: PanelCommand
}

/**
 * Command 2 starts a sound, with the same values that sirenLook tells apart: 1 for the burglar
 * alarm, 2 for fire. Silence is a separate command, 1 with the value 0.
 */
const sirenButtons: (SoundCommand & { picture(): ImageSourcePropType })[] = [
  {
    label: 'audible_alarm_alarm',
    picture: () => deviceIcon.icon_dev_ring,
    command: { cmdId: '2', cmdValue: '1' },
  },
  {
    label: 'audible_alarm_fire',
    picture: () => deviceIcon.icon_dev_fire,
    command: { cmdId: '2', cmdValue: '2' },
  },
  {
    label: 'audible_alarm_clear',
    picture: () => deviceIcon.icon_dev_normal,
    command: { cmdId: '1', cmdValue: '0' },
  },
]

/** Panel of a siren, with buttons for the burglar alarm, the fire alarm and silence. */
export function ZMAudibleAlarmModal(props: ControlViewProps) {
  const { record, isOnline, send } = usePanel(props, { vibrates: true })
  const { picture, text, color } = sirenLook(isOnline, record?.attrId1)
  return (
    <StatePicture picture={picture()} text={lan_str(text)} color={color}>
      <View style={styles.buttons}>
        {sirenButtons.map((button) => (
          <Pressable
            key={button.label}
            role="button"
            aria-label={lan_str(button.label)}
            style={styles.button}
            onPress={() => void send(button.command)}
          >
            <View style={[styles.ring, { borderColor: color }]}>
              <Image source={button.picture()} tintColor={color} style={styles.sign} />
            </View>
          </Pressable>
        ))}
      </View>
    </StatePicture>
  )
}

/**
 * The picture is only a part of the registry key: "music" becomes svc_32_btn_music, or
 * svc_32_btn_music_offline while the device is offline.
 */
const chimeButtons: (SoundCommand & { picture: 'music' | 'play' | 'sound' })[] = [
  { label: 'smart_switch', picture: 'music', command: { cmdId: '2' } },
  { label: 'device_doorbell_audition', picture: 'play', command: { cmdId: '1' } },
  { label: 'device_ykmy_vol', picture: 'sound', command: { cmdId: '3' } },
]

/** Panel of a door chime, with buttons to change its sound, play it, and change the volume. */
export function DoorbellChimeView(props: ControlViewProps) {
  const { isOnline, send } = usePanel(props, { vibrates: true })
  // press and indicatorFor must get the same label, so that the feedback belongs to the button
  // that was tapped.
  const { press, indicatorFor } = usePressFeedback()
  return (
    <StatePicture
      picture={deviceStateImg[`device_state_25_${isOnline ? 'normal' : 'offline'}`]}
      text={isOnline ? undefined : lan_str('smartlock_offline')}
      color={Colors.faintText}
    >
      <View style={styles.buttons}>
        {chimeButtons.map(({ label, picture, command }) => (
          <Pressable
            key={label}
            role="button"
            style={styles.button}
            onPress={() => void press(label, () => send(command))}
          >
            <Image
              source={deviceIcon[`svc_32_btn_${picture}${isOnline ? '' : '_offline'}`]}
              style={styles.picture}
            />
            <Text style={styles.label}>{lan_str(label)}</Text>
            {indicatorFor(label)}
          </Pressable>
        ))}
      </View>
    </StatePicture>
  )
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', justifyContent: 'center', gap: Space.xxl },
  button: { minWidth: 64, alignItems: 'center', gap: Space.s },
  ring: {
    width: 56,
    height: 56,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 28,
  },
  sign: { width: 32, height: 32 },
  picture: { width: 56, height: 56 },
  label: { ...Type.body, color: Colors.threeFsColor },
})
