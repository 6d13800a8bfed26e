import { PixelRatio, type ImageSourcePropType, type ImageURISource } from 'react-native'

const isDense = PixelRatio.get() > 1
const dense = new Map<string, ImageSourcePropType>()

/**
 * Replaces a picture by its @2x file on dense screens, as browsers always load the 1x version. The
 * build puts both files side by side.
 */
export function sharp(picture: ImageSourcePropType): ImageSourcePropType {
  const { uri = '', ...size } = picture as ImageURISource
  const file = /^(.+\.[0-9a-f]{32})(\.\w+)$/.exec(uri)
  if (!isDense || !file) return picture
  const known = dense.get(uri) ?? { ...size, uri: `${file[1]}@2x${file[2]}` }
  dense.set(uri, known)
  return known
}
