import { StyleSheet, View, type ImageSourcePropType } from 'react-native'
import Animated from 'react-native-reanimated'

import { Colors } from '../colors'
import { Picture } from '../picture'
import { ImageRegistry } from '../pictures'
import { Radius, Type } from '../sizes'
import { Text } from '../text'

import { Spinner } from './spinner'

export type TileState =
  /** The tile has no devices yet: none of the room's favourite devices is of its kind. */
  | 'needSet'
  | 'offline'
  /** The devices are still starting, or don't support what the tile does. */
  | 'unReady'
  | 'open'
  | 'close'
  /** Reachable, but neither on nor off. */
  | 'online'
  /** A command is in flight, or the devices haven't reported its effect yet. */
  | 'loading'
  | 'moving'
  /** A sensor has raised an alarm that nobody has looked at yet. */
  | 'warning'
  /** Result of a check that the user started: no alarm. */
  | 'allright'

/** Content of a tile: the state of its devices, as text and marks. */
export interface TileContent {
  state: TileState
  text: string
  /** Shown right after the name: how many devices are on, or how far a curtain is open. */
  count?: string
  /** Hides the mark of the state, as a device that never reports its position may not be open at all. */
  isUnmarked?: boolean
  /** Shows the text in red. */
  isUrgent?: boolean
  /** The text is a name of any length: it is cut off after one line. */
  isName?: boolean
  /** Opacity of the white background; by default it depends on `state`. */
  backgroundOpacity?: number
}

/**
 * Minimum height of a tile in relation to its width. A long text isn't cut off, unless it is a
 * name: a tile with more lines makes its whole row higher.
 */
const HEIGHT = 67 / 97
/** Tiles below this width, on the smallest phones, have a smaller font. */
const NARROW = 100

/**
 * Opacity of the white background for each state: the tiles of active devices, and those with an
 * alarm, are the whitest.
 */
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

/** Appearance of a tile: on the home screen, and in the preview of a new tile. */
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
  // The background is more transparent in these states, so the text has to be darker.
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
          {/* The zero-width space allows a line break before the count, for a name that fills its
              line. */}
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
  // Aligns texts in any script with the start of the tile.
  texts: { alignItems: 'flex-start' },
  quiet: { opacity: 0.6 },
  mark: { width: 18, height: 18 },
  // In browsers, a long word would otherwise run out of the tile.
  name: { ...Type.small, maxWidth: '100%', lineHeight: 15, fontWeight: '600' },
  small: { fontSize: 11 },
  count: { fontWeight: '400' },
  text: { ...Type.tiny, minHeight: 14, lineHeight: 14, color: '#4d4d4d' },
  away: { color: Colors.twoFsColor },
  urgent: { color: Colors.red },
})
