/*
 * Shows the camera of a door lock as a call, with buttons for alerts, sound, talking, opening and
 * snapshots. `LivePicture` reports its state through `onState`; that state colours the buttons,
 * triggers the offer to set up Wi-Fi and helps to decide whether the call is over. Sound and
 * talking go the other way, as props, while snapshots go through the `live` ref. Once the call is
 * over, the picture is unmounted and comes back only when the sign in its place is pressed.
 */
import { useIsFocused } from '@react-navigation/native'
import { useEffect, useRef, useState, type ComponentProps } from 'react'
import { Image, StyleSheet, View, type ImageSourcePropType } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { NavigationService, type ScreenProps } from '@/app/navigation'
import { useService, type SvcRecord } from '@/app/store'
import { openByPasscode } from '@/device/lock/openLock'
import { lan_str, type TextKey } from '@/i18n'
import {
  Colors,
  ImageRegistry,
  PictureButton,
  Pressable,
  Screen,
  Space,
  Text,
  Type,
  UI,
  useBusy,
} from '@/ui'

import { Live, type LiveState } from '../live/feed'
import { LivePicture, type LiveControl } from '../live/livePicture'
import { StateSign } from '../live/stateSign'
import { useCallEnd } from '../live/useCallEnd'
import { usePushToTalk } from '../live/usePushToTalk'
import { useIsInForeground } from '../live/useIsInForeground'
import { requestGalleryPermission } from '../requestGalleryPermission'

const { common, deviceStateImg } = ImageRegistry

/**
 * Endpoints of the same device: the record with the picture is read at 3, the command to open goes
 * to 1.
 */
const [LOCK, CAMERA] = [1, 3]

interface ActionProps extends Omit<ComponentProps<typeof Pressable>, 'style' | 'children'> {
  caption: TextKey
  picture: ImageSourcePropType
  isLarge?: boolean
}

/**
 * `press` is spread last, so what a caller passes wins over the defaults, and extras such as
 * `aria-pressed` reach the button.
 */
const Action = ({ caption, picture, isLarge, ...press }: ActionProps) => (
  <Pressable role="button" aria-label={lan_str(caption)} style={styles.action} {...press}>
    <Image source={picture} style={isLarge ? styles.large : styles.picture} resizeMode="contain" />
    <Text style={styles.caption} numberOfLines={2}>
      {lan_str(caption)}
    </Text>
  </Pressable>
)

/**
 * Navigates only after the user agrees; otherwise the page stays as it is.
 */
async function offerWifiSetup({ devId, devType, svcName }: SvcRecord) {
  const isSure = await UI.confirm({
    title: lan_str('device_lock_no_set_wifi'),
    bodyText: lan_str('device_lock_no_set_wifi_hint'),
    confirmLabelText: lan_str('device_lock_goto_set'),
  })
  if (isSure)
    NavigationService.navigate('Device_InputWifiView', { devId, devType, deviceName: svcName })
}

