import { type Ref } from 'react'
import { PixelRatio, Platform, type Text } from 'react-native'

// React Native passes only `minimumFontScale` to the native text, which ignores it and reads
// `minimumFontSize`: so this adds that attribute. Without it a text would shrink down to 4 points.
const viewConfigs = require('react-native/Libraries/Renderer/shims/ReactNativeViewConfigRegistry')
viewConfigs.get(require('react-native').unstable_NativeText).validAttributes.minimumFontSize = true

/** Props for the minimum font size of a text that shrinks to fit. Android expects it in pixels. */
export const minFontSizeProps = (size: number): object => ({
  minimumFontSize: Platform.OS === 'android' ? size * PixelRatio.get() : size,
})

/** Phones shrink a text themselves (`adjustsFontSizeToFit`), so nothing to do here. */
export const useShrinkToFit = (): Ref<Text> => null
