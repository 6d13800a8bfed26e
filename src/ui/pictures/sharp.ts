import { type ImageSourcePropType } from 'react-native'

/** Phones choose the density of a packaged picture themselves. */
export const sharp = (picture: ImageSourcePropType) => picture
