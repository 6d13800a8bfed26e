import { View, type ImageURISource, type ViewStyle } from 'react-native'

import { type PictureProps } from './picture'

/** One element that is never measured, where an image has three that are: a page scrolls better. */
export const Picture = ({ source, resizeMode = 'cover', style }: PictureProps) => (
  <View
    style={[
      style,
      {
        backgroundImage: source && `url("${(source as ImageURISource).uri}")`,
        backgroundSize: resizeMode,
        backgroundPosition: 'center',
        backgroundRepeat: 'no-repeat',
      } as ViewStyle,
    ]}
  />
)
