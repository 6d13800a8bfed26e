import { memo } from 'react'
import { Pressable, StyleSheet, type ImageSourcePropType } from 'react-native'
import Animated, {
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withSequence,
  withSpring,
  withTiming,
} from 'react-native-reanimated'

import { config } from '@/app/config'
import { type SvcRecord, type TileRecord } from '@/app/store'
import { tileKinds, type TileKind } from '@/app/utils/tileKinds'
import { makeVibration } from '@/app/utils/vibration'
import { lan_str, listText } from '@/i18n'
import { findPicture, longPressHint, TileView, type TileViewProps } from '@/ui'
import { isDeepEqual } from '@/ui/isDeepEqual'

import { kinds } from './kinds/table'
import { useInitialQueries } from './initialQueries'
import { swallowRelease } from './swallowRelease'
import { isCombined, isKindTile, kindOf } from './tileSet'
import { useTile } from './useTile'

const LONG_PRESS = 350

/**
 * Picture of a tile. For a tile with a single device, this is the picture that the user has
 * selected for the device, if any. All other tiles show the picture of their kind.
 */
export function tilePicture(
  tile: TileRecord,
  service?: SvcRecord,
): ImageSourcePropType | undefined {
  const isSingle = !isKindTile(tile) && !isCombined(tile)
  const chosen =
    isSingle && config.partnerId === 'tovik_app' && String(service?.linkDev ?? '').split(',')[1]
  if (chosen) return { uri: config.imageHost + chosen }
  const kind = kindOf(tile)
  return kind && findPicture('customize', String(kinds[kind].picture ?? kind))
}

/** Press animation: the tile grows while it is held, and springs back. */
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
  /**
   * Name of the room, for screen readers. Without it, tiles with the same name would sound alike:
   * most rooms have a tile for lights, for example.
   */
  room?: string
  tile: TileRecord
  kind: TileKind
  width: number
}

/** Tile for one or several devices: shows their state, and a tap switches them all. */
export const HomeTile = memo(function HomeTile(props: HomeTileProps) {
  const { zoneId, room, tile, kind, width } = props
  const { services, behaviour, ...shown } = useTile(zoneId, tile, kind)
  useInitialQueries(tileKinds[kind].services, behaviour.queries)
  const picture = tilePicture(tile, services[0])
  return <TileButton {...shown} room={room} picture={picture} width={width} />
}, isDeepEqual)

interface TileButtonProps extends TileViewProps, Pick<HomeTileProps, 'room'> {
  press(): void
  openSheet(): void
}

/** Pressable tile; a long press opens a sheet with its devices. */
export function TileButton({ room, press, openSheet, ...view }: TileButtonProps) {
  const { name, face } = view
  const motion = usePressMotion()
  return (
    <Animated.View style={motion.style}>
      <Pressable
        role="button"
        style={styles.fill}
        aria-label={listText([`${name}${face.count ?? ''}`, face.text, room])}
        aria-busy={face.state === 'loading' || face.state === 'moving'}
        delayLongPress={LONG_PRESS}
        // Shows the press without a delay: browsers would otherwise wait to see whether the touch
        // becomes a scroll.
        {...{ delayPressIn: 0 }}
        onPressIn={motion.hold}
        onPressOut={motion.release}
        onPress={press}
        {...longPressHint(lan_str('bottom_device'), openSheet)}
        onLongPress={() => {
          void makeVibration()
          swallowRelease()
          motion.releaseLater()
          openSheet()
        }}
      >
        <TileView {...view} />
      </Pressable>
    </Animated.View>
  )
}

const styles = StyleSheet.create({ fill: { flexGrow: 1 } })
