/*
 * Shows the live picture of a camera with its controls, and hangs up when the user leaves.
 * `CameraPanel` finds the record and turns a control's command into a toggle of the record;
 * `WatchedCamera` holds the state of the picture, sound, talking and layout. It bundles state and
 * actions in `panel`, which each control gets to choose its texts and picture and to act.
 * `LivePicture` reports back through `onState` and takes snapshots and movements through the
 * `live` ref.
 */
import { useFocusEffect, useIsFocused } from '@react-navigation/native'
import { useCallback, useEffect, useRef, useState } from 'react'
import { Image, StyleSheet, View } from 'react-native'

import { type ControlViewProps } from '@/device/panelProps'
import { PanelScroll } from '@/device/panels/panelFrame'
import { usePanel } from '@/device/panels/usePanel'
import { lan_str, listText } from '@/i18n'
import {
  Colors,
  FittingText,
  ImageRegistry,
  Pressable,
  PictureButton,
  Space,
  Text,
  Type,
  useFrame,
} from '@/ui'

import { Live, type LiveState } from '../live/feed'
import { FullScreen } from '../live/fullScreen'
import { hangUp } from '../live/hangUp'
import { LivePicture, type LiveControl } from '../live/livePicture'
import { requestGalleryPermission } from '../requestGalleryPermission'
import { requestMicrophonePermission } from '../requestMicrophonePermission'

import { useCallEnd } from '../live/useCallEnd'
import { usePushToTalk } from '../live/usePushToTalk'
import { useIsInForeground } from '../live/useIsInForeground'
import {
  cameraControls,
  canPanAndTilt,
  hasHD,
  type CameraControl,
  type CameraPanelState,
} from './controls'
import { PanTiltPad } from './panTiltPad'
import { useDoor } from './useDoor'

const { deviceStateImg } = ImageRegistry

/**
 * Draws one entry of `cameraControls`. An entry may have `press`, `hold` or neither, so both are
 * called optionally.
 */
const ControlButton = ({ control, panel }: { control: CameraControl; panel: CameraPanelState }) => {
  // The translated texts are compared, so that equal ones are shown and read only once. The door
  // control is such a case: until the door is opening, its value is its caption.
  const [caption, value] = [lan_str(control.caption), lan_str(control.value(panel))]
  return (
    <Pressable
      role="button"
      aria-label={caption === value ? value : listText([caption, value])}
      style={styles.control}
      onPress={() => control.press?.(panel)}
      onPressIn={() => control.hold?.(panel, true)}
      onPressOut={() => control.hold?.(panel, false)}
      // Otherwise the context menu, which Android's browsers open after a while, ends the press.
      onLongPress={control.hold && (() => {})}
    >
      <Image source={control.picture(panel)} style={styles.controlPicture} resizeMode="contain" />
      <View style={styles.controlTexts}>
        {caption !== value && <FittingText style={styles.caption}>{caption}</FittingText>}
        <Text style={styles.value} numberOfLines={2}>
          {value}
        </Text>
      </View>
    </Pressable>
  )
}

/** Live picture of a camera or door phone, with all its controls. */
export function CameraPanel(props: ControlViewProps) {
  const { record, sendToggle } = usePanel(props)
  // The defaults let the hooks below run without a record too; `svcId` is then undefined and
  // nothing is hung up.
  const { devId = '', ep = 1, svcId } = record ?? {}
  const isInForeground = useIsInForeground()
  // Hangs up in the cleanup: when the panel closes, the app goes to the background or another
  // device is shown. In the background no cleanup is registered, so closing the panel then doesn't
  // hang up a second time.
  useEffect(() => {
    if (svcId && isInForeground) return () => hangUp({ devId, ep, svcId })
  }, [devId, ep, isInForeground, svcId])
  // The attribute gets the command's value as JSON, the form that `settingsOf` parses. Example:
  // `set('28', command)` with state '1' stores JSON with `"state":"1"` in `attrId28`, so `isSetOn`
  // gives true at once.
  return record ? (
    <WatchedCamera
      record={record}
      isInFront={props.mainContent === 'ctrl'}
      set={(attrId, command) =>
        sendToggle({ [`attrId${attrId}`]: JSON.stringify(command.cmdValue) }, command)
      }
    />
  ) : null
}

type WatchedCameraProps = Pick<CameraPanelState, 'record' | 'set'> & {
  isInFront: boolean
}

