import { HeaderHeightContext } from '@react-navigation/elements'
import { NavigationContext, useIsFocused } from '@react-navigation/native'
import { type StackNavigationOptions } from '@react-navigation/stack'
import { useContext, useEffect, useMemo, useState, type ComponentType, type ReactNode } from 'react'
import { StatusBar, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { lan_str } from '@/i18n'

import { Colors } from './colors'
import { FittingText } from './fittingText'
import { Portal } from './overlays'
import { type OverlayOptions } from './overlays/layer'
import { PictureButton } from './pictureButton'
import { ImageRegistry } from './pictures'
import { inertProps } from './inertProps'
import { Space, Type } from './sizes'

/**
 * Height of the header of landscape screens. It is lower than the navigator's header, which other
 * screens have.
 */
export const LANDSCAPE_BAR = 52

interface BarProps {
  isDark?: boolean
  options: StackNavigationOptions
  onBack(): void
}

/** Header of a landscape screen, with the title and the buttons that its `Page` sets. */
function Bar({ isDark, options, onBack }: BarProps) {
  const { title, headerTitle, headerRight } = options
  const { common_nav_back_white, common_nav_back_black } = ImageRegistry.common
  const color = isDark ? Colors.white : Colors.black
  return (
    <View style={[styles.bar, isDark ? styles.dark : styles.light]}>
      <View style={styles.side}>
        <PictureButton
          mirrorInRTL
          label={lan_str('device_return')}
          picture={isDark ? common_nav_back_white : common_nav_back_black}
          size={18}
          onPress={onBack}
        />
      </View>
      <View style={styles.middle}>
        {typeof headerTitle === 'function' ? (
          headerTitle({ children: title ?? '' })
        ) : (
          <FittingText role="heading" numberOfLines={1} style={[styles.title, { color }]}>
            {title ?? ''}
          </FittingText>
        )}
      </View>
      <View style={[styles.side, styles.end]}>{headerRight?.({})}</View>
    </View>
  )
}

interface LandscapeProps {
  isDark?: boolean
  children: ReactNode
}

/** Keeps the content inside the safe area, clear of the phone's camera and home indicator. */
function Room({ isDark, children }: LandscapeProps) {
  const { left, right, top } = useSafeAreaInsets()
  const margins = { paddingLeft: left, paddingRight: right, paddingTop: top }
  return <View style={[styles.fill, isDark ? styles.dark : styles.light, margins]}>{children}</View>
}

type LandscapeOverlayProps = Pick<OverlayOptions, 'onEscape' | 'onBack' | 'close'> & {
  children: ReactNode
}

/**
 * Overlay that fills the window in landscape. It is hidden while its own screen is covered by
 * another screen.
 */
export function LandscapeOverlay({ children, ...options }: LandscapeOverlayProps) {
  const isSeen = useIsFocused()
  useEffect(() => {
    if (!isSeen) return
    StatusBar.setHidden(true)
    return () => StatusBar.setHidden(false)
  }, [isSeen])
  return (
    <Portal isLandscape isModal={isSeen} {...options}>
      <View style={[styles.fill, !isSeen && styles.hidden]} {...(!isSeen && inertProps)}>
        {children}
      </View>
    </Portal>
  )
}

function Landscape({ isDark, children }: LandscapeProps) {
  const navigation = useContext(NavigationContext)!
  const [options, setOptions] = useState<StackNavigationOptions>({})
  const own = useMemo(
    () => ({
      ...navigation,
      setOptions: (next: StackNavigationOptions) => setOptions((last) => ({ ...last, ...next })),
    }),
    [navigation],
  )

  return (
    <View style={[styles.fill, isDark ? styles.dark : styles.light]}>
      <LandscapeOverlay onBack={navigation.goBack} close={() => undefined}>
        <Room isDark={isDark}>
          <NavigationContext value={own}>
            <Bar isDark={isDark} options={options} onBack={navigation.goBack} />
            <HeaderHeightContext value={LANDSCAPE_BAR}>{children}</HeaderHeightContext>
          </NavigationContext>
        </Room>
      </LandscapeOverlay>
    </View>
  )
}

/**
 * Wraps a screen to show it in landscape over the whole window, rotated if the window is upright.
 * Turn off the navigator's header for its route: the wrapper adds a header of its own, with the
 * title and buttons of the screen's `Page`.
 */
export const inLandscape = <Props extends object>(Screen: ComponentType<Props>, isDark?: boolean) =>
  function LandscapeScreen(props: Props) {
    return (
      <Landscape isDark={isDark}>
        <Screen {...props} />
      </Landscape>
    )
  }

const styles = StyleSheet.create({
  fill: { flex: 1 },
  hidden: { opacity: 0, pointerEvents: 'none' },
  dark: { backgroundColor: Colors.black },
  light: { backgroundColor: Colors.white },
  bar: { height: LANDSCAPE_BAR, flexDirection: 'row', alignItems: 'center' },
  side: { minWidth: '20%', alignItems: 'flex-start', paddingHorizontal: Space.s },
  end: { alignItems: 'flex-end' },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', height: '100%' },
  title: { ...Type.title, textAlign: 'center' },
})
