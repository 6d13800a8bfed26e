import { type Ref } from 'react'
import { PixelRatio, Platform, type Text } from 'react-native'

// The native text reads `minimumFontSize` and ignores `minimumFontScale`, but React Native passes on
// only the latter: without this a text shrinks down to 4 points.
const viewConfigs = require('react-native/Libraries/Renderer/shims/ReactNativeViewConfigRegistry')
viewConfigs.get(require('react-native').unstable_NativeText).validAttributes.minimumFontSize = true

/** Spread on a text that shrinks. Android counts this size in pixels. */
export const minFontSizeProps = (size: number): object => ({
  minimumFontSize: Platform.OS === 'android' ? size * PixelRatio.get() : size,
})

/** Phones make a text smaller by themselves when it is asked to fit. */
export const useShrinkToFit = (): Ref<Text> => null
