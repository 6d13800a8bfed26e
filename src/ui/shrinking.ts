import { type Ref } from 'react'
import { PixelRatio, Platform, type Text } from 'react-native'

// Makes React Native pass `minimumFontSize` to the native text. By default it passes only
// `minimumFontScale`, which the native text ignores, so that a text could shrink down to 4 points.
const viewConfigs = require('react-native/Libraries/Renderer/shims/ReactNativeViewConfigRegistry')
viewConfigs.get(require('react-native').unstable_NativeText).validAttributes.minimumFontSize = true

/** Props for the minimum font size of a text that shrinks to fit. Android expects it in pixels. */
export const minFontSizeProps = (size: number): object => ({
  minimumFontSize: Platform.OS === 'android' ? size * PixelRatio.get() : size,
})

/** Phones shrink a text themselves (`adjustsFontSizeToFit`), so nothing to do here. */
export const useShrinkToFit = (): Ref<Text> => null
