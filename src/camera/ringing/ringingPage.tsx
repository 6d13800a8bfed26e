import { useIsFocused } from '@react-navigation/native'
import { useEffect, useRef, useState } from 'react'
import { Image, StyleSheet, View, type ImageSourcePropType } from 'react-native'

import { useClosing, useReplacing, type ScreenProps } from '@/app/navigation'
import { sevKey, store, useAppSelector } from '@/app/store'
import { isOneOf, SvcType } from '@/app/store/svcType'
import { parseJson } from '@/app/store/values'
import { roomOf } from '@/device/rooms/roomLabel'
import { lan_str, listText } from '@/i18n'
import { TovikSDKEmitter, TovikSDKManager, type MessageRecord } from '@/platform/bridge'
import {
  Colors,
  ImageRegistry,
  Portal,
  Pressable,
  Screen,
  Space,
  Text,
  Type,
  UI,
  useFrame,
  useTimer,
} from '@/ui'

import { FloatCameraView } from '../floating'
import { hangUp } from '../live/hangUp'

import { useAreTimersSuspended } from './useAreTimersSuspended'

const { deviceIcon } = ImageRegistry

/** Not a React hook, in spite of its name. */
const { useTelphoneRing: ringPhone } = TovikSDKManager

const RING_TIMEOUT = 30_000
/** Delay until the camera has uploaded its picture (ms). */
const PICTURE_READY = 3000

/**
 * Whether the call that was answered came from another door. `answered` is the id of the answered
 * device in some events; in others it only says that a call was answered.
 */
const isOtherDoor = (answered: string, devId: string) =>
  answered !== devId && !!store.getState().devStore.sevmap[sevKey(answered, 1)]

/** Room and name of the device that rings, from its record in the store. */
function useCaller({ deviceId = '' }: MessageRecord, ep: number | string) {
  return useAppSelector(({ devStore }) => {
    const record = devStore.sevmap[sevKey(deviceId, ep)]
    const isPlaced = devStore.roomlist.some(({ zoneId }) => zoneId === record?.zone)
    return `${isPlaced ? roomOf(record, devStore) : ''}\n${record?.devName ?? ''}`
  }).split('\n') as [room: string, name: string]
}

function useVisitor({ extData }: MessageRecord, wait: number) {
  const { picUrl } = parseJson<{ picUrl?: string }>(extData) ?? {}
  const [picture, setPicture] = useState<string>()
  useEffect(() => {
    const timer = setTimeout(() => setPicture(picUrl), wait)
    return () => {
      clearTimeout(timer)
      setPicture(undefined)
    }
  }, [picUrl, wait])
  return { picture, dropPicture: () => setPicture(undefined) }
}

interface CallButtonProps {
  label: string
  picture: ImageSourcePropType
  onPress(): void
}

const CallButton = ({ label, picture, onPress }: CallButtonProps) => (
  <Pressable role="button" aria-label={label} style={styles.answer} onPress={onPress}>
    <Image source={picture} style={styles.answerPicture} />
    <Text style={styles.answerText}>{label}</Text>
  </Pressable>
)

/**
 * Page that opens above all others when somebody rings at the door. The phone rings until the call
 * is answered, declined or timed out.
 */
