import { memo, useState } from 'react'
import { Pressable, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import Animated, {
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated'

import { sendToDevice, houseCmd } from '@/app/gateway/requests'
import { type SceneInfo } from '@/app/store'
import { makeVibration } from '@/app/utils/vibration'
import { showFailure } from '@/device'
import { lan_str } from '@/i18n'
import {
  Colors,
  findPicture,
  longPressHint,
  ImageRegistry,
  Picture,
  Radius,
  Text,
  Type,
  useFrame,
  useTimer,
} from '@/ui'

const RUN_TIME = 700
/** Cooldown after each run of a scene that can't be switched off again, in milliseconds. */
const COOLDOWN = 3050

const MARGIN = 10

const isSwitchable = ({ type }: SceneInfo) => Number(type) === 1
const isOn = ({ state }: SceneInfo) => String(state) === '2'

function runScene(gwId: string, scene: SceneInfo) {
  const { sceneId, type } = scene
  const state = isSwitchable(scene) ? (isOn(scene) ? '3' : '2') : '1'
  return sendToDevice(gwId, houseCmd('20', { sceneId, state, ...(type !== undefined && { type }) }))
}

/**
 * Runs a scene on tap, unless it is running or in its cooldown. Scenes that can be switched off
 * again have no cooldown.
 */
function useRun(gwId: string, scene: SceneInfo, isExample: boolean) {
  const [phase, setPhase] = useState<'ready' | 'running' | 'cooldown'>('ready')
  const progress = useSharedValue(0)
  const timer = useTimer()

  async function send() {
    const [{ status }] = await runScene(gwId, scene)
    if (status < 0 && !isExample) showFailure(status)
  }

  function run() {
    // `phase` is stale until the next render; the timer already blocks the second of two quick
    // taps.
    const isBlocked = phase !== 'ready' || timer.isRunning()
    if (isBlocked && !(phase === 'cooldown' && isSwitchable(scene))) return
    void makeVibration()
    void send()
    setPhase('running')
    progress.value = 0
    progress.value = withTiming(1, { duration: RUN_TIME, easing: Easing.linear })
    timer.start(() => {
      setPhase('cooldown')
      timer.start(() => setPhase('ready'), COOLDOWN)
    }, RUN_TIME)
  }
  return { phase, progress, run, isBusy: phase === 'running' }
}

/** Size of a scene card, chosen so that two cards fill the width of the screen. */
export function useSceneCardSize() {
  const width = (useFrame().width - 3 * MARGIN) / 2
  return { width, height: Math.round((width * 66) / 170) }
}

interface SceneRunCardProps {
  curGwId: string
  sceneData: SceneInfo
  style?: StyleProp<ViewStyle>
  /**
   * Defined only for example scenes: called after each tap, to show a hint. The gateway's error
   * isn't shown then, as no gateway has these scenes.
   */
  onClickItem?(scene: SceneInfo): void
  longPressItem?(scene: SceneInfo): void
}

/** Card that runs a scene on tap, and shows the state of a scene that can be switched on and off. */
export const SceneRunCard = memo(function SceneRunCard({
  curGwId,
  sceneData: scene,
  style,
  onClickItem,
  longPressItem,
}: SceneRunCardProps) {
  const size = useSceneCardSize()
  const { phase, progress, run, isBusy } = useRun(curGwId, scene, !!onClickItem)
  const { icon_smart_open, icon_smart_close } = ImageRegistry.customize
  const hold = () => longPressItem?.(scene)

  // Ring that grows out of the icon and fades.
  const wave = useAnimatedStyle(() => ({
    opacity: 0.8 * (1 - progress.value),
    transform: [{ scale: 0.3 + 1.5 * progress.value }],
  }))

  return (
    <Pressable
      role="button"
      aria-label={scene.name}
      aria-pressed={isSwitchable(scene) ? isOn(scene) : undefined}
      aria-busy={isBusy}
      onPress={() => {
        run()
        onClickItem?.(scene)
      }}
      // Always set: without a long-press handler, releasing the card after a long press would run
      // its scene.
      onLongPress={hold}
      {...(longPressItem && longPressHint(lan_str('smart_edit_scenes'), hold))}
      style={({ pressed }) => [styles.card, size, pressed && styles.pressed, style]}
    >
      <View style={styles.icon}>
        <Picture source={findPicture('sceneIcon', scene.icon)} style={styles.picture} />
        {phase === 'running' && <Animated.View style={[styles.wave, wave]} />}
        {phase === 'cooldown' && !isSwitchable(scene) && <View style={styles.rest} />}
      </View>
      <View style={styles.texts}>
        <Text style={styles.name} numberOfLines={isSwitchable(scene) ? 1 : 2}>
          {scene.name}
        </Text>
        {isOn(scene) && (
          <Text style={styles.state} numberOfLines={1}>
            {lan_str('home_opened')}
          </Text>
        )}
      </View>
      {isSwitchable(scene) && (
        <Picture source={isOn(scene) ? icon_smart_open : icon_smart_close} style={styles.mark} />
      )}
    </Pressable>
  )
})

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    padding: 10,
    borderRadius: Radius.card,
    backgroundColor: Colors.white,
  },
  pressed: { transform: [{ scale: 0.97 }], opacity: 0.85 },
  icon: { width: 44, height: 44, borderRadius: Radius.tile, overflow: 'hidden' },
  picture: { width: 44, height: 44 },
  wave: {
    ...StyleSheet.absoluteFill,
    borderRadius: 22,
    borderWidth: 5,
    borderColor: Colors.white,
  },
  rest: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(255,255,255,0.35)' },
  texts: { flex: 1, minWidth: 0, alignItems: 'flex-start' },
  name: { fontSize: 15, lineHeight: 20, fontWeight: '500' },
  // Positioned absolutely, so that the name doesn't move when the state appears.
  state: {
    ...Type.tiny,
    position: 'absolute',
    top: 20,
    start: 0,
    end: 0,
    color: Colors.greenText,
    lineHeight: 15,
  },
  mark: { position: 'absolute', top: 8, end: 8, width: 14, height: 14 },
})
