import { Image, StyleSheet, View, type ImageProps } from 'react-native'

/** Fills the view that it stands in. On phones 100 % alone would leave that view's padding out. */
export const BackgroundPicture = ({ style, ...picture }: ImageProps) => (
  <View style={StyleSheet.absoluteFill}>
    <Image {...picture} style={[styles.picture, style]} />
  </View>
)

const styles = StyleSheet.create({ picture: { width: '100%', height: '100%' } })
