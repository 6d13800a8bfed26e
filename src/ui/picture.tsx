import { Image, type ImageSourcePropType, type ImageStyle, type StyleProp } from 'react-native'

export interface PictureProps {
  source: ImageSourcePropType | undefined
  /** `cover` when it isn't said. */
  resizeMode?: 'contain' | 'cover'
  /** Fills the picture's shape with one colour. */
  tintColor?: string
  style: StyleProp<ImageStyle>
}

/** For places that show many pictures at once. */
export const Picture = (props: PictureProps) => <Image {...props} />
