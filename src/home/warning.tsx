import { useEffect, useState } from 'react'
import { Image, StyleSheet, View } from 'react-native'
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated'

import { useIsLinkOnHouse } from '@/app/gateway/links'
import { useAppSelector, useHouse } from '@/app/store'
import { hasConsent } from '@/app/utils/consent'
import { lan_str, type TextKey } from '@/i18n'
import { network, type NetworkState } from '@/platform/network'
import { Colors, Duration, ImageRegistry, Radius, Text, Type, useIsMounted } from '@/ui'

const HEIGHT = 44
/** Time for which the connection must be lost before a warning appears (ms). */
const DISCONNECT_DELAY = 4000

/**
 * Whether the phone has no network. The network is only observed after the user has accepted the
 * privacy terms.
 */
function useIsOffline() {
  const [isOffline, setOffline] = useState(false)
  const isOpen = useIsMounted()
  useEffect(() => {
    let stop: (() => void) | undefined
    const read = ({ type }: NetworkState) => setOffline(type === 'none' || type === 'unknown')
    void hasConsent().then(async (agreed) => {
      if (!agreed || !isOpen()) return
      stop = network.onChange(read)
      read(await network.state())
    })
    return () => stop?.()
  }, [isOpen])
  return isOffline
}

/**
 * Whether the gateway has been unreachable for a while, both in the local network and through the
 * cloud.
 */
function useIsUnreachable(isServed: boolean) {
  const isLinked = useAppSelector(({ appState }) => appState.mqttState) && isServed
  const [isCutOff, setCutOff] = useState(false)
  useEffect(() => {
    if (isLinked) return
    const timer = setTimeout(() => setCutOff(true), DISCONNECT_DELAY)
    return () => {
      clearTimeout(timer)
      setCutOff(false)
    }
  }, [isLinked])
  return isCutOff
}

function useWarning(): TextKey | undefined {
  const isOffline = useIsOffline()
  const isServed = useIsLinkOnHouse()
  const isCutOff = useIsUnreachable(isServed)
  const { gwState, mainGwId } = useHouse()
  const isNearby = useAppSelector(({ appState }) => appState.showLanIcon)
  if (isNearby && isServed) return undefined
  if (isOffline) return 'home_no_network'
  if (!mainGwId) return undefined
  if (isCutOff) return 'sub_gw_connecting'
  return gwState === '0' ? 'home_place_gateway_offline' : undefined
}

/** Banner that says why the house may not respond. It pushes the page down instead of covering it. */
export function Warning() {
  const warning = useWarning()
  const [last, setLast] = useState(warning)
  if (warning && warning !== last) setLast(warning)

  const open = useSharedValue(0)
  useEffect(() => {
    open.value = withTiming(warning ? 1 : 0, { duration: Duration.change })
  }, [open, warning])
  const unfold = useAnimatedStyle(() => ({ height: open.value * HEIGHT, opacity: open.value }))

  return (
    <Animated.View style={[styles.room, unfold]}>
      {/* Always rendered, so that the icon is loaded in time: without a network, a browser
          couldn't fetch it. */}
      <View role={warning && 'alert'} aria-hidden={!warning} style={styles.strip}>
        <Image
          source={ImageRegistry.common.icon_abnormal}
          tintColor={Colors.dark}
          style={styles.icon}
        />
        <Text style={styles.text} numberOfLines={2}>
          {last && lan_str(last)}
        </Text>
      </View>
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  room: { overflow: 'hidden', marginHorizontal: 10 },
  strip: {
    height: HEIGHT - 8,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 14,
    borderRadius: Radius.tile,
    backgroundColor: Colors.orange,
  },
  icon: { width: 18, height: 18 },
  text: { ...Type.hint, flex: 1, color: Colors.dark, lineHeight: 16 },
})