export function RingingPage({
  route,
}: ScreenProps<'Device_CameraDoorBellView' | 'Eques_DoorBell'>) {
  const { data } = route.params
  const isDoorbell = route.name === 'Eques_DoorBell'
  const svcId = 'svcId' in route.params ? route.params.svcId : SvcType.svcYiKangCamera
  const { deviceId: devId = '', epNum } = data
  const ep = parseInt(String(epNum), 10)

  const [room, name] = useCaller(data, isDoorbell ? ep : 1)
  const { picture, dropPicture } = useVisitor(data, isDoorbell ? 0 : PICTURE_READY)
  const { width, height } = useFrame()
  const isInFront = useIsFocused()
  const timeout = useTimer()
  const endsAt = useRef(0)
  const areTimersSuspended = useAreTimersSuspended()
  const close = useClosing()
  const replace = useReplacing()

  // Depends on `data`, so that another ring on the open page restarts the timeout.
  useEffect(() => {
    timeout.start(close, RING_TIMEOUT)
    endsAt.current = Date.now() + RING_TIMEOUT
    // Close the page when the call is answered on another phone.
    const calls = TovikSDKEmitter.addListener('cameraVideoCall', ({ result }) => {
      if (result !== '0' && !isOtherDoor(result, devId) && timeout.isRunning()) close()
    })
    return calls.remove
  }, [close, data, devId, timeout])
  // Only the page in front rings: if another door rings as well, its page lies above this one.
  useEffect(() => {
    if (areTimersSuspended || !timeout.isRunning()) return
    // The timeout was reached while Android had suspended the timers: the visitor has left.
    if (Date.now() >= endsAt.current) return close()
    if (!isInFront) return
    ringPhone(true)
    return () => ringPhone(false)
  }, [close, data, isInFront, timeout, areTimersSuspended])

  // End the ring if its device is removed from the house, or if the user changes to another house.
  const isListed = useAppSelector(({ devStore }) => !!devStore.sevmap[sevKey(devId, ep)])
  const wasListed = useRef(isListed)
  useEffect(() => {
    if (wasListed.current && !isListed) close()
    wasListed.current = isListed
  }, [close, isListed])

  function stopRinging() {
    timeout.stop()
    ringPhone(false)
  }
  function decline() {
    stopRinging()
    hangUp({ devId, ep, svcId: svcId as typeof SvcType.svcDoorPhone })
    close()
  }
  function accept() {
    stopRinging()
    // Close sheets and the floating camera window, which would cover the picture.
    UI.closeModals()
    FloatCameraView.getInstance().hide()
    const hasPanel = isDoorbell || isOneOf(SvcType.svcLeCameraDevice, SvcType.svcDoorPhone)(svcId)
    if (hasPanel) replace('DevCtlModal', { viewType: 'device', devId, epNum: ep, isCall: true })
    else replace('Device_CameraPlayView', { devId })
  }

  const call = `${name} ${lan_str('device_lock_call')}`
  const content = (
    <View role="dialog" aria-modal aria-label={listText([room, call])} style={styles.ground}>
      <Image
        source={picture ? { uri: picture } : deviceIcon.bg_door_bell}
        onError={dropPicture}
        style={styles.picture}
        resizeMode="cover"
        blurRadius={picture ? 12 : 0}
      />
      {/* Show the whole picture in front of the blurred background, which is cropped at the
          sides, where the visitor may stand. */}
      {picture && (
        <Image
          source={{ uri: picture }}
          style={[styles.visitor, height > width && styles.apart]}
          resizeMode="contain"
        />
      )}
      <View style={[styles.caller, { top: height / 5 }]}>
        {!!room && <Text style={styles.room}>{room}</Text>}
        <Text style={styles.name}>{call}</Text>
      </View>
      <View style={styles.answers}>
        <CallButton
          label={lan_str('device_lock_hang_up')}
          picture={deviceIcon.icon_doorbell_refuse}
          onPress={decline}
        />
        <CallButton
          label={lan_str('device_lock_answer')}
          picture={deviceIcon.icon_doorbell_answer}
          onPress={accept}
        />
      </View>
    </View>
  )
  return (
    <Screen>
      {isInFront ? (
        <Portal isModal staysOnTop onEscape={close} onBack={close}>
          {content}
        </Portal>
      ) : (
        content
      )}
    </Screen>
  )
}

const shade = { textShadowColor: 'rgba(0,0,0,0.7)', textShadowRadius: 6 }

const styles = StyleSheet.create({
  ground: { ...StyleSheet.absoluteFill, backgroundColor: '#000' },
  picture: { width: '100%', height: '100%' },
  visitor: StyleSheet.absoluteFill,
  /** In portrait, leave room for the texts above the picture and the buttons below it. */
  apart: { marginVertical: 190 },
  caller: { position: 'absolute', start: 0, end: 0, gap: Space.s, paddingHorizontal: Space.l },
  room: { ...Type.row, ...shade, color: Colors.white, textAlign: 'center' },
  name: { ...Type.room, ...shade, color: Colors.white, textAlign: 'center' },
  answers: {
    position: 'absolute',
    start: 0,
    end: 0,
    bottom: 60,
    flexDirection: 'row',
    justifyContent: 'space-evenly',
  },
  answer: { alignItems: 'center', gap: Space.s },
  answerPicture: { width: 62, height: 62 },
  answerText: { ...Type.body, ...shade, color: Colors.white },
})
