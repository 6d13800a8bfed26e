import { memo } from 'react'
import { Pressable, StyleSheet, View, type ImageSourcePropType } from 'react-native'
import Animated, {
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withSequence,
  withSpring,
  withTiming,
} from 'react-native-reanimated'

import { settings } from '@/app/settings'
import { type SvcRecord, type TileRecord } from '@/app/store'
import { type TileKind } from '@/app/utils/tileNames'
import { makeVibration } from '@/app/utils/vibration'
import { Colors, findPicture, ImageRegistry, Radius, Text, Type } from '@/ui'

import { Picture } from '../picture'

import { type TileFace, type TileState } from './behaviour'
import { kinds } from './kinds/table'
import { useQuestions } from './questions'
import { isSame } from './services'
import { Spinner } from './spinner'
import { swallowRelease } from './swallowRelease'
import { isCombined, isKindTile, kindOf } from './tileSet'
import { useTile } from './useTile'

const LONG_PRESS = 350
/** In parts of the width. Texts are never cut: one that needs another line makes its row higher. */
const HEIGHT = 67 / 97
/** Tiles of the smallest phones have room for smaller letters only. */
const NARROW = 100

/** How white a tile is: the whiter, the more is going on. */
const whites: Record<TileState, number> = {
  needSet: 0.7,
  offline: 0.5,
  unReady: 0.5,
  open: 1,
  close: 0.7,
  online: 1,
  loading: 0.7,
  moving: 1,
  warning: 1,
  allright: 1,
}

/** The picture of a kind, or the one that was chosen for a single device. */
export function tilePicture(
  tile: TileRecord,
  service?: SvcRecord,
): ImageSourcePropType | undefined {
  const isSingle = !isKindTile(tile) && !isCombined(tile)
  const chosen =
    isSingle && settings.partnerId === 'tovik_app' && String(service?.linkDev ?? '').split(',')[1]
  if (chosen) return { uri: settings.imageHost + chosen }
  const kind = kindOf(tile)
  return kind && findPicture('customize', String(kinds[kind].picture ?? kind))
}

function StateMark({ state }: { state: TileState }) {
  if (state === 'loading' || state === 'moving')
    return <Spinner color={state === 'moving' ? Colors.orange : Colors.green} />
  const { home_tile_offline, home_tile_openState, home_tile_warning } = ImageRegistry.customize
  const picture = {
    offline: home_tile_offline,
    open: home_tile_openState,
    warning: home_tile_warning,
    allright: ImageRegistry.homeView.home_tile_allright,
  }[state as string]
  return picture ? <Picture source={picture} style={styles.mark} /> : null
}

/** Grows under the finger and springs back; the longer it is held, the more. */
function usePressMotion() {
  const size = useSharedValue(1)
  const back = () => withSpring(1, { damping: 14, stiffness: 260 })
  const style = useAnimatedStyle(() => ({
    transform: size.value === 1 ? [] : [{ scale: size.value }],
    zIndex: size.value > 1.001 ? 1 : 0,
  }))
  return {
    style,
    hold() {
      const rest = { duration: 280, easing: Easing.in(Easing.quad) }
      size.set(withSequence(withTiming(1.05, { duration: 80 }), withTiming(1.32, rest)))
    },
    release: () => size.set(back()),
    releaseLater: () => size.set(withDelay(1000, back())),
  }
}

export interface HomeTileProps {
  zoneId: string
  tile: TileRecord
  kind: TileKind
  width: number
}

/** One button for one device or several: it tells their state, and a tap switches them all. */
export const HomeTile = memo(function HomeTile({ zoneId, tile, kind, width }: HomeTileProps) {
  const { services, behaviour, ...shown } = useTile(zoneId, tile, kind)
  useQuestions(kinds[kind].services, behaviour.questions)
  return <TileButton {...shown} picture={tilePicture(tile, services[0])} width={width} />
}, isSame)

interface TileButtonProps extends FaceProps {
  press(): void
  openSheet(): void
}

/** A tile as something to touch; held, it shows its devices. */
export function TileButton({ press, openSheet, ...look }: TileButtonProps) {
  const { name, face } = look
  const motion = usePressMotion()
  return (
    <Animated.View style={motion.style}>
      <Pressable
        role="button"
        style={styles.fill}
        aria-label={[`${name}${face.count ?? ''}`, face.text].filter(Boolean).join(', ')}
        aria-busy={face.state === 'loading' || face.state === 'moving'}
        delayLongPress={LONG_PRESS}
        // A browser would wait for a scroll first.
        {...{ delayPressIn: 0 }}
        onPressIn={motion.hold}
        onPressOut={motion.release}
        onPress={press}
        onLongPress={() => {
          void makeVibration()
          swallowRelease()
          motion.releaseLater()
          openSheet()
        }}
      >
        <TileLook {...look} />
      </Pressable>
    </Animated.View>
  )
}

interface FaceProps {
  face: TileFace
  name: string
  picture?: ImageSourcePropType
  width: number
}

/** What a tile looks like, with or without devices behind it. */
export function TileLook({ face, name, picture, width }: FaceProps) {
  const { state, text, count, isUrgent, isName, isUnmarked, white = whites[state] } = face
  const isQuiet = ['close', 'needSet'].includes(state)
  // Its ground lets more of a dark room through.
  const isAway = state === 'offline' || state === 'unReady'
  const shape = { width, minHeight: width * HEIGHT, backgroundColor: `rgba(255,255,255,${white})` }
  return (
    <Animated.View style={[styles.tile, shape, fades]}>
      <View style={styles.top}>
        <Picture source={picture} style={[styles.picture, isQuiet && styles.quiet]} />
        {!isUnmarked && <StateMark state={state} />}
      </View>
      <View style={styles.texts}>
        <Text style={[styles.name, width < NARROW && styles.small]}>
          {name}
          {/* A name that fills its line leaves the count to the next one. */}
          {!!count && <Text style={styles.count}>{`\u200B${count}`}</Text>}
        </Text>
        <Text
          style={[styles.text, isAway && styles.away, isUrgent && styles.urgent]}
          numberOfLines={isName ? 1 : undefined}
        >
          {text}
        </Text>
      </View>
    </Animated.View>
  )
}

const fades = { transitionProperty: 'backgroundColor', transitionDuration: 200 } as const

const styles = StyleSheet.create({
  fill: { flexGrow: 1 },
  tile: {
    flexGrow: 1,
    justifyContent: 'space-between',
    borderRadius: Radius.tile,
    paddingHorizontal: 8,
    paddingVertical: 6,
  },
  top: { flexDirection: 'row', justifyContent: 'space-between' },
  picture: { width: 24, height: 24 },
  // Texts in another script stay at the side where reading begins.
  texts: { alignItems: 'flex-start' },
  quiet: { opacity: 0.6 },
  mark: { width: 18, height: 18 },
  name: { ...Type.small, lineHeight: 15, fontWeight: '600' },
  small: { fontSize: 11 },
  count: { fontWeight: '400' },
  text: { ...Type.tiny, minHeight: 14, lineHeight: 14, color: '#4d4d4d' },
  away: { color: Colors.twoFsColor },
  urgent: { color: Colors.red },
})