function WatchedCamera({ record, isInFront, set }: WatchedCameraProps) {
  const door = useDoor(record)
  const live = useRef<LiveControl>(null)
  const [state, setState] = useState<LiveState>(Live.connecting)
  const [isSoundOn, setSound] = useState(true)
  const [isTalking, setTalking] = useState(false)
  const [isHD, setHD] = useState(true)
  const [isFull, setFull] = useState(false)
  const [showsPad, setShowsPad] = useState(true)
  const { height } = useFrame()
  const isFocused = useIsFocused()
  useCallEnd(state)
  // The hook has to stay on the left of `&&`: on the right it would be skipped while nobody talks,
  // and React needs the same hooks in every render.
  if (!useIsInForeground() && isTalking) setTalking(false)

  // Stop talking and leave full screen when another page opens.
  useFocusEffect(
    useCallback(
      () => () => {
        // This is the cleanup, which runs on blur and on unmount. The empty dependency list keeps
        // it from running on other renders, which would end a talk at once.
        setTalking(false)
        setFull(false)
      },
      [],
    ),
  )

  // For the button that toggles talking: sound goes on and off together with the microphone,
  // whatever it was before.
  const talk = (isOn: boolean) => {
    setTalking(isOn)
    setSound(isOn)
  }
  // Unlike `talk`, holding restores the sound. Example: with sound off, it is on while the button
  // is held and off again after the release.
  const hold = usePushToTalk(setTalking, isSoundOn, setSound)
  const panel: CameraPanelState = {
    record,
    isPlaying: state === Live.playing,
    isSoundOn,
    isTalking,
    toggleSound: () => setSound(!isSoundOn),
    toggleTalk: async () => {
      // Hanging up needs no permission, so only the start of a talk asks for it.
      if (isTalking) talk(false)
      else if (await requestMicrophonePermission()) talk(true)
    },
    holdTalk: hold,
    snap: async () => {
      if (await requestGalleryPermission()) live.current?.snap()
    },
    ...door,
    set,
  }

  // Used either in the page or inside `FullScreen`. Switching between them mounts `LivePicture`
  // anew, so sound, talking and definition are kept out here, where they survive the switch.
  const picture = (
    <LivePicture
      ref={live}
      record={record}
      isSoundOn={isSoundOn}
      isTalking={isTalking}
      isHD={isHD}
      onState={setState}
      style={isFull ? StyleSheet.absoluteFill : { height: height > 800 ? 200 : 170 }}
    >
      {!isFull && (
        <>
          {hasHD(record) && (
            <Pressable
              role="button"
              aria-label={lan_str(isHD ? 'ai_camera_hd' : 'ai_camera_sd')}
              style={styles.definition}
              onPress={() => setHD(!isHD)}
            >
              <Text style={styles.definitionText}>
                {lan_str(isHD ? 'ai_camera_hd' : 'ai_camera_sd')}
              </Text>
            </Pressable>
          )}
          <PictureButton
            label={lan_str('vudavo_smart_screen_1')}
            picture={deviceStateImg.aiCamera_fullScreen}
            style={styles.full}
            onPress={() => panel.isPlaying && setFull(true)}
          />
        </>
      )}
    </LivePicture>
  )

  // A frame lower than 800 has no space for both the pad and all controls. Example: at 700 the pad
  // comes first, with only the controls marked `staysVisible`, and the switch button swaps it for
  // the full list. At 800 or more both are shown and `showsPad` has no effect.
  const hasPad = canPanAndTilt(record)
  const isEitherOr = hasPad && height < 800
  const isPadAlone = isEitherOr && showsPad
  // Captions serve as keys, so two controls for the same record must not share one. The two
  // intercom entries do share theirs, but their `isFor` conditions exclude each other.
  const controls = cameraControls
    .filter(({ isFor, staysVisible }) => isFor(record) && (!isPadAlone || staysVisible))
    .map((control) => <ControlButton key={control.caption} control={control} panel={panel} />)
  // Away from the front, the picture is unmounted; a black box of the same height keeps the
  // controls below in place.
  return (
    <PanelScroll>
      {!isFocused || !isInFront ? (
        <View style={[styles.empty, { height: height > 800 ? 200 : 170 }]} />
      ) : isFull ? (
        <FullScreen onClose={() => setFull(false)}>{picture}</FullScreen>
      ) : (
        picture
      )}
      {hasPad && (!isEitherOr || showsPad) && (
        <View style={!isEitherOr && styles.pad}>
          <PanTiltPad
            isPlaying={panel.isPlaying}
            panTilt={(direction, isStart) => live.current?.panTilt?.(direction, isStart)}
          />
        </View>
      )}
      <View style={isPadAlone && styles.foot}>
        <View style={[styles.controls, isPadAlone && styles.atHand]}>{controls}</View>
        {isEitherOr && (
          <PictureButton
            label={lan_str('camera_other_controls')}
            picture={deviceStateImg.aiCamera_switch_view}
            size={44}
            style={styles.otherControls}
            onPress={() => setShowsPad(!showsPad)}
          />
        )}
      </View>
    </PanelScroll>
  )
}

/**
 * Controls take half the width each, so they wrap into two columns. `start` and `end` follow the
 * writing direction, which keeps the two buttons on the picture in opposite corners.
 */
const styles = StyleSheet.create({
  empty: { backgroundColor: '#000' },
  definition: {
    position: 'absolute',
    start: 0,
    bottom: 0,
    minWidth: 44,
    height: 44,
    paddingHorizontal: Space.s,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Colors.black50,
  },
  definitionText: { ...Type.hint, color: Colors.white },
  full: { position: 'absolute', end: 0, bottom: 0, backgroundColor: Colors.black50 },
  pad: { paddingVertical: Space.m },
  controls: { flexDirection: 'row', flexWrap: 'wrap', padding: Space.s },
  foot: { flexDirection: 'row' },
  atHand: { flex: 1, padding: 0 },
  control: {
    width: '50%',
    minHeight: 60,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.s,
    paddingHorizontal: Space.s,
  },
  controlPicture: { width: 36, height: 36 },
  controlTexts: { flex: 1 },
  caption: { ...Type.small, color: Colors.threeFsColor },
  value: { ...Type.row, color: Colors.twoFsColor },
  otherControls: { alignSelf: 'flex-end' },
})