/** Call to the camera of a door lock, with a button to open the door. */
export function LockCallPage({ route, navigation }: ScreenProps<'Device_CameraPlayView'>) {
  const { devId } = route.params
  const record = useService(devId, CAMERA)
  const live = useRef<LiveControl>(null)
  const [state, setState] = useState<LiveState>(Live.connecting)
  const [isSoundOn, setSound] = useState(false)
  const [isTalking, setTalking] = useState(false)
  // The camera is muted while the button is held, and its sound is on after the release. So the
  // page starts silent, but the first press leaves the sound on.
  const hold = usePushToTalk(setTalking, true, setSound, false)
  const [, run] = useBusy()
  const [isOpening, setOpening] = useState(false)
  const isInFront = useIsFocused()
  const { top, bottom } = useSafeAreaInsets()

  useCallEnd(state)
  // An ended call must not start again when the phone is unlocked, or when the page of another ring
  // closes above this one.
  const [isCallOver, setCallOver] = useState(false)
  const isLocked = !useIsInForeground()
  // Setting state while rendering makes React render again at once, before the picture is shown;
  // `!isCallOver` keeps that from looping. Example: the app goes to the background while the
  // camera plays, so `isCallOver` becomes true, and on return the user finds the failed sign
  // instead of a running call.
  if ((isLocked || (!isInFront && state === Live.failed)) && !isCallOver) setCallOver(true)

  const lacksWifi = state === Live.noWifi
  // Holds the latest record for the effect below. As a dependency of that effect, the record would
  // bring up the dialog again with each update while Wi-Fi is missing. This effect must come
  // first, because effects run in the order in which they are declared.
  const camera = useRef(record)
  useEffect(() => {
    camera.current = record
  })
  // Asks once each time the state changes to `noWifi`, not on every render in that state.
  useEffect(() => {
    if (lacksWifi && camera.current) void offerWifiSetup(camera.current)
  }, [lacksWifi])

  // Last part of the picture names below. `state` may still say `playing` after the picture was
  // unmounted, so `isCallOver` has to be checked too.
  const light = state === Live.playing && !isCallOver ? 'green' : 'gray'
  const openAlerts = () =>
    NavigationService.navigate('Device_MessageDevDetail', {
      titleName: record?.svcName ?? '',
      devId,
      messageType: '1',
      epNum: '3',
      smartId: '',
      routeName: 'Device',
      alarmFlag: '1',
    })

  return (
    <Screen style={[styles.screen, { paddingTop: top, paddingBottom: bottom }]}>
      <PictureButton
        mirrorInRTL
        label={lan_str('device_return')}
        picture={common.common_nav_back_black}
        tintColor={Colors.white}
        onPress={navigation.goBack}
      />
      {record && isInFront && !isCallOver ? (
        <LivePicture
          ref={live}
          record={record}
          isSoundOn={isSoundOn}
          isTalking={isTalking}
          onState={setState}
          onNoWifi={() => void offerWifiSetup(record)}
          style={styles.view}
        />
      ) : (
        <View style={[styles.view, styles.empty]}>
          {isCallOver && <StateSign state={Live.failed} onPress={() => setCallOver(false)} />}
        </View>
      )}
      <View style={styles.actions}>
        <Action
          caption="device_lock_message"
          picture={deviceStateImg[`aiCamera_alarm_${light}`]}
          onPress={openAlerts}
        />
        <Action
          caption="device_lock_voice"
          picture={deviceStateImg[`aiCamera_sound_${isSoundOn ? 'open' : 'close'}_${light}`]}
          aria-pressed={isSoundOn}
          onPress={() => setSound(!isSoundOn)}
        />
        <Action
          isLarge
          caption="device_camera_keep_talking"
          picture={deviceStateImg[`aiCamera_talk_${light}`]}
          onPressIn={() => void hold(true)}
          onPressOut={() => void hold(false)}
          // Otherwise the context menu, which Android's browsers open after a while, ends the
          // press.
          onLongPress={() => {}}
        />
        <Action
          caption={isOpening ? 'home_open_ing' : 'smartlock_open'}
          picture={deviceStateImg[`svc_88_open_${light}`]}
          onPress={() =>
            void run(async () => {
              // The caption changes only when `openByPasscode` calls back, not as soon as the
              // button is pressed.
              await openByPasscode({ devId, ep: LOCK }, () => setOpening(true))
              setOpening(false)
            })
          }
        />
        <Action
          caption="device_lock_photograph"
          picture={deviceStateImg[`aiCamera_capture_${light}`]}
          onPress={async () => {
            // The ref is read after the wait. If the picture has gone in the meantime, the
            // snapshot is dropped.
            if (await requestGalleryPermission()) live.current?.snap()
          }}
        />
      </View>
    </Screen>
  )
}

/**
 * The row aligns its buttons at the bottom, so the large talk picture (68) rises above the others
 * (44) instead of pushing them down.
 */
const styles = StyleSheet.create({
  screen: { backgroundColor: '#000' },
  view: { flex: 1 },
  empty: { alignItems: 'center', justifyContent: 'center' },
  actions: { flexDirection: 'row', alignItems: 'flex-end', padding: Space.m },
  action: { flex: 1, alignItems: 'center', gap: Space.s },
  picture: { width: 44, height: 44 },
  large: { width: 68, height: 68 },
  caption: { ...Type.small, minHeight: 32, color: Colors.white, textAlign: 'center' },
})
