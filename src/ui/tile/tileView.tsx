import { StyleSheet, View, type ImageSourcePropType } from 'react-native'
import Animated from 'react-native-reanimated'

import { Colors } from '../colors'
import { Picture } from '../picture'
import { ImageRegistry } from '../pictures'
import { Radius, Type } from '../sizes'
import { Text } from '../text'

import { Spinner } from './spinner'

export type TileState =
  /** Nothing of the kind is a favourite of the room. */
  | 'needSet'
  | 'offline'
  /** The devices are starting, or lack what the tile switches. */
  | 'unReady'
  | 'open'
  | 'close'
  /** Reachable, and neither on nor off. */
  | 'online'
  /** A command is on its way, or the devices haven't followed it yet. */
  | 'loading'
  | 'moving'
  /** A sensor has told of something that nobody has looked at yet. */
  | 'warning'
  /** The user asked, and nothing is the matter. */
  | 'allright'

/** What a tile says of its devices. */
export interface TileContent {
  state: TileState
  text: string
  /** Stands right after the name: how many are on, or how far a curtain is open. */
  count?: string
  /** What it shows as open may as well be shut. */
  isUnmarked?: boolean
  /** The text wants to be noticed. */
  isUrgent?: boolean
  /** The text is a name, which may be of any length. */
  isName?: boolean
  /** How white the tile is, where its state alone doesn't say. */
  backgroundOpacity?: number
}

/** In parts of the width. Texts are never cut: one that needs another line makes its row higher. */
const HEIGHT = 67 / 97
/** Tiles of the smallest phones have room for smaller letters only. */
const NARROW = 100

/** How white a tile is: the whiter, the more is going on. */
const backgroundOpacities: Record<TileState, number> = {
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

export interface TileViewProps {
  face: TileContent
  name: string
  picture?: ImageSourcePropType
  width: number
}

/** What a tile looks like, with or without devices behind it. */
export function TileView({ face, name, picture, width }: TileViewProps) {
  const {
    state,
    text,
    count,
    isUrgent,
    isName,
    isUnmarked,
    backgroundOpacity = backgroundOpacities[state],
  } = face
  const isQuiet = ['close', 'needSet'].includes(state)
  // Its ground lets more of a dark room through.
  const isAway = state === 'offline' || state === 'unReady'
  const shape = {
    width,
    minHeight: width * HEIGHT,
    backgroundColor: `rgba(255,255,255,${backgroundOpacity})`,
  }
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
