import { Image, type ImageSourcePropType, type ImageStyle, type StyleProp } from 'react-native'

export interface PictureProps {
  source: ImageSourcePropType | undefined
  /** Default: `cover`. */
  resizeMode?: 'contain' | 'cover'
  /** Recolours the picture: fills its shape with this one colour. */
  tintColor?: string
  style: StyleProp<ImageStyle>
}

/**
 * Lightweight image for views that show many images at once: in browsers it renders faster than
 * `Image`.
 */
export const Picture = (props: PictureProps) => <Image {...props} />
