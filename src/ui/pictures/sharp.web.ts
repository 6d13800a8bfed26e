import { PixelRatio, type ImageSourcePropType, type ImageURISource } from 'react-native'

const isDense = PixelRatio.get() > 1
const dense = new Map<string, ImageSourcePropType>()

/**
 * Browsers load the 1x version of a picture; dense screens get the @2x file that the build puts
 * beside it.
 */
export function sharp(picture: ImageSourcePropType): ImageSourcePropType {
  const { uri = '', ...size } = picture as ImageURISource
  const file = /^(.+\.[0-9a-f]{32})(\.\w+)$/.exec(uri)
  if (!isDense || !file) return picture
  const known = dense.get(uri) ?? { ...size, uri: `${file[1]}@2x${file[2]}` }
  dense.set(uri, known)
  return known
}
