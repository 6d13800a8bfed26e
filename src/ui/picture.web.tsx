import { StyleSheet, View, type ImageURISource, type ViewStyle } from 'react-native'

import { type PictureProps } from './picture'

/**
 * A single element with a CSS background, which renders faster: React Native's `Image` consists of
 * three elements, is measured, and re-renders when it starts and finishes loading.
 */
export function Picture({ source, resizeMode = 'cover', tintColor, style }: PictureProps) {
  const image = source && `url("${(source as ImageURISource).uri}")`
  const look = tintColor
    ? [
        styles.stencil,
        { maskImage: image, maskSize: resizeMode, backgroundColor: image && tintColor },
      ]
    : [styles.ground, { backgroundImage: image, backgroundSize: resizeMode }]
  return <View style={[style, look] as ViewStyle[]} />
}

const styles = StyleSheet.create({
  ground: { backgroundPosition: 'center', backgroundRepeat: 'no-repeat' } as object,
  stencil: { maskPosition: 'center', maskRepeat: 'no-repeat' } as object,
})
