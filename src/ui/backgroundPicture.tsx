import { Image, StyleSheet, View, type ImageProps } from 'react-native'

/**
 * Background image that fills its parent. The wrapper is needed on phones, where `100%` alone would
 * leave out the parent's padding.
 */
export const BackgroundPicture = ({ style, ...picture }: ImageProps) => (
  <View style={StyleSheet.absoluteFill}>
    <Image {...picture} style={[styles.picture, style]} />
  </View>
)

const styles = StyleSheet.create({ picture: { width: '100%', height: '100%' } })
