import { Image, StyleSheet, View, type ImageProps } from 'react-native'

/**
 * Background image that fills its parent, including the parent's padding. On phones an image with a
 * size of `100%` doesn't cover the padding, so this `View` around it is needed.
 */
export const BackgroundPicture = ({ style, ...picture }: ImageProps) => (
  <View style={StyleSheet.absoluteFill}>
    <Image {...picture} style={[styles.picture, style]} />
  </View>
)

const styles = StyleSheet.create({ picture: { width: '100%', height: '100%' } })
